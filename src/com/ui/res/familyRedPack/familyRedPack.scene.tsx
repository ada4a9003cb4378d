/*
 * Lays out the red packet page, its three views, the packets and tabs in them, the two dialogs
 * around opening a packet, and a tip that floats by. The page itself holds just the tabs and an
 * empty viewBox from 190 down; the views for sending, grabbing and given packets are drawn 1090
 * high and then spread fill, so they can take the size of that box. FamilyRedPackItem and
 * FamilyRedPackMissionItem share the size of 280 by 300, which lets two stand side by side in
 * lists 580 wide. Texts and pictures without a value here wait to be filled by name.
 */
import {
  Amount,
  Box,
  Button,
  Clip,
  CloseHint,
  Dialog,
  fill,
  GoldAmount,
  GoodsCell,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  PageHills,
  PaperPanel,
  RichText,
  RoleHead,
  RowGround,
  Stamp,
  sinking,
  TextButton,
  TurnButtons,
  VBox,
  View,
} from '../kit.tsx';

/** What players send to their legion, what they can grab, and what they were given to send. */
export const FamilyRedPackDialog = (
  <Page title="军团红包" head="familyRedPack">
    <ListArea name="tabBox" horizontal left={45} right={45} top={108} height={64} />
    <Box name="viewBox" left={0} right={0} top={190} bottom={0} mouseThrough />
  </Page>
);

/**
 * Three tabs of 210 take exactly the 630 that margins of 45 leave on a page 720 wide, so a fourth
 * would not fit without scrolling or narrower tabs. The name is a label of its own over the button
 * and not the button's label, so its text and colour have to be set on nameTxt. The sizeGrid keeps
 * the corners of the tab picture from being stretched.
 */
export const FamilyRedPackTabItem = (
  <View width={210} height={60}>
    <Button name="tabBtn" firm stateNum={3} width={210} height={60} sizeGrid={grids.tab} />
    <Label name="nameTxt" style="heading" centerX={0} centerY={0} />
  </View>
);

/** A kind of packet in the row, or a packet that was sent. */
export const FamilyRedPackItem = (
  <View width={280} height={300}>
    <Box name="packetBox" {...fill}>
      <Image name="bgImg" width={280} height={300} />
      <Label name="nameTxt" style="picture" fontSize={26} color="yellow" centerX={0} top={14} />
      <Image name="showImg" size={110} centerX={0} top={62} />
      <Label name="blessTxt" style="picture" width={250} align="center" centerX={0} top={184} />
      <HBox align="center" centerX={0} top={160} gap={6} name="contentBox">
        <Image name="goldImg" size={36} />
        <Label name="numTxt" style="picture" fontSize={26} color="yellow" />
      </HBox>
      <TextButton name="btnGet" tone="yellow" size="small" label="抢" centerX={0} top={198} mouseEnabled={false} />
    </Box>
    <RichText name="stateTxt" style="picture" width={260} align="center" centerX={0} top={254} />
    <Stamp name="stampImg" width={120} centerX={0} top={75} visible={false} />
    <Image name="typeImg" left={6} top={50} visible={false} />
  </View>
);

/**
 * One line of the blessing list, for n from 0 to 2. The lines start at 8, 58 and 108, and the last
 * ends at 156, which leaves the same 8 at the foot of a blessBox 164 high; one more line needs 50
 * more there. The label is named after the same n, so choice1 belongs with choiceTxt1. The box
 * itself takes the press, so the whole width of 400 answers and not just the text.
 */
const Choice = ({ n }: { n: number }) => (
  <Box name={`choice${n}`} width={400} height={48} y={8 + n * 50} mouseEnabled>
    <Label name={`choiceTxt${n}`} style="night" centerX={0} centerY={0} />
  </Box>
);

/** High windows leave the same room above the kinds, above the sheet, and on it above and below what they bring. */
const kindsAt = (top: number) => sinking(top, 1 / 5, 1090);
/**
 * For what must keep its distance from the top of the sheet: the panel, the line of contents, the
 * blessing and its list. They share one ratio, so blessLine, which starts at 428 and ends at 484,
 * stays 4 above the blessBox at 488 in a higher window. Giving one of them another ratio would
 * pull them apart. The 1090 is the drawn height of FamilyRedPackSendView and has to follow it.
 */
