import {
  Box,
  CloseHint,
  Field,
  fill,
  GoldAmount,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PageHills,
  Panel,
  PaperPanel,
  PayButton,
  Popup,
  RichText,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

/** Month cards. */
export const WelfareCardView = (
  <View width={720} height={1280} {...fill}>
    <ListArea name="listBox" left={40} right={40} top={240} bottom={130} />
  </View>
);

/** A card: gold at once, and some more each day. */
export const WelfareVipCardItem = (
  <View width={640} height={440}>
    <Image name="groundImg" width={640} height={440} />
    <Image name="iconImg" size={96} left={36} top={28} />
    <HBox align="center" left={150} top={30} gap={10}>
      <Label name="numberTxt" style="picture" fontSize={46} color="yellow" />
      <Label style="picture" fontSize={34} text="元月卡" />
    </HBox>
    <GoldAmount text="每日可领" amount="goldTxt" fontSize={24} left={150} top={92} />
    <ListArea name="rewardBox" left={40} right={40} top={156} height={150} />
    <Box name="rechargeBox" left={0} right={0} bottom={28} height={78}>
      <TextButton name="btnRecharge" tone="yellow" size="large" centerX={0} />
    </Box>
    <Box name="timeBox" left={0} right={0} bottom={28} height={78}>
      <Label name="timeTxt" style="picture" left={40} centerY={0} />
      <TextButton name="btnGet" tone="yellow" size="large" right={36} />
    </Box>
  </View>
);

/** Something that a card brings, and when. */
export const WelfwareVipCardGoodsItem = (
  <View width={150} height={140}>
    <GoodsCell name="item" x={27} />
    <Label name="captionTxt" style="picture" centerX={0} top={106} />
  </View>
);

/** Codes that players find elsewhere, for gifts. */
export const ExchangeCDKEYView = (
  <View width={720} height={1280} {...fill}>
    <PageHills top={930} />
    <Image skin="res/ui/events/giftCode.png" left={22} right={22} top={236} height={240} />
    <Box left={22} right={22} {...sinking(500, 1 / 5)} height={430}>
      <PaperPanel {...fill} />
      <Image skin="res/goods/box_9.png" size={120} centerX={0} top={36} />
      <Label style="body" text="输入礼包码，领取专属好礼" centerX={0} top={174} />
      <Field name="codeInput" prompt="请输入礼包码" maxChars={40} place={{ left: 50, right: 50, top: 226 }} />
      <TextButton name="btnGet" tone="yellow" label="兑 换" centerX={0} top={320} />
    </Box>
  </View>
);

/** A pack of a payment shop, with all that it holds. */
export const WelfareGiftBuyTipDialog = (
  <Popup title="" height={760}>
    <Image name="iconImg" size={130} left={44} top={100} />
    <Label name="nameTxt" style="name" left={196} top={110} />
    <RichText name="limitTxt" style="body" left={196} top={156} width={380} height={30} />
    <Panel name="descPanel" left={196} right={44} top={190} height={70}>
      <RichText name="descTxt" style="note" width={396} />
    </Panel>
    <NightPanel left={30} right={30} top={270} bottom={128} />
    <ListArea name="rewardBox" left={64} right={64} top={294} bottom={146} />
    <PayButton name="btnBuy" centerX={0} bottom={34} />
    <CloseHint centerX={0} bottom={-64} />
  </Popup>
);
