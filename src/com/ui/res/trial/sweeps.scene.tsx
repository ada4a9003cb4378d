import { Box, Label, View } from '../kit.tsx';

/** What several fights have brought together. */
export const TrialSweepRewardItem = (
  <View width={560} height={270}>
    <Box name="effectBox" x={280} />
    <Label name="getTxt" style="heading" centerX={0} top={16} />
    <Box name="itemBox" width={560} height={202} top={60} />
  </View>
);
