/*
 * Lays out the cauldron's screen, the row for a pack and the dialog in which a pack's places are
 * filled. The screen and the dialog are frames with empty named boxes, and the row, page and cell
 * views are separate pieces with sizes of their own. A place is described once at 96 by 96 and
 * drawn smaller where room is short. Backgrounds come first in a view and marks last, so moving an
 * element can change what covers it.
 */
import {
  Box,
  BubblePanel,
  Button,
  ChosenFrame,
  embedded,
  GoodsCell,
  grids,
  Image,
  Label,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  Screen,
  TextButton,
  TopInsAuto,
  View,
} from '../kit.tsx';

/**
 * One rectangle for the light, the picture and the button, so that the three stay on top of each
 * other. The light and the picture have the mouse switched off, which leaves clicks to the button.
 */
const cauldron = { width: 260, height: 260, x: 420, y: 80 };

/** The cauldron in the light of its poster; the packs below. */
export const CornucopiaDialog = (
  <Screen>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Image name="imgBg2" skin="res/ui/cornucopia/img_bg1.png" top={72} />
    <TopInsAuto name="topIns" title="聚宝盆" top={0} />
    <Box name="lightBox" {...cauldron} mouseEnabled={false} />
    <Image name="imgBox" skin="res/ui/cornucopia/img_box1.png" {...cauldron} mouseEnabled={false} />
    <Button name="btnBox" {...cauldron} />
    <Image name="imgStatus" x={486} y={326} mouseEnabled={false} />
    <BubblePanel name="imgTips" x={300} y={96} width={180} height={116}>
      <RichText name="htmlDesc" align="center" leading={4} width={172} x={4} top={12} />
    </BubblePanel>
    <Label name="txtActTime" style="picture" left={30} top={334} />
    <PaperPanel left={22} right={22} top={388} bottom={24} />
    <Panel name="panel" left={40} right={40} top={406} bottom={42} />
  </Screen>
);

/** A pack. Its places fill one line, or two. */
export const CornucopiaItem = (
  <View width={640} height={142}>
    <Image name="imgBg" skin="common/content_bg2.png" sizeGrid={grids.row} width={640} height={142} />
    <Label name="txtName" style="heading" x={18} y={12} />
    <Label name="txtLimit" style="note" right={204} top={18} />
    <Box name="boxReward" x={14} y={48} width={430} height={172} />
    <Box name="boxBtn" x={448} y={34} width={180} height={92}>
      <Box name="boxCost" centerX={0} height={34} width={120}>
        <Image name="imgGoods" size={34} />
        <Label name="txtCost" style="strong" x={42} y={4} />
      </Box>
      <Label name="txtMoney" style="heading" color="number" centerX={0} top={2} />
      <TextButton name="btnCost" size="small" tone="yellow" width={150} centerX={0} top={38} />
    </Box>
  </View>
);

/**
 * The view is named by a string, so it can stand further down. Its size is repeated here and must
 * agree with the 96 of CornucopiaGoodsItem.
 */
const Place = embedded('CornucopiaGoodsItem', { width: 96, height: 96 });

/**
 * At 0.83 the place measures 79.68, which leaves about 5 of the width and 4 of the height. Its
 * chosen frame, scaled too, ends at 84.66, so a larger scale would push it past the view's width.
 */
export const CornucopiaSmallGoodsItem = (
  <View width={85} height={84}>
    <Place name="cell" scale={0.83} />
  </View>
);

/**
 * The plus has no name and lies beneath the goods cell, so what is put in the cell goes over it.
 * The chosen frame is 12 larger than the place and starts at -6, so it stands out by 6 on each
 * side and starts hidden.
 */
export const CornucopiaGoodsItem = (
  <View size={96}>
    <Image name="imgBg" size={96} />
    <Image skin="cornucopia/img_plus.png" centerX={0} centerY={0} />
    <GoodsCell name="itemGoods" />
    <Image name="imgZhen" skin="cornucopia/img_zhen.png" x={-4} y={-4} />
    <ChosenFrame name="imgSelect" size={108} x={-6} y={-6} visible={false} />
  </View>
);

/**
 * Shared so that both arrows keep one height. They just clear boxPage: the left one ends at 12 +
 * 48 = 60 and the box starts at 61; the box ends at 639 and the right one starts at 700 - 12 - 48
 * = 640.
 */
const arrow = { width: 48, height: 48, top: 126 };

/** The places of a pack above what may lie in the marked one. */
export const CornucopiaChooseDialog = (
  <Popup title="自选珍宝" width={700} height={1010}>
    <Box name="boxPage" left={61} top={98} width={578} height={114} />
    <Button name="btnLeft" skin="common/btn_left.png" left={12} {...arrow} />
    <Button name="btnRight" skin="common/btn_right.png" right={12} {...arrow} />
    <Image name="imgMask" skin="cornucopia/img_mask.png" width={96} height={20} x={70} y={216} mouseEnabled={false} />
    <PaperPanel left={34} right={34} top={236} height={464} />
    <Box name="box" left={70} top={256} width={560} height={430} />
    <Label style="body" text="已选：" left={48} top={718} />
    <Label name="txtName" style="strong" left={108} top={716} />
    <PaperPanel left={34} right={34} top={754} height={130} />
    <Label name="txtGoodsName" style="heading" left={56} top={772} />
    <RichText name="htmlDesc" left={56} top={808} width={600} leading={6} />
    <Label name="txtChoose" style="heading" centerX={0} top={804} />
    <TextButton name="btnNext" tone="yellow" centerX={0} bottom={36} />
  </Popup>
);

/**
 * As large as boxPage in the dialog. The inset of 9 leaves room for a chosen frame, which stands
 * out by 6 around a place. It also puts the first place at 61 + 9 = 70, where imgMask starts.
 */
export const CornucopiaPageItem = (
  <View width={578} height={114}>
    <Box name="box" x={9} y={9} width={560} height={96} />
  </View>
);

/**
 * The frame reaches down to -6 + 108 = 102, so the name at 104 stays clear of it.
 */
export const CornucopiaChooseGoodsItem = (
  <View width={96} height={132}>
    <GoodsCell name="itemGoods" />
    <ChosenFrame name="imgSelect" size={108} x={-6} y={-6} visible={false} />
    <Label name="txtName" style="note" centerX={0} top={104} />
  </View>
);
