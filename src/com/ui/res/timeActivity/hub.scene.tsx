/*
 * Lays out the timed activity screens as JSX constants, built once when the module loads. The
 * views set on EventView come in two kinds: some name an event and stack their parts in an
 * EventParts block of fixed height, the others place paper, lists and buttons straight on the view
 * by distances from its edges. The row views have fixed sizes and empty boxes for goods. Labels,
 * pictures and buttons without a text or skin here show nothing of their own until code fills them
 * by name, so a renamed part must be renamed there too. Buttons with visible={false} stay hidden
 * until code shows them.
 */
import {
  Box,
  Button,
  ClaimedStamp,
  EventHub,
  EventParts,
  EventView,
  growing,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Panel,
  PaperBox,
  PaperPanel,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The open activities, each with its tab. */
export const TimeActivityPanel = <EventHub title="限时活动" />;

/** Rewards for tiers, or packs: what it is about, and a row for each. Code brings the poster. */
export const LimitTimeActivityView = (
  <EventView>
    <PaperBox name="boxPaper" left={22} right={22} top={500} bottom={130}>
      <RichText name="htmlDesc" style="strong" align="center" maxHeight={150} left={20} right={20} top={16} />
      <ListArea name="boxList" left={18} right={18} top={54} bottom={16} />
    </PaperBox>
    <HelpButton name="helpBtn2" visible={false} right={30} top={220} />
    <TextButton name="btnRank" visible={false} label="排 行" centerX={-110} bottom={134} />
    <TextButton name="btnReward" visible={false} tone="yellow" label="排行奖励" centerX={110} bottom={134} />
  </EventView>
);

/** A pack for money. */
export const LimitTimeGiftItem = (
  <View width={640} height={140}>
    <RowGround />
    <Image name="packImg" size={112} left={12} centerY={0} />
    <Box name="packBox" left={22} top={0} width={440} height={140}>
      <Label name="labName" style="heading" top={12} maxWidth={200} />
      <Label name="labPrice" style="note" left={212} top={18} />
      <Box name="goodsBox" width={440} height={84} top={48} />
    </Box>
    <RichText name="labLimit" style="note" width={148} align="center" right={4} top={26} />
    <TextButton name="btnBuy" tone="yellow" size="small" right={16} top={60} />
  </View>
);

/** What fights drop these days, how much of it the player has, and who takes it. */
export const TimeActDropSubView = (
  <EventView event="drops">
    <EventParts height={598}>
      <PaperPanel left={22} right={22} top={0} height={420} />
      <Panel name="panel" left={54} right={54} top={30} height={156}>
        <RichText name="htmlDesc" style="strong" {...growing} leading={10} left={0} right={0} />
      </Panel>
      <Label style="heading" text="可能获得" centerX={0} top={200} />
      <Box name="listBox" left={50} right={50} top={252} height={100} />
      <HBox name="ownBox" centerX={0} top={446} height={48} gap={10} align="center">
        <Label style="picture" text="已拥有" />
        <Image name="iconType" size={44} />
        <Label name="txtNum" style="picture" fontSize={24} />
      </HBox>
      <TextButton name="btn" tone="yellow" size="large" label="前往兑换" centerX={0} bottom={0} />
    </EventParts>
  </EventView>
);

/** Chests for those who play at the weekend. */
export const TimeActWeekSubView = (
  <EventView event="weekend">
    <EventParts height={600}>
      <PaperPanel left={22} right={22} top={0} height={600} />
      <Box name="chestBox" left={40} right={40} top={18} height={570} />
    </EventParts>
  </EventView>
);

/**
 * A row of the weekend chests, in three columns: the chest ends at 22 + 130 = 152, the texts and
 * goods begin at 176, and the goods end at 176 + 310 = 486, which leaves 154 of the 640 for the
 * right side. There btn and imgFetched share one place, both centred in height, and neither is
 * hidden here, so code has to choose which of them is seen. The two texts lie in an HBox, so
 * txtGoal follows the end of txtName whatever its length. The goods box ends at 70 + 84 = 154,
 * within the height of 180.
 */
export const TimeActWeekBoxItem = (
  <View width={640} height={180}>
    <RowGround />
    <Button name="btnBox" size={130} left={22} centerY={0} />
    <HBox left={176} top={20} gap={14} align="center">
      <Label name="txtName" style="heading" />
      <Label name="txtGoal" style="note" />
    </HBox>
    <Box name="goodsBox" left={176} width={310} height={84} top={70} />
    <TextButton name="btn" tone="yellow" size="small" right={18} centerY={0} />
    <ClaimedStamp name="imgFetched" right={30} centerY={0} />
  </View>
);

/** Heroes can begin anew. */
export const TimeHeroResetView = (
  <EventView event="heroReset">
    <EventParts height={538}>
      <PaperPanel left={22} right={22} top={0} height={420} />
      <Image skin="res/ui/timeActivity/reset_hero.png" width={238} height={280} left={56} top={40} />
      <Image skin="common/arrow.png" size={48} centerX={0} top={152} />
      <Image skin="res/ui/timeActivity/reset_goods.png" size={210} right={70} top={76} />
      <Label style="strong" text="活动期间免费重生，返还全部培养消耗" centerX={0} top={356} />
      <TextButton name="resetBtn" tone="yellow" size="large" label="武将重生" centerX={0} bottom={0} />
    </EventParts>
  </EventView>
);

/** A race: the player's place with what it brings, and all places. */
export const LimitTimeRankView = (
  <EventView>
    <NightPanel left={22} right={22} top={496} height={130} />
    <Label name="rankLbl" style="night" left={44} top={518} />
    <Label name="rankValLbl" style="night" left={44} top={562} />
    <Label name="showLabel" style="night" align="center" left={270} right={40} top={548} />
    <ListArea name="rewardBox" horizontal left={270} right={40} top={518} height={86} />
    <ListArea name="listBox" left={22} right={22} top={636} bottom={212} />
    <HelpButton name="helpBtn2" right={30} top={220} />
    <TextButton name="btnReward" label="排名奖励" centerX={-110} bottom={134} />
    <TextButton name="goBtn" tone="yellow" centerX={110} bottom={134} />
  </EventView>
);

/** What the places bring, and what the player's own does. */
export const RankRewardPreviewDialog = (
  <Popup title="奖 励" width={660} height={860}>
    <ListArea name="list" left={36} right={36} top={104} bottom={206} />
    <NightPanel left={30} right={30} bottom={74} height={122} />
    <Label style="night" text="我的排名" left={54} bottom={146} />
    <Label name="myRank" style="figure" color="yellow" left={54} bottom={100} />
    <ListArea name="myGoodsList" horizontal left={180} right={60} bottom={94} height={84} />
    <Label style="note" text="排行奖励将在活动结束后通过邮件发放" centerX={0} bottom={38} />
  </Popup>
);
