/*
 * Lays out the celebration's panel and, as separate views, the pages that fit its empty
 * `subViewParentBox`. The lists are empty here, and their rows and tabs are views of their own, so
 * a change to a list's width has to be matched in its row. The patrol page holds two layers of the
 * same size, `listPage` and `gameview`; neither starts hidden and the second is drawn on top, so
 * code must show one at a time. Answers and rewards share one speech pop-up and differ in what
 * stands below the words.
 */
import {
  Amount,
  Box,
  fill,
  growing,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Panel,
  PaperPanel,
  PlainSheet,
  Popup,
  RichText,
  RoleHead,
  RowGround,
  ScoreGifts,
  TabButton,
  TextButton,
  View,
} from '../kit.tsx';

/** The city celebrates: its poster, a tab for each thing to do, and their pages. */
export const CityActPanel = (
  <Page title="全城庆典" poster={{ name: 'posterImg' }}>
    <Label name="labTime" style="picture" left={30} top={334} />
    <Box name="tab" left={24} top={384} width={672} height={60} />
    <PaperPanel left={22} right={22} top={440} bottom={20} />
    <Box name="subViewParentBox" left={36} right={36} top={454} bottom={34} />
  </Page>
);

/**
 * Shared by the pages. The size is what `subViewParentBox` has left on a screen of 720 by 1280:
 * 720 - 36 - 36 = 648 and 1280 - 454 - 34 = 792. Change it together with the edges of that box.
 */
const page = { width: 648, height: 792, left: 0, right: 0, top: 0, bottom: 0 };

// ---- news ----

export const CityActInfoView = (
  <View {...page}>
    <ListArea name="boxList" left={0} right={0} top={4} bottom={0} />
  </View>
);

/**
 * The dark strip covers the lowest 62 of the picture, so that the words stay readable on it. The
 * description may run from 20 to 540, which keeps the last 100 free for the yellow label on the
 * right.
 */
export const CityActInfoItem = (
  <View width={640} height={176}>
    <Image name="imgBg" width={640} height={176} />
    <NightPanel left={0} right={0} bottom={0} height={62} alpha={0.82} />
    <RichText name="htmlDesc" style="night" color="onNightStrong" left={20} bottom={16} width={520} leading={6} />
    <Amount
      icon="imgLimit"
      amount="countTxt"
      size={44}
      style="picture"
      fontSize={24}
      name="shownum"
      right={16}
      top={14}
      gap={6}
    />
    <Label name="wayTxt" style="strong" color="yellow" text="前往 ›" right={20} bottom={18} />
  </View>
);

// ---- market ----

export const CityActMarkView = (
  <View {...page}>
    <Box name="tab" left={0} right={0} top={2} height={58} />
    <ListArea name="boxList" left={0} right={0} top={72} bottom={0} />
    <Box name="showzero" left={0} right={0} top={90} height={320} visible={false}>
      <Image name="showzerobg" skin="res/ui/cityAct/bg_11.png" width={640} height={230} centerX={0} />
      <RichText name="txtTitle" style="strong" align="center" width={620} left={14} top={246} />
      <RichText name="nowtxt" align="center" width={620} left={14} top={286} />
    </Box>
  </View>
);

/**
 * The lock lies on top of the button but takes no touches, so a tap on it still reaches the tab.
 * It is visible as built, so code has to hide it on open tabs.
 */
export const CityActMarkTabItem = (
  <View width={200} height={58}>
    <TabButton name="tabbtn" labelColors="#e0edfb,#50361d,#50361d" width={200} height={58} />
    <Image name="lock" skin="common/city_lock.png" size={34} right={8} centerY={0} mouseEnabled={false} />
  </View>
);

/**
 * The list is called `itemBox` here, not `boxList` as on the news and market pages.
 */
export const CityActShopView = (
  <View {...page}>
    <ListArea name="itemBox" left={0} right={0} top={4} bottom={0} />
  </View>
);

// ---- patrols ----

interface FigureAttributes {
  /**
   * Goes to the label of the value, not to the caption.
   */
  name: string;
  /**
   * The fixed caption before the value.
   */
  text: string;
  /**
   * Left edge of the whole group within the page.
   */
  x: number;
  /**
   * The most width that the value may take, so that a long number doesn't push into the next
   * group.
   */
  room: number;
  /** The button that tells what the figure is for. */
  help?: string;
}

const Figure = ({ name, text, x, room, help }: FigureAttributes) => (
  <HBox x={x} y={146} height={30} gap={6} align="center">
    <Label text={text} />
    <Label name={name} style="strong" maxWidth={room} />
    {help ? <HelpButton name={help} size={30} /> : null}
  </HBox>
);

interface Spot {
  readonly x: number;
  readonly y: number;
}

/**
 * The order is that of the walk: `show_1` leads from the first to the second, `show_2` on to the
 * third. The boxes of the three figures take the same spots, so moving one here moves both the
 * figure and the footsteps that meet there.
 */
const [start, first, second]: readonly Spot[] = [
  { x: 100, y: 620 },
  { x: 330, y: 430 },
  { x: 550, y: 620 },
];
const dots = 10;

