import {
  ClaimedStamp,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  PlainSheet,
  ProgressBar,
  RowGround,
  SectionTitle,
  View,
} from '../kit.tsx';

/** Offers that count together: the more of them a player has, the more gifts. */
export const AllBuyDialog = (
  <Page title="组合特卖" poster="bundles">
    <PaperPanel left={22} right={22} top={390} height={420} />
    <SectionTitle text="集齐六份畅游礼包" centerX={0} top={410} />
    <ListArea name="goalBox" left={42} right={42} top={458} height={336} />
    <PaperPanel left={22} right={22} top={822} bottom={126} />
    <PlainSheet left={34} right={34} top={834} height={308} />
    <SectionTitle text="集齐奖励" centerX={0} top={840} />
    <ProgressBar name="progressBox" width={600} height={22} centerX={0} top={894} />
    <ListArea name="giftBox" horizontal left={34} right={34} top={930} height={140} />
    <Image name="titleImg" height={56} left={60} top={1078} />
    <Label name="titleTxt" style="body" wordWrap left={304} right={44} top={1084} leading={6} />
  </Page>
);

/** An offer that counts: a tap leads to where it is sold. */
export const AllBuySystemIcon = (
  <View width={204} height={160}>
    <RowGround />
    <Image name="iconImg" size={74} centerX={0} top={6} />
    <Label name="descTxt" style="strong" width={196} height={50} align="center" valign="middle" centerX={0} top={80} />
    <Label name="stateTxt" style="note" centerX={0} top={132} />
  </View>
);

/** A gift for so many of them. */
export const AllBuyDayItem = (
  <View width={88} height={130}>
    <GoodsCell name="item" scale={0.86} x={3} />
    <ClaimedStamp name="doneImg" width={80} x={4} y={13} mouseEnabled={false} />
    <Label name="numberTxt" style="note" centerX={0} top={92} />
  </View>
);
