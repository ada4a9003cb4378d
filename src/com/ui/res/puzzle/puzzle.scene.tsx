/*
 * Shows a puzzle board, the stock of pieces' goods below it, a progress bar with its rewards, and
 * missions. The piece area of 630 by 378 divides into five by three squares of 126. The reward box
 * overlaps the bar and lets the mouse through.
 */
import {
  Box,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperPanel,
  ProgressBar,
  StageView,
  View,
} from '../kit.tsx';

/** A picture of fifteen pieces, what lights them, and missions for more of that. */
export const LimitPuzzleView = (
  <StageView event="puzzle">
    <Image skin="res/ui/events/board_puzzle.png" centerX={0} top={214} width={680} height={432} />
    <Box name="boxItem" centerX={0} top={241} width={630} height={378} />
    <Box name="boxPuzzle" centerX={0} top={654} width={630} height={52} />
    <NightPanel left={22} right={22} top={714} height={150} alpha={0.8} />
    <HBox left={40} top={720} height={30} gap={24} align="center">
      <Label name="labTime" style="night" />
      <Label name="labRound" style="strong" color="yellow" />
    </HBox>
    <ProgressBar name="expBar" left={40} top={826} width={630} />
    <Box name="barBox" left={40} top={748} width={604} height={100} mouseThrough />
    <PaperPanel left={22} right={22} top={872} bottom={126} />
    <ListArea name="boxTaskIten" left={40} right={40} top={886} bottom={140} />
  </StageView>
);

/**
 * Five of these, at 126 each, fill the 630 of boxPuzzle exactly.
 */
export const LimitPuzzleGoodsItem = (
  <View width={126} height={52}>
    <Image name="icon" size={48} x={18} y={2} />
    <Label name="goodsNum" style="picture" left={70} centerY={0} />
  </View>
);

/**
 * A reward above the bar. The cell is shrunk to 0.6 so that the value at 58 stays clear below it
 * and ends up just over the bar.
 */
export const LimitPuzzleBarItem = (
  <View width={64} height={100}>
    <GoodsCell name="goods" x={2} y={0} scale={0.6} />
    <Label name="val" style="note" color="onNight" centerX={0} top={58} />
  </View>
);
