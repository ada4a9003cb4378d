/*
 * Lays out the page of a war order, its reward rows and cells, and two popups, one for buying and
 * one for rewards shared by everybody. A row fits its list exactly: 720 - 2 * 22 leaves 676 for
 * the paper, and 676 - 2 * 14 leaves 648. The column headings stand outside the rows, so they must
 * be moved along with the row's lists; both pairs are 186 apart, 204 to 390 and 136 to 322.
 * btnExchange, rewardBtn and btnBuy have no label here, so their texts must be set by the code
 * that fills the trees.
 */
import {
  ClaimedVeil,
  fill,
  GoldAmount,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  PaperBox,
  Popup,
  RichText,
  RowGround,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/** A war order with the rewards of one of its tiers. */
export const WelfareWarMakesView = (
  <View width={720} height={1280} {...fill}>
    <Image name="groundImg" left={22} right={22} top={236} height={200} />
    <GoldAmount text="豪华版共得" amount="goldTxt" fontSize={26} left={44} top={388}>
      <Label name="beiTxt" style="picture" fontSize={26} padding="0,0,0,14" />
    </GoldAmount>
    <ListArea name="tierBox" horizontal left={22} right={22} top={446} height={54} />
    <TurnButtons size={42} edge={24} top={452} />
    <PaperBox name="listBox" left={22} right={22} top={504} bottom={240}>
      <Label style="note" text="目标" left={44} top={14} />
      <Label style="note" text="普通奖励" left={204} top={14} />
      <Label style="note" text="豪华奖励" left={390} top={14} />
      <ListArea name="rewardBox" left={14} right={14} top={44} bottom={12} />
    </PaperBox>
    <NightPanel left={22} right={22} bottom={130} height={102} />
    <RichText name="indexTxt" style="night" width={400} height={30} left={44} bottom={190} />
    <TextButton name="allBtn" size="small" label="全民福利" left={44} bottom={138} />
    <TextButton name="btnExchange" tone="yellow" size="large" right={40} bottom={142} />
  </View>
);

/** What has to be reached, and both its rewards. */
export const WelfareWarMakesItem = (
  <View width={648} height={96}>
    <RowGround />
    <Label name="titleTxt" style="strong" width={126} align="center" left={8} centerY={0} wordWrap />
    <ListArea name="normalBox" left={136} width={180} top={20} height={56} horizontal />
    <ListArea name="deluxeBox" left={322} width={180} top={20} height={56} horizontal />
    <TextButton name="rewardBtn" size="small" tone="yellow" right={14} centerY={0} />
  </View>
);

/**
 * The veil, the tick and the lock lie over the goods and ignore the mouse, so that a click can
 * still reach the goods beneath. The lock sticks out of the cell, by 4 on the right and 6 at the
 * top, and needs that much room in a list. No starting visibility is set for the marks.
 */
export const WelfareWarGoodsItem = (
  <View size={96}>
    <GoodsCell name="good" />
    <ClaimedVeil name="imgMask" mouseEnabled={false} />
    <Image name="imgEnd" skin="welfare/item_ok.png" centerX={0} centerY={0} mouseEnabled={false} />
    <Image name="imgLock" skin="common/city_lock.png" size={48} right={-4} top={-6} mouseEnabled={false} />
  </View>
);

/** What the deluxe edition of a tier brings. */
export const WelfareWarMakesBuyDialog = (
  <Popup title="豪华版战令" height={826}>
    <Image name="posterImg" width={580} height={180} centerX={0} top={88} />
    <Label style="heading" text="各级豪华奖励" centerX={0} top={286} />
    <ListArea name="sumList" left={54} right={54} top={332} height={120} horizontal />
    <NightPanel left={30} right={30} top={472} height={190} />
    <Label style="picture" text="购买后即可领取（含赠送元宝）" centerX={0} top={490} />
    <ListArea name="singleList" left={54} right={54} top={536} height={110} horizontal />
    <TextButton name="btnBuy" tone="yellow" size="large" centerX={0} bottom={44} />
  </Popup>
);

/** What everybody gets when enough players have bought an edition. */
export const WelfareWarMakesAllDialog = (
  <Popup title="全民福利" height={680}>
    <HBox align="center" centerX={0} top={98} gap={8}>
      <Label text="本服累计购买次数" />
      <Label name="numTxt" style="heading" color="good" />
    </HBox>
    <ListArea name="rewardBox" left={34} right={34} top={146} bottom={40} />
  </Popup>
);

/**
 * btnGet and stateImg share the right end, so a row should show one of them at a time. The goods
 * end at 180 + 272 = 452, which leaves 120 of the 572 for either.
 */
export const WelfareWarMakesAllItem = (
  <View width={572} height={112}>
    <RowGround />
    <Label name="titleTxt" style="note" width={170} align="center" left={8} centerY={0} />
    <ListArea name="goodsBox" left={180} width={272} top={15} height={83} horizontal />
    <TextButton name="btnGet" size="small" tone="yellow" label="领 取" right={14} centerY={0} />
    <Image name="stateImg" right={22} centerY={0} />
  </View>
);
