import { Box, Image, RichText, View } from '../kit.tsx';

/** An announcement that runs past a window. */
export const MarqueeItemView = (
  <View width={416} height={26}>
    <Image skin="res/ui/common/broadcast_bg.png" left={0} right={0} top={0} bottom={0} />
    <Image skin="res/ui/common/broadcast_icon.png" size={32} left={10} bottom={-4} />
    <Box name="window" left={40} right={20} top={0} bottom={0}>
      <RichText name="text" style="night" fontSize={18} color="onNightStrong" wordWrap={false} />
    </Box>
  </View>
);
