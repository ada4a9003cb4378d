/*
 * Lays out the rankings of the war, the rewards for scores and a plain preview of rewards. Two
 * titles are empty because the same dialog serves several contents. A ranking row holds all its
 * variants at once: emptyTxt lies where the head and names are, and valueTxt shares the right edge
 * with goodsBox. Whoever fills a row must therefore set the visibility of every part each time, or
 * a reused row keeps what it showed before. textBox has no horizontal place, so that has to be
 * given as well.
 */
import {
  Box,
  ClaimedStamp,
  fill,
  grids,
  Image,
  Label,
  ListArea,
  Medal,
  NightBox,
  Page,
  PaperPanel,
  Popup,
  PopupList,
  ProgressBar,
  RichText,
  RoleHead,
  RowGround,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** Who is best in the war for the throne, and what the places bring. */
export const KingWarRankDialog = (
  <Page title="">
    <Box name="tabBox" left={28} right={28} top={104} height={60} />
    <PaperPanel left={14} right={14} top={160} bottom={312} />
    <ListArea name="list" left={40} right={40} top={182} bottom={334} empty="emptyView" />
    <NightBox left={14} right={14} bottom={130} height={172}>
      <RichText name="rankHtml" style="picture" left={30} top={20} width={300} />
      <RichText name="scoreHtml" style="picture" left={350} top={20} width={300} />
      <RichText name="timeHtml" style="night" left={30} top={62} width={630} leading={8} />
    </NightBox>
  </Page>
);

/** A player or a legion with its place; only small ones have rewards beside them. */
export const KingWarRankItem = (
  <View width={640} height={112}>
    <Image name="imgBg" sizeGrid={grids.row} {...fill} />
    <Medal />
    <RoleHead name="headItem" scale={0.86} left={92} centerY={0} />
    <VBox name="textBox" gap={6} centerY={0}>
      <Label name="nameTxt" style="heading" />
      <Label name="noteTxt" style="note" leading={2} />
    </VBox>
    <Label name="emptyTxt" style="heading" text="虚位以待" left={96} centerY={0} />
    <Label name="valueTxt" style="figure" right={26} centerY={0} />
    <Box name="goodsBox" right={14} width={250} height={84} centerY={0} />
  </View>
);

/** What scores bring. */
export const KingWarScoreAwardDialog = (
  <Popup title="积分奖励" height={960}>
    <Box name="tabBox" left={36} right={36} top={92} height={60} />
    <ListArea name="list" left={26} right={26} top={164} bottom={120} />
    <TextButton name="nextBtn" label="次日预览" left={60} bottom={40} />
    <TextButton name="rankBtn" label="排名奖励" right={60} bottom={40} />
  </Popup>
);

/**
 * Bar and button share one centre: the bar spans 410 to 566 and the button 426 to 550, both around
 * 488. The stamp falls on the button's place and starts visible, so one of the two has to be
 * hidden according to whether the reward was claimed.
 */
export const KingWarScoreAwardItem = (
  <View width={588} height={150}>
    <RowGround />
    <Label name="titleTxt" style="heading" left={20} top={14} />
    <Box name="goodsBox" left={18} top={54} width={370} height={84} />
    <ProgressBar name="scoreBar" width={156} height={28} right={22} top={18} />
    <TextButton name="btn" size="small" right={38} top={74} />
    <ClaimedStamp name="imgFetched" right={46} top={50} />
  </View>
);

/** Rewards to look at: those of the next round, or of the preliminaries' places. */
export const KingWarPreviewDialog = (
  <Popup title="" height={860}>
    <PopupList name="list" empty="emptyTips" />
  </Popup>
);
