import {
  Box,
  fill,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  PaperPanel,
  ProgressBar,
  RichText,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/** The VIP levels: how far the player has come, and what each of them brings. */
export const SvipView = (
  <View width={720} height={1280} {...fill}>
    <NightBox left={22} right={22} top={236} height={104}>
      <Label name="vipTxt" style="title" left={28} centerY={0} />
      <HBox align="center" name="tipsBox" left={170} top={16} gap={6}>
        <Image name="needImg" />
        <Label name="needTxt" style="strong" color="gold" />
        <Image name="becomeImg" />
        <Label name="nextTxt" style="strong" color="gold" />
      </HBox>
      <Label name="highestTxt" style="strong" color="gold" text="已达最高VIP等级" left={170} top={22} />
      <ProgressBar name="progressBox" width={460} height={26} left={170} top={60} />
    </NightBox>
    <ListArea name="levelBox" left={22} top={352} bottom={130} width={160} />
    <PaperPanel left={190} right={22} top={352} bottom={130} />
    <Box left={210} right={42} top={370} height={40}>
      <Label name="levelTxt" style="name" left={0} top={2} />
      <HBox align="center" right={0} top={6} gap={6}>
        <Label name="conditionTxt" style="body" />
        <Image name="goldIcon" skin="common/gold.png" size={30} />
        <Label name="amountTxt" style="figure" fontSize={22} />
      </HBox>
    </Box>
    <Box name="effectBox" left={200} right={32} top={416} height={196} />
    <ListArea name="giftBox" horizontal left={206} right={36} top={424} height={84} />
    <Box left={210} right={42} top={520} height={78}>
      <HBox align="center" left={0} top={8} gap={6}>
        <Label style="note" text="价值" />
        <Image skin="common/gold.png" size={26} />
        <Label name="valueTxt" style="note" />
      </HBox>
      <HBox align="center" left={0} top={40} gap={6}>
        <Label style="body" text="特价" />
        <Image skin="common/gold.png" size={30} />
        <Label name="priceTxt" style="figure" />
      </HBox>
      <TextButton name="btnBuy" tone="yellow" label="购 买" right={0} top={8} />
      <Image name="boughtImg" skin="payment/img_pay.png" right={30} centerY={0} />
    </Box>
    <SectionTitle text="等级特权" left={206} top={616} />
    <ListArea name="privilegeBox" left={210} right={42} top={668} bottom={150} />
    <Image name="downImg" skin="common/guide_next.png" right={26} bottom={136} mouseEnabled />
  </View>
);

/** A VIP level in the column of all. */
export const SvipItem = (
  <View width={160} height={92}>
    <Image name="groundImg" skin="payment/img_10.png" sizeGrid={grids.night} {...fill} />
    <Label name="levelTxt" style="heading" centerX={0} top={16} />
    <Label name="descTxt" style="note" centerX={0} top={52} />
  </View>
);

/** What a level allows. */
export const SvipContentItem = (
  <View width={446} height={36}>
    <Image skin="paymentVip/point.png" left={0} top={12} size={10} />
    <RichText name="contentTxt" width={430} height={36} valign="middle" left={18} top={0} />
    <Image name="tipsImg" top={2} />
  </View>
);