/** Footsteps from one spot to the next, in a bow. */
const Way = ({ name, from, to }: { name: string; from: Spot; to: Spot }) => (
  <Box name={name} mouseEnabled={false}>
    {Array.from({ length: dots }, (_, index) => {
      // Dividing by 11.5 keeps the steps clear of the figures at both ends: the shares run from 1
      // / 11.5 = 0.09 to 10 / 11.5 = 0.87, never 0 or 1, with a slightly wider gap before the
      // goal.
      const share = (index + 1) / (dots + 1.5);
      // Nothing at the ends and up to 40 halfway; y grows downwards, so the path sags. On the way
      // from (100, 620) to (330, 430) the first step has a bow of about 11 and lands at (120,
      // 614).
      const bow = 40 * Math.sin(share * Math.PI);
      return (
        <Image
          skin="cityAct/game_1_1.png"
          x={Math.round(from.x + (to.x - from.x) * share)}
          y={Math.round(from.y + (to.y - from.y) * share + bow)}
        />
      );
    })}
  </Box>
);

/** The places to patrol; behind them the street of the chosen one. */
export const CityActGameListView = (
  <View {...page}>
    <Box name="listPage" {...fill}>
      <ScoreGifts name="orderBar" centerX={0} y={6} />
      <Figure name="secure" text="治安值" x={16} room={64} help="helpbtn_1" />
      <Figure name="havenum" text="耐力" x={196} room={56} help="helpbtn_2" />
      <Figure name="getnum" text="今日已得" x={346} room={76} />
      <Label name="labMore" style="strong" color="good" text="获取耐力 ›" right={14} y={148} />
      {/* High screens show the land below the news: above them, only the tips of the hills would look out. */}
      <PlainSheet left={-4} right={-4} top={190} height={500} />
      <ListArea name="missionBox" left={0} right={0} top={190} height={422} />
      <NightPanel left={0} right={0} top={622} height={170} />
      <Panel name="panel" left={18} right={18} top={636} height={142}>
        <RichText name="logHtml" style="night" {...growing} width={604} leading={8} />
      </Panel>
    </Box>
    <Box name="gameview" {...fill}>
      <Image name="imgBg2" {...fill} />
      <Way name="show_1" from={start} to={first} />
      <Way name="show_2" from={first} to={second} />
      <Box name="shownpc_0" {...start} />
      <Box name="shownpc_1" {...first} />
      <Box name="shownpc_2" {...second} />
      <NightPanel left={12} top={12} width={200} height={50} alpha={0.8} />
      <Label style="night" text="耐力" left={28} top={26} />
      <Label name="needtxt" style="strong" left={82} top={24} />
      <TextButton name="backbtn" label="返 回" left={120} bottom={20} />
      <TextButton name="gamebtn" tone="yellow" label="巡 逻" right={120} bottom={20} />
    </Box>
  </View>
);

/**
 * The goods end at 140 + 346 = 486 and the cost starts at 640 - 14 - 124 = 502, which leaves 16
 * between them.
 */
export const CityActGameListItem = (
  <View width={640} height={124}>
    <RowGround />
    <Image name="showpic" width={120} height={110} left={10} centerY={0} />
    <Box name="goodsBox" left={140} top={18} width={346} height={90} />
    <Label name="costTxt" style="note" width={124} align="center" right={14} top={20} />
    <TextButton name="gobtn" size="small" tone="yellow" label="前 往" right={14} bottom={20} />
  </View>
);

/** Somebody in the street. His place is where his feet are. */
export const CityActGameRoleItem = (
  <View size={0} mouseEnabled={false}>
    <Box name="headImg" />
    <Image name="showchoose" skin="cityAct/marker.png" x={-16} y={-214} />
    <Label name="nameTxt" style="picture" width={160} align="center" x={-80} y={8} />
  </View>
);

/** Somebody speaks: head and words, and what can be done about it. */
const Speech = ({ height, children }: { height: number; children?: unknown }) => (
  <Popup title="" height={height}>
    <RoleHead name="head" left={40} top={112} scale={1.1} />
    <PaperPanel left={166} right={34} top={104} height={130} />
    <RichText name="content" fontSize={22} leading={8} left={190} top={124} width={390} height={92} />
    {children}
  </Popup>
);

/**
 * The paper behind the words ends at 104 + 130 = 234, so the answers start below that.
 */
export const CityActAnswerDialog = (
  <Speech height={466}>
    <TextButton name="choosebtn1" size="large" width={520} labelSize={24} centerX={0} top={256} />
    <TextButton name="choosebtn2" size="large" width={520} labelSize={24} centerX={0} top={342} />
  </Speech>
);

/**
 * `goodsBox` is empty as built and ends at 386, above the button.
 */
export const CityActRewardDialog = (
  <Speech height={500}>
    <Label name="orderTxt" style="heading" color="good" centerX={0} top={250} />
    <Box name="goodsBox" left={40} right={40} top={290} height={96} />
    <TextButton name="okBtn" tone="yellow" label="多 谢" centerX={0} bottom={26} />
  </Speech>
);
