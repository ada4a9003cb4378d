/*
 * Lays out the payment page, two pages that go inside it, and the cells for gold and small gifts.
 * The outer page brings the title, the tabs and a note at the bottom; the inner pages fill the
 * same area and hold one list each. Those lists start at 236, below the tabs, and stop 130 above
 * the bottom edge, just over the note at 128, so these numbers have to change together.
 */
import {
  Box,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  Page,
  PaperList,
  PictureTabs,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** Everything that is sold for money, page by page. Its tabs are pictures. */
export const PaymentPanel = (
  <Page title="充 值">
    <PictureTabs />
    <Label name="noteTxt" style="note" text="充值比例以平台显示为准" centerX={0} bottom={128} />
  </Page>
);

/** Amounts of gold. */
export const RechargeSubView = (
  <View width={720} height={1280} {...fill}>
    <PaperList name="listBox" left={22} right={22} top={236} bottom={130} />
  </View>
);

/** What is sold for gold. */
export const ItemShopView = (
  <View width={720} height={1280} {...fill}>
    <PaperList name="listBox" left={22} right={22} top={236} bottom={130} />
  </View>
);

/**
 * The bonus box lies over the upper 200 of the cell and holds both the multiplier picture and the
 * bonus text, so hiding this one box removes every sign of a bonus. It comes after the gold
 * picture and the amount, which puts the multiplier on top. The row with the amount is an HBox so
 * that coin and number stay centred together however long the number gets.
 */
export const RechargeItem = (
  <View width={204} height={268}>
    <RowGround />
    <Image name="goldImg" size={116} centerX={0} top={10} />
    <HBox align="center" centerX={0} top={130} gap={4}>
      <Image skin="common/gold.png" size={34} />
      <Label name="goldTxt" style="figure" />
    </HBox>
    <Box name="bonusBox" left={0} right={0} top={0} height={200}>
      <Image name="multipleImg" right={0} top={0} />
      <Label name="bonusTxt" style="note" color="good" weight={700} centerX={0} top={168} />
    </Box>
    <TextButton name="btnBuy" tone="yellow" size="small" width={160} centerX={0} bottom={14} />
  </View>
);

/** A small cell in strips of gifts. */
export const GoodsLittleItem = (
  <View size={76}>
    <GoodsCell name="item" scale={0.79} />
  </View>
);
