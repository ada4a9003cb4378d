import { Box, HBox, Image, Label, ListArea, NightBox, PaperPanel, RowGround, View } from '../kit.tsx';

/** What a band of ranks brings. */
export const OtherRankRewardItem = (
  <View width={588} height={102}>
    <RowGround name="imgBg" />
    <Image name="imgRank" size={62} left={30} centerY={0} />
    <Label name="labRank" style="heading" width={122} align="center" left={0} centerY={0} />
    <Box name="boxReward" left={126} right={24} height={80} centerY={0} />
  </View>
);

/** Icon and count of a small reward. */
export const RankRewardItem = (
  <View width={104} height={40}>
    <Image name="imgGood" size={40} />
    <Label name="txtNum" style="strong" left={44} centerY={0} />
  </View>
);

/** What the places of a ranking bring, and the player's own below them. */
export const OtherRankRewardView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel left={22} right={22} top={0} bottom={126} />
    <ListArea name="boxReward" left={40} right={40} top={20} bottom={144} />
    <NightBox left={22} right={22} bottom={0} height={118}>
      <HBox left={24} top={16} height={30} gap={32} align="center">
        <HBox>
          <Label style="night" text="我的排名：" />
          <Label name="labRank" style="strong" color="gold" />
        </HBox>
        <Label name="labValue" style="night" />
      </HBox>
      <Label style="night" text="我的奖励：" left={24} top={68} />
      <Label name="noneTxt" style="night" text="暂无" left={130} top={68} />
      <Box name="boxMyReward" left={130} right={16} top={60} height={40} />
    </NightBox>
  </View>
);
