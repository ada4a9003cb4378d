/*
 * Lays out the popups and the page that sell packs, along with the rows for their lists. The
 * containers hold named lists, and the row views below them give the shape of one entry: a pack
 * with its rewards and a buy button, or a link that leads to another offer. Fixed words are
 * written here, while named labels without text, such as prices and remaining time, are filled by
 * code through their names. Renaming a node therefore breaks the code that looks it up.
 */
import {
  Box,
  fill,
  GoldAmount,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  PageHills,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The packs of a new server's first days. */
export const NewServerDialog = (
  <Popup title="新服特惠" height={1010}>
    <Label name="timeTxt" style="strong" centerX={0} top={96} />
    {/* There is room beside the rows for the hand that points at a price. */}
    <ListArea name="listBox" left={26} right={6} top={138} bottom={34} />
  </Popup>
);

/**
 * The title picture starts at 20 and the limit text, 250 wide and aligned right, starts at 588 -
 * 20 - 250 = 318, so the scaled title has 298 before the two meet. The rewards end at 370 across
 * and at 148 down, which keeps them clear of the button on the right and of the value at 164. A
 * longer strip of rewards scrolls in its list and does not push the button away.
 */
export const NewServerGiftItem = (
  <View width={588} height={200}>
    <RowGround />
    <Image name="titleImg" scale={0.7} left={20} top={14} />
    <RichText name="limitTxt" style="body" width={250} height={28} align="right" right={20} top={20} />
    <ListArea name="rewardBox" horizontal left={20} top={64} width={350} height={84} />
    <Label name="valueTxt" style="note" left={20} top={164} />
    <TextButton name="btnBuy" tone="yellow" right={20} top={90} />
  </View>
);

/** The packs of the day, and a bundle of them for several days. */
export const EveryDayGiftView = (
  <View width={720} height={1280} {...fill}>
    <PageHills top={236} />
    <NightBox name="freeBox" left={30} right={30} top={236} height={100}>
      <Label name="freeTxt" style="strong" color="gold" left={24} centerY={0} />
      <ListArea name="freeRewardBox" horizontal right={20} top={12} width={330} height={78} />
    </NightBox>
    <ListArea name="listBox" left={30} right={30} top={350} bottom={226} />
    <Box name="bundleBox" left={36} right={36} height={80}>
      <Label name="timeTxt" style="strong" left={4} centerY={0} />
      <TextButton name="btnAll" tone="yellow" size="large" right={0} centerY={0} />
    </Box>
  </View>
);

/**
 * At 660 the row fills its list exactly, since the page of 720 leaves 30 on either side. The value
 * text takes 440 and starts at 200, so the name at 22 has 178 before it runs into the value. The
 * rewards end at 362, while the count of what is left spans 464 to 640 and stands centred above
 * the button, with the same distance of 20 from the right edge.
 */
export const EveryDayGiftItem = (
  <View width={660} height={170}>
    <Image name="groundImg" width={660} height={170} />
    <Label name="nameTxt" style="picture" fontSize={24} color="yellow" left={22} top={14} />
    <RichText name="valueTxt" style="picture" fontSize={18} width={440} height={30} right={20} top={18} align="right" />
    <ListArea name="rewardBox" horizontal left={22} top={66} width={340} height={84} />
    <Label name="leftTxt" style="picture" align="center" width={176} right={20} top={56} />
    <TextButton name="btnBuy" tone="yellow" right={20} top={88} />
  </View>
);

/** Which VIP level is missing, and the offers that lead to the next one. */
export const PaymentShopLinkDialog = (
  <Popup title="提升VIP" height={900}>
    <RichText
      name="descTxt"
      style="strong"
      width={540}
      height={90}
      align="center"
      valign="middle"
      centerX={0}
      top={92}
    />
    <NightBox left={30} right={30} top={192} height={76}>
      <Label name="vipTxt" style="strong" color="gold" left={24} centerY={0} />
      <HBox align="center" right={24} top={20} gap={6}>
        <Image name="needImg" />
        <Label name="needTxt" style="strong" color="gold" />
        <Image name="becomeImg" />
        <Label name="nextTxt" style="strong" color="gold" />
      </HBox>
    </NightBox>
    <Label name="giftTxt" style="heading" left={44} top={286} />
    <ListArea name="giftBox" horizontal left={44} right={44} top={326} height={84} />
    <ListArea name="linkBox" left={40} right={40} top={430} bottom={40} />
  </Popup>
);

/** An offer that leads to the next VIP level. */
export const PaymentShopLinkItem = (
  <View width={560} height={78}>
    <RowGround />
    <Image name="titleImg" left={24} centerY={0} />
    <Image name="stateImg" right={20} centerY={0} />
  </View>
);

/** An offer beside the ways to grow stronger. */
export const PaymentTipsDialog = (
  <Popup title="助力变强" height={940}>
    <NightPanel left={30} right={30} top={96} height={250} />
    <GoldAmount text="总价值" amount="valueTxt" fontSize={26} left={54} top={116} />
    <ListArea name="rewardBox" left={54} right={54} top={160} height={100} horizontal />
    {/* The hand that points at the button above has room before the ways. */}
    <ListArea name="linkBox" left={40} right={40} top={426} bottom={48} />
    <TextButton name="btnBuy" tone="yellow" centerX={0} top={270} />
  </Popup>
);

/**
 * The title is centred at half of 112, which is 56, and skipBox starts at that same height, so a
 * row that shows the box needs its title moved up. Both lines of text sit in skipBox, at 0 and 24,
 * so hiding the box takes them away together and leaves the title alone in the middle. The box
 * ends at 418 across and at 102 down, inside the row and left of the button.
 */
export const PaymentTipsGoItem = (
  <View width={560} height={112}>
    <RowGround />
    <Image name="iconImg" size={84} left={16} centerY={0} />
    <Image name="titleImg" left={118} centerY={0} />
    <Box name="skipBox" left={118} top={56} width={300} height={46}>
      <Label name="skipTxt" style="note" top={0} />
      <Label name="leftTxt" style="note" top={24} />
    </Box>
    <TextButton name="btnGo" size="small" label="前 往" right={18} centerY={0} />
  </View>
);
