/*
 * Lays out the government missions: the main page with its list, a mission row, the choice of
 * heroes, and the privileges. On the main page the list is held by both top and bottom, so it
 * takes up what height the window has, while the cost and the buttons keep their distance from the
 * bottom edge. A mission row has parts for several states in one place, such as xiaohaoItem and
 * doingBox, which start at the same left edge and overlap, and code must decide which of them
 * shows. The hero dialog leaves its nations, requirements and chosen heroes as empty boxes for
 * code to fill.
 */
import {
  Box,
  Button,
  Cost,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  PayButton,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  Spent,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The paper and the list are placed from the lower edge of the poster: 72 + 300 + 6 = 378 for the
 * paper and 72 + 300 + 22 = 394 for the list. Moving the poster moves both, and since their
 * bottoms are fixed, the list gets shorter by the same amount.
 */
const posterTop = 72;
/**
 * The icon, the progress bar and the privilege button lie over the lower part of the poster, which
 * ends at 372, but their tops 312, 319 and 256 are plain numbers. They don't follow a change here
 * and have to be moved by hand. They come after the poster in the page, which keeps them drawn on
 * top of it.
 */
const posterHeight = 300;

/** What the government has to do, who is away for it, and who has come back. */
export const TravelDialog = (
  <Page title="政 务">
    <Image skin="res/ui/events/travel.png" top={posterTop} height={posterHeight} />
    <Image name="icYouli" size={40} left={26} top={312} />
    <ProgressBar name="expBar" width={250} height={26} left={72} top={319} />
    <Button name="vipBtn" skin="res/ui/travel/privilege.png" size={100} right={18} top={256} />
    <PaperPanel left={16} right={16} top={posterTop + posterHeight + 6} bottom={194} />
    <ListArea name="listBox" left={30} right={30} top={posterTop + posterHeight + 22} bottom={210} />
    <Image name="icCost" size={40} left={32} bottom={134} />
    <Label name="ownTxt" style="picture" left={78} bottom={140} />
    <TextButton name="refreshBtn" width={196} left={172} bottom={122}>
      <Spent name="costImg" color="labelBlue" size={34} left={42} />
    </TextButton>
    <TextButton name="getBtn" tone="yellow" width={196} label="一键领取" right={32} bottom={122} />
  </Page>
);

/** A mission: what it brings, and what can be done about it now. */
export const TravelMissionItem = (
  <View width={660} height={124}>
    <RowGround name="bg" skin="common/item_bg_color_3.png" />
    <GoodsCell name="goodBox" left={18} centerY={0} />
    <Label name="missionTitle" style="heading" left={130} top={16} />
    <Box name="starList" width={150} height={24} left={130} top={50} />
    <Cost name="xiaohaoItem" left={130} bottom={8} scale={0.8} />
    <Box name="doingBox" left={130} bottom={16} width={280} height={24}>
      <ProgressBar name="timeBar" width={280} height={24} />
    </Box>
    <Label name="labTips" style="note" right={16} top={12} width={190} align="center" />
    <TextButton name="goBtn" width={176} height={60} right={18} centerY={0}>
      <Spent name="costImg" color="labelBlue" size={28} left={36} visible={false} />
    </TextButton>
  </View>
);

/** Who is to go on a mission. */
export const TravelHeroDialog = (
  <Popup title="" width={712} height={1090}>
    <PaperPanel left={20} right={20} top={88} height={112} />
    <GoodsCell name="goodItem" left={38} top={96} />
    <Label text="消耗政务值" left={160} top={108} />
    <Label name="costTxt" style="strong" left={276} top={107} />
    <Label text="执行时间" left={160} top={150} />
    <Label name="timeTxt" style="strong" left={276} top={149} />
    <Box name="nationBox" left={24} top={208} width={560} height={58} />
    <ListArea
      name="heroList"
      left={24}
      right={24}
      top={272}
      height={448}
      empty={{ name: 'emptyTips', text: '暂无可派遣的武将' }}
    />
    <Box name="missionRequireList" left={24} right={24} top={728} height={52} />
    <PaperPanel left={20} right={20} top={788} height={194} />
    <Box name="selectHeroList" width={874} height={214} left={24} top={803} scale={0.76} />
    <TextButton name="oneKeyBtn" label="一键选择" left={130} bottom={28} />
    <TextButton name="doBtn" tone="yellow" label="派 遣" right={130} bottom={28} />
  </Popup>
);

/** Something that the chosen heroes have to be. */
export const TravelMissionReItem = (
  <View width={158} height={48}>
    <RowGround />
    <Label name="needTxt" left={16} centerY={0} />
    <Image name="complete" skin="common/tick.png" size={34} right={8} centerY={0} />
  </View>
);

/** Privileges that bring more of the travels. */
export const TravelPrivilegeDialog2 = (
  <Popup title="政务特权" height={600}>
    <RichText name="htmlDesc1" width={560} centerX={0} top={100} />
    <RichText name="htmlDesc2" width={560} centerX={0} top={158} />
    <ListArea name="boxItem" left={60} right={60} top={230} bottom={50} horizontal />
  </Popup>
);

/** One of these privileges: what it brings, and its price. */
export const TravelPrivilegeItem = (
  <View width={246} height={290}>
    <RowGround name="bg" />
    <Label name="lbTitle" style="heading" centerX={0} top={20} />
    <Box name="goodsBox" width={226} height={96} centerX={0} top={78} />
    <PayButton name="btnBuy" size="medium" icon="imgCost" amount="labCost" centerX={0} bottom={26} />
    <Image name="imgBuy" skin="common/yigoumai.png" centerX={0} bottom={30} />
  </View>
);
