import { Box, Image, Label, ProgressBar, View } from '../kit.tsx';

/** Gifts on the way to a score. */
export const ScoreGiftBar = (
  <View width={600} height={120}>
    <ProgressBar name="barBox" width={570} height={22} y={94} />
    <Box name="giftBox" width={570} height={90} />
  </View>
);

/** One of them. Its place on the bar is its middle. */
export const ScoreGiftItem = (
  <View width={80} height={92} anchorX={0.5}>
    <Box name="lightBox" size={66} x={7} mouseEnabled={false} />
    <Image name="giftImg" size={66} x={40} y={33} anchor={0.5} />
    <Label name="numTxt" style="picture" fontSize={18} right={4} top={44} />
    {/* A stamp would hide what was taken. */}
    <Image name="doneImg" skin="common/tick.png" size={36} right={2} top={-6} mouseEnabled={false} />
    <Label name="scoreTxt" style="strong" centerX={0} top={66} />
  </View>
);
