import {
  Box,
  fill,
  Image,
  Label,
  ListArea,
  NightPanel,
  PlainPaper,
  Screen,
  Sprite,
  TopInsAuto,
  View,
} from '../kit.tsx';

/** Wide enough for the name of a legion. */
const nameLine = { align: 'center', width: 120, anchorX: 0.5 } as const;
const flag = 34;

/** The whole land at a glance, with a frame around what the large map shows. */
export const WorldSmallMapDialog = (
  <Screen>
    <NightPanel left={-4} right={-4} top={-4} bottom={-4} />
    <TopInsAuto name="topIns" title="天下地图" top={0} />
    <PlainPaper name="paper" left={10} right={10} top={104} bottom={128} />
    <Box name="view" left={30} right={30} top={124} bottom={148} />
    <Image name="leftArrow" skin="common/img_left.png" size={44} left={8} centerY={0} />
    <Image name="rightArrow" skin="common/img_right.png" size={44} right={8} centerY={0} />
    <Box name="tipBox" width={420} height={48} centerX={0} top={136} mouseEnabled={false}>
      <NightPanel {...fill} alpha={0.9} />
      <Label text="点选要看的地方，返回即到" style="night" fontSize={20} centerX={0} centerY={0} />
    </Box>
    <Box name="legionBox" left={30} right={30} bottom={148} height={96} mouseEnabled={false} visible={false}>
      <NightPanel {...fill} alpha={0.9} />
      <ListArea name="legionList" left={16} right={4} top={10} bottom={6} />
    </Box>
  </Screen>
);

/** A city on a small map, around its foot. */
export const WorldSmallCityItem = (
  <View mouseEnabled={false}>
    <Image name="imgCity" anchorX={0.5} anchorY={1} />
    <Box name="boxFlag" size={flag} y={-6} visible={false}>
      <Image name="imgFlag" size={flag} />
      <Label name="txtFlag" style="picture" fontSize={14} weight={800} align="center" width={flag} y={6} />
    </Box>
    <Sprite name="effect" y={-30} />
    <Label name="txtName" style="picture" fontSize={17} weight={800} y={0} {...nameLine} />
  </View>
);

/** A legion, with the colour that its cities have. */
export const WorldSmallFamilyItem = (
  <View width={206} height={38}>
    <Image name="imgFlag" size={34} />
    <Label name="txtName" style="night" fontSize={18} x={42} y={8} />
  </View>
);

/** The way of the campaign: the eye closes in on the city that has just opened. */
export const WorldUnlockSmallMapDialog = (
  <Screen notchShare={0}>
    <Sprite name="container" />
  </Screen>
);
