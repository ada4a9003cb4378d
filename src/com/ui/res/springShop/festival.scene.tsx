/*
 * Draws the spring festival: a frame with tabs and an empty box for the chosen page, the pages for
 * that box, their rows, and a popup for riddles. The mission and shopping pages repeat the pattern
 * inside themselves, with tabs and a viewBox of their own, so the same names occur on two levels
 * and have to be looked up within the right view. Pages stretch with the window, while rows have
 * fixed sizes that match the lists. In the riddle popup the automatic answer and the closing text
 * share one strip at the foot.
 */
import {
  Box,
  ClaimedStamp,
  fill,
  GoodsCell,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  PlainPaper,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  ScoreGifts,
  Spent,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

/** Gifts on the way to a score, at the head of a page. */
const Gifts = () => <ScoreGifts name="gifts" centerX={0} top={14} />;

/** How high its pages are in the lowest window. */
const lowestPage = 716;
/**
 * Shared by the pages that fill the frame's viewBox. The width is 720 - 2 * 22 = 676, what the
 * frame's margins leave. The zero edges tie a page to all sides of its parent, so the height of
 * 700 is just a size to start from: in a window 1280 high the box is 1280 - 440 - 124 = 716, the
 * number in lowestPage.
 */
const page = { width: 676, height: 700, left: 0, right: 0, top: 0, bottom: 0 };

/** The spring festival: its pages below the poster. */
export const SpringShopDialog = (
  <Page title="新春庆典" poster="springFestival">
    <Label name="timeTxt" style="picture" left={30} top={318} />
    <Label name="refreshTxt" style="picture" left={30} top={344} />
    <Box name="tabBox" left={24} top={384} width={672} height={60} />
    <PaperPanel left={22} right={22} top={440} bottom={124} />
    <Box name="viewBox" left={22} right={22} top={440} bottom={124} />
  </Page>
);

/**
 * The list starts at 168 to stay clear of the gifts and the note above it. Its margins leave 676 -
 * 2 * 14 = 648, the width of a day's row.
 */
export const SpringShopSignView = (
  <View {...page}>
    <Gifts />
    <Label style="note" text="当天签到才计入累计签到" centerX={0} top={140} />
    <ListArea name="dayBox" left={14} right={14} top={168} bottom={14} />
  </View>
);

/**
 * Button and stamp share the place on the right, so they are meant to take turns. The rewards end
 * at 130 + 360 = 490, which leaves 158 for either of them, margin included.
 */
export const SpringShopSignViewItem = (
  <View width={648} height={112}>
    <RowGround />
    <Label name="dayTxt" style="heading" left={26} centerY={0} />
    <ListArea name="rewardBox" horizontal left={130} top={16} width={360} height={80} />
    <TextButton name="btn" tone="yellow" size="small" right={20} centerY={0} />
    <Image name="doneImg" skin="springShop/signed.png" right={24} centerY={0} />
  </View>
);

/** Riddles and the exchange of what they bring. */
export const SpringShopMissionView = (
  <View {...page}>
    <Gifts />
    <RichText name="descTxt" style="note" left={20} right={20} top={140} height={24} align="center" />
    <Box name="tabBox" left={14} right={14} top={168} height={50} />
    <Box name="viewBox" left={14} right={14} top={226} bottom={12} />
  </View>
);

/** What is sold at the festival, and given for spending. */
export const SpringShopBuyView = (
  <View {...page}>
    <Box name="tabBox" left={14} right={14} top={16} height={50} />
    <Box name="viewBox" left={14} right={14} top={76} bottom={12} />
  </View>
);

/** A page that is one list. */
export const SpringShopListView = (
  <View width={648} height={500} {...fill}>
    <ListArea name="listBox" {...fill} />
  </View>
);

/**
 * The body is held by its middle: with x at 60 and a width of 100 it spans 10 to 110, and scaling
 * or mirroring it sideways leaves it in place. The icon is wider than the body and reaches from 4
 * to 116, still inside the view's 120.
 */
export const SpringShopDengItem = (
  <View width={120} height={112}>
    <Box name="body" width={100} height={112} x={60} anchorX={0.5}>
      <Image name="icon" size={112} centerX={0} />
      <Image name="markImg" size={44} centerX={0} top={34} />
    </Box>
  </View>
);

/** Something in the sky above the monster. */
const Light = ({ skin, top, share = 0, ...place }: Parameters<typeof Image>[0] & { top: number; share?: number }) => (
  <Image skin={`springShop/${skin}.png`} {...place} {...sinking(top, share, lowestPage)} mouseEnabled={false} />
);

/**
 * The order matters: the lights come after the lair so that they are seen in its sky, and the
 * monster comes after them. The lair keeps 24 at the top and 424 at the bottom unstretched, so
 * just the band between grows. On the lowest page it is 716 - 150 - 110 = 456 high, which leaves 8
 * for that band. Monster, rewards and buttons are measured from the bottom, so they stay with the
 * ground when the page gets higher.
 */
export const SpringShopMonsterView = (
  <View {...page}>
    <PlainPaper {...fill} />
    <Gifts />
    {/* Higher windows have more sky, over which the lights spread. */}
    <Image skin="res/ui/springShop/lair.png" sizeGrid="24,0,424,0" left={14} right={14} top={150} bottom={110} />
    <Light skin="moon" size={140} left={100} top={146} share={0.1} />
    <Light skin="firework_1" size={150} right={24} top={150} share={0.05} />
    <Light skin="firework_2" size={120} left={20} top={180} share={0.6} />
    <Light skin="firework_3" size={130} right={130} top={160} share={0.45} />
    <Box name="monsterBox" size={10} centerX={0} bottom={268} mouseEnabled={false} />
    <Label style="picture" text="击退年兽可获得" centerX={0} bottom={238} />
    <ListArea name="rewardBox" horizontal left={30} right={30} bottom={130} height={100} />
    <TextButton name="btnAuto" label="自动挑战" left={60} bottom={30} />
    <GoodsCell name="cost" scale={0.5} left={276} bottom={44} />
    <Label name="costTxt" style="strong" left={332} bottom={56} />
    <TextButton name="btnFight" tone="yellow" label="挑 战" right={60} bottom={30} />
  </View>
);

/**
 * The goods end at 22 + 250 = 272 and the progress bar runs from 286 to 476, so the right end
 * stays free. Button and stamp both lie there, one for a mission still open to action, the other
 * for one that is done.
 */
export const SpringShopMissionItem = (
  <View width={648} height={124}>
    <RowGround />
    <RichText name="titleTxt" style="strong" left={22} top={14} width={440} height={28} />
    <ListArea name="goodsBox" horizontal left={22} top={46} width={250} height={68} />
    <ProgressBar name="progressBox" width={190} height={22} left={286} top={68} />
    <TextButton name="btn" size="small" right={20} centerY={0} />
    <ClaimedStamp name="doneImg" right={26} centerY={0} />
  </View>
);

/** A riddle with its answers. */
export const SpringShopDengMiDialog = (
  <Popup title="新春灯谜" height={800}>
    <NightPanel left={30} right={30} top={96} height={124} />
    <Label
      name="questionTxt"
      style="picture"
      width={540}
      height={108}
      align="center"
      valign="middle"
      wordWrap
      centerX={0}
      top={104}
      leading={8}
    />
    <ListArea name="choiceBox" left={70} right={70} top={236} height={320} />
    <Label style="body" text="答对奖励翻倍" left={70} top={572} />
    <ListArea name="rewardBox" horizontal left={70} right={70} top={602} height={84} />
    <Box name="autoBox" left={0} right={0} bottom={26} height={64}>
      <TextButton name="btnAuto" tone="yellow" width={220} centerX={0}>
        <Spent size={30} left={44} />
        <Label name="autoTxt" style="strong" left={80} centerY={-2} mouseEnabled={false} />
      </TextButton>
      <Label name="countTxt" style="note" left={442} top={22} />
    </Box>
    <Box left={0} right={0} bottom={26} height={64}>
      <Label name="closingTxt" style="note" centerX={0} centerY={-2} />
    </Box>
  </Popup>
);

/**
 * The button is 58 high in a row of 64, and the 6 left over keep the answers apart. Five such rows
 * fill the 320 of the riddle's list. The mark comes after the button, so it is drawn on top of it.
 */
export const SpringShopDengMiItem = (
  <View width={500} height={64}>
    <TextButton name="btn" width={500} height={58} />
    <Image name="markImg" size={40} right={24} centerY={0} />
  </View>
);
