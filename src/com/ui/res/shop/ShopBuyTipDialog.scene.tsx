/*
 * Asks how many of one item to buy, with the item at the top, two price rows, a count picker and
 * two answers. Both rows come from one helper, so they stay alike.
 */
import { answers, CountPicker, GoodsCell, HBox, Image, Label, Question, TextButton } from '../kit.tsx';
import { Discount } from './Discount.tsx';

/**
 * The name is a prefix for the children: "unit" gives unitIcon, unitDebris and unitTxt, and
 * "total" its own three, so no two clash in the dialog. The badge goes into the unit row alone,
 * which keeps discountView a single name.
 */
const Price = ({ caption, name, top }: { caption: string; name: 'unit' | 'total'; top: number }) => (
  <HBox left={56} top={top} gap={6} align="center">
    <Label style="strong" color="onNight" text={caption} />
    <Image name={`${name}Icon`} size={36} />
    <Image name={`${name}Debris`} skin="common/debris.png" size={22} />
    <Label name={`${name}Txt`} style="figure" color="gold" />
    {name === 'unit' ? <Discount name="discountView" /> : null}
  </HBox>
);

/** How many, and what they cost together. */
export const ShopBuyTipDialog = (
  <Question height={510}>
    <GoodsCell name="goodsItem" left={56} top={108} />
    <Label name="nameTxt" style="name" left={172} top={116} />
    <Label name="limitTxt" style="night" left={172} top={162} />
    <Price caption="单价：" name="unit" top={220} />
    <Price caption="总价：" name="total" top={264} />
    <CountPicker name="countBox" centerX={0} top={316} />
    <TextButton name="btnCancel" label="取 消" {...answers.no} />
    <TextButton name="btnOk" tone="yellow" label="购 买" {...answers.yes} />
  </Question>
);
