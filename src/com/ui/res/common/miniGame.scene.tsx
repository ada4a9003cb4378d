import { CloseHint, Image, Label, ListArea, View } from '../kit.tsx';

/** The band of a mini-game's result, with what a first victory brings. */
export const MiniGameResult = (
  <View width={720} height={560}>
    <Image name="bg" sizeGrid="280,0,10,0" left={0} right={0} top={0} bottom={0} />
    <Image name="imgTitle" centerX={0} y={84} />
    <Label name="messageTxt" style="heading" color="#ffe3a0" centerX={0} y={232} />
    <ListArea name="rewardBox" horizontal left={20} right={20} y={286} height={96} />
    <CloseHint centerX={0} bottom={-56} />
  </View>
);
