import {
  EventHub,
  EventView,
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

/** Packs that come back each week or month, and activities about recharging. */
export const TeHuiShopDialog = <EventHub title="特惠商店" />;

export const WelfareGiftByTimeView = (
  <EventView event="dailyOffers">
    <PaperPanel left={22} right={22} top={500} bottom={126} />
    <ListArea name="listBox" left={36} right={36} top={516} bottom={140} />
  </EventView>
);

/** A pack with a limit that begins anew after a while. */
export const WelfareGiftByTimeItem = (
  <View width={208} height={270}>
    <RowGround />
    <Image name="iconImg" size={110} centerX={0} top={16} />
    <Label name="discountTxt" style="picture" color="badOnNight" right={10} top={10} />
    <Label name="amountTxt" style="picture" right={44} top={102} />
    <Label name="nameTxt" style="strong" centerX={0} top={132} />
    <RichText name="limitTxt" style="note" width={204} height={26} align="center" centerX={0} top={166} />
    <TextButton name="btnBuy" tone="yellow" size="small" width={172} centerX={0} bottom={14} />
  </View>
);

/** What helps marches on their way. */
export const ShopGrainDialog = (
  <Popup title="粮草特惠" width={700} height={760}>
    <Poster event="shop" width={580} height={200} centerX={0} top={88} />
    <ListArea name="listBox" left={26} right={26} top={300} bottom={30} />
  </Popup>
);
