import { Box, BubblePanel, fill, growing, Image, RichText, Sprite, View } from '../kit.tsx';

/** The floor is laid twice, so that it can go on without an end. */
const floor = { width: 1650, height: 1000 };

/** The parade of the idle screen: a sky that stands, a floor that passes, and the heroes. */
export const GuaJiMap = (
  <View width={720} height={980}>
    <Image name="bg1" skin="res/ui/platform_1/bg_sky_compressed.jpg" width={720} height={1760} />
    <Box name="doorshow" centerY={340} width={2 * floor.width} height={floor.height}>
      <Image name="bg2" skin="res/ui/platform_1/bg_floor_compressed.png" {...floor} />
      <Image name="bg3" skin="res/ui/platform_1/bg_floor_compressed.png" x={floor.width} {...floor} />
      <Image name="door" anchorX={0.5} anchorY={1} y={160} />
    </Box>
    <Box name="showLayer" centerX={-8} centerY={20} width={720} height={980} scale={0.85} />
  </View>
);

/** The land on which the strongest hero walks from deed to deed. */
export const GuaJiMapNew = (
  <View width={720} height={980}>
    <Sprite name="container" />
  </View>
);

/** What a hero of the idle scene says. */
export const GuajiTalkView = (
  <View width={260} height={90}>
    <BubblePanel {...fill} />
    <RichText name="bubble" {...growing} width={220} x={20} y={14} />
  </View>
);
