import { Box, Image, Label, Sprite, View } from '../kit.tsx';

const cell = 96;

/** The cell that shows an item everywhere. */
export const GoodsSmallItem = (
  <View width={cell} height={cell}>
    <Box name="box" width={cell} height={cell}>
      <Image name="bg" skin="common/itemBg0.png" width={cell} height={cell} />
      <Image name="colorBg" width={cell} height={cell} />
      <Image name="icon" width={cell} height={cell} />
      <Image name="heroSoulFrame" anchorX={0.5} anchorY={0.5} x={48} y={48} visible={false} />
      <Image name="debris" skin="common/debris.png" left={4} top={4} width={26} height={26} visible={false} />
      <Image name="nationImg" left={0} top={0} width={30} height={30} visible={false} />
      <Box name="starList" left={4} right={4} bottom={2} height={20} visible={false} />
      <Image name="imgBigStar" skin="common/star_1.png" centerX={0} bottom={0} width={28} height={28} visible={false}>
        <Label name="txtBigStarNum" style="picture" fontSize={18} centerX={0} centerY={1} />
      </Image>
      <Label name="numTxt" style="picture" right={6} bottom={4} />
    </Box>
  </View>
);

/** What equipment got at the smithy, over its cell. */
export const GoodsEquipInfo = (
  <View width={cell} height={cell}>
    <Image name="strengthBg" left={4} top={4} />
    <Label name="strengthTxt" style="picture" fontSize={18} left={4} top={3} width={44} align="center" />
    <Label name="refineTxt" style="picture" fontSize={18} color="#ffe3a0" right={6} top={4} />
    <Image name="carveColor" centerX={0} bottom={24} />
    <Label name="carveName" style="picture" fontSize={18} centerX={0} bottom={23} />
  </View>
);

/** What a red packet holds, over its cell. */
export const GoodsMiddleShow = (
  <View width={cell} height={cell}>
    <Sprite width={cell} height={cell} />
    <Image name="icon" width={44} height={44} centerX={0} top={16} />
    <Label name="numTxt" style="picture" fontSize={18} centerX={0} top={58} />
  </View>
);

/** A formation chart is round. */
export const GoodsZhentuView = (
  <View width={cell} height={cell}>
    <Image name="color_bg" width={cell} height={cell} />
    <Image name="titleImg" width={cell} height={cell} />
    <Image name="color_bg_2" width={cell} height={cell} />
  </View>
);
