import {
  Box,
  ClaimedStamp,
  HBox,
  Image,
  Label,
  NightBox,
  Page,
  PaperList,
  RowGround,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** What the season brings: day by day, for grades, and for its end. */
export const RandomPvPRewardDialog = (
  <Page title="奖 励">
    <Box name="viewBox" left={0} right={0} top={176} bottom={128} />
  </Page>
);

/** Rewards to take, and the grade that the player has reached. */
export const RandomPvPRewardView = (
  <View width={720} height={976} top={0} bottom={0}>
    <PaperList name="listBox" left={22} right={22} top={0} bottom={72} />
    <NightBox left={22} right={22} bottom={0} height={64}>
      <HBox left={24} centerY={0} gap={32} align="center">
        <Label name="txtMyScore" style="night" />
        <Label name="txtDesc" style="night" />
      </HBox>
    </NightBox>
  </View>
);

/** What a grade brings to whoever reaches it. */
export const RandomPvPGradeRewardItem = (
  <View width={640} height={116}>
    <RowGround />
    <Image name="icGrade" size={92} left={16} centerY={0} />
    <VBox left={122} centerY={0} gap={10}>
      <Label name="txtTitle" style="strong" maxWidth={142} />
      <Label name="txtDesc" style="note" maxWidth={142} />
    </VBox>
    <Box name="goodsBox" left={268} width={230} height={84} centerY={0} />
    <TextButton name="btn" tone="yellow" size="small" right={16} centerY={0} />
    <ClaimedStamp name="imgFetched" right={32} centerY={0} visible={false} />
  </View>
);
