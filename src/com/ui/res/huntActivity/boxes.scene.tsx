/*
 * Lays out an event in which players open boxes on a field: the part over the poster, the field
 * itself and one box. missionBox is left empty for the boxes, and 8 remain above and below it
 * inside the panel of 580. lockBox covers the same panel and is described after missionBox, so
 * when shown it lies on top of the boxes. It starts hidden, as does the reward preview on the
 * poster.
 */
import {
  Box,
  EventParts,
  EventView,
  fill,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  TextButton,
  View,
} from '../kit.tsx';

/** On the poster of each page: the theme, and what can be won. */
export const HuntActivityThemeView = (
  <View width={720} height={300} top={184} mouseThrough>
    <Image name="themeTitleImg" height={70} left={24} top={34} />
    <NightBox name="previewBox" left={24} top={126} width={372} height={126} visible={false}>
      <Label style="night" text="奖励预览" left={14} top={8} />
      <ListArea name="rewardBox" horizontal left={12} right={12} top={40} height={78} />
    </NightBox>
  </View>
);

/** A field of boxes. */
export const HuntActivityBoxView = (
  <EventView event="treasureHunt">
    <EventParts height={658}>
      <NightPanel left={40} right={40} top={0} height={580} alpha={0.6} />
      <Box name="missionBox" centerX={0} top={8} width={620} height={564} />
      <Box name="lockBox" left={40} right={40} top={0} height={580} visible={false}>
        <NightPanel {...fill} alpha={0.5} />
        <Image name="imgLock" skin="res/ui/huntActivity/lock.png" size={160} centerX={0} centerY={-30} mouseEnabled />
        <Label name="lockTxt" style="picture" centerX={0} top={360} />
      </Box>
      <Box left={40} top={602} width={220} height={48}>
        <HBox height={48} gap={6} align="center">
          <Label name="nextTxt" style="picture" fontSize={20} text="下一轮" />
          <Image name="costIcon" size={48} mouseEnabled />
          <Label name="ownNum" style="picture" fontSize={24} />
        </HBox>
      </Box>
      <TextButton name="resetBtn" tone="yellow" centerX={0} top={596} />
    </EventParts>
  </EventView>
);

/**
 * The light and the box start at the same corner, and the light comes first so that it is drawn
 * behind. Swapping the two would lay it over the picture.
 */
export const HuntActivityBoxItem = (
  <View width={100} height={94}>
    <Box name="lightBox" width={88} height={74} x={6} y={3} />
    <Image name="boxImg" size={88} x={6} y={3} mouseEnabled />
  </View>
);
