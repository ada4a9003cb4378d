import {
  Box,
  Check,
  ChosenFrame,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  Popup,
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
  <Popup title="提 示" width={580} height={440}>
    <GoodsCell name="fromItem" centerX={-112} top={120} />
    <Image name="arrowImg" skin="common/arrow.png" size={48} centerX={0} top={144} />
    <GoodsCell name="toItem" centerX={0} top={120} />
    <Label name="descTxt" style="strong" centerX={0} top={244} />
    <Check name="selectBox" label="不再提示" centerX={0} top={284} />
    <TextButton name="useBtn" tone="yellow" label="确 认" centerX={0} bottom={34} />
  </Popup>
);
