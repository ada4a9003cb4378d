/*
 * Lays out the ways into a team, the room where it waits and the record of its fights. The room
 * repeats one view for its three places. That view holds both states of a place: memberBox for
 * someone who is there, and tipl with addrole for a free one, in the same area. Lists are empty
 * frames, and their rows are separate views of fixed width, so a list and its row have to change
 * together. The room's orderBox starts hidden and covers the page, with the mouse enabled so that
 * it takes the clicks while it is shown.
 */
import {
  AddButton,
  Box,
  Button,
  Check,
  Dialog,
  DropDown,
  embedded,
  fill,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  PaperBox,
  PaperPanel,
  Popup,
  ResultBand,
  RichText,
  RoleHead,
  RowGround,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

// ---- the room ----

const place = { width: 220, height: 600 };
/**
 * The same measures go to the embedded view and to TeamMemberView itself, and the height also to
 * memberBox and both sinking calls, so a change reaches them together. The lefts in the room are
 * plain numbers and do not follow: 22, 250 and 478 leave 8 between places of 220, and the last
 * ends at 698. A width above 228 would make the places overlap.
 */
const Place = embedded('TeamMemberView', place);
/**
 * Spread into the four checks of the room, which lie on a dark box and so need light words. The
 * const assertion keeps the literal types and makes the values read-only.
 */
const light = { labelColors: '#fff6e3', labelSize: 20 } as const;

/** A team before its fight: who is there, and how it fights. */
export const CrossTeamCreateTeam = (
  <Page title="队 伍">
    <HBox left={22} top={100} height={44} gap={14} align="center">
      <Label name="textnum1" style="picture" fontSize={22} />
      <AddButton name="btnadd" size={36} />
    </HBox>
    <TextButton name="btnjiacheng" size="small" label="加 成" right={290} top={96} />
    <TextButton name="btnshouce" size="small" label="手 册" right={156} top={96} />
    <TextButton name="btnjrsh" size="small" label="今日收获" right={22} top={96} />
    <Place name="place1" left={22} top={170} bottom={510} />
    <Place name="place2" left={250} top={170} bottom={510} />
    <Place name="place3" left={478} top={170} bottom={510} />
    <Label name="downtext" style="name" color="gold" stroke={3} strokeColor="#2b1a14" centerX={0} bottom={456} />

    <NightBox left={22} right={22} bottom={254} height={190}>
      <Label style="night" fontSize={20} text="战力选择" left={28} top={30} />
      <DropDown name="combo1" width={180} left={124} top={18} />
      <Check name="allowjoin" label="允许加入" {...light} left={372} top={24} />
      <Check name="checkbox1" label="助战（不消耗次数，不获得奖励）" {...light} left={28} top={86} />
      <Check name="autoUse" label="自动使用讨伐令" {...light} left={28} top={136} />
      <Check name="autocheck" label="自动开始" {...light} left={372} top={136} />
    </NightBox>

    {/* Members have only the first two. */}
    <HBox centerX={0} bottom={160} gap={12}>
      <TextButton name="btnexit" label="离开队伍" width={160} />
      <TextButton name="btnbz" label="布 阵" width={160} />
      <TextButton name="btninvite" label="一键邀请" width={160} />
      <TextButton name="btnstart" tone="yellow" label="开始战斗" width={160} />
    </HBox>

    <Box name="orderBox" {...fill} mouseEnabled visible={false}>
      <Image skin="common/guide_mask_bg.png" {...fill} />
      <PaperBox width={440} height={220} centerX={0} centerY={0}>
        <Label style="heading" text="调整出战顺序" centerX={0} top={32} />
        <TextButton name="btnget1" left={32} bottom={44} />
        <TextButton name="btnget2" tone="yellow" right={32} bottom={44} />
      </PaperBox>
    </Box>
  </Page>
);

/** A place in the team. */
export const TeamMemberView = (
  <View {...place}>
    <NightPanel {...fill} />
    <Label name="orderTxt" style="heading" color="marked" centerX={0} top={14} />
    <Box name="memberBox" left={0} right={0} height={place.height} centerY={0} mouseThrough>
      <Image name="cap" skin="crossteam/leader.png" left={6} top={46} />
      <Image name="zhu" skin="crossteam/assist.png" right={6} top={46} />
      <RoleHead name="head" left={14} top={88} scale={0.8} />
      <Box name="title" width={110} height={30} left={100} top={92} mouseEnabled={false} />
      <Box name="model" size={1} left={82} bottom={199} mouseEnabled={false} />
      <Image name="offline" skin="crossteam/offline.png" centerX={0} bottom={310} />
      <Label name="vigortip" style="picture" color="badOnNight" text="挑战次数不足" centerX={0} top={176} />
      <Label name="rolenamelabel" style="strong" color="onNightStrong" maxWidth={204} centerX={0} bottom={146} />
      <Label name="teamnamelabel" style="night" centerX={0} bottom={118} />
      <Label name="num" style="strong" color="gold" centerX={0} bottom={88} />
      <Label name="statusTxt" style="night" centerX={0} bottom={60} />
    </Box>
    <Label
      name="tipl"
      style="night"
      width={180}
      wordWrap
      align="center"
      leading={6}
      text="队伍未满，可以邀请或等待其他玩家加入"
      centerX={0}
      {...sinking(150, 1 / 2, place.height)}
    />
    <Button name="addrole" skin="common/add.png" size={72} centerX={0} {...sinking(260, 1 / 2, place.height)} />
    <TextButton name="btnr" size="small" label="调 整" width={98} height={44} left={8} bottom={10} />
    <TextButton name="btnti" size="small" label="请 离" width={98} height={44} right={8} bottom={10} />
  </View>
);

// ---- ways into a team ----

const Wheel = ({ name, title, left, width }: { name: string; title: string; left: number; width: number }) => (
  <Box left={left} top={100} width={width} height={316}>
    <Label style="strong" text={title} centerX={0} top={0} />
    <PaperPanel left={0} right={0} top={34} bottom={0} />
    <Image skin="common/item_bg_color_4.png" sizeGrid={grids.row} left={10} right={10} top={151} height={48} />
    <ListArea name={name} left={10} right={10} top={40} height={270} />
  </Box>
);

/** Founds a team: the boss, the power that it asks for, and who may join. */
export const CrossTeamDifficulty = (
  <Popup title="难度选择" height={560}>
    <Wheel name="bossList" title="副 本" left={26} width={188} />
    <Wheel name="powerList" title="战力限制" left={226} width={188} />
    <Wheel name="limitList" title="队伍权限" left={426} width={188} />
    <TextButton name="btncancel" label="取 消" left={110} bottom={44} />
    <TextButton name="btncreate" tone="yellow" label="创建队伍" right={110} bottom={44} />
  </Popup>
);

/**
 * Fits a wheel's list exactly: 188 less 10 on each side is 168. Five rows of 54 fill the list's
 * height of 270. At rest the third runs from 40 + 108 = 148 to 202, and its middle, 175, is also
 * that of the band at 151 with its height of 48. Another row height would shift the rows against
 * the band.
 */
export const CrossNameItem = (
  <View width={168} height={54}>
    <Label name="labelname" style="strong" width={168} align="center" left={0} centerY={0} />
  </View>
);

/** Teams that look for company. */
export const CrossTeamJoinTeam = (
  <Popup title="组队BOSS" width={680} height={1010}>
    <ListArea name="tabBox" horizontal left={30} right={30} top={94} height={60} />
    <PaperPanel left={24} right={24} top={154} bottom={124} />
    <Label style="note" text="加入队伍，一起讨伐强大的魔将" centerX={0} top={170} />
    <ListArea name="teamBox" left={38} right={38} top={200} bottom={140} empty="emptyTips" />
    <TextButton name="btnrefresh" label="刷新列表" left={130} bottom={40} />
    <TextButton name="btncreate" tone="yellow" label="创建队伍" right={130} bottom={40} />
  </Popup>
);

/**
 * As wide as the list in CrossTeamJoinTeam: 680 - 38 - 38 = 604. The heads stand 100 apart and are
 * numbered from 1. The power has a fixed width of 90 and starts at 604 - 20 - 90 = 494, while its
 * caption ends at 486, so the gap of 8 stays whatever the number is. The leader's name has until
 * 378, well before the button, which starts at 422.
 */
export const TeamItem = (
  <View width={604} height={190}>
    <RowGround />
    <Label name="titleTxt" style="heading" left={20} top={14} />
    <Label text="队长：" left={20} top={52} />
    <Label name="leaderTxt" style="strong" width={300} left={78} top={50} />
    <RoleHead name="head1" left={20} top={90} scale={0.84} />
    <RoleHead name="head2" left={120} top={90} scale={0.84} />
    <RoleHead name="head3" left={220} top={90} scale={0.84} />
    <Label style="note" text="战力限制:" right={118} top={54} />
    <Label name="powerTxt" style="strong" width={90} right={20} top={51} />
    <TextButton name="btnjoin" label="加 入" right={22} bottom={30} width={160} />
  </View>
);

/** Those whom the player may invite. */
export const CrossTeamInvite = (
  <Popup title="邀 请" height={980}>
    <Box name="tabBox" left={30} width={480} top={94} height={60} />
    <PaperPanel left={24} right={24} top={154} bottom={36} />
    <ListArea name="playerBox" left={38} right={38} top={170} bottom={52} empty="emptyTips" />
  </Popup>
);

/**
 * The name is given 280 and ends at 392, which keeps it off the button, while the family line
 * below has no such limit. The power starts at a fixed 154, so its caption, which starts at 112,
 * has 42 for its words. A longer caption needs the number moved too.
 */
export const PlayerItem = (
  <View width={564} height={112}>
    <RowGround />
    <RoleHead name="head" left={14} centerY={0} scale={0.88} />
    <Label name="nameTxt" style="strong" width={280} left={112} top={16} />
    <Label name="familyTxt" style="note" left={112} top={50} />
    <Label style="note" text="战力" left={112} top={76} />
    <Label name="powerTxt" style="body" color="number" weight={700} left={154} top={74} />
    <TextButton name="btninvite" size="small" tone="yellow" label="邀 请" right={18} centerY={0} />
  </View>
);

// ---- what was ----

export const CrossTeamLogDialog = (
  <Popup title="挑战记录" height={980}>
    <ListArea name="logBox" left={28} right={28} top={100} bottom={40} empty="emptyTips" />
  </Popup>
);

/**
 * The line above the mates is shared by three parts. The boss's text is 300 wide and centred, so
 * it runs from 142 to 442. The result picture has a height but no width: starting at 10, it may be
 * 132 wide before it meets the text. The time ends at 568 and has 126. The mates' box is 504 wide
 * and ends at 220, 16 above the lower edge.
 */
export const CrossTeamLogItem = (
  <View width={584} height={236}>
    <RowGround />
    <Image name="resultImg" height={50} left={10} top={12} />
    <RichText name="bossTxt" width={300} align="center" centerX={0} top={18} />
    <Label name="timeTxt" style="note" right={16} top={22} />
    <Box name="mateBox" left={40} right={40} top={66} height={154} />
  </View>
);

/** A victory for others. */
export const CrossAssistTipDialog = (
  <Dialog width={720} height={400}>
    <ResultBand name="fightSuccTopIns" height={400} />
    <Label style="name" color="gold" text="助战成功" centerX={0} y={244} />
    <Label style="strong" color="onNightStrong" text="助战成就奖励将计入成就进度" centerX={0} y={300} />
  </Dialog>
);
