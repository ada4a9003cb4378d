/*
 * Lays out a sweep: a popup with an empty box for content, and two kinds of entry, one for a
 * single pass and one for a sum. Both entries are 560 wide, the width of contentBox, so they fit
 * it without scaling. The box holds no list of its own and sets only the space, 18 inside the
 * paper at top and bottom.
 */
import { Box, HBox, Image, Label, PaperPanel, Popup, RowGround, View } from '../kit.tsx';

/** What several fights have brought together. */
export const TrialSweepRewardItem = (
  <View width={560} height={270}>
    <Box name="effectBox" x={280} />
    <Label name="getTxt" style="heading" centerX={0} top={16} />
    <Box name="itemBox" width={560} height={202} top={60} />
  </View>
);

/** The passes of a sweep, one after another. */
export const TrialSweepDialog = (
  <Popup title="扫 荡" height={920}>
    <PaperPanel left={26} right={26} top={92} bottom={30} />
    <Box name="contentBox" width={560} height={762} left={40} top={110} />
  </Popup>
);

/**
 * Gives star1 to star3 in a row 3 * 28 + 2 * 2 = 88 wide, which ends at 106, well before the
 * rewards at 170. The reward rows stand at 12, 52 and 92, a step of 40 for a height of 38. The
 * third is written out because it has an extra picture, jiantou, between its name and its icon.
 */
const stars = [1, 2, 3] as const;

/** One pass of a sweep. */
export const TrialSweepSingleItem = (
  <View width={560} height={138}>
    <RowGround />
    <Label name="indexTxt" style="heading" left={20} top={16} />
    <HBox left={18} top={56} height={30} gap={2}>
      {stars.map((star) => (
        <Image name={`star${star}`} skin="common/star_1.png" size={28} />
      ))}
    </HBox>
    {[1, 2].map((reward) => (
      <HBox name={`rewardBox${reward}`} left={170} top={reward === 1 ? 12 : 52} height={38} gap={6} align="center">
        <Label name={`costNameTxt${reward}`} />
        <Image name={`cost${reward}img`} size={36} />
        <Label name={`cost${reward}Txt`} style="strong" fontSize={20} color="good" />
      </HBox>
    ))}
    <HBox name="rewardBox3" left={170} top={92} height={38} gap={6} align="center">
      <Label name="costNameTxt3" />
      <Image name="jiantou" width={16} height={20} anchorY={0.5} />
      <Image name="cost3img" size={36} />
      <Label name="cost3Txt" style="strong" fontSize={18} />
    </HBox>
  </View>
);
