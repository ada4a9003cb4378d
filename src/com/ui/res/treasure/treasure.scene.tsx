/*
 * Lays out the treasure hunt: the tabs, the luck bar, a ring of eight cells with the refresh
 * button in its middle, two draw buttons and the log. From the board down, each block sinks by a
 * greater share in high windows, 1/6, then 1/3, then 1/2, so the extra height is spread between
 * them. The log also has a fixed bottom, so it stretches with the window. The ring's order gives
 * the cells their names, item1 to item8, so a change to it changes which treasure stands where.
 */
import {
  Box,
  GoodsCell,
  growing,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Panel,
  PlainPaper,
  Popup,
  ProgressBar,
  RichText,
  Screen,
  Spent,
  Sprite,
  sinking,
  TabButton,
  TextButton,
  TopInsAuto,
  VBox,
  View,
} from '../kit.tsx';

/**
 * With x at 36 and 208 this width leaves a gap of 8 between the two tabs.
 */
const tab = { width: 164, height: 60 };

/**
 * The tab and its text get separate names so that code can reach both. The text ignores the mouse,
 * so a press on it counts for the tab.
 */
const KindTab = ({ name, label, text, x }: { name: string; label: string; text: string; x: number }) => (
  <TabButton name={name} {...tab} x={x} y={100}>
    <Label name={label} style="heading" text={text} centerX={0} centerY={0} mouseEnabled={false} />
  </TabButton>
);

/** High windows give the board more room, not only the list of what others have won. */
const board = sinking(316, 1 / 6);
/**
 * The board ends at 316 + 408 = 724, so the draw buttons start 20 below it, and the greater share
 * only widens that gap.
 */
const draws = sinking(744, 1 / 3);
/**
 * A function, since the parts below have different tops but must sink alike to keep their places
 * to each other.
 */
const belowDraws = (top: number) => sinking(top, 1 / 2);

/** The places of the board, clockwise from the upper left. */
const ring = [
  [0, 0],
  [1, 0],
  [2, 0],
  [2, 1],
  [2, 2],
  [1, 2],
  [0, 2],
  [0, 1],
] as const;
/**
 * Distance from one cell to the next, both across and down: item5 at [2, 2] stands at 16 + 2 * 140
 * = 296 on both axes.
 */
const step = 140;
/**
 * From 296 a cell of 96 would leave the same 16 at the far side of the 408 board. The middle
 * block, 168 wide, spans 120 to 288 and so ends 8 before the right column.
 */
const edge = 16;

/**
 * The size builds the names, such as oneIcon, oneGoodsTxt and oneBtn, and makes only the tenfold
 * button yellow. At x 112 and 376 the two boxes of 232 lie evenly on a width of 720, with 112 free
 * on each side.
 */
const DrawButton = ({ size, label, x }: { size: 'one' | 'ten'; label: string; x: number }) => (
  <Box left={x} {...draws} width={232} height={126}>
    <NightPanel centerX={0} top={0} width={132} height={40} />
    <Image name={`${size}Icon`} size={36} left={66} top={2} />
    <Label name={`${size}GoodsTxt`} style="picture" fontSize={22} left={108} top={6} />
    <TextButton name={`${size}Btn`} tone={size === 'ten' ? 'yellow' : 'blue'} size="large" label={label} top={44} />
  </Box>
);

/**
 * A board of eight treasures, the way to gifts for luck above it, and what players have won below. The badge of a
 * privilege has its place over the buttons at the lower left.
 */
export const TreasureDialog = (
  <Screen>
    <Image name="bg" centerX={0} centerY={0} />
    <TopInsAuto name="topIns" title="寻 宝" top={0} />
    <HelpButton name="helpBtn" left={84} top={14} />
    <KindTab name="puTongBtn" label="puTongLbl" text="普通寻宝" x={36} />
    <KindTab name="gaoJIBtn" label="gaoJILbl" text="高级寻宝" x={208} />

    <NightPanel left={22} right={22} top={160} height={144} />
    <Label style="strong" color="marked" text="幸运值" left={42} top={196} />
    <Label name="valAllTxt" style="name" color="onNightStrong" width={66} align="center" left={42} top={228} />
    <ProgressBar name="expBar" width={500} x={146} y={270} />
    <Box name="barBox" x={146} y={168} width={500} height={98} />

    <NightPanel centerX={0} {...board} size={408} />
    <Box centerX={0} {...board} size={408}>
      {ring.map(([column, row], index) => (
        <GoodsCell name={`item${index + 1}`} x={edge + column * step} y={edge + row * step} />
      ))}
      <VBox centerX={0} centerY={0} width={168} align="center" gap={8}>
        <HBox gap={8} align="center">
          <Image name="icon" size={40} />
          <Label name="goodsTxt" style="strong" color="onNightStrong" />
        </HBox>
        <Label name="refreshTime" style="night" />
        <TextButton name="refreshBtn" size="small" width={168} height={60}>
          <Spent name="goldIcon" color="labelBlue" size={30} left={36} visible={false} />
        </TextButton>
      </VBox>
    </Box>

    <DrawButton size="one" label="寻宝1次" x={112} />
    <DrawButton size="ten" label="寻宝10次" x={376} />

    <TextButton name="lookOverBtn" size="small" label="概率公示" left={38} {...belowDraws(1040)} />
    <TextButton name="shopBtn" size="small" label="寻宝商店" left={38} {...belowDraws(1106)} />
    <NightPanel left={180} right={22} {...belowDraws(888)} bottom={124} />
    <Panel name="panel" left={200} right={40} {...belowDraws(904)} bottom={140}>
      <RichText name="logHtml" {...growing} width={480} />
    </Panel>
    <Label name="logTips" style="night" text="暂无寻宝记录" left={378} {...belowDraws(1010)} />
  </Screen>
);

/** A gift for luck. */
export const TreasureBarItem = (
  <View width={72} height={98}>
    <Sprite name="showeff" x={4} y={0} />
    <Box name="box" width={72} height={98}>
      <Image name="icon" size={65} centerX={0} top={0} />
      <Label name="goodsNum" style="picture" fontSize={18} right={2} top={42} />
      <Label name="val" style="strong" color="marked" centerX={0} top={70} />
    </Box>
  </View>
);

/** Everything that a hunt can give. */
export const TreasureDescDialog = (
  <Popup title="概率公示" height={900}>
    <PlainPaper left={24} right={24} top={96} bottom={36} />
    <ListArea name="list" left={40} right={40} top={112} bottom={52} />
  </Popup>
);

/** One of these things, with its chance. */
export const TreasureDescItem = (
  <View width={140} height={184}>
    <Box name="goodsBox" size={96} centerX={0} top={4} />
    <Label name="valTxt" style="strong" color="number" centerX={0} top={150} />
  </View>
);