const sheetAt = (top: number) => sinking(top, 2 / 5, 1090);
/**
 * For the reward heading, its double mark and the reward list, which move together but with a
 * larger share than the sheet, because they stand between its upper lines and the buttons held
 * from the bottom. At the drawn height the list ends at 702 and the foot of timesTxt is at 822.
 * The open blessBox reaches 652 and so covers these rewards, which is why it comes last in the
 * view.
 */
const rewardsAt = (top: number) => sinking(top, 3 / 4, 1090);

/** The kinds in a row, and below it what the one in the middle holds and brings. */
export const FamilyRedPackSendView = (
  <View width={720} height={1090} {...fill}>
    <Box name="pageBox" left={0} right={0} {...kindsAt(10)} height={310} />
    <TurnButtons size={56} edge={8} {...kindsAt(136)} />
    <PaperPanel left={22} right={22} {...sheetAt(340)} bottom={140} />
    <Label style="strong" text="红包内容" left={60} {...sheetAt(374)} />
    <Image name="contentImg" size={40} left={190} {...sheetAt(368)} />
    <Label name="contentTxt" style="figure" left={238} {...sheetAt(372)} />
    <Label style="strong" text="份数" left={450} {...sheetAt(374)} />
    <Label name="shareTxt" style="figure" left={520} {...sheetAt(374)} />
    <Label style="strong" text="祝福" left={60} {...sheetAt(444)} />
    <NightBox name="blessLine" left={160} {...sheetAt(428)} width={416} height={56} mouseEnabled>
      <Label name="blessTxt" style="night" left={20} centerY={0} />
      <Image skin="common/arrow.png" size={28} anchor={0.5} rotation={90} x={386} y={28} />
    </NightBox>
    <Label style="strong" text="发放奖励" left={60} {...rewardsAt(536)} />
    <Box name="doubleImg" left={190} {...rewardsAt(532)} width={120} height={32} visible={false}>
      <Image skin="common/familyredpack_title.png" {...fill} />
      <Label style="picture" text="双倍" centerX={0} centerY={0} />
    </Box>
    <ListArea name="rewardBox" horizontal left={60} right={60} {...rewardsAt(592)} height={110} />
    <RichText name="timesTxt" style="strong" width={400} align="center" centerX={0} bottom={268} />
    <TextButton name="btnItem" size="large" label="使用红包" left={90} bottom={176}>
      <Label name="itemTxt" style="picture" maxWidth={48} right={10} bottom={4} />
    </TextButton>
    <TextButton name="btnMoney" tone="yellow" size="large" right={90} bottom={176} />
    <NightBox name="blessBox" left={160} {...sheetAt(488)} width={416} height={164} visible={false} mouseEnabled>
      {[0, 1, 2].map((n) => (
        <Choice n={n} />
      ))}
    </NightBox>
  </View>
);

/**
 * Measured from the bottom edge: the panel with the limit and today's gold covers 128 to 180, the
 * hills stop at 180, and the list stops at 190, so packets don't slide under the panel. A higher
 * panel needs all three changed. The list starts at -16, a little above the view, to come closer
 * to the tabs. The gold row is held from the right and grows to the left as the number gets
 * longer, towards limitTxt, which is kept to 330.
 */
export const FamilyRedPackListView = (
  <View width={720} height={1090} {...fill}>
    <PageHills top={0} bottom={180} />
    <ListArea name="listBox" left={70} right={70} top={-16} bottom={190} empty="emptyTips" />
    <NightPanel left={60} right={60} bottom={128} height={52} />
    <RichText name="limitTxt" style="picture" left={84} bottom={142} width={330} />
    <HBox align="center" right={84} bottom={136} gap={8}>
      <Label style="picture" text="今日已抢" />
      <Image skin="common/gold.png" size={34} />
      <Label name="goldTxt" style="picture" />
    </HBox>
  </View>
);

/** Packets that the player was given for reaching something. */
export const FamilyRedPackMissionListView = (
  <View width={720} height={1090} {...fill}>
    <PageHills top={0} />
    <Label style="picture" text="这里的红包是奖励，发出不花自己的元宝" centerX={0} top={8} />
    <ListArea name="listBox" left={70} right={70} top={52} bottom={90} empty="emptyTips" />
  </View>
);

