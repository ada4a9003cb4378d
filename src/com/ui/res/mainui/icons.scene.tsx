import { Box, BubblePanel, grids, Image, Label, NightPanel, Sprite, View } from '../kit.tsx';

const cell = 100;

/** The icon of a system, with the time that it has left. */
export const activity_icon_view = (
  <View size={cell}>
    <Image name="bg" skin="mainui/icon_bg.png" centerX={0} y={-2} />
    <Image name="imgIcon" anchor={0.5} x={50} y={42} size={84} />
    <Image
      name="imgDescBg"
      skin="mainui/time_bg.png"
      sizeGrid={grids.bar}
      x={2}
      y={80}
      width={96}
      height={22}
      visible={false}
    />
    <Label name="txtDesc" style="note" weight={700} align="center" x={0} y={79} width={cell} />
  </View>
);

/** Holds the icons of a part of the screen; code places them. */
export const menu_icon_layer = <View width={720} height={300} />;

/** How much of something has gathered, behind its icon. */
export const IconProgressView = (
  <View width={84} height={14} mouseEnabled={false}>
    <Image skin="common/bar_bg.png" sizeGrid="0,7,0,7" width={84} height={14} />
    <Sprite name="bar" x={3} y={3} width={78} height={8} />
  </View>
);

/** Words in a bubble above an icon. */
export const MainIconQipaoTipView = (
  <View width={150} height={60}>
    <BubblePanel name="imgTips" width={150} height={60} />
    <Label name="txtTips" weight={700} align="center" x={0} y={12} width={150} />
  </View>
);

/** The icons that lie behind another one, in a row above it. */
export const MainSubIconView = (
  <View width={120} height={112}>
    <NightPanel name="bg" anchorX={0.5} width={120} height={104} mouseEnabled />
    <Image name="jianIcon" skin="mainui/row_arrow.png" anchorX={0.5} y={101} />
    <Box name="con" x={10} y={10} width={100} height={cell} />
  </View>
);
