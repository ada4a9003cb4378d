/*
 * Lays out a travelling shop in two steps, a notice with a preview of the goods and the full list,
 * and the row for one piece of goods. Both popups show the time through the same small part, so
 * timeTxt has the same name in each and only its height differs. The arrows stand just outside the
 * list, above 164 and below its end at 800 - 84 = 716, and don't cover any goods.
 */
import {
  Amount,
  fill,
  GoodsCell,
  grids,
  Image,
  Label,
  ListArea,
  NightBox,
  Popup,
  RichText,
  TextButton,
  View,
} from '../kit.tsx';
import { Discount } from '../shop/Discount.tsx';

/** When the pedlar goes on. */
const Departure = ({ top }: { top: number }) => (
  <RichText name="timeTxt" style="strong" width={560} align="center" centerX={0} top={top} />
);

/** A pedlar comes by, after a defeat or the victory that follows it: what he carries. */
export const FailedShopTips = (
  <Popup title="行脚商人" height={560}>
    <Label text="主公留步！路过此地，不妨看看这些好货！" centerX={0} top={100} />
    <Departure top={134} />
    <NightBox left={30} right={30} top={176} height={248}>
      <ListArea name="previewBox" left={20} right={20} top={20} bottom={20} />
    </NightBox>
    <TextButton name="btnGo" tone="yellow" label="前 往" centerX={0} bottom={50} />
  </Popup>
);

/** All that the pedlar sells. */
export const FailedShopDialog = (
  <Popup title="行脚商人" height={800}>
    <Departure top={98} />
    <Image name="upArrow" skin="common/jian_up.png" centerX={0} top={130} />
    <ListArea name="goodsBox" left={26} right={26} top={164} bottom={84} />
    <Image name="downArrow" skin="common/jian_down.png" centerX={0} bottom={48} />
  </Popup>
);

/**
 * The ground has its grid but no skin, so the code that fills the row has to give one. The price
 * lies inside the buy button and lets the mouse through, so a click on the number still buys.
 */
export const FailedShopItem = (
  <View width={588} height={130}>
    <Image name="bg" sizeGrid={grids.row} {...fill} />
    <GoodsCell name="goodsItem" left={16} top={17} />
    <Label name="nameTxt" style="heading" left={128} top={24} />
    <Label name="limitTxt" left={128} top={70} />
    <Discount name="discountView" right={20} top={16} />
    <TextButton name="buyBtn" tone="yellow" size="small" width={150} right={20} bottom={18}>
      <Amount icon="costIcon" amount="priceTxt" size={32} centerX={0} centerY={0} gap={2} mouseEnabled={false} />
    </TextButton>
  </View>
);
