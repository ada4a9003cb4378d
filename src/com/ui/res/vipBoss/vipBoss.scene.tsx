/*
 * Lays out the window of a boss, one row for a preparation, the entry button, and the question
 * before an unprepared fight. The window and the question both place two copies of the same row
 * through Task, so a change to VipBossTask shows in both. Figures and texts that depend on the
 * boss are empty named nodes. In the window the point for the figure lies at 78 + 396 = 474, which
 * is 24 below the lower edge of the ground at 90 + 360 = 450.
 */
import {
  answers,
  Box,
  Button,
  embedded,
  Image,
  Label,
  Popup,
  Question,
  RichText,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Size of the row, shared by the view and by the node that embeds it, so that both agree. The
 * window sets rows 44 apart and the question 42, which leaves gaps of 4 and 2; a row higher than
 * 42 would overlap in the question.
 */
const task = { width: 540, height: 40 };
/**
 * Finds the view by its exported name, given as a string: renaming VipBossTask means changing it
 * here too. The type adds isOnNight, which only the question sets, as its rows stand on a dark
 * ground. In the window, noTasksTxt has the same top as task2, 556, so the two are meant to be
 * shown in turn.
 */
const Task = embedded<{ isOnNight?: boolean }>('VipBossTask', task);

/** A boss for VIP players. */
export const VipBossDialog = (
  <Popup title="尊享首领" height={960}>
    <Image skin="res/ui/vipBoss/ground.jpg" left={22} right={22} top={90} height={360} />
    {/* Horns and plumes may rise above the ground, up to the title; capes end with it. */}
    <Box name="stageBox" width={596} height={372} left={22} top={78} mouseEnabled={false}>
      <Box name="showImg" size={1} left={298} top={396} />
    </Box>
    <Image name="imgVip" left={40} top={106} />
    <Label name="daysTxt" style="picture" right={40} top={110} />
    <Label name="nameTxt" style="name" color="onNightStrong" stroke={3} strokeColor="#2b1a14" centerX={0} top={404} />
    <SectionTitle text="战前准备" centerX={0} top={464} />
    <Task name="task1" centerX={0} top={512} />
    <Task name="task2" centerX={0} top={556} />
    <Label name="noTasksTxt" text="无需准备，可直接挑战" centerX={0} top={556} />
    <Label name="termsTxt" style="note" left={50} top={606} />
    <Label name="lbDesc1" style="strong" maxWidth={300} left={302} top={603} />
    <SectionTitle text="首领奖励" centerX={0} top={646} />
    <Box name="rewardBox" width={560} height={84} centerX={0} top={696} />
    <TextButton name="btnFight" tone="yellow" size="large" label="挑 战" centerX={0} bottom={48} />
  </Popup>
);

/**
 * The link and the tick share the right end of the row and overlap, so only one of them should be
 * visible at a time. The text is 400 wide and ends at 410, clear of the tick, which starts at 540
 * - 16 - 36 = 488.
 */
export const VipBossTask = (
  <View {...task}>
    <RichText name="htmlCondition" width={400} left={10} top={0} bottom={0} valign="middle" />
    <Label name="lbLink" style="strong" color="#2f6f9f" underline text="前往" right={20} centerY={0} mouseEnabled />
    <Image name="spFinish" skin="common/tick.png" size={36} right={16} centerY={0} />
  </View>
);

/** The way to him from the idle screen. */
export const VipBossEntry = (
  <View size={86}>
    <Button name="button" skin="res/ui/vipBoss/entry.png" size={86} />
    <Label name="daysTxt" style="picture" fontSize={18} centerX={0} top={84} mouseEnabled={false} />
    <Image name="doneImg" skin="common/tick.png" size={36} right={0} top={0} mouseEnabled={false} />
  </View>
);

/** Asks whether the player wants to fight a boss whom nothing has weakened. */
export const VipBossFightTipDialog = (
  <Question height={446}>
    <Label name="questionTxt" style="strong" color="onNight" centerX={0} top={108} />
    <Task name="task1" isOnNight centerX={0} top={156} />
    <Task name="task2" isOnNight centerX={0} top={198} />
    <Label name="termsTxt" style="note" color="onNightQuiet" centerX={0} top={248} />
    <Label name="lbDesc1" style="strong" color="onNight" maxWidth={500} centerX={0} top={278} />
    <TextButton name="btnClose" label="返 回" {...answers.no} />
    <TextButton name="btnFight" tone="yellow" label="继续挑战" {...answers.yes} />
  </Question>
);
