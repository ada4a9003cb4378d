/*
 * Lays out what the maze gives and what follows a finished floor: choosing a spoil, looking
 * through those taken, the closing message, the choice of difficulty and the report of a sweep.
 * One card view is sized to stand three in a row, both in the choice and in the collection.
 * Several views keep alternatives at the same place: the two closing messages share one position,
 * and a sweep row has its description and its rewards in the same area. These need the code that
 * fills them to show the fitting one, since no visible flag is set here.
 */
import {
  Box,
  ChosenFrame,
  Dialog,
  fill,
  grids,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperBox,
  PaperPanel,
  Popup,
  RichText,
  RowGround,
  Screen,
  TextButton,
  TopInsTips,
  View,
} from '../kit.tsx';

/** Three spoils, of which the player takes one along. */
export const MazeChooseSpoilsDialog = (
  <Screen>
    <Box name="choiceBox" width={720} height={640} centerX={0} centerY={-20} mouseThrough>
      <Image skin="maze/title_spoils.png" centerX={0} top={0} />
      <Box name="boxList" width={672} height={400} left={24} top={110} mouseThrough />
      <TextButton name="closeBtn" label="稍后选择" left={130} bottom={20} />
      <TextButton name="btnSure" tone="yellow" label="选 择" right={130} bottom={20} />
    </Box>
  </Screen>
);

/** The spoils that the player has taken so far. */
export const MazeSpoilsDialog = (
  <Popup title="战 利 品" width={704} height={960}>
    <PaperPanel left={18} right={18} top={92} bottom={30} />
    <ListArea name="boxList" left={30} right={30} top={108} bottom={46} empty="emptyTips" />
  </Popup>
);

/**
 * Three cards take 624. The choice box is 672 wide, leaving 48 for gaps, and the list of taken
 * spoils is 704 - 60 = 644, leaving 20, so a card wider than 214 would no longer fit three times
 * there. Inside the card the night panel covers 186 to 308 and the description 194 to 300, which
 * keeps 8 free above and below; longer text needs both heights raised. The head and groupImg share
 * the lower left corner, with the name to the right of them.
 */
const card = { width: 208, height: 392 };

/** What helps the player as far as the maze goes. */
export const MazeSpoilsItem = (
  <View {...card} mouseEnabled>
    <Image name="bg" sizeGrid={grids.card} left={4} right={4} top={4} bottom={4} />
    <ChosenFrame name="selectImg" {...fill} />
    <Image name="qualityImg" left={16} top={16} />
    <Label name="tierTxt" style="picture" right={18} top={18} />
    <Image name="icon" size={116} centerX={0} top={34} />
    <Label name="nameTxt" style="picture" fontSize={24} weight={800} centerX={0} top={150} />
    <NightPanel left={16} right={16} top={186} height={122} />
    <Label
      name="descTxt"
      style="night"
      width={164}
      height={106}
      align="center"
      valign="middle"
      wordWrap
      leading={6}
      centerX={0}
      top={194}
    />
    <HeroHead name="head" left={20} bottom={16} scale={0.72} />
    <Image name="groupImg" size={60} left={24} bottom={20} />
    <Label name="lblHero" style="picture" width={104} align="center" right={12} bottom={36} />
  </View>
);

/** The last floor is done. */
export const MazePassDialog = (
  <Dialog width={720} height={540}>
    <TopInsTips name="topIns" height={540} />
    <Box name="boxNormalMode" width={640} height={120} centerX={0} y={250} mouseThrough>
      <Label style="name" color="gold" text="恭喜主公平定中原普通模式！" centerX={0} top={0} />
      <Label style="picture" text="困难模式敌人更强，奖励更加丰厚" centerX={0} top={60} />
    </Box>
    <Box name="boxHardMode" width={640} height={120} centerX={0} y={250} mouseThrough>
      <Label style="name" color="gold" text="恭喜主公平定中原困难模式！" centerX={0} top={0} />
      <Label style="picture" text="重置后可再次挑战" centerX={0} top={60} />
    </Box>
    <TextButton name="hardCloseBtn" label="留在此处" left={150} top={400} />
    <TextButton name="goHardBtn" tone="yellow" label="前往困难" right={150} top={400} />
  </Dialog>
);

/**
 * One half of the difficulty popup. Here text and label are shown as they are, while rich and
 * button become the names of the inner nodes, so they must differ between the two halves for code
 * to tell them apart. The box ends at 104 + 230 = 334, which leaves 36 below it in a popup of 370.
 */
const Difficulty = ({
  text,
  rich,
  button,
  tone,
  label,
  left,
}: Record<'text' | 'rich' | 'button' | 'label', string> & {
  /**
   * Intersected with the record of strings because a plain string would let through tones other
   * than the two used here.
   */
  tone: 'blue' | 'red';
  /**
   * The box is 270 wide, so the first one at 36 ends at 306 and the second at 334 leaves a gap of
   * 28.
   */
  left: number;
}) => (
  <PaperBox width={270} height={230} left={left} top={104} mouseThrough>
    <Label style="name" text={text} centerX={0} top={20} />
    <RichText name={rich} width={250} centerX={0} top={70} />
    <TextButton name={button} tone={tone} label={label} centerX={0} bottom={20} />
  </PaperBox>
);

/** How hard the next floors shall be. */
export const MazeChooseDiffucultDialog = (
  <Popup title="选择难度" height={370}>
    <Difficulty text="普 通" rich="htmlEasy" button="btnEasy" tone="blue" label="进 入" left={36} />
    <Difficulty text="困 难" rich="htmlDiff" button="btnDiff" tone="red" label="进 入" left={334} />
  </Popup>
);

/** A node that a sweep has passed. */
export const MazeSweepSingleItem = (
  <View width={560} height={84}>
    <RowGround />
    <Label name="indexTxt" style="heading" left={20} centerY={0} maxWidth={144} />
    <RichText name="desctxt" left={180} width={360} height={72} valign="middle" centerY={0} />
    <Box name="rewardshow" left={170} width={380} height={50} centerY={0}>
      {[1, 2, 3].map((slot) => (
        <Box name={`slot${slot}`} width={120} height={50} left={(slot - 1) * 126}>
          <Image name={`cost${slot}img`} size={42} centerY={0} />
          <Label name={`cost${slot}Txt`} style="strong" fontSize={20} color="good" left={48} centerY={0} />
        </Box>
      ))}
    </Box>
  </View>
);

/** The nodes of a sweep, one after another. */
export const MazeSweepDialog = (
  <Popup title="扫 荡" height={920}>
    <PaperPanel left={26} right={26} top={92} bottom={30} />
    <Box name="contentBox" width={560} height={762} left={40} top={110} />
  </Popup>
);
