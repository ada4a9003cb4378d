import {
  answers,
  Box,
  Check,
  ChosenFrame,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  Question,
  TextButton,
} from '../kit.tsx';

/** The line-up for the board, and what was won there. */
export const LimitTimeLineUpDiceDialog = (
  <Page title="战利品阵容">
    <Label style="body" text="选择位置后点击道具使用，拖动可交换位置" left={30} top={102} />
    <Box name="lineUpList" left={26} width={668} top={136} height={450}>
      <ChosenFrame name="markImg" width={324} height={144} anchor={0.5} visible={false} />
    </Box>
    <ListArea name="ptab" horizontal left={30} right={30} top={602} height={60} />
    <PaperPanel left={22} right={22} top={656} bottom={130} />
    <ListArea name="listBox" left={46} right={40} top={676} bottom={146} />
  </Page>
);

/** What is replaced is lost. */
export const LimitTimeUseGoodsDialog = (
  <Question height={442} hasCheck closable>
    <GoodsCell name="fromItem" centerX={-112} top={112} />
    <Image name="arrowImg" skin="common/arrow.png" size={48} centerX={0} top={136} />
    <GoodsCell name="toItem" centerX={0} top={112} />
    <Label name="descTxt" style="strong" color="onNight" centerX={0} top={230} />
    <Check name="selectBox" label="不再提示" {...answers.check} />
    <TextButton name="useBtn" tone="yellow" label="确 认" {...answers.only} />
  </Question>
);
