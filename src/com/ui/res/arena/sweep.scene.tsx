/*
 * Lays out the sweep: a question that asks how many challenges to run at once, and a popup with
 * what they brought. In the popup contentBox and oneSweepBox have the same four edges, since they
 * are two ways to fill one place: fight by fight, or summed up. Likewise noGainsTxt lies across
 * the area of rewardBox. None of these starts hidden, so code has to choose which of them shows.
 */
import {
  answers,
  Box,
  Check,
  Field,
  HBox,
  Image,
  Label,
  NightPanel,
  Panel,
  PaperPanel,
  Popup,
  Question,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Shared by the four buttons around the number. With the field of 120 and four gaps of 10 they
 * make a row of 4 * 72 + 120 + 40 = 448. Without "as const" the size would widen to string and no
 * longer suit a prop that takes certain words only.
 */
const step = { size: 'small', width: 72 } as const;

/** So many challenges at once, which nobody watches. */
export const ArenaSweepTipDialog = (
  <Question title="一键挑战" height={486} hasCheck>
    <Label name="txtRemainTimes" style="strong" color="onNight" centerX={0} top={108} />
    <HBox centerX={0} top={152} height={56} gap={10} align="center">
      <TextButton name="btnSub10" {...step} label="-10" />
      <TextButton name="btnSub1" {...step} label="-1" />
      <Field name="inputNum" place={{ width: 120 }} align="center" maxChars={4} />
      <TextButton name="btnAdd1" {...step} label="+1" />
      <TextButton name="btnAdd10" {...step} label="+10" />
    </HBox>
    <HBox centerX={0} top={226} height={44} gap={6} align="center">
      <Image name="imgIcon" size={44} />
      <Label style="night" text="消耗演武令：" />
      <Label name="txtCostNum" style="strong" color="gold" />
    </HBox>
    <Label style="note" color="onNightQuiet" text="逐场挑战排名更高的对手，胜负见战报" centerX={0} top={286} />
    <Check name="selectBox" label="自动使用演武令" selected {...answers.check} />
    <TextButton name="cancelBtn" label="取 消" {...answers.no} />
    <TextButton name="okBtn" tone="yellow" label="确 定" {...answers.yes} />
  </Question>
);

/** What a sweep has brought: fight by fight, or all in one. */
export const ArenaSweepSuccDialog = (
  <Popup title="扫 荡" height={920}>
    <PaperPanel left={26} right={26} top={92} bottom={124} />
    <Panel name="contentBox" left={40} right={40} top={110} bottom={142} />
    <Box name="oneSweepBox" left={40} right={40} top={110} bottom={142}>
      <Label name="txtSweepTimes" style="heading" centerX={0} top={20} />
      <Label style="strong" text="当前排名" left={20} top={84} />
      <Label name="txtRank" style="strong" color="number" left={140} top={84} />
      <Label name="logsTxt" style="strong" color="good" underline mouseEnabled text="各场胜负" right={20} top={84} />
      <Label style="strong" text="累计消耗" left={20} top={144} />
      <Image name="imgIcon" size={44} left={140} top={136} />
      <Label text="演武令：" left={190} top={146} />
      <Label name="txtCostNum" style="strong" color="number" left={272} top={144} />
      <Label style="strong" text="累计获得" left={20} top={212} />
      <Label text="挑战奖励：" left={140} top={214} />
      <NightPanel left={0} right={0} top={260} height={180} />
      <Box name="rewardBox" left={16} right={16} top={276} height={148} />
      <Label name="noGainsTxt" style="night" text="未获得奖励" centerX={0} top={338} />
      <Label name="endedTxt" centerX={0} top={464} />
    </Box>
    <TextButton name="btnSweep" tone="yellow" label="扫荡5次" centerX={0} bottom={36} />
  </Popup>
);

/** One fight of a sweep. */
export const ArenaSweepSuccItem = (
  <View width={560} height={116}>
    <RowGround />
    <Label name="indexTxt" style="strong" left={18} centerY={0} />
    <Box name="listBox" left={104} right={8} top={16} bottom={16} />
  </View>
);

/**
 * Icon and number have no horizontal place here, as it depends on how long the name turns out;
 * until code sets it, both start at the left edge, over the name. The limit of 124 keeps room for
 * them: with the icon's 34 that makes 158, so 64 of the 222 remain for the number and the gaps.
 */
export const ArenaSweepSuccRewardItem = (
  <View width={222} height={40}>
    <Label name="txtName" maxWidth={124} left={0} centerY={0} fontSize={18} />
    <Image name="imgIcon" size={34} centerY={0} />
    <Label name="txtNum" style="strong" fontSize={18} color="good" centerY={0} />
  </View>
);
