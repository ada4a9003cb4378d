/*
 * Lays out the popup for a pack that raises the VIP level, with the look that a level unlocks as
 * its own small view. From top to bottom it shows the pack with its rewards, then tabs for the
 * levels, and below them the looks and packs of a level. The note for a level without looks stands
 * at 680, inside the strip of looks from 640 to 750, so it takes the place of an empty strip.
 */
import {
  embedded,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Popup,
  Poster,
  SectionTitle,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/**
 * The size must agree with the place in PaymentVipLookItem: 120 at x = 28 ends at 148 and so is
 * centred in 176. The skin shares the middle with the head frame, since an entry stands for one or
 * the other.
 */
const ChatSkin = embedded('ChatMessageSkin', { width: 120, height: 40 });

/** A pack that raises the VIP level at once, and what each of the levels brings. */
export const PaymentVipLevelDialog = (
  <Popup title="至尊VIP" height={1012}>
    <Poster event="honour" width={580} height={242} centerX={0} top={88} />
    <HBox left={44} top={266} gap={6} align="center">
      <Image name="badgeImg" size={56} />
      <Label name="levelTxt" style="picture" fontSize={26} color="yellow" />
    </HBox>
    <NightPanel left={30} right={30} top={342} height={120} />
    <GoodsCell name="mainItem" left={46} top={354} />
    <ListArea name="rewardBox" horizontal left={160} right={44} top={362} height={84} />
    <ListArea name="tabBox" horizontal left={44} right={44} top={476} height={56} />
    <TurnButtons size={34} edge={10} top={487} />
    <Image name="titleImg" centerX={0} top={544} />
    <SectionTitle text="解锁形象" centerX={0} top={596} />
    <ListArea name="looksBox" horizontal left={40} right={40} top={640} height={110} />
    <Label name="noLooksTxt" style="note" text="本级没有新形象" centerX={0} top={680} />
    <SectionTitle text="升级后可购礼包" centerX={0} top={754} />
    <ListArea name="goodsBox" horizontal left={40} right={40} top={798} height={100} />
    <TextButton name="btnVip" size="large" label="查看特权" left={60} bottom={26} />
    <TextButton name="btnBuy" tone="yellow" size="large" right={60} bottom={26} />
  </Popup>
);

/** A head frame or a ground for the chat that a level unlocks. */
export const PaymentVipLookItem = (
  <View width={176} height={108}>
    <Image name="frameImg" size={74} centerX={0} top={0} />
    <ChatSkin name="skin" x={28} y={18} />
    <Label name="nameTxt" style="note" centerX={0} bottom={2} />
  </View>
);
