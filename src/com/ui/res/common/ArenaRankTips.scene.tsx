import { BubblePanel, CloseButton, fill, Label, View } from '../kit.tsx';

/** A hint about ranks, which the player can put away. */
export const ArenaRankTips = (
  <View width={360} height={88}>
    <BubblePanel {...fill} />
    <Label name="tipsTxt" left={20} right={68} top={12} height={52} valign="middle" wordWrap />
    <CloseButton right={4} top={6} />
  </View>
);
