import { grids, Image, Label, View } from '../kit.tsx';

/** A speech bubble; its tail points at who speaks. */
export const CommonQiPaoTipsView = (
  <View width={220} height={76}>
    <Image
      name="tipBg"
      skin="common/tips_bg.png"
      sizeGrid={grids.bubble}
      left={0}
      right={0}
      top={0}
      bottom={0}
      anchorX={0.5}
    />
    <Label name="txtDesc" left={16} right={16} top={8} bottom={20} valign="middle" align="center" wordWrap />
  </View>
);
