import { BackButton, Box, CloseHint, fill, grids, Image, Label, ListArea, NightPanel, View } from '../kit.tsx';

/** The bar at the top of full screens: back button, title, and the tabs below it. */
export const TopInsAuto = (
  <View width={720} height={88}>
    <Image name="bg" skin="common/title_bar.png" sizeGrid={grids.topBar} {...fill} notchShare={-1} />
    <Label name="titleNameTxt" style="title" centerX={0} top={14} />
    <BackButton />
    <Box name="boxTab" left={36} right={36} top={120} height={60}>
      <ListArea name="p_tab" horizontal {...fill} />
    </Box>
  </View>
);

/** A second row of tabs, for shops with many shelves. */
export const TopInsShop = (
  <View width={720} height={76}>
    <NightPanel {...fill} />
    <ListArea name="tabBox" horizontal left={36} right={36} top={8} height={60} />
  </View>
);

/** The band behind rewards, as high as it is told to be, with its title on the upper edge. */
export const TopInsTips = (
  <View width={720} height={550}>
    <Image name="bg" sizeGrid={grids.band} {...fill} />
    <Image name="icon" centerX={0} top={-20} />
    <Image name="titleName" anchor={0.5} x={360} y={146} />
    <CloseHint name="clickTipsIcon" centerX={0} bottom={-24} />
  </View>
);
