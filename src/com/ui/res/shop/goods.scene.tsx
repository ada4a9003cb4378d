/*
 * Lays out one item on a shop shelf and the small price badge that it carries. The badge is drawn
 * here as a view of its own, while the item takes it in through Discount, which finds it by name.
 * Marks, pack picture, badge and sold-out parts start hidden, so a fresh item shows just the plain
 * goods. Shade and stamp come last in order to cover the rest; the stamp's x of 104 is half the
 * item's 208.
 */
import {
  Box,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  RichText,
  RowGround,
  Shade,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';
import { Discount } from './Discount.tsx';

/**
 * Discount embeds this view by its name and repeats the size of 60 by 30, so a rename or a new
 * size has to be made in both places. The two grounds lie on the same spot and start hidden: one
 * is to be shown along with the text, otherwise the text stands on nothing.
 */
export const ZhekouView = (
  <View width={60} height={30}>
    <Image name="usual" skin="shop/discount_1.png" width={60} height={30} visible={false} />
    <Image name="deep" skin="shop/discount_2.png" width={60} height={30} visible={false} />
    <Label name="discountTxt" style="note" weight={800} color="onNightStrong" centerX={-2} centerY={0} />
  </View>
);

/** Goods for one of the game's currencies. */
export const OtherShopItem = (
  <View width={208} height={230}>
    <RowGround />
    <Box name="glowBox" left={0} right={0} top={0} bottom={0} />
    <Image name="mark1" skin="common/cornerMark_1.png" left={3} top={3} size={60} visible={false} />
    <Image name="mark2" skin="common/cornerMark_2.png" left={3} top={3} size={60} visible={false} />
    <GoodsCell name="goodsItem" x={63} y={10} scale={0.86} />
    <Image name="packImg" size={94} centerX={0} top={2} visible={false} />
    <Image name="inBattle" skin="common/state_1.png" left={4} top={64} visible={false} />
    <Discount name="discountView" right={2} top={8} visible={false} />
    <Label name="nameTxt" weight={700} centerX={0} top={95} />
    <Box left={2} right={2} top={117} height={54}>
      <VBox centerY={0} width={204} gap={4} align="center">
        <Label name="chipTxt" style="note" />
        <RichText name="limitTxt" style="note" width={204} align="center" />
      </VBox>
    </Box>
    <TextButton name="buyBtn" tone="yellow" size="small" width={172} height={48} centerX={0} bottom={8}>
      <HBox centerX={0} height={48} gap={2} align="center" mouseEnabled={false}>
        <Image name="costIcon" size={32} />
        <Image name="costDebris" skin="common/debris.png" size={22} />
        <Label name="priceTxt" style="strong" />
      </HBox>
    </TextButton>
    <Shade name="soldMask" {...fill} alpha={0.55} visible={false} />
    <Image name="soldStamp" skin="shop/sold_out.png" anchor={0.5} x={104} y={50} visible={false} />
  </View>
);
