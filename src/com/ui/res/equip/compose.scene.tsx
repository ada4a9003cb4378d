import {
  Box,
  CloseHint,
  CountPicker,
  Dialog,
  GoodsCell,
  grids,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  Popup,
  ProgressBar,
  RichText,
  TextButton,
} from '../kit.tsx';

/** All fragments, and what becomes of the chosen ones. */
export const EquipCompoundDialog = (
  <Page title="合 成">
    <PaperPanel left={22} right={22} top={176} height={452} />
    <GoodsCell name="goodsItem" centerX={0} top={208} />
    <Image name="nameBg" skin="common2/top_title.png" centerX={0} top={316} visible={false} />
    <Label name="nameTxt" style="heading" color="gold" centerX={0} top={323} />
    <Label name="attrTxt" style="strong" fontSize={20} centerX={0} top={376} />
    <RichText name="descTxt" left={80} right={80} top={412} height={60} />
    <ProgressBar name="progressBox" width={360} height={26} centerX={0} top={486} />
    <TextButton name="getBtn" label="获 取" x={152} top={538} />
    <TextButton name="compoundBtn" tone="yellow" label="合 成" x={392} top={538} />
    <PaperPanel left={22} right={22} top={644} bottom={132} />
    <ListArea name="listBox" left={60} right={60} top={676} bottom={148} />
  </Page>
);

/** How many to make at once. */
export const EquipCompoundBatchDialog = (
  <Popup title="一键合成" height={500}>
    <GoodsCell name="goodsItem" centerX={0} top={104} />
    <Label name="nameTxt" style="strong" centerX={0} top={210} />
    <Label name="maxTxt" style="note" centerX={0} top={246} />
    <CountPicker name="countBox" centerX={0} top={292} />
    <TextButton name="okBtn" tone="yellow" label="合 成" centerX={0} bottom={36} />
  </Popup>
);

/** A new piece of equipment, large. */
export const EquipComposeTipsDialog = (
  <Dialog width={720} height={860}>
    <Image skin="res/ui/common/reward_bg2.png" sizeGrid={grids.band} width={720} height={780} />
    <Image skin="res/ui/common/reward_title_133.png" centerX={0} top={84} />
    <Box name="effectBox" size={420} centerX={0} top={120} />
    <Image name="iconImg" size={260} centerX={0} top={196} />
    <RichText name="colorTxt" left={60} right={60} top={480} />
    <RichText name="descTxt" left={60} right={60} top={536} />
    <CloseHint centerX={0} bottom={56} />
  </Dialog>
);
