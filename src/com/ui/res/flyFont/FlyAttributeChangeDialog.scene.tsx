/*
 * Provides the stage and the rows for messages that fly over the screen when something has grown.
 * The dialog holds a hidden shade, a fully transparent glow and an empty box, so nothing is seen
 * until code shows them and adds rows. Each row is 720 wide and centres its content on x 360, so
 * short and long messages share one middle line.
 */
import { Box, Clip, Dialog, HBox, Image, Label, View } from '../kit.tsx';

/** What has just grown, line by line. The hero's own power stays free below. */
export const FlyAttributeChangeDialog = (
  <Dialog width={720} height={800}>
    <Image name="shade" skin="flyFont/shade.png" sizeGrid="60,60,60,60" width={840} height={100} visible={false} />
    <Image name="glory" skin="flyFont/glory.png" anchor={0.5} x={360} alpha={0} />
    <Box name="effectBox" width={720} />
  </Dialog>
);

/**
 * The picture has no size or skin here. Its anchor lies in its middle, at half of 720 and half of
 * 90, so a title of any size stays centred.
 */
export const FlyTitleTipsItem = (
  <View width={720} height={90}>
    <Image name="titleIcon" anchor={0.5} x={360} y={45} />
  </View>
);

/**
 * The glyph sheet has a plus but no minus, so this row suits gains. The negative spacing draws
 * neighbouring glyphs 13 closer together.
 */
export const FlySuitItem = (
  <View width={720} height={60}>
    <HBox name="box" gap={12} align="center" anchor={0.5} x={360} y={30}>
      <Image name="suitIcon" />
      <Clip name="num" skin="flyFont/num_jia.png" sheet="+0123456789.%" spaceX={-13} />
    </HBox>
  </View>
);

/**
 * The sheet begins with a times sign in place of the plus, and the number has no skin yet, so one
 * has to be set that follows this order of glyphs.
 */
export const FlyCommonuseItem = (
  <View width={720} height={60}>
    <HBox name="box" gap={12} align="center" anchor={0.5} x={360} y={30}>
      <Image name="titleIcon" />
      <Clip name="valueTxt" sheet="×0123456789.%" spaceX={-13} />
    </HBox>
  </View>
);

/**
 * Neither skin nor sheet is set for the number, so both must be given before it can show a value.
 * The label in front starts hidden.
 */
export const FlyAttrTipsItem = (
  <View width={720} height={50}>
    <HBox name="box" gap={12} align="center" anchor={0.5} x={360} y={25}>
      <Label name="whoseTxt" style="picture" fontSize={28} visible={false} />
      <Image name="attrIcon" />
      <Clip name="val" spaceX={-13} />
    </HBox>
  </View>
);