/**
 * The goods cell and the button take no pointer, so a press anywhere reaches the packet as a
 * whole; the button has no name and is there to be seen, not to be listened to. To give it an
 * action of its own, it would need both a name and the mouse. Background, name, goods and number
 * of shares come from outside.
 */
export const FamilyRedPackMissionItem = (
  <View width={280} height={300}>
    <Image name="bgImg" width={280} height={300} />
    <Label name="nameTxt" style="picture" fontSize={26} color="yellow" centerX={0} top={14} />
    <GoodsCell name="goods" centerX={0} top={66} mouseEnabled={false} />
    <Label name="shareTxt" style="picture" centerX={0} top={176} />
    <TextButton tone="yellow" size="small" label="发红包" centerX={0} top={216} mouseEnabled={false} />
  </View>
);

/** A packet before it is opened. */
export const FamilyRedPackOpenPanel = (
  <Dialog width={600} height={860}>
    <Image name="bgImg" width={600} height={860} mouseEnabled />
    <Box name="effectBox" centerX={0} top={430} size={2} />
    <RoleHead name="head" centerX={0} top={70} />
    <Label name="nameTxt" style="picture" fontSize={26} centerX={0} top={190} />
    <Label name="blessTxt" style="picture" fontSize={26} color="yellow" centerX={0} top={234} />
    <HBox align="center" centerX={0} top={286} gap={6}>
      <Clip name="priceClip" sheet="0123456789+-/%.×" spaceX={-8} />
      <Label name="priceTxt" style="picture" fontSize={32} color="yellow" text="元红包" />
    </HBox>
    <GoldAmount text="内含" amount="goldTxt" centerX={0} top={352} />
    <Button name="btnOpen" skin="familyRedPack/open.png" size={150} centerX={0} top={410} />
    <Label name="shareTxt" style="picture" centerX={0} top={640} />
    <HBox centerX={0} top={676} gap={8}>
      <Label style="picture" text="有效时间" />
      <Label name="timeTxt" style="picture" />
    </HBox>
    <CloseHint centerX={0} top={880} />
  </Dialog>
);

/** Who has got how much of a packet. */
export const FamilyRedPackOpenListPanel = (
  <Dialog width={600} height={900} mouseThrough>
    <Image name="bgImg" width={600} height={900} mouseEnabled />
    <RoleHead name="head" centerX={0} top={24} />
    <Label name="nameTxt" style="picture" fontSize={24} centerX={0} top={134} />
    <Label name="titleTxt" style="picture" fontSize={30} color="yellow" centerX={0} top={168} />
    <HBox align="center" centerX={0} top={216} gap={10}>
      <Image name="ownImg" size={56} />
      <Label name="ownTxt" style="picture" fontSize={44} color="yellow" />
    </HBox>
    <RichText name="stateTxt" style="picture" width={540} align="center" centerX={0} top={300} />
    <ListArea name="listBox" left={30} right={30} top={352} height={524} />
    <CloseHint centerX={0} top={920} />
  </Dialog>
);

/**
 * As wide as the listBox of FamilyRedPackOpenListPanel, 600 less 30 on both sides. At 118 high,
 * four rows take 472 of its 524, and the cut fifth shows that there is more. luckImg starts
 * visible, so rows must hide it where it doesn't apply, also when a row is used again. The name
 * keeps a fixed width of 230 and ends at 354, which leaves room for the amount on the right.
 */
export const FamilyRedPackOpenListItem = (
  <View width={540} height={118}>
    <RowGround mouseEnabled={false} />
    <RoleHead name="head" left={12} centerY={0} />
    <VBox left={124} centerY={0} gap={8}>
      <Label name="nameTxt" style="heading" width={230} />
      <Image name="luckImg" skin="familyRedPack/luck.png" />
    </VBox>
    <Amount icon="goldImg" amount="numTxt" size={36} style="figure" right={24} centerY={0} gap={6} />
  </View>
);

/** Floats by when the player has been given a packet. */
export const FamilyMissionCompleteTipView = (
  <View width={560} height={120}>
    <Image name="bgImg" width={560} height={120} />
    <Image name="packetImg" size={110} left={30} centerY={0} />
    <Label name="titleTxt" style="picture" fontSize={30} color="yellow" left={160} centerY={0} />
  </View>
);
