import { Box, Dialog, grids, Image, Label, Popup, RichText, TextButton, View } from '../kit.tsx';
import { ResultBoxes } from './results.tsx';

/** Ten draws, of which the player may keep those of one slot. */
export const ThousandLotteryItem = (
  <View width={196} height={330}>
    <Image skin="common/content_bg2.png" sizeGrid={grids.row} left={4} right={4} top={0} bottom={0} />
    <Image name="imgEmpty" skin="hero/empty.png" width={160} height={214} centerX={0} top={16} />
    <Box name="heroBox" width={160} height={214} centerX={0} top={16} mouseEnabled />
    <TextButton name="btnTips" size="small" width={88} height={44} label="详 情" right={10} top={8} />
    <TextButton name="btnGet" tone="yellow" width={164} centerX={0} bottom={16} />
  </View>
);

/** The rounds of the thousand recruit. */
export const ThousandLotteryDialog = (
  <Popup title="千抽豪礼" height={620}>
    <RichText name="htmlRound" width={580} height={32} align="center" centerX={0} top={100} />
    <RichText name="htmlLevel" width={580} height={32} align="center" centerX={0} top={138} />
    <Box name="listBox" left={24} right={24} top={196} height={340} />
  </Popup>
);

/** All that a slot holds. */
export const ThousandLotteryHeroInfoDialog = (
  <Dialog width={720} height={1280}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Label
      style="title"
      color="marked"
      fontSize={48}
      stroke={4}
      strokeColor="#2b1a14"
      text="抽取结果"
      centerX={0}
      top={104}
    />
    <ResultBoxes />
    <TextButton name="btnOk" size="large" label="确 认" centerX={0} top={1070} />
  </Dialog>
);
