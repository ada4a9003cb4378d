/*
 * Lays out a sale of several goods at once: a popup with the list, the total and the buttons, and
 * the row for one piece with its price and tick.
 */
import { Check, GoodsCell, Image, Label, ListArea, Popup, RowGround, TextButton, View } from '../kit.tsx';

/**
 * The list ends at 96 + 644 = 740, 30 above the line of totals. The button btnShop starts hidden,
 * in the middle of the line that selectBtn and sellBtn share.
 */
export const EquipSellDialog = (
  <Popup title="碎片出售" height={960}>
    <ListArea name="list" left={26} right={26} top={96} height={644} empty="empty" />
    <Label name="countTxt" style="strong" left={40} top={770} />
    <Image name="icon" size={40} right={180} top={762} />
    <Label name="sellPriceTxt" style="strong" left={466} top={770} />
    <TextButton name="selectBtn" label="选择紫色" left={110} bottom={40} />
    <TextButton name="sellBtn" tone="yellow" label="出 售" right={110} bottom={40} />
    <TextButton name="btnShop" tone="yellow" label="前往获取" centerX={0} bottom={40} visible={false} />
  </Popup>
);

/**
 * The price reads as one line: a fixed caption at 128, the icon from 174 to 206, the number from
 * 212.
 */
export const EquipSellItem = (
  <View width={588} height={122}>
    <RowGround />
    <GoodsCell name="goodsItem" left={14} centerY={0} />
    <Label name="goodsNameTxt" style="heading" left={128} top={26} />
    <Label style="note" text="单价" left={128} top={70} />
    <Image name="icon" size={32} left={174} top={64} />
    <Label name="countTxt" style="strong" left={212} top={68} />
    <Check name="checkBox" right={24} centerY={0} />
  </View>
);
