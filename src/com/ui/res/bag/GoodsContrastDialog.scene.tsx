/*
 * Sets two copies of one item card side by side, with a box for buttons below them. Both copies
 * have the same parts inside, so they are told apart by the names wornView and otherView.
 */
import {
  Box,
  CloseHint,
  Dialog,
  embedded,
  fill,
  GoodsCell,
  Image,
  Label,
  Panel,
  PaperPanel,
  RichText,
  SectionTitle,
  VBox,
  View,
} from '../kit.tsx';

/**
 * Two sides take 692 of the dialog's 708 and leave a gap of 16.
 */
const side = 346;
/**
 * The height 560 is written again in the view below and equals the dialog's 640 less the 80 kept
 * for buttons; change them together.
 */
const GoodsContrastSide = embedded('GoodsContrastView', { width: side, height: 560 });

/** A worn piece beside another one. */
export const GoodsContrastDialog = (
  <Dialog width={708} height={640}>
    <GoodsContrastSide name="wornView" left={0} top={0} bottom={80} />
    <GoodsContrastSide name="otherView" right={0} top={0} bottom={80} />
    <Box name="buttonBox" width={480} height={60} centerX={0} bottom={4} />
    <CloseHint centerX={0} bottom={-48} />
  </Dialog>
);

/**
 * The text is side - 40 = 306 wide, as the panel is between its margins of 20.
 */
export const GoodsContrastView = (
  <View width={side} height={560}>
    <PaperPanel {...fill} mouseEnabled />
    <Image name="bg" sizeGrid="20,20,20,20" left={5} right={5} top={5} height={126} />
    <GoodsCell name="goodsItem" left={20} top={20} />
    <Label name="nameTxt" style="picture" fontSize={24} weight={800} left={128} top={34} />
    <Image name="wornMark" skin="common/apparel.png" left={128} top={76} />
    <Panel name="panel" left={20} right={20} top={150} bottom={16}>
      <VBox name="about" gap={12}>
        <SectionTitle text="基础属性" width={side - 40} />
        <RichText name="attrTxt" width={side - 40} leading={8} />
        <SectionTitle text="描述" width={side - 40} />
        <RichText name="descTxt" width={side - 40} leading={8} />
      </VBox>
    </Panel>
  </View>
);
