import { Box, CountPicker, GoodsCell, Image, Label, Popup, RichText, RowGround, TextButton } from '../kit.tsx';

/** Makes whole items out of pieces. */
export const GoodsCompareDialog = (
  <Popup title="物品合成" height={580} closable={false}>
    <RowGround left={26} right={26} top={98} bottom={276} />
    <Box left={60} right={60} top={124} height={160}>
      <GoodsCell name="debrisItem" left={40} top={0} />
      <Label name="debrisTxt" style="strong" width={200} align="center" left={-12} top={104} />
      <Label name="debrisCountTxt" width={200} align="center" left={-12} top={134} />
      <Image skin="common/arrow.png" centerX={0} top={28} />
      <GoodsCell name="goodItem" right={40} top={0} />
      <Label name="txtName" style="strong" width={200} align="center" right={-12} top={104} />
      <Label name="txtHasNum" width={200} align="center" right={-12} top={134} />
    </Box>
    <RichText name="descTxt" width={560} align="center" centerX={0} top={324} />
    <CountPicker name="countBox" centerX={0} top={390} />
    <TextButton name="btnCancel" label="取 消" left={110} bottom={44} />
    <TextButton name="btnOk" tone="yellow" label="合 成" right={110} bottom={44} />
  </Popup>
);
