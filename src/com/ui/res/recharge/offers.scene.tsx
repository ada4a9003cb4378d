/*
 * Lays out the popups around payments: a pack in a series, a daily gift, a choice of amounts with
 * its cards, and a question before buying. The first three put a picture on top and run downwards
 * by absolute positions, with the rewards in a horizontal list on a dark panel. States that
 * exclude each other are stacked in one place: the two buttons of DailyPayDialog share their
 * position, and in FireFoldPayDialog the fetch button and the stamp lie within the area of the
 * amounts, 580 to 864. Whatever fills them has to show the right one and hide the rest.
 */
import {
  Box,
  ClaimedStamp,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PayButton,
  Popup,
  Poster,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Place of the picture in three of the popups, spread last so that it wins over attributes before
 * it. It ends at 88 + 242 = 330, and the parts below count on that: the tabs of FireFoldPayDialog
 * start at 342 and end at 398, just where their panel begins. A taller picture means moving
 * everything under it. The showImg, from 104 to 314, also relies on these numbers to stay inside
 * it.
 */
const poster = { width: 580, height: 242, centerX: 0, top: 88 };

/** A pack of a series: when it is bought, the next one comes. */
export const ContinuePayDialog = (
  <Popup title="连充豪礼" height={760}>
    <Poster name="posterImg" event="dailyOffers" {...poster} />
    <Image name="showImg" size={210} right={52} top={104} mouseEnabled={false} />
    <Label name="placeTxt" style="picture" left={44} top={298} />
    <GoodsCell name="mainItem" scale={1.2} centerX={0} top={346} />
    <Label name="nameTxt" style="heading" centerX={0} top={470} />
    <NightPanel left={30} right={30} top={508} height={120} />
    <ListArea name="rewardBox" horizontal left={44} right={44} top={520} height={100} />
    <PayButton name="btnBuy" centerX={0} bottom={32} />
  </Popup>
);

/** A gift for having paid so much today. */
export const DailyPayDialog = (
  <Popup title="每日充值" height={640}>
    <Poster event="dailyPay" {...poster} />
    <RichText name="descTxt" style="strong" left={40} top={350} width={560} height={32} align="center" />
    <NightPanel left={30} right={30} top={394} height={120} />
    <ListArea name="rewardBox" horizontal left={44} right={44} top={406} height={100} />
    <TextButton name="btnFetch" tone="yellow" size="large" label="领 取" centerX={0} bottom={32} />
    <TextButton name="btnGo" tone="yellow" size="large" label="前往充值" centerX={0} bottom={32} />
  </Popup>
);

/** One of several amounts is paid once, and brings gifts for three days. */
export const FireFoldPayDialog = (
  <Popup title="五倍特惠" height={900}>
    <Image skin="res/ui/fireFold/bg.png" {...poster} />
    <Image name="showImg" size={210} right={52} top={104} mouseEnabled={false} />
    <Box name="tabBox" left={36} right={36} top={342} height={56} />
    <NightPanel left={30} right={30} top={398} height={166} />
    <HBox left={50} top={410} gap={6} align="center">
      <Label style="picture" text="价值" />
      <Image skin="common/gold.png" size={30} />
      <Label name="valueTxt" style="picture" color="yellow" />
    </HBox>
    <Label style="picture" fontSize={20} text="充值任一档，连领三天" left={224} top={414} />
    <Image name="powerImg" right={50} top={408} />
    <ListArea name="rewardBox" horizontal left={44} right={44} top={452} height={100} />
    <ListArea name="amountBox" left={30} right={30} top={580} height={284} />
    <TextButton name="btnFetch" tone="yellow" size="large" centerX={0} top={680} />
    <ClaimedStamp name="doneImg" centerX={0} top={690} />
  </Popup>
);

/** An amount to choose. */
export const FireFoldPayItem = (
  <View width={284} height={136}>
    <RowGround />
    <HBox centerX={0} top={18} gap={6} align="center">
      <Image skin="common/gold.png" size={36} />
      <Label name="goldTxt" style="name" />
    </HBox>
    <TextButton name="btnBuy" tone="yellow" size="small" width={176} centerX={0} bottom={14} />
    <Image name="recommendImg" skin="fireFold/recommend.png" left={4} top={4} mouseEnabled={false} />
  </View>
);

/** Asks again who wants another amount than the recommended one. */
export const FireFoldTips = (
  <Popup title="五倍特惠" width={580} height={380}>
    <RichText name="descTxt" style="body" left={50} top={110} width={480} height={120} align="center" leading={10} />
    <TextButton name="btnOk" label="继续购买" left={70} bottom={50} />
    <TextButton name="btnRecommended" tone="yellow" right={70} bottom={50} />
  </Popup>
);
