/*
 * Lays out the pages for lasting privileges: the list with its rows, the popup for a single one,
 * the message after a purchase, and the chests for owning them all. The ball that shows a stored
 * amount is one view, embedded in both the row and the popup, so a change to it is seen in both.
 * The pay button in a row ignores the mouse, so it can't take a tap itself. In the purchase
 * message the band runs from -100 to 380 while the dialog is 280 high, so it sticks out by 100
 * above and below.
 */
import {
  Box,
  Button,
  Dialog,
  embedded,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PayButton,
  Popup,
  RichText,
  RowGround,
  Sprite,
  TextButton,
  TopInsTips,
  View,
} from '../kit.tsx';

/** How much a privilege has put aside. */
const Reserve = embedded('ForeverPrivilegeItem', { width: 110, height: 110 });

/**
 * The order of the children is the order of the layers: empty ball, full ball, surface, icon,
 * frame. Both balls are 110 wide and lie exactly on each other, so the empty one shows just where
 * the fill box is cut or moved away. Surface and frame are bare sprites to be drawn on from
 * outside. Both start at x 55, the middle of the ball, so drawings on them have to be centred
 * around zero. Neither reacts to the mouse.
 */
export const ForeverPrivilegeItem = (
  <View size={110}>
    <Image skin="foreverPrivilege/ball_empty.png" size={110} />
    <Box name="fillBox" size={110}>
      <Image skin="foreverPrivilege/ball.png" size={110} />
    </Box>
    <Sprite name="surface" x={55} mouseEnabled={false} />
    <Image name="imgIcon" size={64} centerX={0} centerY={0} />
    <Sprite name="frame" x={55} y={55} mouseEnabled={false} />
  </View>
);

/** All privileges, and a chest for who has them all. */
export const ForeverPrivilegeDialog = (
  <Page title="永久特权" poster="privilege">
    {/* Beside it, wide windows show the town. */}
    <Image skin="res/ui/common/side.png" width={6} left={-6} top={0} bottom={0} />
    <Image skin="res/ui/common/side.png" width={6} right={-6} top={0} bottom={0} />
    <NightPanel left={22} right={22} top={384} height={76} />
    <RichText name="descTxt" style="picture" left={44} top={408} width={360} height={30} />
    <ListArea name="listBox" left={22} right={22} top={474} bottom={126} />
    {/* The hand that points to the hero reaches over the list. */}
    <Sprite name="heroLight" x={632} y={418} mouseEnabled={false} />
    <Button name="btnHero" skin="foreverPrivilege/hero.png" width={72} height={96} right={52} top={370} />
    <TextButton name="btnGet" tone="yellow" size="small" label="一键领取" right={150} top={396} />
  </Page>
);

/** A privilege: what it does, what it has put aside, and its price. */
export const ForeverPrivilegeGridItem = (
  <View width={676} height={158}>
    <RowGround />
    <Reserve name="reserve" left={18} centerY={0} />
    <Label name="nameTxt" style="heading" left={146} top={18} />
    <RichText name="descTxt" style="body" left={146} top={60} width={300} height={84} leading={6} />
    <ListArea name="rewardBox" horizontal right={22} top={8} width={172} height={78} />
    <Image name="imgTxt" skin="foreverPrivilege/forever.png" right={166} bottom={22} />
    <PayButton name="btnBuy" size="small" right={38} bottom={10} mouseEnabled={false} />
    <Image name="activeImg" skin="foreverPrivilege/active.png" right={44} bottom={4} />
  </View>
);

/** A privilege before it is bought, and what can be taken from it later. */
export const ForeverPrivilegeInfoDialog = (
  <Popup title="" height={640}>
    <Reserve name="reserve" centerX={0} top={106} />
    <Image name="titleBg" skin="foreverPrivilege/forever.png" centerX={94} top={148} />
    <Image name="imgTips" skin="foreverPrivilege/active.png" right={70} top={132} />
    <RichText name="descTxt" style="body" left={60} top={240} width={520} height={90} align="center" />
    <NightPanel left={60} right={60} top={340} height={168} />
    <Label name="storedTxt" style="picture" centerX={0} top={354} />
    <ListArea name="rewardBox" horizontal left={80} right={80} top={392} height={100} />
    <TextButton name="sourcesBtn" size="large" label="获得途径" centerX={-132} bottom={34} visible={false} />
    <PayButton name="btn" centerX={0} bottom={34} />
  </Popup>
);

/** What has just been bought. */
export const ForeverPrivilegeRewardDialog = (
  <Dialog width={720} height={280}>
    <TopInsTips name="topIns" y={-100} height={480} />
    <ListArea name="listBox" left={22} right={22} y={110} height={158} />
    <Box name="ballBox" width={390} height={390} centerX={0} y={104} />
    <RichText name="descTxt" style="picture" width={640} align="center" centerX={0} y={296} height={36} />
  </Dialog>
);

/** The chests for who has all privileges. */
export const ForeverPrivilegeBoxDialog = (
  <Popup title="特权武将宝箱" height={760}>
    <RichText name="descTxt" style="body" left={60} top={96} width={520} height={30} align="center" />
    <ListArea name="chestBox" left={36} right={36} top={140} bottom={40} />
  </Popup>
);

/**
 * The hero's picture keeps the 3 to 4 shape that it has on the main page: 84 by 112 here, 72 by 96
 * there. It ends at 152, just above the name at 158. The day picture has no skin of its own and
 * stays empty until one is set. The chest list is 760 - 140 - 40 = 580 high, so two rows of 260
 * fit with 60 to spare.
 */
export const ForeverPrivilegeBoxItem = (
  <View width={180} height={260}>
    <RowGround />
    <Image name="dayImg" left={8} top={8} />
    <Image name="heroImg" skin="foreverPrivilege/hero.png" width={84} height={112} centerX={0} top={40} />
    <Label name="nameTxt" style="strong" width={172} align="center" centerX={0} top={158} />
    <TextButton name="btnGet" tone="yellow" size="small" label="领 取" centerX={0} top={196} />
  </View>
);
