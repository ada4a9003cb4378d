import { CloseHint, fill, grids, Image, Label, ListArea, View } from '../kit.tsx';

/** The band of a mini-game's result, with what a first victory brings. */
export const MiniGameResult = (
  <View width={720} height={440}>
    <Image name="bg" sizeGrid={grids.band} {...fill} />
    <Image name="imgTitle" centerX={0} y={84} />
    <Label name="messageTxt" style="heading" color="gold" centerX={0} y={232} />
    <ListArea name="rewardBox" horizontal left={20} right={20} y={286} height={96} />
    <CloseHint centerX={0} bottom={-24} />
  </View>
);
