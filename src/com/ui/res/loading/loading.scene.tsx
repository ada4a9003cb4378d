import { Dialog, Image, ProgressBar, RichText } from '../kit.tsx';

/** Both loading screens: a picture, a bar and tips near the lower edge. */
export const loading = (
  <Dialog width={720} height={1280}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <ProgressBar name="valueBox" width={560} height={28} left={80} top={1090} />
    <RichText name="tipsTxt" style="picture" left={60} right={60} top={1136} height={60} />
  </Dialog>
);
