/*
 * Lays out the popups for maze nodes without a fight: a healer, a merchant and a tavern, with the
 * entries for the goods and the heroes. The three popups share one frame, a picture at the same
 * place on top, the choice in the middle and the buttons at the bottom. Goods and heroes have
 * views of their own, while the popups hold just an empty box or list for them. The healer's popup
 * is marked as not closable, so its two buttons carry the decision.
 */
import {
  Box,
  Button,
  ChosenFrame,
  fill,
  GoodsCell,
  grids,
  HBox,
  HeroHead,
  Image,
  Label,
  ListArea,
  PaperPanel,
  Popup,
  RichText,
  RowGround,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Each popup puts the picture at top 92, so it ends at 92 + 230 = 322. The next text starts at 332
 * in the tavern and at 344 in the other two, so the picture can grow by no more than 10 before it
 * touches something. The merchant's box below is 572 wide, which holds four offers of 136 with 28
 * left for the gaps.
 */
const scene = { width: 580, height: 230 };

/** Somebody who heals, or herbs. */
export const MazeCureDialog = (
  <Popup title="医 者" height={560} closable={false}>
    <Image skin="res/ui/maze/cure.jpg" {...scene} left={30} top={92} />
    <Sprite name="boxCure" x={320} y={306} />
    <Image name="imgCure" size={120} centerX={0} top={160} />
    <RichText name="htmlDesc" width={560} height={70} centerX={0} top={344} />
    <Label name="lblSure" style="note" text="前往后，途经的其它路线将会消失" centerX={0} top={416} />
    <TextButton name="btnCannel" label="取 消" left={110} bottom={36} />
    <TextButton name="btnSure" tone="yellow" label="前 往" right={110} bottom={36} />
  </Popup>
);

/** A merchant on his way, with some goods for less. */
export const MazeMerchantDialog = (
  <Popup title="游走商人" height={690}>
    <Image skin="res/ui/maze/merchant.jpg" {...scene} left={30} top={92} />
    <Box name="listBox" width={572} height={216} left={34} top={344} />
    <Label name="emptyTxt" text="货物已经售空" centerX={0} top={442} />
    <TextButton name="btnCannel" label="取 消" left={110} bottom={36} />
    <TextButton name="btnSure" tone="yellow" label="前 往" right={110} bottom={36} />
    <TextButton name="fangQiBtn" label="离 开" centerX={0} bottom={36} />
  </Popup>
);

/** One of his offers. */
export const MazeMerchantItem = (
  <View width={136} height={216}>
    <PaperPanel {...fill} />
    <GoodsCell name="item" x={20} y={14} />
    <Image name="imgKuang" size={60} x={-4} y={-4} />
    <Image name="imgShow" skin="common/img_tag_right.png" size={60} right={0} y={-4} />
    <Button
      name="buyBtn"
      skin="common/btnYellow.png"
      stateNum={3}
      sizeGrid={grids.button}
      width={124}
      height={50}
      x={6}
      y={156}
    >
      <HBox centerX={0} centerY={-2} height={30} gap={4} align="center" mouseEnabled={false}>
        <Image name="costImg" size={28} />
        <Label name="costTxt" style="strong" fontSize={20} color="labelYellow" />
      </HBox>
    </Button>
    <Image name="soldImg" skin="maze/sold.png" centerX={0} y={34} />
  </View>
);

/** Heroes who join the player as far as the maze goes. */
export const MazePubDialog = (
  <Popup title="酒 馆" height={880}>
    <Image skin="res/ui/maze/pub.jpg" {...scene} left={30} top={92} />
    <Label style="note" text="选择一名武将同行，助主公平定中原" centerX={0} top={332} />
    <ListArea name="listBox" left={26} right={26} top={364} height={400} />
    <TextButton name="btnSure" tone="yellow" label="租 赁" centerX={0} bottom={32} />
  </Popup>
);

/**
 * The chosen frame reaches 2 beyond the row on every side, so it measures 592 by 116 around a row
 * of 588 by 112, and the list needs that little room at its edges. The texts start at 124 to clear
 * the head on the left. The list in the tavern is 400 high, enough for three rows and part of a
 * fourth.
 */
export const MazePubHeroItem = (
  <View width={588} height={112}>
    <RowGround />
    <ChosenFrame name="selectImg" left={-2} right={-2} top={-2} bottom={-2} />
    <HeroHead name="head" left={14} centerY={0} scale={0.9} />
    <Label name="nameTxt" style="heading" left={124} top={22} />
    <Label name="powerTxt" style="body" left={124} top={62} />
    <TextButton name="btnCheck" size="small" label="查 看" right={20} centerY={0} />
  </View>
);
