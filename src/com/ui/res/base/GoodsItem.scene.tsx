import { Box, ClaimedStamp, ClaimedVeil, Clip, grids, HBox, Image, Label, View } from '../kit.tsx';

const cell = 96;

/** The cell that shows an item everywhere. */
export const GoodsSmallItem = (
  <View size={cell}>
    <Box name="box" size={cell}>
      <Image name="bg" skin="common/itemBg0.png" size={cell} />
      <Image name="colorBg" size={cell} />
      <Image name="icon" size={cell} />
      <Image name="heroSoulFrame" anchor={0.5} x={48} y={48} visible={false} />
      <Image name="debris" skin="common/debris.png" right={2} top={2} visible={false} />
      <Image name="nationImg" left={2} top={2} size={28} visible={false} />
      <Box name="starList" left={4} right={4} bottom={2} height={20} visible={false} />
      <Image name="imgBigStar" skin="common/star_1.png" centerX={0} bottom={1} size={36} visible={false}>
        <Label name="txtBigStarNum" fontSize={18} weight={800} color="labelYellow" centerX={0} centerY={2} />
      </Image>
      <Label name="numTxt" style="picture" right={6} bottom={4} />
    </Box>
  </View>
);

/** What equipment got at the smithy, over its cell. */
export const GoodsEquipInfo = (
  <View size={cell}>
    <Image name="strengthBg" left={4} top={4} />
    <Label name="strengthTxt" style="picture" fontSize={18} left={4} top={3} width={44} align="center" />
    <Label name="refineTxt" style="picture" fontSize={18} color="gold" right={6} top={4} />
    <Image name="carveColor" left={3} bottom={4} />
    <Label name="carveName" style="picture" fontSize={18} left={3} bottom={2} width={54} align="center" />
  </View>
);

/** What a red packet holds, over its cell. */
export const GoodsMiddleShow = (
  <View size={cell}>
    <Image name="icon" size={44} centerX={0} top={8} />
    <Label name="numTxt" style="picture" fontSize={18} centerX={0} top={42} />
  </View>
);

/** A formation chart is round. */
export const GoodsZhentuView = (
  <View size={cell}>
    <Image name="color_bg" size={cell} />
    <Image name="titleImg" size={cell} />
    <Image name="color_bg_2" size={cell} />
  </View>
);

// What only some items have: cells make these when an item first needs them.

/** The role level that an item asks for. */
export const GoodsMinLevel = (
  <View size={cell}>
    <HBox left={5} bottom={4} gap={-3}>
      <Clip name="numTxt" skin="common/icon_ji_num.png" sheet="1234567890" spaceX={-4} />
      <Image skin="common/icon_ji.png" />
    </HBox>
  </View>
);

/** How many small gems a large one holds. */
export const GoodsGemStack = (
  <View size={cell}>
    <Image skin="common/img_13.png" sizeGrid={grids.veil} right={4} top={4} width={38} height={24} />
    <Label name="numTxt" style="picture" fontSize={18} width={38} align="center" right={4} top={4} />
  </View>
);

/** Until when an item is locked, or how long it lasts. */
export const GoodsTimeMark = (
  <View size={cell}>
    <Image skin="common/item_mask.png" left={2} right={2} top={4} height={28} />
    <Label name="timeTxt" style="picture" centerX={0} top={4} />
  </View>
);

/** Lies over a reward that was claimed. */
export const GoodsClaimed = (
  <View size={cell}>
    <ClaimedVeil />
    <ClaimedStamp centerX={0} centerY={0} />
  </View>
);
