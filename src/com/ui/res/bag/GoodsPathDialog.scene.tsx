import {
  GoodsCell,
  Image,
  Label,
  ListArea,
  PayButton,
  Popup,
  RowGround,
  SectionTitle,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';
import { OwnedItem } from './OwnedItem.tsx';

/** In a pop-up, between its sides. */
const inner = 588;

/** Where an item comes from: offers, boxes in the bag, and systems. Code makes it as high as what it shows. */
export const GoodsPathDialog = (
  <Popup title="获得途径" height={760} centerX={0} centerY={0}>
    <VBox name="parts" x={26} y={98} gap={14}>
      <OwnedItem width={inner}>
        <Label name="gmTxt" style="note" text="GM获取" underline right={20} top={24} visible={false} />
      </OwnedItem>
      <VBox name="offers" gap={10}>
        <SectionTitle text="快速获取" width={inner} />
        <ListArea name="offerBox" horizontal width={inner} height={230} />
      </VBox>
      <SectionTitle text="常规获取" width={inner} />
      <ListArea name="pathBox" width={inner} height={426} />
    </VBox>
    <Label name="noWayTxt" text="暂无获取途径" centerX={0} bottom={82} visible={false} />
  </Popup>
);

/** One way: a system, or a box that the player has. */
export const GoodsPathItem = (
  <View width={inner} height={102}>
    <RowGround />
    <Image name="icon" left={16} centerY={0} size={76} />
    <GoodsCell name="goodsItem" left={12} top={10} scale={0.86} />
    <Label name="nameTxt" style="heading" left={110} top={18} />
    <Label name="descTxt" style="note" left={110} top={56} width={320} />
    <TextButton name="goBtn" size="small" tone="yellow" right={18} centerY={0} />
    <Image name="lock" skin="common/city_lock.png" right={60} centerY={-12} mouseEnabled />
    <Label name="conditionTxt" style="note" align="center" right={0} top={62} width={158} />
  </View>
);

/** One offer of the quick shop. Three fit beside each other, and a fourth is seen to begin. */
export const GoodsPathBuyItem = (
  <View width={170} height={230}>
    <RowGround />
    <Label name="nameTxt" style="strong" centerX={0} top={12} />
    <GoodsCell name="goodsItem" centerX={0} top={44} />
    <Label name="limitTxt" style="note" centerX={0} top={144} />
    <PayButton name="btnBuy" size="small" icon="imgCost" amount="labCost" width={150} centerX={0} bottom={10} />
  </View>
);
