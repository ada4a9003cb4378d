/*
 * Lays out the seven-day goals: a bar with seven gifts on top, the days at the left, and the tasks
 * of the chosen day beside them. The gifts are placed by the numbers of the bar, and each has its
 * mark at 312 + 141 + 17 = 470, the middle of the bar at 462 + 8. In a task the two buttons and
 * buyBox share the right end, so one of the three shows at a time.
 */
import {
  Box,
  Button,
  ClaimedStamp,
  embedded,
  fill,
  GoodsCell,
  grids,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  PaperPanel,
  ProgressBar,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Used both for the room kept in the page and for the gift itself, so the two can't drift apart.
 */
const giftBox = { width: 88, height: 164 };
/**
 * Days 1 to 6 stand half a step back: day 1 at 32 + 43 = 75 has its centre at 119, beside the end
 * of its step at 118.
 */
const DayGift = embedded('SevenGoalDayItem', giftBox);
/**
 * The seventh gift is its own scene, at 32 + 559 = 591, and closes the bar.
 */
const LastGift = embedded('SevenGoalLastDayItem', giftBox);

/** The bar begins here, and each gift takes another step of it. */
const bar = { left: 32, step: 86 };

/**
 * Width of the list of days and of the tabs in it.
 */
const daysWidth = 116;
/**
 * Comes to 146: the margin, the days and a gap of 8. The theme tabs, the paper and the tasks all
 * begin from here and move when the days get wider.
 */
const tasksLeft = 22 + daysWidth + 8;

/** Gifts for the score of all goals above; below the days, each with its themes and their tasks. */
export const SevenGoalDialog = (
  <Page title="七日目标" poster={{ name: 'bg_2', height: 250 }}>
    <NightBox left={490} top={104} width={212} height={64}>
      <RichText name="leaveTimeTxt" left={0} right={0} height={64} valign="middle" />
    </NightBox>
    <PaperPanel left={10} right={10} top={300} height={226} />
    <ProgressBar name="activeProgress" width={7 * bar.step} height={16} left={bar.left} top={462} />
    {[1, 2, 3, 4, 5, 6].map((day) => (
      <DayGift name={`day${day}`} left={bar.left + (day - 0.5) * bar.step} top={312} />
    ))}
    <LastGift name="day7" left={bar.left + 6.5 * bar.step} top={312} />
    <Label style="note" text="目标积分" left={bar.left + 12} top={486} />
    <Label name="completeTxt" style="strong" left={bar.left + 92} top={484} />
    <ListArea name="dayBox" left={22} width={daysWidth} top={532} bottom={24} />
    <Box name="p_tab" left={tasksLeft} right={22} top={530} height={60} />
    <PaperPanel left={tasksLeft} right={22} top={586} bottom={24} />
    <ListArea name="viewBox" left={tasksLeft + 12} right={34} top={600} bottom={38} />
  </Page>
);

/** One of the seven days. */
export const SevenGoalTabItem = (
  <View width={daysWidth} height={92}>
    <Button
      name="tabBtn"
      skin="common2/btn_rect.png"
      firm
      stateNum={3}
      sizeGrid={grids.tab}
      labelSize={24}
      labelBold
      labelColors="#d8cdb6,#d8cdb6,#50361d"
      width={daysWidth}
      height={92}
    />
    <Image name="maskImg" skin="common/city_lock.png" size={32} right={4} bottom={4} mouseEnabled={false} />
  </View>
);

/** A task: what it takes, what it brings, and the one button that is right for it. */
export const SevenGoalMissionItem = (
  <View width={528} height={136}>
    <RowGround />
    <Label name="tilteTxt" style="strong" left={18} top={12} />
    <Label name="numTxt" style="note" right={156} top={14} />
    <Box name="goodsBox" left={18} top={52} width={350} height={80} />
    <TextButton name="doBtn" size="small" label="前 往" right={14} centerY={0} />
    <TextButton name="getRewardBtn" size="small" tone="yellow" right={14} centerY={0} />
    <Box name="buyBox" width={124} height={90} right={14} centerY={0}>
      <Image skin="common/gold.png" size={26} left={14} top={0} />
      <Label name="oldGoldTxt" style="note" left={46} top={2} />
      <Image name="strikeImg" skin="common/strike.png" sizeGrid="0,4,0,4" left={12} height={3} top={13} />
      <TextButton name="buyBtn" size="small" tone="yellow" left={0} bottom={0}>
        <Image skin="common/gold.png" size={30} x={16} y={10} mouseEnabled={false} />
        <Label name="buyNumTxt" style="strong" x={52} y={10} mouseEnabled={false} />
      </TextButton>
    </Box>
  </View>
);

/**
 * The scale enters the cell's x as well, since centring needs the drawn width: 96 × 0.82 = 78.72,
 * so x is (88 - 78.72) / 2 = 4.64.
 */
const cellScale = 0.82;

/** A gift on the bar: its prize, and the score that it takes. */
const Gift = () => (
  <View {...giftBox}>
    <Label name="titleTxt" style="note" centerX={0} top={4} />
    <GoodsCell name="goodsBox" x={(giftBox.width - 96 * cellScale) / 2} y={30} scale={cellScale} />
    <Box name="starList" width={giftBox.width} height={22} x={0} y={90} mouseEnabled={false} />
    <ClaimedStamp name="maskImg" width={72} centerX={0} y={47} mouseEnabled={false} />
    <Label name="needTxt" style="strong" centerX={0} top={112} mouseEnabled={false} />
    <Image name="progressImg" size={34} centerX={0} top={141} mouseEnabled={false} />
    <Box name="clickBox" {...fill} />
  </View>
);

/**
 * The name must match the string given to embedded above. clickBox is the last node of the gift
 * and covers it whole, so a click lands there wherever it falls.
 */
export const SevenGoalDayItem = <Gift />;
/**
 * Same layout under a second name, so a change to Gift reaches the last day too.
 */
export const SevenGoalLastDayItem = <Gift />;
