import { CountPicker, GoodsCell, HBox, Image, Label, NightBox, Popup, TextButton } from '../kit.tsx';
import { Discount } from './Discount.tsx';

const Price = ({ caption, name, top }: { caption: string; name: 'unit' | 'total'; top: number }) => (
  <HBox left={40} top={top} gap={6} align="center">
    <Label style="strong" text={caption} />
    <Image name={`${name}Icon`} size={36} />
    <Image name={`${name}Debris`} skin="common/debris.png" size={22} />
    <Label name={`${name}Txt`} style="figure" color="number" />
    {name === 'unit' ? <Discount name="discountView" /> : null}
  </HBox>
);

/** How many, and what they cost together. */
export const ShopBuyTipDialog = (
  <Popup title="提 示" height={560} closable={false}>
    <GoodsCell name="goodsItem" left={40} top={104} />
    <Label name="nameTxt" style="name" left={156} top={114} />
    <Label name="limitTxt" style="body" left={156} top={160} />
    <Price caption="单价：" name="unit" top={222} />
    <Price caption="总价：" name="total" top={268} />
    <NightBox left={30} right={30} top={326} height={86}>
      <CountPicker name="countBox" centerX={0} centerY={0} />
    </NightBox>
    <TextButton name="btnCancel" label="取 消" left={110} bottom={50} />
    <TextButton name="btnOk" tone="yellow" label="购 买" right={110} bottom={50} />
  </Popup>
);
