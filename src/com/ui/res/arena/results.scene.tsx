/*
 * Lays out what a player sees after fights in the arena: the end of a won challenge, a new best
 * rank, and the log with its entries. The end dialog gets both fighters from Person, which is
 * called with the names for each side and a height. In ArenaHintUpDialog the captions end at 720 -
 * 310 = 410 and the values begin at 416; changeBox is as wide as the dialog, so the line inside it
 * keeps the same columns.
 */
import {
  Box,
  Dialog,
  FightButtons,
  GoodsCell,
  Image,
  Label,
  Page,
  PaperList,
  ResultBand,
  RoleHead,
  RowBox,
  TextButton,
  TopInsTips,
  View,
} from '../kit.tsx';

/**
 * Placed at x 80, a row ends at 640 of the dialog's 720 and is thus centred. The rows at 404 and
 * 512 leave 12 between them, and the second ends at 608, shortly before the heading at 622. A
 * greater height therefore needs new values for everything below.
 */
const person = { width: 560, height: 96 };

/**
 * All but y become names of parts. Both fighters are in one dialog, so each name has to differ
 * between the two uses. They follow no common pattern, as myNameTxt beside roleNameTxt shows, so
 * they are spelled out instead of being built from a prefix.
 */
interface PersonProps {
  box: string;
  head: string;
  plate: string;
  name: string;
  rank: string;
  change: string;
  arrow: string;
  y: number;
}

/** One of the two who have fought, and where the fight has brought him. */
const Person = ({ box, head, plate, name, rank, change, arrow, y }: PersonProps) => (
  <Box name={box} {...person} x={80} y={y}>
    <Image name={plate} left={76} right={0} top={4} height={88} />
    <RoleHead name={head} />
    <Label name={name} style="heading" color="onNightStrong" left={120} top={14} width={300} />
    <Label name={rank} style="picture" left={120} top={52} />
    <Label name={change} style="figure" right={56} top={32} stroke={3} strokeColor="#2b1a14" />
    <Image name={arrow} right={22} top={34} />
  </Box>
);

/** A won challenge: winner and loser with their new ranks, and what it has brought. */
export const ArenaFightEndDialog = (
  <Dialog width={720} height={1040}>
    <ResultBand name="topIns" height={1000} />
    <Person
      box="myBox"
      head="myHead"
      plate="myNameBg"
      name="myNameTxt"
      rank="myJiFenTxt"
      change="myAddJiFenTxt"
      arrow="myTianTouIcon"
      y={404}
    />
    <Person
      box="otherBox"
      head="otherHead"
      plate="nameBg"
      name="roleNameTxt"
      rank="jiFenTxt"
      change="addJiFenTxt"
      arrow="jianTouIcon"
      y={512}
    />
    <Label style="heading" color="gold" text="获得奖励" centerX={0} y={622} />
    <Box name="goodsList" width={516} height={160} centerX={0} y={654} />
    <FightButtons y={820} />
    {/* Both ways lead to the arena: one is enough. */}
    <TextButton name="returnBtn" width={200} label="返回竞技场" x={148} y={904} visible={false} />
    <TextButton name="okBtn" tone="yellow" width={200} label="确 定" centerX={0} y={904} />
  </Dialog>
);

/** The player has never stood higher. */
export const ArenaHintUpDialog = (
  <Dialog width={720} height={600}>
    <TopInsTips name="topIns" height={560} />
    <Label style="name" color="onNightStrong" text="当前排名：" right={310} y={216} />
    <Label name="txtCur" style="name" color="gold" left={416} y={216} />
    <Box name="changeBox" y={272} width={720} height={32}>
      <Label style="strong" color="onNightStrong" text="历史排名变化：" right={310} y={0} />
      <Label name="labChange" style="strong" color="goodOnNight" left={416} y={0} />
      <Image name="imgUp" skin="common/jian_up.png" y={2} />
    </Box>
    <GoodsCell name="goodItem" centerX={0} y={336} />
    <Label name="unlockTxt" style="strong" color="goodOnNight" underline mouseEnabled centerX={0} y={452} />
  </Dialog>
);

/** The player's fights in the arena, the newest first. */
export const ArenaLogDialog = (
  <Page title="挑战记录">
    <PaperList name="list" left={22} right={22} top={108} bottom={136} empty="emptyTips" />
  </Page>
);

/**
 * View and row share this size, so the ground covers the entry exactly. Its sides mirror each
 * other: a head ends at 26 + 96 = 122, the name follows at 134 and ends at 254, which leaves 640 -
 * 2 * 254 = 132 in the middle for the result, the score and the button. The arrow jiantou has only
 * a top, and the boxes boxMeAtt and boxEnemyAtt have no place at all, so they sit at the left edge
 * until code moves them.
 */
const log = { width: 640, height: 246 };

/** The player on the left, the other one on the right, and between them how it went. */
export const ArenaLogItem = (
  <View {...log}>
    <RowBox name="itemBox" {...log}>
      <Label name="timeTxt" style="note" centerX={0} top={14} />
      <Box name="leftBox" size={96} left={26} top={48} />
      <Box name="rightBox" size={96} right={26} top={48} />
      <Image name="imgLeftState" left={14} top={14} />
      <Image name="imgrightState" right={14} top={14} />
      <Label name="leftRoleTxt" style="strong" left={134} top={54} width={120} />
      <Label name="rightRoleTxt" style="strong" align="right" right={134} top={54} width={120} />
      <Label name="leftPowerTxt" style="note" color="number" left={134} top={86} />
      <Label name="rightZhanLiTxt" style="note" color="number" right={134} top={86} />
      <Label name="leftFamilyTxt" style="note" left={26} top={156} />
      <Label name="rightFamilyTxt" style="note" right={26} top={156} />
      <Image name="icon" centerX={0} top={48} />
      <Label name="jiFenTxt" style="strong" centerX={0} top={116} />
      <Image name="jiantou" top={116} />
      <Box name="boxMeAtt" />
      <Box name="boxEnemyAtt" />
      <TextButton name="playBtn" size="small" label="统 计" centerX={0} bottom={16} />
    </RowBox>
  </View>
);
