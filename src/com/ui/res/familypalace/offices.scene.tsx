/*
 * Shows the court in three tiers: the first office on top, the halves side by side in groups, and
 * the player's own office with its daily goods at the bottom. A half is as high as groups, 714,
 * and two of them take 668 of the width. The first office and the head of each half are set to
 * take the mouse, and the popup has room for one office in detail. Names are bounded so that they
 * stay clear of their neighbours: myTitleTxt ends at 212 at the latest, and goodsBox begins at
 * 220.
 */
import {
  Box,
  FramedHead,
  fill,
  Image,
  Label,
  Page,
  PaperBox,
  PaperPanel,
  Popup,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The offices of the court, who holds them, and what they bring the player. */
export const FamilyPalaceMoneyDialog = (
  <Page title="俸禄">
    <PaperBox name="firstBox" width={320} height={172} centerX={0} top={104} mouseEnabled>
      <FramedHead name="headImg" size={110} left={20} top={31} />
      <Label name="titleNameTxt" style="title" left={146} top={46} maxWidth={164} />
      <Label name="roleNameTxt" style="strong" left={146} top={98} maxWidth={164} />
    </PaperBox>
    <Box name="groups" left={20} right={20} top={286} height={714} />
    <PaperPanel left={20} right={20} bottom={122} height={146} />
    <Label style="body" text="宫中官职" left={50} bottom={212} />
    <Label name="myTitleTxt" style="heading" left={50} bottom={166} maxWidth={162} />
    <Box name="goodsBox" left={220} right={150} bottom={142} height={108} />
    <Label style="note" text="每日发放" right={50} bottom={186} />
  </Page>
);

/** Half of the court: its head above the others. */
export const FamilyPalaceMoneyView = (
  <View width={334} height={714}>
    <PaperPanel {...fill} />
    <Box name="headBox" width={300} height={206} centerX={0} top={16} mouseEnabled>
      <Label name="titleNameTxt" style="title" centerX={0} top={0} />
      <FramedHead name="headImg" size={110} centerX={0} top={46} />
      <Label name="roleNameTxt" style="strong" centerX={0} top={168} />
    </Box>
    <Box name="list" left={12} right={12} top={240} bottom={12} />
  </View>
);

/**
 * Six of these fill the list of a half: it is 310 wide and 462 high, so three of 100 stand in a
 * row and two rows of 226 take 452. A wider or higher item breaks that grid. The title may take 84
 * of the plate's 92.
 */
export const FamilyPalaceMoneyItem = (
  <View width={100} height={226}>
    <RowGround />
    <Image name="titleBg" width={92} height={40} centerX={0} top={8} />
    <Label name="titleNameTxt" style="picture" maxWidth={84} centerX={0} top={16} />
    <FramedHead name="headImg" size={88} centerX={0} top={66} />
    <Label name="roleNameTxt" style="strong" maxWidth={88} centerX={0} top={178} />
  </View>
);

/** One office and its salary. */
export const FamilyMoneyInfoDialog = (
  <Popup title="官职信息" height={470}>
    <PaperPanel left={30} right={30} top={96} height={230} />
    <Label name="titleNameTxt" style="heading" fontSize={32} left={60} top={114} maxWidth={250} />
    <Label name="roleNameTxt" style="heading" right={60} top={120} maxWidth={250} />
    <Label style="body" text="每日俸禄" left={60} top={176} />
    <Box name="goodsBox" left={60} right={60} top={208} height={104} />
    <TextButton name="btn" size="large" centerX={0} bottom={36} />
  </Popup>
);
