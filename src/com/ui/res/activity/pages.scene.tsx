/*
 * Describes how several event windows and their cells look: the week's activities, the first eight
 * days, the VIP presents and the choice of a rare gift. It holds layout only: parts that change
 * have a name, and fixed texts are written in place. Inside EightDaysDialog the parts all reckon
 * their place with the same eightDays, so a new height is set once. Benefit builds the four rows
 * of FirstEnterDialog; they are 96 high and set 100 apart, which leaves 4 between them and ends
 * the last at 414, within the panel's 428.
 */
import {
  Box,
  ChosenFrame,
  EventParts,
  EventView,
  fill,
  GoodsCell,
  grids,
  Image,
  Label,
  ListArea,
  PaperList,
  PaperPanel,
  Popup,
  ProgressBar,
  RowBox,
  RowGround,
  sinking,
  stretching,
  TextButton,
  View,
} from '../kit.tsx';

/** What each day of the week brings. */
export const ActivityWeekPreview = (
  <EventView event="weekPreview">
    <PaperList name="boxList" left={22} right={22} top={500} bottom={130} />
  </EventView>
);

/**
 * One day of the week. The selection picture fills the whole row and comes right after the ground,
 * so it lies over that but under the texts and the list. The list takes 92 of the 112 in height,
 * with 10 free above and below. The note for a day without activities starts at 160, inside the
 * list's own area, so the two are meant to take turns. Neither that note nor lbToday starts
 * hidden: code that fills a row has to switch both for each day.
 */
export const ActivityWeekPreviewList = (
  <View width={640} height={112}>
    <RowGround />
    <Image name="imgSelect" skin="rank/mine.png" sizeGrid={grids.row} {...fill} />
    <Label name="lbDay" style="heading" left={22} top={24} />
    <Label name="lbToday" style="strong" color="bad" text="今日开启" left={22} top={62} />
    <ListArea name="list" horizontal left={140} right={14} top={10} height={92} />
    <Label name="lbNone" style="note" text="暂无活动" left={160} centerY={0} />
  </View>
);

/**
 * The picture takes 88 of the 92 in height. The list in a day's row is also 92 high, so a taller
 * cell would be cut off there or stick out.
 */
export const ActivityWeekPreviewItem = (
  <View width={88} height={92}>
    <Image name="img" size={88} />
  </View>
);

/** What an activity is about, when it is on and for whom. */
export const ActivityWeekPreviewTip = (
  <Popup title="" height={620}>
    <PaperPanel left={30} right={30} top={100} height={210} />
    <Label name="lbDesc" style="body" wordWrap leading={8} maxHeight={100} left={54} width={532} top={122} />
    <Label name="lbOpenTime" style="strong" color="good" left={54} top={226} />
    <Label name="lbNeedLevel" style="strong" left={54} top={262} />
    <Label style="heading" text="活动奖励" centerX={0} top={332} />
    <Box name="list" left={44} right={44} top={380} height={96} />
    <TextButton name="btn" tone="yellow" size="large" label="前 往" centerX={0} bottom={36} />
  </Popup>
);

/** How high the eight days with their gift are in the lowest window. */
const eightDays = 664;

/** A gift for each of the first eight days. */
export const EightDaysDialog = (
  <EventView event="eightDays">
    <Box left={0} right={0} top={492} bottom={124} mouseThrough>
      <PaperPanel left={22} right={22} {...stretching(0, 0, 366, 0.4, eightDays)} />
      <Label name="txtDays" style="strong" left={48} {...sinking(20, 0.06, eightDays)} />
      <ProgressBar name="bar" width={440} left={220} {...sinking(22, 0.06, eightDays)} />
      <Box name="list" left={74} right={74} {...stretching(60, 0.13, 356, 0.33, eightDays)} />
      <PaperPanel left={22} right={22} {...stretching(374, 0.4, 574, 0.74, eightDays)} />
      <Image name="titleName" height={44} left={44} {...sinking(390, 0.44, eightDays)} />
      <Box name="goodsList" left={40} right={40} height={100} {...sinking(452, 0.6, eightDays)} />
      <TextButton name="lingQuBtn" tone="yellow" size="large" centerX={0} {...sinking(588, 0.87, eightDays)} />
    </Box>
  </EventView>
);

/**
 * The tick comes after the goods and so is drawn over them, and with the mouse disabled it lets
 * taps through to the item below. It does not start hidden, so its state has to be set for each
 * day.
 */
export const EightDaysItem = (
  <View width={128} height={142}>
    <GoodsCell name="goodsItem" x={16} y={8} />
    <Image name="stateIcon" skin="common/tick.png" x={44} y={38} mouseEnabled={false} />
    <Label name="txtDay" style="strong" centerX={0} top={108} />
  </View>
);

/** Its picture is that of an item in the bag: others are drawn only when somebody asks for them, and come late. */
const Benefit = ({ top, item, text }: { top: number; item: string; text: string }) => (
  <RowBox left={40} right={40} top={top} height={96}>
    <Image skin={`res/goods/${item}.png`} size={72} left={24} centerY={0} />
    <Label style="heading" text={text} left={120} centerY={0} />
  </RowBox>
);

/** Tells players where the present of a VIP level waits. */
export const FirstEnterDialog = (
  <EventView event="vipGift">
    <EventParts height={560}>
      <PaperPanel left={22} right={22} top={0} height={428} />
      <Benefit top={18} item="packet_2" text="每级VIP皆有专属礼包" />
      <Benefit top={118} item="coin_1" text="征税、征粮次数增加" />
      <Benefit top={218} item="drum_2" text="挂机银币收益提升" />
      <Benefit top={318} item="box_9" text="武将商店每日免费刷新" />
      <TextButton name="btn" tone="yellow" size="large" label="前往领取" centerX={0} bottom={0} />
    </EventParts>
  </EventView>
);

/** What shall be the rare gift of a draw. */
export const GoodsChoiceDialog = (
  <Popup title="选 择" height={480} closable={false}>
    <ListArea name="listBox" left={34} right={34} top={100} bottom={166} />
    <Label name="descTxt" centerX={0} bottom={126} />
    <TextButton name="btnCancel" label="取 消" left={110} bottom={40} />
    <TextButton name="btnOk" tone="yellow" label="确 认" right={110} bottom={40} />
  </Popup>
);

/**
 * The frame is 108 wide and starts at 6, which centres it in the 120 of the cell. It lies under
 * the goods, whose corner is 6 further in on both axes, so it shows as a rim around them, and it
 * stays hidden until the item is chosen. The name may be 128 wide: being centred, it sticks out by
 * 4 on either side, which a list has to allow for in its gaps.
 */
export const GoodsChoiceItem = (
  <View width={120} height={164}>
    <ChosenFrame name="imgSelect" size={108} left={6} top={0} visible={false} />
    <GoodsCell name="goods" left={12} top={6} />
    <Label name="txtName" style="note" weight={700} width={128} align="center" wordWrap centerX={0} top={112} />
  </View>
);
