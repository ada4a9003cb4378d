/*
 * Builds the victory screens: a band that presents the best hero, and two dialogs, one with the
 * player's level and experience and one with damage figures. Each dialog puts its result band
 * first and lays text, rewards and buttons over it. Title, reward area and buttons come from
 * shared pieces, so the dialogs differ mainly in what stands above the rewards. The reward areas
 * are empty boxes that have to be filled from outside.
 */
import {
  Box,
  CloseHint,
  Dialog,
  FightButtons,
  fill,
  grids,
  Image,
  Label,
  ProgressBar,
  ResultBand,
  RichText,
  View,
} from '../kit.tsx';

/**
 * Both dialogs use this size, and the places around it depend on the height. The title stands 32
 * above the box, and the buttons 12 below it: 564 + 304 = 868 with buttons at 880, and 448 + 304 =
 * 752 with buttons at 764. A higher box would run into the buttons unless they move too.
 */
const rewards = { width: 516, height: 304 };

/** The band of a victory with its best hero. Its title stands where the light begins. */
export const FightSuccTopIns = (
  <View width={720} height={900}>
    <Image name="bg1" sizeGrid={grids.band} {...fill} bottom={-41} />
    <Image name="titleImg" skin="fightsucc/title.png" centerX={0} y={84} />
    <Box name="boxMvpHero" width={520} height={180} centerX={0} y={216}>
      <Image skin="fightsucc/a_succ_name_bg.png" x={0} y={56} width={520} height={110} />
      <Box name="boxMvpHeroSk" size={1} x={100} y={166} scale={0.4} />
      <Image skin="fightStat/mvp.png" x={200} y={36} scale={1.4} />
      <Label name="lbMvpHeroName" style="name" color="gold" x={200} y={76} />
      <Label name="lbHurt" style="strong" color="onNightStrong" x={200} y={120} />
    </Box>
    <Label name="lbNarrow" style="picture" color="gold" x={300} y={188} />
    <CloseHint name="clickTipsIcon" centerX={0} bottom={-56} />
  </View>
);

/**
 * Lets each dialog choose just the height, so nothing else about the buttons can differ between
 * the two.
 */
const Buttons = ({ y }: { y: number }) => <FightButtons y={y} />;

/**
 * Carries the same child name in both dialogs, so code can find the title in either one. Its y has
 * to move together with the reward box below it.
 */
const RewardTitle = ({ y }: { y: number }) => (
  <Label name="titleIcon" style="heading" color="gold" text="获得奖励" centerX={0} y={y} />
);

/** A won pass of the campaign. */
export const FightSucc = (
  <Dialog width={720} height={1020}>
    <ResultBand name="fightSuccTopIns" height={960} />
    <Box name="headBox" size={96} x={130} y={404} scale={0.8} />
    <Label name="levelTxt" style="strong" color="onNightStrong" x={224} y={412} />
    <ProgressBar name="expProgressUI" width={350} x={224} y={446} />
    <RichText name="htmlRewardTip" width={640} centerX={0} y={494} />
    <RewardTitle y={532} />
    <Box name="rewardPanel" {...rewards} centerX={0} y={564} />
    <Buttons y={880} />
  </Dialog>
);

/** A victory of any other mode. */
export const FightSuccCommon = (
  <Dialog width={720} height={900}>
    <ResultBand name="fightSuccTopIns" height={840} />
    <Box name="damageBox" width={720} height={64} y={404}>
      <Label name="lastHurtTxt" style="strong" color="onNightStrong" centerX={0} />
      <Label name="allHurtTxt" style="strong" color="onNightStrong" centerX={0} y={34} />
    </Box>
    <RewardTitle y={416} />
    <Box name="list" {...rewards} centerX={0} y={448} />
    <Buttons y={764} />
  </Dialog>
);
