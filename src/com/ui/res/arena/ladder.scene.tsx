/*
 * Lays out the arena's ladder, one opponent on it, a button for its head and the window before a
 * challenge. In ArenaDialog the ground and roleBox share one Panel, so the figures scroll along
 * with the pictures, while the bar above and the rewards below come later as its siblings, lie
 * over it and stay in place. The lower parts count from aboveTabs: the night panel starts 8 below
 * the edge and reaches aboveTabs + 32, so it goes 32 up behind the paper and no strip of ground
 * shows between them.
 */
import {
  AddButton,
  aboveTabs,
  Box,
  BubblePanel,
  embedded,
  fill,
  GoodsCell,
  HBox,
  HelpButton,
  Image,
  Label,
  NightPanel,
  Panel,
  PaperPanel,
  RichText,
  Screen,
  Sprite,
  TextButton,
  TopInsAuto,
  VBox,
  View,
} from '../kit.tsx';
import { FieldScreen, Opponents } from '../lineUp/beforeFight.tsx';

/**
 * Its width serves both the scrolled roleBox and the fixed topBox, so the two keep to the same
 * columns.
 */
const ground = { width: 720, height: 1280 };
/** Low enough for three pairs of opponents above it, also in the lowest windows. */
const rewardsHeight = 196;

/** The ladder: opponents on a tall ground that scrolls, and before it what the player has and can do. */
export const ArenaDialog = (
  <Screen>
    <Panel name="panel" {...fill}>
      <VBox gap={0}>
        <Image name="bg" />
        <Image name="bg2" />
        <Image name="bg3" />
        <Image name="bg4" />
      </VBox>
      <Box name="roleBox" width={ground.width} y={250} mouseThrough />
    </Panel>
    <Box name="topBox" width={ground.width} height={182} mouseThrough>
      <NightPanel left={-8} right={-8} top={70} height={112} mouseEnabled />
      <TopInsAuto name="topIns" title="竞 技 场" />
      <Box name="myRankBox" left={16} top={88} width={210} height={84}>
        <Label name="myRankTxt" style="night" weight={700} top={12} />
        <Label name="myMingWangTxt" style="night" top={44} />
      </Box>
      <Box name="btnList" right={12} top={90} width={470} height={90} />
    </Box>
    <HelpButton page={39} right={16} top={14} />
    {/* Nobody stands between the rewards and the tabs. */}
    <NightPanel left={-8} right={-8} bottom={-8} height={aboveTabs + 40} mouseEnabled />
    <PaperPanel name="imgBg" left={14} right={14} height={rewardsHeight} bottom={aboveTabs} />
    <Box name="box" left={40} right={40} height={rewardsHeight - 30} bottom={aboveTabs + 16} mouseThrough>
      <Label style="heading" text="每日排名奖励" />
      <Label name="descTxt" style="note" text="每天 21 点邮件发放奖励" left={162} top={6} />
      <Label name="yuLanTxt" style="strong" color="good" underline mouseEnabled text="奖励预览" right={0} top={2} />
      <Box name="boxReward1" top={30} width={380} height={74} />
      <Box name="rankTipsBox" right={0} top={34} width={190} height={64} visible={false}>
        <GoodsCell name="goodsItem" scale={0.66} />
        <RichText name="unlockHtml" left={74} top={6} width={116} wordWrap />
      </Box>
      <HBox left={0} bottom={8} gap={14} align="center">
        <Label name="tiaoZhanCountTxt" />
        <AddButton name="addBtn" size={44} />
      </HBox>
      <TextButton name="btnRefresh" width={160} label="换一批" right={176} bottom={0} />
      <TextButton name="btnSweep" tone="yellow" width={160} label="一键挑战" right={0} bottom={0} />
    </Box>
  </Screen>
);

/**
 * In the view's 350 the centred plate runs from 80 to 270, and its neighbours are placed by hand
 * to match: rankBg, 56 wide from 52, has its middle right on the left edge at 80, and headImg has
 * its own at 272, close to the right one. Another width means moving both. The name gets 190 - 40
 * = 150, which keeps 20 free at each end. The figure measures 170 by 190 once scaled by 1.25, so
 * from x 90 its middle is at 175, that of the view, and it ends at 190, just above the plate at
 * 198.
 */
const plate = { width: 190, height: 62 };

/** One opponent. The figure stands on the upper edge of the plate with the name; only the two of them can be tapped. */
export const ArenaUIRoleItem = (
  <View width={350} height={264} mouseThrough>
    <Box name="effectBox" width={200} height={196} centerX={0} />
    <Image name="roleImg" width={136} height={152} scale={1.25} x={90} mouseEnabled>
      <Image name="defaultrole" skin="common/defaultrole.png" centerX={0} bottom={0} />
    </Image>
    <Image name="shenliIcon" skin="arena/arena_shen.png" x={236} y={30} visible={false} />
    <Image skin="arena/name_plate.png" {...plate} centerX={0} top={198} mouseEnabled />
    <Label name="roleNameTxt" weight={700} color="gold" width={plate.width - 40} align="center" centerX={0} top={202} />
    <Label name="powerTxt" style="note" color="#f4d6c2" centerX={0} top={230} />
    <Image name="rankBg" size={56} x={52} y={178}>
      <Label name="rankTxt" style="strong" color="onPaperStrong" fontSize={20} centerX={0} centerY={0} />
    </Image>
    <Image name="headImg" skin="arena/challenge.png" anchor={0.5} x={272} y={204} mouseEnabled />
    <TextButton name="btnSweep5" size="small" width={112} label="扫荡5次" y={88} visible={false} />
    <Box name="duiHuaBox" width={152} height={120} mouseEnabled={false} visible={false}>
      <BubblePanel name="duiHua" width={152} top={0} bottom={0} anchorX={0.5} centerX={0} />
      <Label name="desc" left={15} right={15} top={12} wordWrap />
    </Box>
  </View>
);

/** A button at the head of the ladder. */
export const ArenaBtnItem = (
  <View size={86}>
    <Image name="icon" size={86} />
  </View>
);

/**
 * Makes a tag out of a view's name, so that the dialog can place LineUpVsView and name it like any
 * other part. It has to stand before ArenaLineupDialog, because that layout is built as soon as
 * the module loads.
 */
const Vs = embedded('LineUpVsView');

/** Who is to be challenged: both line-ups face to face. */
export const ArenaLineupDialog = (
  <FieldScreen title="挑 战">
    <Opponents />
    <Image skin="arena/vs.png" centerX={0} top={116} />
    <Vs name="lineUps" top={240} />
    <Label style="picture" text="拖动武将可交换位置" centerX={0} top={214} />
    <TextButton name="infobtn" label="对手信息" left={110} bottom={aboveTabs + 30} />
    <TextButton name="fightBtn" tone="yellow" size="large" label="挑 战" right={110} bottom={aboveTabs + 23}>
      <Sprite name="fightEffect" x={46} y={36} mouseEnabled={false} />
    </TextButton>
  </FieldScreen>
);
