import { BubblePanel, fill, Label, View } from '../kit.tsx';

/** A speech bubble; its tail points at who speaks. */
export const CommonQiPaoTipsView = (
  <View width={220} height={76}>
    <BubblePanel name="tipBg" {...fill} anchorX={0.5} />
    <Label name="txtDesc" left={16} right={16} top={8} bottom={20} valign="middle" align="center" wordWrap />
  </View>
);
