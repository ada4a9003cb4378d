import {
  aboveTabs,
  Box,
  Dialog,
  Label,
  NightPanel,
  PaperPanel,
  Popup,
  RichText,
  Sprite,
  TextButton,
  TopInsTips,
} from '../kit.tsx';
import { FieldScreen } from '../lineUp/beforeFight.tsx';

/** Before a fight: who goes into it, and where he stands. */
export const ChaosFightDialog = (
  <FieldScreen title="挑 战">
    <NightPanel left={14} right={14} height={118} top={96} />
    <Label name="passtxt" style="name" color="gold" left={34} top={136} />
    <RichText name="roleTxt" left={160} top={108} width={530} />
    <Box name="fieldBox" width={720} height={510} top={240} mouseThrough />
    <Label style="picture" text="按住武将可休战或出战，拖动可交换位置" centerX={0} top={222} />
    <PaperPanel left={14} right={14} height={264} bottom={aboveTabs} />
    <Label style="heading" text="通关奖励" left={44} bottom={aboveTabs + 216} />
    <Box name="goodsList" width={340} height={96} left={44} bottom={aboveTabs + 110} />
    <TextButton name="rewardbtn" label="首通奖励" left={100} bottom={aboveTabs + 22} />
    <TextButton name="fight_btn" tone="yellow" size="large" label="挑 战" right={64} bottom={aboveTabs + 14}>
      <Sprite name="fightEffect" x={46} y={36} mouseEnabled={false} />
    </TextButton>
  </FieldScreen>
);

/** What was won for clearing a chapter or a level first. */
export const ChaosRewardDialog = (
  <Dialog width={720} height={760}>
    <TopInsTips name="topIns" height={680} />
    <Label name="rewardtxt" style="name" color="gold" centerX={0} y={250} />
    <Box name="list" width={516} height={304} centerX={0} y={290} />
    <Box name="contents" width={640} height={40} centerX={0} y={596}>
      <RichText name="tipstxt" width={640} />
    </Box>
  </Dialog>
);

/** What clearing a chapter first brings. */
export const ChaosRewardTipsDialog = (
  <Popup title="章节首通奖励" width={600} height={300}>
    <Box name="boxReward" width={540} height={150} centerX={0} top={120} />
  </Popup>
);
