import { Box, fill, grids, Image, Label, View } from '../kit.tsx';

/** For code that makes its bars itself; scenes take the piece of the same name. */
export const ProgressBar = (
  <View width={300} height={22}>
    <Image name="bg" skin="common/bar_bg.png" sizeGrid={grids.bar} {...fill} />
    <Image name="bar" skin="common/bar.png" sizeGrid={grids.bar} left={3} centerY={0} width={294} height={16} />
    <Box name="effect" left={3} centerY={0} />
    <Label name="value" style="picture" fontSize={18} centerX={0} centerY={0} />
  </View>
);
