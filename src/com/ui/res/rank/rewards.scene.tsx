import { Box, Image, Label, RowGround, View } from '../kit.tsx';

/** What a band of ranks brings. */
export const OtherRankRewardItem = (
  <View width={588} height={102}>
    <RowGround />
    <Image name="imgRank" width={62} height={62} left={30} centerY={0} />
    <Label name="labRank" style="heading" width={122} align="center" left={0} centerY={0} />
    <Box name="boxReward" left={126} right={12} height={80} centerY={0} />
  </View>
);
