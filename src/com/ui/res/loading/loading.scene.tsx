import { Box, Dialog, grids, Image, Label, RichText } from '../kit.tsx';

/** Both loading screens: a picture, a bar and tips. The bar lies where the preloader's has been, and goes on from there. */
export const loading = (
  <Dialog width={720} height={1280}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="valueBox" left={90} top={1042} width={540} height={18}>
      <Image part="bg" skin="res/ui/preload/img_2.png" sizeGrid={grids.bar} width={540} height={18} />
      <Image part="bar" skin="res/ui/preload/img_3.png" sizeGrid="0,4,0,4" left={3} top={3} width={534} height={12} />
      <Box part="effect" left={3} top={-20} />
      <Label part="value" style="picture" centerX={0} centerY={0} />
    </Box>
    <RichText name="tipsTxt" style="picture" left={40} right={40} top={1082} height={60} />
  </Dialog>
);
