/*
 * Lays out the choice of a boss, the book about it, the fight that unlocks it and the rewards.
 * Pages and dialogs hold named empty boxes and lists, while rows and members are views of their
 * own. Several parts share one spot as alternatives: btnunlock and btncreateteam have the same
 * place and size, teamInfo lies under desc, and btnGo meets tip1. Only one of such a pair can be
 * visible without overlap. Parts that repeat are numbered from 1, and the number goes into their
 * names, so code that looks them up must count the same way.
 */
import {
  AddButton,
  Box,
  Button,
  ChosenFrame,
  ClaimedStamp,
  embedded,
  fill,
  grids,
  HBox,
  HeroHead,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  PaperBox,
  PaperPanel,
  Popup,
  PopupList,
  RoleHead,
  RowBox,
  RowGround,
  SectionTitle,
  SkillCell,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/**
 * The name is also the picture's file name, so renaming a button means renaming its picture. Just
 * one of left and right is passed on, and without the flag the button stands at the right. Tops
 * that are 94 apart leave 10 between buttons of 84. The left column starts at 190 because the tabs
 * take the space from 96 to 156 there.
 */
const SideButton = ({ name, top, left }: { name: string; top: number; left?: boolean }) => (
  <Button
    name={name}
    skin={`res/ui/crossTeam/${name}.png`}
    size={84}
    top={top}
    {...(left ? { left: 14 } : { right: 14 })}
  />
);

/**
 * Place counts from 1 and sets both the line and the names: place 3 gives a top of 6 + 2 * 34 = 74
 * and the labels roleName3 and powerTxt3. That line ends at 106 in a box of 116, so a fourth would
 * not fit. Neither label has a width limit, so a long name can run into the power.
 */
const Member = ({ place }: { place: number }) => (
  <Box left={20} right={20} top={6 + (place - 1) * 34} height={32}>
    <Label name={`roleName${place}`} style="night" fontSize={20} left={0} centerY={0} />
    <Label name={`powerTxt${place}`} style="night" fontSize={20} right={0} centerY={0} />
  </Box>
);

/** The bosses that teams fight: who they are, what they bring, and the ways into a team. */
export const CrossTeam = (
  <Page title="组队讨伐">
    <Box name="bgboss" size={1} left={340} bottom={719} mouseEnabled={false} />
    <ListArea name="p_tab" horizontal left={22} width={320} top={96} height={60} />
    <SideButton name="btnshouce" top={96} />
    <SideButton name="btnshoutong" top={190} />
    <SideButton name="btnpaihang" top={284} />
    <SideButton name="btnjrsh" top={378} />
    <SideButton name="btnjiacheng" left top={190} />
    <SideButton name="logBtn" left top={284} />
    <SideButton name="boxBtn" left top={378} />

    <NightBox left={22} right={22} bottom={614} height={120}>
      <Label name="labelname" style="name" color="gold" left={20} top={10} />
      <Label name="labelother" style="strong" color="onNightStrong" right={20} top={16} />
      <Label name="labeldes" style="night" width={636} wordWrap leading={4} left={20} top={52} />
    </NightBox>
    <Image name="islocked" skin="common/city_lock.png" size={56} left={332} bottom={796} />
    <ListArea name="bossbox" horizontal left={22} right={22} bottom={452} height={150} />

    <PaperBox left={22} right={22} bottom={332} height={110}>
      <Label style="strong" text="掉落奖励" left={24} centerY={0} />
      <Box name="rewardbox" left={130} right={20} height={80} centerY={0} />
    </PaperBox>

    <NightBox left={22} width={430} bottom={206} height={116}>
      <Box name="teamInfo" {...fill}>
        <Member place={1} />
        <Member place={2} />
        <Member place={3} />
      </Box>
      <Label name="desc" style="night" text="三位主公组成一队，共同讨伐魔将" centerX={0} centerY={0} />
    </NightBox>
    <TextButton name="btnteam" label="我的队伍" width={220} right={22} bottom={232} />

    <HBox name="numbox" left={26} bottom={132} height={64} gap={14} align="center">
      <Label name="textnum1" style="picture" fontSize={22} />
      <AddButton name="btnadd" size={36} />
    </HBox>
    <Label name="labeltip" style="picture" fontSize={22} text="击败上一层魔将可开启该魔将" centerX={0} bottom={150} />
    <TextButton name="btnunlock" label="单人解锁" width={200} right={22} bottom={132} />
    <TextButton name="btnjointeam" label="加入队伍" width={200} right={242} bottom={132} />
    <TextButton name="btncreateteam" tone="yellow" label="创建队伍" width={200} right={22} bottom={132} />
  </Page>
);

/** A boss to choose. */
export const BossItem = (
  <View width={132} height={146}>
    <Image name="ground" sizeGrid={grids.row} {...fill} />
    <Image name="img" size={116} centerX={0} top={8} />
    <Image name="lock" skin="common/city_lock.png" size={40} centerX={0} top={44} />
    <Image skin="common/item_mask.png" sizeGrid={grids.veil} left={8} right={8} bottom={8} height={50} />
    <Label name="chenghao" style="picture" color="gold" fontSize={16} maxWidth={112} centerX={0} bottom={36} />
    <Label name="labelname" style="picture" centerX={0} bottom={11} />
    <ChosenFrame name="chosen" left={-4} right={-4} top={-4} bottom={-4} mouseEnabled={false} />
  </View>
);

// ---- the book ----

const Troop = embedded('TroopMember', { width: 200, height: 170 });
/** One of those who were the first to beat a boss. */
export const TroopMember = (
  <View width={200} height={170}>
    <RowGround />
    <RoleHead name="head" left={8} top={8} scale={0.72} />
    <Label name="emptyTxt" style="note" text="没有玩家加入" centerX={0} bottom={24} />
    <Box name="infoBox" {...fill} mouseThrough>
      <Box name="title" width={110} height={30} left={84} top={14} mouseEnabled={false} />
      <Label name="nameTxt" style="body" weight={700} maxWidth={184} centerX={0} top={84} />
      <Label name="familyTxt" style="note" centerX={0} top={112} />
      <Label name="powerTxt" style="strong" color="number" centerX={0} top={136} />
    </Box>
  </View>
);

/** A boss between two arrows that lead to its neighbours. */
const BossStage = () => (
  <Box left={0} right={0} top={0} height={340}>
    <Image skin="res/ui/crossTeam/stage.jpg" {...fill} />
    <Image skin="res/ui/crossTeam/z1.png" width={340} height={120} centerX={0} bottom={4} />
    <Box name="modelBox" size={1} scale={0.94} left={300} top={294} mouseEnabled={false} />
    <Label name="nameTxt" style="name" color="onNightStrong" stroke={3} strokeColor="#2b1a14" left={20} top={14} />
    <TurnButtons size={48} edge={12} centerY={0} />
  </Box>
);

/**
 * The page box measures 660 - 60 = 600 across and 1010 - 152 - 36 = 822 down, which takes the
 * pages of 600 by 820 with 2 to spare. The tabs end at 92 + 60 = 152, just where the page starts,
 * so moving one edge means moving the other.
 */
export const CrossBook = (
  <Popup title="手 册" width={660} height={1010}>
    <Box name="tabBox" left={30} top={92} width={330} height={60} />
    <Box name="pageBox" left={30} right={30} top={152} bottom={36} />
  </Popup>
);

/** What the first victory brings, and who has had the server's. */
export const CrossBook1 = (
  <View width={600} height={820}>
    <BossStage />
    <Image name="lock" skin="common/city_lock.png" size={60} centerX={0} top={150} />
    <Image name="tip2" skin="crossteam/passed.png" left={430} top={40} />
    <SectionTitle text="首次通关奖励" centerX={0} top={352} />
    <Box name="rewardBox" width={300} height={96} centerX={0} top={398} />
    <TextButton name="btnGo" label="前往击杀" centerX={0} top={508} />
    <ClaimedStamp name="tip1" centerX={0} top={504} />
    <SectionTitle text="首通阵容" centerX={0} top={584} />
    <Label name="emptytip" text="本服暂无队伍通关" centerX={0} top={700} />
    <Troop name="member1" left={0} top={634} />
    <Troop name="member2" left={200} top={634} />
    <Troop name="member3" left={400} top={634} />
  </View>
);

/**
 * Place only goes into the names, and the caller sets the top. With rows of 112, tops of 520 and
 * 644 leave a gap of 12, and the second row ends at 756 of the page's 820. The description wraps
 * at 460 and so ends 20 before the right edge. It has 66 of height below its start and no limit,
 * so a long text runs out of the row.
 */
const SkillRow = ({ place, top }: { place: number; top: number }) => (
  <RowBox left={0} right={0} top={top} height={112}>
    <SkillCell name={`skill${place}`} left={16} top={14} />
    <Label name={`skillName${place}`} style="strong" left={120} top={14} />
    <Label name={`skillDesc${place}`} style="note" width={460} wordWrap left={120} top={46} />
  </RowBox>
);

/**
 * Stage and first heading lie exactly as in CrossBook1, so they keep their place when the pages
 * change. The stage's names, such as nameTxt and modelBox, occur in both pages and have to be
 * looked up in the page on view. The description starts at 404 and the first skill at 520, which
 * leaves 116 for text that has no height limit.
 */
export const CrossBook2 = (
  <View width={600} height={820}>
    <BossStage />
    <SectionTitle text="BOSS介绍" centerX={0} top={352} />
    <Label name="descTxt" width={560} wordWrap leading={6} left={20} top={404} />
    <SkillRow place={1} top={520} />
    <SkillRow place={2} top={644} />
  </View>
);

/** The first team of the server to beat a boss, with all heroes. */
export const CrossFirstPass = (
  <Popup title="首 通" width={540} height={760}>
    <Button name="btnLeft" skin="common/btn_left.png" size={48} left={70} top={94} />
    <Label name="nameTxt" style="name" centerX={0} top={100} />
    <Button name="btnRight" skin="common/btn_right.png" size={48} right={70} top={94} />
    <Label name="timeTxt" style="note" centerX={0} top={144} />
    {[1, 2, 3].map((place) => (
      <Box left={36} right={36} top={176 + (place - 1) * 184} height={178}>
        <Troop name={`member${place}`} left={0} top={4} />
        <Box name={`heroBox${place}`} width={600} height={210} left={214} top={8} scale={0.78} />
      </Box>
    ))}
  </Popup>
);

// ---- alone against the guards ----

export const CrossTeamUnlock = (
  <Popup title="单人解锁" height={700}>
    <Label name="tipTxt" style="strong" centerX={0} top={102} />
    {[1, 2, 3].map((place) => (
      <PaperBox name={`guard${place}`} width={180} height={230} left={40 + (place - 1) * 190} top={144} mouseEnabled />
    ))}
    <SectionTitle text="首次解锁奖励" centerX={0} top={392} />
    <Box name="rewardBox" width={440} height={96} centerX={0} top={444} />
    <TextButton name="btnbz" label="布 阵" left={40} bottom={44} />
    <TextButton name="btnreview" label="推荐阵容" centerX={0} bottom={44} />
    <TextButton name="btnfight" tone="yellow" label="开始挑战" right={40} bottom={44} />
  </Popup>
);

/**
 * The six heads fill two rows of three, counted from 1. Place 5 gives column 4 % 3 = 1 and row
 * floor(4 / 3) = 1, so it stands at left 150 + 120 = 270 and top 226 + 118 = 344. Without the
 * subtraction of 1, place 3 would fall into the next row. The boss's name is held to 162 so that
 * it ends at 332, before the next label at 340.
 */
export const CrossLookBoss = (
  <Popup title="查看信息" height={616}>
    <Label text="目标BOSS：" left={60} top={106} />
    <Label name="nameTxt" style="strong" left={170} top={105} maxWidth={162} />
    <Label text="推荐战力：" left={340} top={106} />
    <Label name="powerTxt" style="strong" left={444} top={105} />
    <SectionTitle text="守护者" centerX={0} top={148} />
    <PaperPanel left={40} right={40} top={206} height={264} />
    {[1, 2, 3, 4, 5, 6].map((place) => (
      <HeroHead
        name={`hero${place}`}
        left={150 + ((place - 1) % 3) * 120}
        top={226 + Math.floor((place - 1) / 3) * 118}
      />
    ))}
    <TextButton name="btnbz" tone="yellow" label="布 阵" centerX={0} bottom={44} />
  </Popup>
);

// ---- rewards ----

export const CrossTeamAwardDialog = (
  <Popup title="挑战奖励" height={760}>
    <PopupList name="awardBox" left={28} right={28} empty="emptyTips" />
  </Popup>
);

/**
 * The goods box ends at 46 + 78 = 124, which leaves 12 below it, and at 20 + 380 = 400 across,
 * which keeps the right side for the button. Goods taller than 78 would leave the row.
 */
export const CrossTeamAwardItem = (
  <View width={584} height={136}>
    <RowGround />
    <Label name="titleTxt" style="strong" left={20} top={14} />
    <Box name="goodsBox" width={380} height={78} left={20} top={46} />
    <TextButton name="getBtn" size="small" tone="yellow" label="领 取" right={28} centerY={0} />
  </View>
);

/**
 * The list gets 490 - 226 - 60 = 204 of height and ends 20 above the panel's lower edge. Here the
 * empty list has both a name and words of its own, while the list in CrossTeamAwardDialog gives
 * just a name.
 */
export const TodayGains = (
  <Popup title="今日收获" height={490}>
    <ListArea name="tabBox" horizontal left={36} right={36} top={94} height={60} />
    <PaperPanel left={30} right={30} top={156} bottom={40} />
    <Label name="sumTxt" style="strong" centerX={0} top={178} />
    <ListArea
      name="goodsBox"
      left={50}
      right={50}
      top={226}
      bottom={60}
      empty={{ name: 'emptyTxt', text: '今日还没有组队讨伐' }}
    />
  </Popup>
);

/** What a team gains by its members. */
export const PropertyAdd = (
  <Popup title="加 成" width={560} height={380}>
    <Label text="属性加成：" left={50} top={112} />
    <Label name="attrTxt" style="strong" color="good" left={160} top={111} />
    <Label text="组队额外掉落：" left={50} top={160} />
    <Label name="dropTxt" style="strong" color="good" left={200} top={159} />
    <Label style="note" text="与好友或军团成员一同讨伐可获得属性加成" centerX={0} top={212} />
    <TextButton name="okBtn" tone="yellow" label="确 定" centerX={0} bottom={40} />
  </Popup>
);
