import { type Box, GoodsCell, Label, RowBox } from '../kit.tsx';

/** The item that a pop-up is about, and how many the player has. */
export const OwnedItem = ({ children, ...attributes }: Parameters<typeof Box>[0]) => (
  <RowBox height={112} {...attributes}>
    <GoodsCell name="goodsItem" left={12} centerY={0} />
    <Label name="nameTxt" style="heading" left={126} top={22} />
    <Label name="countTxt" left={126} top={62} />
    {children}
  </RowBox>
);
