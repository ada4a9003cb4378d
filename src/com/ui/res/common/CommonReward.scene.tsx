import {
  Box,
  ClaimedVeil,
  Dialog,
  fill,
  grids,
  Image,
  Panel,
  RichText,
  TextButton,
  TopInsTips,
  View,
} from '../kit.tsx';

/** Where the items stand: four in a row, two rows in view. */
const rewards = { width: 516, height: 304 };
/** From the first row up to the band's upper end, where its light begins. */
const bandAbove = 236;

/** Rewards on a band across the screen. The dialog's middle is the band's; code makes both grow with the rewards. */
export const CommonRewardDialog = (
  <Dialog width={720} height={280}>
    <TopInsTips name="topIns" y={-bandAbove} height={600} />
    <Box name="rewardPanel" {...rewards} centerX={0} y={0} />
    <Image
      name="showtipsbg"
      skin="common/item_mask.png"
      sizeGrid={grids.veil}
      width={640}
      height={68}
      centerX={0}
      y={300}
    />
    <RichText name="showtips" width={640} centerX={0} y={310} />
    <TextButton name="ok" label="确 认" x={130} y={410} />
    <TextButton name="continueBtn" tone="yellow" width={200} x={390} y={410} />
  </Dialog>
);

/** The items themselves, revealed one by one. */
export const CommonRewardList = (
  <View {...rewards}>
    <Panel name="rewardPanel" {...fill} />
  </View>
);

/** One item with its name, and with a stamp once it was claimed. */
export const CommonRewardItem = (
  <View width={120} height={148}>
    <Box name="box" size={96} anchor={0.5} x={60} y={56}>
      <ClaimedVeil name="imgFetch" visible={false} />
      <Image name="fetchMark" centerX={0} centerY={0} visible={false} />
      <Image name="imgTip1" skin="common/img_tag.png" left={-4} top={-4} visible={false} />
    </Box>
  </View>
);
