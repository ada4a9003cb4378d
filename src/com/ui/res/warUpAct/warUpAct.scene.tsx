/*
 * Lays out one page with a row of six heroes, a tab list for teams, a second tab list, and an open
 * area, viewBox, that takes whatever view belongs to the chosen tab.
 */
import { Box, HBox, HeroHead, Label, ListArea, NightPanel, Page, TextButton, View } from '../kit.tsx';

/**
 * The numbers count from 1 because they become the names hero1 to hero6, while x uses the index
 * from 0: 0, 108, up to 540 for the sixth.
 */
const places = [1, 2, 3, 4, 5, 6];

/** The teams of the national war above what their growth brings. */
export const WarUpActDailog = (
  <Page title="阵容飞跃" poster="lineUp">
    <Label name="txtTime" style="picture" left={30} top={334} />
    <NightPanel left={22} right={22} top={382} height={240} />
    <HBox left={44} top={400} gap={4}>
      <Label name="txtTitle2" style="night" />
      <Label name="txtTitle" style="strong" color="yellow" />
    </HBox>
    <Label style="note" color="onNight" text="两队十二个位置一起计算" left={44} top={427} />
    <ListArea name="hero_tab" horizontal right={36} top={392} width={304} height={50} />
    <Box name="heroBox" left={42} top={452} width={636} height={96}>
      {places.map((place, index) => (
        <HeroHead name={`hero${place}`} x={index * 108} />
      ))}
    </Box>
    <HBox left={44} top={574} gap={4}>
      <Label style="night" text="队伍战力：" />
      <Label name="txtPower" style="strong" color="yellow" />
    </HBox>
    <TextButton name="linupbtn" size="small" label="调整阵容" right={40} top={560} />
    <ListArea name="p_tab" horizontal left={22} right={22} top={634} height={62} />
    <Box name="viewBox" left={0} right={0} top={700} bottom={0} mouseThrough />
  </Page>
);

/**
 * The button ignores the mouse, so clicks are left to the cell. Two cells take 296 of hero_tab's
 * 304.
 */
export const WarUpActHeroTabItem = (
  <View width={148} height={50}>
    <TextButton name="btn" width={148} height={50} labelSize={20} mouseEnabled={false} />
  </View>
);
