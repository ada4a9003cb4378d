import {
  EventHub,
  EventView,
  HBox,
  Image,
  Label,
  ListArea,
  PaperPanel,
  Popup,
  Poster,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** On packs that bring more than they cost. */
const DiscountMark = () => (
  <Image name="icMark" skin="shop/discount_2.png" width={84} height={34} left={8} top={8} mouseEnabled={false}>
    <HBox centerX={0} centerY={0}>
      <Label style="picture" fontSize={18} text="省" />
      <Label name="txtShow" style="picture" fontSize={18} />
    </HBox>
  </Image>
);

/** Packs that come back each week or month, and activities about recharging. */
export const TeHuiShopDialog = <EventHub title="特惠商店" />;

export const WelfareGiftByTimeView = (
  <EventView event="weekOffers">
    <PaperPanel left={22} right={22} top={500} bottom={126} />
    <ListArea name="listBox" left={36} right={36} top={516} bottom={140} />
  </EventView>
);

/** A pack with a limit that begins anew after a while. */
export const WelfareGiftByTimeItem = (
  <View width={208} height={270}>
    <RowGround />
    <Image name="iconImg" size={110} centerX={0} top={16} />
    <DiscountMark />
    <Label name="amountTxt" style="picture" right={44} top={102} />
    <Label name="nameTxt" style="strong" centerX={0} top={132} />
    <RichText name="limitTxt" style="note" width={204} height={26} align="center" centerX={0} top={166} />
    <TextButton name="btnBuy" tone="yellow" size="small" width={172} centerX={0} bottom={14} />
  </View>
);

/** A special offer in a line of its own. */
export const TeHuiGiftItem = (
  <View width={648} height={180}>
    <RowGround />
    <Image name="icon" size={110} left={30} top={14} />
    <DiscountMark />
    <Label name="txtName" style="strong" width={170} align="center" left={0} top={134} />
    <ListArea name="boxList" horizontal left={180} top={24} width={260} height={80} />
    <RichText name="txtLimitDesc" style="note" left={180} top={124} width={260} height={26} />
    <TextButton name="btnBuy" tone="yellow" width={160} right={20} centerY={0} />
  </View>
);

/** What helps marches on their way. */
export const ShopGrainDialog = (
  <Popup title="粮草特惠" width={700} height={802}>
    <Poster event="shop" width={580} height={242} centerX={0} top={88} />
    <ListArea name="listBox" left={26} right={26} top={342} bottom={44} />
  </Popup>
);
