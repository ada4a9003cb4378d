/*
 * Shows a shelf of goods on a page, with two boxes under the paper: one text on the left, an icon
 * with an amount on the right. The row for one item is drawn separately and made to fit the list:
 * a page 720 wide less margins of 40 on both sides leaves the row's 640. Change the margins and
 * the row's width together.
 */
import {
  Box,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  PaperPanel,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** Shops for what players have earned, shelf by shelf. */
export const ShopRewardDialog = (
  <Page title="">
    <PaperPanel skin="res/ui/shop/img_1.png" left={22} right={22} top={176} bottom={194} />
    <ListArea name="goodsBox" left={40} right={40} top={196} bottom={212} />
    <NightBox name="reachedBox" width={290} height={52} left={22} bottom={130}>
      <Label name="reachedTxt" style="strong" color="onNightStrong" centerX={0} centerY={0} />
    </NightBox>
    <NightBox name="moneyBox" width={200} height={52} right={22} bottom={130}>
      <Image name="moneyIcon" size={40} left={12} top={6} />
      <Label name="moneyTxt" style="strong" color="onNightStrong" left={62} centerY={0} />
    </NightBox>
  </Page>
);

/**
 * The former price sits in usualBox with its caption and icon, so the whole group can be shown or
 * hidden at once. The strike is drawn after the number, across a box 48 wide; it does not grow
 * with the text, so a longer number would stick out on both sides.
 */
export const ShopRewardItem = (
  <View width={640} height={130}>
    <RowGround />
    <GoodsCell name="goodsItem" left={16} top={17} />
    <Label name="nameTxt" style="heading" left={128} top={24} width={250} />
    <RichText name="limitTxt" left={128} top={68} width={280} />
    <HBox right={24} top={20} gap={4} align="center">
      <HBox name="usualBox" gap={2} align="center">
        <Label style="note" text="原价" />
        <Image name="usualIcon" size={26} />
        <Box width={48} height={26}>
          <Label name="usualTxt" style="note" centerX={0} centerY={0} />
          <Image skin="common/strike.png" sizeGrid="0,4,0,4" left={0} right={0} height={3} centerY={0} />
        </Box>
      </HBox>
      <Image name="costIcon" size={34} />
      <Label name="priceTxt" style="strong" color="number" />
    </HBox>
    <TextButton name="buyBtn" tone="yellow" size="small" label="购 买" right={20} top={62} />
  </View>
);
