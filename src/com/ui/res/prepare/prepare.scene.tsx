/*
 * Lays out an event of several parts: signing in by a drawn card, missions, offerings at an altar,
 * and draws. Three of the views sit in EventView, which is told the event by a key; the altar view
 * builds its own ground on a 720 by 1280 View instead. Around the views stand the windows that
 * belong to them and the rows for their lists. Small components build the repeated parts and form
 * node names from a number or take them from the caller, so a changed number or prefix also
 * changes the name under which a node is found.
 */
import {
  Amount,
  answers,
  Box,
  Button,
  ClaimedStamp,
  CloseHint,
  Dialog,
  EventParts,
  EventView,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  PaperList,
  PaperPanel,
  Popup,
  Question,
  RichText,
  RowGround,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/**
 * One of the four cards, counted from 1. The number picks both the name and the picture, and the
 * place: cards are 150 wide with a step of 162, so they start at 0, 162, 324 and 486 and leave 12
 * between them. The last one ends at 636, and a left edge of 42 for their box therefore puts the
 * row in the middle of a 720 wide view.
 */
const Card = ({ virtue }: { virtue: number }) => (
  <Image
    name={`imgCard${virtue}`}
    skin={`res/ui/prepare/card${virtue}.png`}
    width={150}
    height={240}
    x={(virtue - 1) * 162}
  />
);

/** A light runs over the four virtues. */
export const PrepareSignView = (
  <EventView event="camp">
    <Box left={42} centerY={-10} width={640} height={240}>
      <Card virtue={1} />
      <Card virtue={2} />
      <Card virtue={3} />
      <Card virtue={4} />
    </Box>
    <Box name="giftBox" left={22} right={22} bottom={310} height={190}>
      <PaperPanel {...fill} />
      <Label style="heading" text="签到奖励" centerX={0} top={22} />
      <Box name="boxReward" left={38} right={38} bottom={24} height={100} />
    </Box>
    <TextButton name="btn" tone="yellow" size="large" centerX={0} bottom={182} />
  </EventView>
);

/** The card that was drawn, in full, with its verse and its gifts. */
export const PrepareSignTipDialog = (
  <Dialog width={720} height={900}>
    <Image name="cardImg" width={320} height={520} centerX={0} top={0} />
    <NightPanel width={400} height={104} centerX={0} top={532} />
    <RichText
      name="htmlDesc"
      style="picture"
      fontSize={28}
      align="center"
      leading={10}
      width={640}
      centerX={0}
      top={544}
    />
    <Box name="box" left={60} right={60} top={670} height={100} />
    <CloseHint centerX={0} top={820} />
  </Dialog>
);

/** Missions of two kinds. */
export const PrepareTaskView = (
  <EventView event="drill">
    <Box name="boxTab" left={36} top={498} width={420} height={60} />
    <PaperList name="boxTask" left={22} right={22} top={554} bottom={130} />
  </EventView>
);

/**
 * One of the two wines to offer. The kind picks the picture and the colour of the button: 1 is
 * blue, 2 is yellow. The node names come from the caller, because btnLow and btnSenior can't be
 * formed from the number; the rest of the props is read one by one and not spread on a node. Two
 * offers of 334 with a gap of 8 make 676, the full width between margins of 22, and their height
 * of 104 ends at 600, just above the paper at 612.
 */
const Offer = ({ kind, ...names }: { kind: 1 | 2; button: string; text: string; label: string }) => (
  <Box width={334} height={104}>
    <NightPanel {...fill} alpha={0.85} />
    <Image skin={`prepare/wine_${kind}.png`} size={84} left={10} centerY={0} />
    <Label name={names.text} style="night" left={102} top={12} />
    <TextButton
      name={names.button}
      tone={kind === 1 ? 'blue' : 'yellow'}
      size="small"
      width={200}
      label={names.label}
      left={104}
      bottom={8}
    />
  </Box>
);

/** The altar with its stone and the ball that the whole server fills; below, the wines and who gave most. */
export const PrepareFeteView = (
  <View width={720} height={1280} {...fill}>
    <Image name="groundImg" skin="res/ui/prepare/bg_1.jpg" centerX={0} top={-80} />
    <Image name="imgTitle" skin="prepare/img_title1.png" left={24} top={222} />
    <Label name="labTime" style="picture" left={30} top={282} />
    <Image name="imgStone" size={170} centerX={0} top={236} />
    <TextButton name="btnReward" size="small" width={150} label="个人奖励" left={24} top={366} />
    <Label name="txtScore" style="picture" left={30} top={326} />
    <Box name="boxQiu" width={180} height={212} right={20} top={218} mouseEnabled>
      <Image skin="prepare/ball.png" size={180} />
      <Box size={180}>
        <Image name="imgPro" skin="prepare/ball_1.png" size={180} />
      </Box>
      <Label style="picture" text="全服贡献" centerX={0} top={62} />
      <Label name="txtGlobal" style="picture" centerX={0} top={92} />
      <Label style="picture" fontSize={18} text="点击查看奖励" centerX={0} top={186} />
    </Box>
    <NightPanel left={22} right={22} top={442} height={44} alpha={0.85} />
    <RichText name="htmlDesc" style="night" align="center" width={660} centerX={0} top={452} />
    <HBox left={22} top={496} gap={8}>
      <Offer kind={1} button="btnLow" text="txtCost1" label="普通祭祀" />
      <Offer kind={2} button="btnSenior" text="txtCost2" label="高级祭祀" />
    </HBox>
    <PaperPanel left={22} right={22} top={612} bottom={130} />
    <Label style="heading" text="祭祀排行" centerX={0} top={630} />
    <ListArea name="boxRank" left={40} right={40} top={674} bottom={222} />
    <NightBox name="boxMyRank" left={36} right={36} bottom={144} height={70}>
      <Image name="imgRank" size={50} left={14} centerY={0} />
      <Label name="txtRank" style="picture" left={14} width={50} align="center" centerY={0} />
      <Label name="txtName" style="night" left={90} centerY={0} />
      <Label name="txtMyScore" style="figure" color="yellow" right={24} centerY={0} />
    </NightBox>
  </View>
);

/**
 * A place in the ranking. Its columns line up with the player's own row below the list: the list
 * starts at 40 and the picture at 10, the own row at 36 and its picture at 14, so both stand at
 * 50. Names meet at 126 and scores end 60 from the right in the same way. Change the two together.
 * The picture and the number of the rank share one spot, so a row should show one of them.
 */
export const PrepareRankItem = (
  <View width={640} height={62}>
    <RowGround />
    <Image name="imgRank" size={50} left={10} centerY={0} />
    <Label name="txtRank" style="strong" left={10} width={50} align="center" centerY={0} />
    <Label name="txtName" style="strong" left={86} centerY={0} />
    <Label name="txtScore" style="figure" right={20} centerY={0} />
  </View>
);

/** How much is offered, and what comes of it. */
export const PrepareFeteUseDialog = (
  <Question title="普通祭祀" height={458}>
    <Box left={80} top={106} width={200} height={170}>
      <Label name="txtCost" style="strong" color="onNight" centerX={0} top={0} />
      <GoodsCell name="wineItem" centerX={0} top={34} />
      <Label name="txtCount" style="heading" color="onNightStrong" centerX={0} top={136} />
    </Box>
    <Image skin="common/arrow.png" size={48} centerX={0} top={166} />
    <Box right={80} top={106} width={200} height={170}>
      <Label style="strong" color="onNight" text="可获得" centerX={0} top={0} />
      <GoodsCell name="gainItem" centerX={0} top={34} />
    </Box>
    <Label name="txtDesc" style="night" centerX={0} top={290} />
    <TextButton name="btnCannel" label="取 消" {...answers.no} />
    <TextButton name="btnSure" tone="yellow" label="祭 祀" {...answers.yes} />
  </Question>
);

/** The stages of the altar, side by side. */
export const PrepareFeteGlobalDialog = (
  <Popup title="全服奖励" width={690} height={560}>
    <ListArea name="box" horizontal left={54} right={54} top={104} height={410} />
    <TurnButtons names={['imgLeft', 'imgRight']} size={48} edge={4} top={286} />
  </Popup>
);

/**
 * One stage of the server's reward. The popup's list is 582 wide, so two stages of 281 are seen at
 * once and the turn buttons lead to the others. Progress, button and stamp lie on the same spot
 * near the bottom and none of them starts hidden, so whoever fills the item has to leave just the
 * fitting one visible. The ground starts at 24, which lets the mark of the current stage, at 10,
 * stand out over its upper edge. Ground and title have no picture until one is set.
 */
export const PrepareFeteGlobalItem = (
  <View width={281} height={400}>
    <Image name="imgBg" width={281} height={376} top={24} />
    <Image name="imgCur" skin="prepare/current.png" centerX={0} top={10} />
    <Image name="imgTitle" centerX={0} top={50} height={44} />
    <Label name="stageTxt" style="picture" centerX={0} top={104} />
    <Box name="boxReward" left={20} right={20} top={150} height={90} />
    <Label name="txtProgress" style="picture" fontSize={24} centerX={0} top={344} />
    <TextButton name="btnGet" tone="yellow" size="small" label="领 取" centerX={0} top={334} />
    <ClaimedStamp name="imgFetched" centerX={0} top={322} />
  </View>
);

/**
 * Opens under the same words as the altar's btnReward. The list is all it holds, with 640 by 580
 * for its rows.
 */
export const PrepareSelfRewardDialog = (
  <Popup title="个人奖励" width={700} height={720}>
    <ListArea name="viewBox" left={30} right={30} top={100} bottom={40} />
  </Popup>
);

/**
 * A draw button with its price above. The count forms the names, so 5 gives btn5, btn5Icon and
 * btn5PriceTxt. The label knows just two cases: anything but 1 reads as five, so a new count needs
 * its own label besides a wider type. The price stands on a dark panel that ends at 38, and the
 * button follows at 42. In the lottery two of these with a gap of 60 take 524 of the width.
 */
const Draw = ({ times, tone }: { times: 1 | 5; tone: 'blue' | 'yellow' }) => (
  <Box width={232} height={120}>
    <NightPanel centerX={0} top={-2} width={132} height={40} />
    <Amount
      icon={`btn${times}Icon`}
      amount={`btn${times}PriceTxt`}
      size={36}
      style="picture"
      fontSize={22}
      centerX={0}
      top={0}
      gap={4}
    />
    <TextButton name={`btn${times}`} size="large" tone={tone} label={times === 1 ? '抽 1 次' : '抽 5 次'} top={42} />
  </Box>
);

/** Draws, with a rare reward of one's own choice. */
export const PrepareLotteryView = (
  <EventView event="heavenlyDraw">
    <EventParts height={654}>
      <PaperPanel left={22} right={22} top={0} height={236} />
      <Box name="listBox" left={40} right={40} top={18} height={206} />
      <PaperPanel left={214} right={22} top={248} height={226} />
      <RichText name="htmlDesc" style="strong" align="center" left={226} right={34} top={268} height={30} />
      <Box name="itemListBox" left={226} right={34} top={308} height={150} />
      <NightBox left={22} top={248} width={184} height={226}>
        <Label name="txtGoodsName" style="night" fontSize={18} centerX={0} top={12} />
        <GoodsCell name="goodsItemUI" centerX={0} top={46} />
        <Button name="btnAdd" skin="common/add.png" size={96} centerX={0} top={46} />
        <TextButton name="btnChange" size="small" label="更 换" centerX={0} bottom={14} />
      </NightBox>
      <HBox centerX={0} top={500} gap={60}>
        <Draw times={1} tone="blue" />
        <Draw times={5} tone="yellow" />
      </HBox>
      <Label name="txtOwned" style="picture" fontSize={20} centerX={0} top={630} />
    </EventParts>
  </EventView>
);
