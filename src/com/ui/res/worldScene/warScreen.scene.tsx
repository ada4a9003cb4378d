/*
 * Builds four war screens on one shared frame, `Land`, which places the map container first, then
 * the title bar, an optional time box, the screen's own buttons and last the common `Foot`. A
 * change in `Land` or `Foot` therefore reaches all four screens. Names are partly put together
 * from props: `supply` becomes `supplyBtn`, `supplyIcon`, `supplyTxt` and `supplyAdd`, so renaming
 * the prop renames four nodes. The time box exists only when `time` is given; `WarSceneDialog`
 * gives none and has no `timeBox` to look up. The helpers are constants used while the module
 * loads, so they must stay above the exported screens.
 */
import {
  Box,
  Button,
  fill,
  Image,
  Label,
  NightBox,
  NightPanel,
  RichText,
  Screen,
  Sprite,
  TextButton,
  TopInsAuto,
  VBox,
} from '../kit.tsx';

/**
 * The side columns depend on this size. An entry and its gap take 84 + 6 = 90, so the eight
 * entries of `btnBox`, starting at 104, end at 104 + 8 × 84 + 7 × 6 = 818, just above `hideBtn` at
 * 832; at 86 they would end at 834 and run into it. The label in `boxAuto` sits at 86 for the same
 * reason, 2 below its button. In `Entry`, a `count` such as `warNumTxt` names the label itself and
 * also its hidden badge, `warNumTxtBox`; showing the label's text alone is not enough, the box
 * must be shown too.
 */
const icon = { width: 84, height: 84 };

/** A round button with its name, and perhaps a number of things that wait there. */
const Entry = ({ name, skin, count }: { name: string; skin: string; count?: string }) => (
  <Button name={name} skin={`war/btn_${skin}.png`} {...icon}>
    {count ? (
      <Box name={`${count}Box`} size={32} right={0} top={0} mouseEnabled={false} visible={false}>
        <Image skin="war/war_num_bg.png" size={32} />
        <Label name={count} style="picture" fontSize={18} centerX={0} centerY={0} />
      </Box>
    ) : null}
  </Button>
);

/** Something that the player has to live on, and the way to more. */
const Supply = ({ name, left }: { name: string; left: number }) => (
  <Button name={`${name}Btn`} width={150} height={44} left={left}>
    <Image name={`${name}Icon`} size={36} left={0} top={4} />
    <Label name={`${name}Txt`} style="strong" color="onNightStrong" left={42} centerY={0} />
    <Image name={`${name}Add`} skin="mainui/add.png" size={28} right={4} centerY={0} />
  </Button>
);

/** What all wars have at the foot of their map: the player's teams, who leads them, and the way to the small map. */
const Foot = () => (
  <>
    <Box name="boxAuto" left={10} bottom={170} width={84} height={112}>
      <Entry name="topGuanBtn" skin="host" />
      <Label name="lbAutoTime" style="picture" fontSize={18} centerX={0} top={86} />
    </Box>
    <Button name="btnSmallMap" skin="worldMap/btn_map.png" size={86} right={12} bottom={186} />
    <NightBox name="suppliesBox" width={320} height={44} centerX={0} bottom={156}>
      <Supply name="supply" left={12} />
      <Supply name="gold" left={168} />
    </NightBox>
    <Box name="tampBox" left={0} right={0} bottom={0} height={150} />
  </>
);

/** The land of a war, with what lies fixed above it. `time` names the words at the top: how long it still goes on. */
const Land = ({ title, time, children }: { title: string; time?: string; children: unknown }) => (
  <Screen>
    <Sprite name="container" />
    <TopInsAuto name="topIns" title={title} top={0} />
    {time ? (
      <Box name="timeBox" width={420} height={48} centerX={0} top={140} mouseEnabled={false}>
        <NightPanel {...fill} alpha={0.9} />
        <Label name={time} style="night" centerX={0} centerY={0} />
      </Box>
    ) : null}
    {children}
    <Foot />
  </Screen>
);

