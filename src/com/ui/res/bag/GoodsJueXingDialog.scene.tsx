/*
 * Lays out a pop-up with an arrow between two items, a third item centred below them, and buttons
 * to cancel or confirm.
 */
import { GoodsCell, Image, Label, Popup, RowGround, TextButton, VBox } from '../kit.tsx';

/**
 * Both names end up on nodes, so each use needs its own pair. The other attributes go to the
 * column, which is placed as a whole.
 */
const Named = ({
  item,
  label,
  ...place
}: {
  item: string;
  label: string;
  left?: number;
  right?: number;
  centerX?: number;
  top: number;
}) => (
  <VBox gap={8} width={200} align="center" {...place}>
    <GoodsCell name={item} />
    <Label name={label} style="strong" />
  </VBox>
);

/** Turns a piece into its awakened form. */
export const GoodsJueXingDialog = (
  <Popup title="装备觉醒" height={560} closable={false}>
    <RowGround left={26} right={26} top={98} bottom={140} />
    <Named item="oldItem" label="oldTxt" left={50} top={130} />
    <Image skin="common/arrow.png" centerX={0} top={162} />
    <Named item="newItem" label="newTxt" right={50} top={130} />
    <Named item="costItem" label="costTxt" centerX={0} top={276} />
    <TextButton name="btnCancel" label="取 消" left={110} bottom={44} />
    <TextButton name="btnOk" tone="yellow" label="觉 醒" right={110} bottom={44} />
  </Popup>
);
