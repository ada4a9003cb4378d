import { CloseButton, grids, Image, Label, View } from '../kit.tsx';

/** A hint about ranks, which the player can put away. */
export const ArenaRankTips = (
  <View width={360} height={88}>
    <Image skin="common/tips_bg.png" sizeGrid={grids.bubble} left={0} right={0} top={0} bottom={0} />
    <Label name="tipsTxt" left={20} right={68} top={12} height={52} valign="middle" wordWrap />
    <CloseButton right={4} top={6} />
  </View>
);
