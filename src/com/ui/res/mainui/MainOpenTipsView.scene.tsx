import { Box, grids, Image, Label, View } from '../kit.tsx';

/** A bubble that bobs above a button. */
export const MainOpenTipsView = (
  <View width={160} height={62}>
    <Box name="boxTips" width={160} height={62}>
      <Image
        name="imgTips"
        skin="common/tips_bg.png"
        sizeGrid={grids.bubble}
        width={160}
        height={62}
        anchorX={0.5}
        x={80}
      />
      <Label name="labTips" weight={700} top={10} />
    </Box>
  </View>
);
