import {
  Box,
  fill,
  GoodsCell,
  growing,
  Image,
  NightPanel,
  ProgressBar,
  RichText,
  Sprite,
  TextButton,
  View,
  WordsGround,
  WordsTail,
} from '../kit.tsx';

/**
 * What the campaign promises next, with how far it is: the words beside the picture, in the sky. Below it march the heroes.
 * Above the words is room for another promise.
 */
export const MainBattleRewardView = (
  <View width={270} height={102}>
    <NightPanel name="imgDescBg" width={146} height={30} x={124} y={60} />
    <GoodsCell name="goodUI" x={10} />
    <Image name="imgBigInfo" width={120} height={96} x={-2} />
    <NightPanel name="modelBg" width={120} height={102} x={-2} />
    <Sprite name="showModel" x={58} y={96} />
    <Image name="titleImg" anchorX={0.5} x={58} y={-16} />
    <ProgressBar name="progressBar" width={146} height={20} x={124} y={36} />
    <RichText name="htmlDesc" {...growing} width={146} x={124} y={64} />
    <TextButton name="btnReward" tone="yellow" size="small" label="领 取" x={-4} y={64} />
    {/* Over the words, which say the same, and below the notice of a VIP level. */}
    <Box name="tips" width={230} height={88} x={118} y={16} visible={false}>
      <Box name="imgTips" width={230} height={88}>
        <WordsGround {...fill} />
        {/* Points at the reward. */}
        <WordsTail rotation={90} x={5} y={36} />
      </Box>
      <RichText name="htmlTips" {...growing} width={200} x={16} y={14} />
    </Box>
  </View>
);