/** The land of the national war. */
export const WarSceneDialog = (
  <Land title="国 战">
    <VBox left={10} top={104} gap={6}>
      <Entry name="cityWarInfoBtn" skin="alert" count="warNumTxt" />
      <Entry name="zhanbaobtn" skin="report" />
      <Entry name="btnPkLog" skin="duel" count="lbPkLogNum" />
      <Entry name="helpBtn" skin="help" />
    </VBox>
    <Box left={110} top={104} {...icon}>
      <Entry name="xinshoufulibtn" skin="bonus" />
    </Box>
    <Box name="privilegeBox" width={108} height={94} right={100} top={104} mouseThrough />
    <VBox name="btnBox" right={10} top={104} gap={6}>
      <Entry name="kingWarBtn" skin="king" />
      <Entry name="campBtn" skin="camp" />
      <Entry name="manorBtn" skin="manor" />
      <Entry name="troopsBtn" skin="troops" />
      <Entry name="guanZhiBtn" skin="post" />
      <Entry name="fenShangBtn" skin="box" />
      <Entry name="killBtn" skin="kill" />
      <Entry name="tongYiBtn" skin="unify" />
    </VBox>
    <Button name="hideBtn" skin="common/btn_right.png" width={48} height={60} right={0} top={832} />
    <Box name="kingNotice" width={300} height={56} centerX={0} top={104} visible={false}>
      <TextButton name="kinWarTipBtn" tone="red" label="" {...fill} />
      <Label name="endTimeTxt" style="strong" color="onNightStrong" centerX={0} centerY={-2} mouseEnabled={false} />
    </Box>
  </Land>
);

/** The gates of the capital, in the war for the throne. */
export const KingWarSceneDialog = (
  <Land title="争夺战" time="timeTxt">
    <VBox left={10} top={104} gap={6}>
      <Entry name="zhanbaobtn" skin="report" />
      <Entry name="btnPkLog" skin="duel" count="lbPkLogNum" />
    </VBox>
    <VBox right={10} top={104} gap={6}>
      <Entry name="scoreRewardBtn" skin="box" />
      <Entry name="rankBtn" skin="rank" />
      <Entry name="kinginfobtn" skin="gate" />
      <Entry name="goBtn" skin="king" />
      <Entry name="liangGiftBtn" skin="grain" />
      <Entry name="helpBtn" skin="help" />
    </VBox>
    <Box name="endTips" width={536} height={104} centerX={0} top={196} mouseEnabled={false} visible={false}>
      <NightPanel {...fill} alpha={0.94} />
      <RichText name="endDescHtml" style="picture" fontSize={22} width={500} x={18} y={20} align="center" leading={8} />
    </Box>
  </Land>
);

/** The land of a war between servers. */
export const CsgdWarSceneDialog = (
  <Land title="" time="timeTxt">
    <VBox name="boxLeftTop" left={10} top={104} gap={6}>
      <Entry name="fighttipsbtn" skin="alert" />
      <Entry name="zhanbaobtn" skin="report" />
      <Entry name="btnPkLog" skin="duel" count="lbPkLogNum" />
      <Entry name="helpBtn" skin="help" />
      <Entry name="btnBless" skin="bless" />
      <Entry name="btnCondition" skin="stars" />
    </VBox>
    <VBox right={10} top={104} gap={6}>
      <Entry name="teamBtn" skin="team" />
      <Entry name="scoreRewardBtn" skin="score" />
      <Entry name="rankBtn" skin="rank" />
      <Entry name="buffBtn" skin="gear" />
      <Entry name="shopBtn" skin="shop" />
      <Entry name="shopGiftBtn" skin="gift" />
      <Entry name="timebtn" skin="time" />
      <Entry name="btnNightWar" skin="night" />
    </VBox>
    <Box name="missionBox" left={100} top={200} mouseThrough />
  </Land>
);

/** The land of the trials of a legion: one chapter of them. */
export const FamilyTrialWarSceneDialog = (
  <Land title="军团试炼" time="difficultytxt">
    <VBox left={10} top={104} gap={6}>
      <Entry name="zhanbaobtn" skin="report" />
      <Entry name="btnPkLog" skin="duel" count="lbPkLogNum" />
    </VBox>
    <VBox right={10} top={104} gap={6}>
      <Entry name="scoreRewardBtn" skin="box" />
      <Entry name="rankBtn" skin="rank" />
      <Entry name="teamshowbtn" skin="troops" />
    </VBox>
  </Land>
);
