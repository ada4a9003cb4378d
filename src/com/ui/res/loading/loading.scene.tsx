import { textColor } from '#core/util/palette';
import { Box, Dialog, Image, Label, RichText } from '../kit.tsx';

/** Both loading screens: a picture, a tip and a bar. All lies where the preloader's has been, and goes on from there. */
export const loading = (
  <Dialog width={720} height={1280}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Image name="logoImg" centerX={0} top={68} />
    <Image skin="res/ui/preload/tip_bg.png" centerX={0} bottom={252} />
    <RichText name="tipsTxt" style="night" left={0} right={0} bottom={290} />
    <Box name="valueBox" left={60} bottom={144} width={600} height={24}>
      <Image part="bg" skin="res/ui/preload/img_2.png" sizeGrid="0,14,0,14" width={600} height={24} />
      <Image part="bar" skin="res/ui/preload/img_3.png" sizeGrid="0,8,0,8" left={5} top={5} width={590} height={14} />
      <Box part="effect" left={5} top={-14} />
      <Label part="value" style="picture" fontSize={22} color={textColor.gold} centerX={0} top={36} />
    </Box>
  </Dialog>
);
