import {
  Box,
  BubblePanel,
  GoodsCell,
  growing,
  Image,
  NightPanel,
  ProgressBar,
  RichText,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/** What the campaign promises next, with how far it is. */
export const MainBattleRewardView = (
  <View width={150} height={170}>
    <NightPanel name="imgDescBg" width={150} height={30} y={132} />
    <GoodsCell name="goodUI" x={27} />
    <Image name="imgBigInfo" width={120} height={96} x={15} />
    <NightPanel name="modelBg" width={120} height={102} x={15} />
    <Sprite name="showModel" x={75} y={96} />
    <Image name="titleImg" centerX={0} y={-16} />
    <ProgressBar name="progressBar" width={140} height={20} x={5} y={104} />
    <RichText name="htmlDesc" {...growing} width={150} y={136} />
    <TextButton name="btnReward" tone="yellow" size="small" label="领 取" x={13} y={102} />
    <Box name="tips" width={230} height={100} x={-226} y={-62} visible={false}>
      <BubblePanel name="imgTips" width={230} height={100} x={230} scaleX={-1} />
      <RichText name="htmlTips" {...growing} width={200} x={16} y={14} />
    </Box>
  </View>
);
