/*
 * Stacks a hero's head, nation, level and stars over a background; later children are drawn on
 * top.
 */
import { Box, grids, Image, Label, View } from '../kit.tsx';

/**
 * With 96, the centred head of 80 leaves a rim of 8.
 */
const cell = 96;

/** The head of a hero in the frame of its quality. */
export const HeroHeadItem = (
  <View size={cell}>
    <Image name="bg" size={cell} />
    <Image name="headImg" size={80} centerX={0} centerY={0} />
    <Image name="nationImg" left={2} top={2} size={30} />
    <Image name="imgLvBg" skin="common/img_13.png" sizeGrid={grids.veil} right={4} top={4} height={24} />
    <Label name="levelTxt" style="picture" fontSize={18} right={10} top={3} />
    <Box name="starList" left={-6} right={-6} bottom={0} height={24} />
  </View>
);
