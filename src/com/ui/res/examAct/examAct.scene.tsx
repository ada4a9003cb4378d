/*
 * Lays out a quiz: the page from which it starts, the screen on which questions are answered, and
 * a popup of rewards with its row. The screen keeps the score in a dark strip above and the
 * question with its answers on a paper sheet below. The marks for right and wrong have no place of
 * their own and start hidden, so the code that judges an answer must put them where they belong
 * before it shows them. They come after the answers and let the mouse through, so they can lie on
 * a button without blocking it.
 */
import {
  Box,
  fill,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperBox,
  PaperPanel,
  Popup,
  Poster,
  RowGround,
  Screen,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The boxes tab and boxRank are empty holders to be filled by code. The second stretches from 440
 * to 198 above the bottom, so a higher page gives its extra room to the ranking.
 */
export const ExamActDialog = (
  <Page title="舌战群儒" poster="quiz">
    <Label name="labTime" style="picture" left={30} top={334} />
    <Box name="tab" left={24} top={384} width={420} height={60} />
    <Box name="boxRank" left={0} right={0} top={440} bottom={198} />
    <TextButton name="btnRewards" size="large" label="答题奖励" left={64} bottom={102} />
    <TextButton name="btnExam" size="large" tone="yellow" label="开始答题" right={64} bottom={102} />
  </Page>
);

/**
 * The number goes into the member name, btnAnswer1 to btnAnswer4, while the index from 0 sets the
 * place. The tops are 226, 318, 410 and 502 with shares 2/8 to 5/8, one step after the question's
 * 1/8, so the gaps stay even.
 */
const answers = [1, 2, 3, 4];

/** On higher screens question and answers lie further apart on their sheet. */
const onSheet = (top: number, share: number) => sinking(top, share, 700);

/** A question on its scroll, and four answers. */
export const ExamActAnswerDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Poster event="quiz" centerX={0} top={0} />
    <Box centerX={0} top={328} width={676} height={110}>
      <NightPanel {...fill} alpha={0.85} />
      <Label name="labLeftNum" style="night" left={24} top={20} />
      <Label name="lbCorrectNum" style="night" left={24} top={62} />
      <Label name="lbTotalTime" style="night" left={300} top={20} />
      <HBox left={300} top={61} gap={6} align="center">
        <Label style="night" text="奖励" />
        <Label name="lbRewardNum" style="strong" color="yellow" />
      </HBox>
      <Image name="imgReward" skin="examAct/gift.png" size={84} right={16} top={12} />
    </Box>
    <PaperBox centerX={0} top={470} width={676} bottom={110}>
      <Label name="lbCountDown" style="title" color="bad" centerX={0} top={28} />
      <Label
        name="lbQuestion"
        style="name"
        wordWrap
        align="center"
        width={600}
        left={38}
        {...onSheet(92, 1 / 8)}
        leading={10}
      />
      {answers.map((number, index) => (
        <TextButton
          name={`btnAnswer${number}`}
          size="large"
          width={520}
          left={78}
          {...onSheet(226 + index * 92, (2 + index) / 8)}
        />
      ))}
      <Image name="imgCorrect" skin="examAct/right.png" mouseEnabled={false} visible={false} />
      <Image name="imgWrong" skin="examAct/wrong.png" mouseEnabled={false} visible={false} />
      <Label name="lbRewardDesc" style="note" left={38} bottom={44} />
      <TextButton name="btnNext" size="small" tone="yellow" label="下一题" right={34} bottom={26} visible={false} />
    </PaperBox>
  </Screen>
);

/**
 * The box at the top has exactly the size of ExamActRewardsItem, 576 by 134, so one such row fits
 * there and stays put while the others scroll. Change the two sizes together.
 */
export const ExamActRewardsDialog = (
  <Popup title="答题奖励" height={860}>
    <Box name="boxTop" left={32} top={100} width={576} height={134} />
    <PaperPanel left={24} right={24} top={246} bottom={32} />
    <ListArea name="boxRewards" left={32} right={32} top={262} bottom={48} />
  </Popup>
);

/**
 * The text lbRewards and the button btnFetch lie on the same line at the right and neither is
 * hidden here, so the code that fills the row decides which one shows.
 */
export const ExamActRewardsItem = (
  <View width={576} height={134}>
    <RowGround />
    <Label name="txtTitle" style="strong" left={20} top={10} />
    <Box name="goodsBox" left={18} top={42} width={350} height={84} />
    <Label name="lbRewards" style="note" right={24} centerY={8} />
    <TextButton name="btnFetch" size="small" tone="yellow" label="领 取" right={18} centerY={8} />
  </View>
);
