/*
 * Lays out the tower game: the chapter screen, the road with its levels, the battle and its end.
 * The chapter screen leaves viewBox empty between the top bar and the foot, and its barBox has the
 * same x and width as expBar, so a gift placed at a share of that width stands over the same share
 * of the bar. The road takes its points from roadStops and sets one embedded level on each.
 */
import {
  BackButton,
  Box,
  Dialog,
  embedded,
  fill,
  HelpButton,
  Image,
  Label,
  ListArea,
  MiniGameHint,
  MiniGameResult,
  NightBox,
  NightPanel,
  Panel,
  PaperPanel,
  ProgressBar,
  Screen,
  Sprite,
  TextButton,
  TopInsAuto,
  View,
} from '../kit.tsx';
import { roadStops } from './roadStops.ts';

/** The chapters, and the way to gifts for passed levels. */
export const TowerBattleDialog = (
  <Screen>
    <Box name="viewBox" left={0} right={0} top={70} bottom={280} />
    <TopInsAuto name="topIns" title="登楼破阵" top={0} />
    <HelpButton name="helpBtn" right={20} top={14} />
    <ListArea name="tabBox" horizontal left={22} right={22} top={96} height={60} />
    {/* Its foot lies below the bar of the main tabs. */}
    <PaperPanel left={0} right={0} bottom={64} height={232} />
    <Box left={22} right={22} bottom={128} height={166}>
      <Label name="labGameLevel" style="strong" centerX={0} top={12} />
      <ProgressBar name="expBar" width={580} x={40} top={132} />
      <Box name="barBox" x={40} top={36} width={580} height={98} />
    </Box>
  </Screen>
);

/** A gift for passed levels. */
export const TowerBattleBarItem = (
  <View width={72} height={98}>
    <Sprite name="showeff" x={4} />
    <Box name="box" width={72} height={98}>
      <Image name="icon" size={65} centerX={0} top={0} />
      <Label name="goodsNum" style="picture" fontSize={18} right={2} top={42} />
      <Label name="val" style="strong" color="number" centerX={0} top={70} />
    </Box>
  </View>
);

/**
 * The view is named by text because TowerBattleItem is a const declared further down, and the map,
 * built while the module loads, could not read it yet. The size repeats that view's 90 by 96, so
 * change both together. In the map, x - 45 centres a level on its stop, and y - 78 brings the stop
 * near the middle of the stone: the first stop (463, 1456) puts its level at (418, 1378).
 */
const Level = embedded('TowerBattleItem', { width: 90, height: 96 });

/** The road through a chapter, with its fifteen levels. */
export const TowerBattleMap = (
  <View {...fill}>
    <Panel name="panel" {...fill}>
      <Image name="road" width={720} height={1660} />
      <Box name="itemBox" width={720} height={1660}>
        {roadStops.map(([x, y]) => (
          <Level x={x - 45} y={y - 78} />
        ))}
      </Box>
    </Panel>
  </View>
);

/**
 * The view itself is mouseThrough, and the stone, flag, sign and passed label are mouseEnabled, so
 * the touch area is made of these parts. They reach past the view: the stone is 104 wide on 90,
 * and the flag begins 44 above the top.
 */
export const TowerBattleItem = (
  <View width={90} height={96} mouseThrough>
    {/* The stone that the road's picture has there. */}
    <Box centerX={0} top={50} width={104} height={60} mouseEnabled />
    <Image name="flag" skin="towerBattle/flag.png" centerX={4} top={-44} mouseEnabled />
    <NightBox name="sign" width={64} height={44} centerX={0} top={24} mouseEnabled>
      <Label name="labGameLevel" style="heading" color="onNightStrong" centerX={0} centerY={0} />
    </NightBox>
    <Label name="labYitongguan" style="picture" fontSize={18} text="已通关" centerX={0} top={70} mouseEnabled />
  </View>
);

/** The player's house, and those that he has to take. */
export const TowerBattleGameDialog = (
  <Screen>
    <Image skin="res/ui/towerBattle/battle_bg.png" centerX={0} centerY={0} />
    <Panel name="town" direction="horizontal" {...fill} />
    <Box name="topBox" width={720} height={80}>
      <BackButton name="closeBtn" />
      <NightPanel width={220} height={56} centerX={0} top={30} />
      <Label name="levelLabel" style="heading" color="onNightStrong" centerX={0} top={42} />
      <TextButton name="restBtn" size="small" label="重 置" right={14} top={12} />
    </Box>
    <MiniGameHint text="拖动武将进入房间，先挑数字比自己小的对手" />
  </Screen>
);

/**
 * The model's origin is the middle of the foot line, x 24 of 48 and y 100 of 100. The number
 * begins 24 above the view, 36 wider on each side to hold long values, and the name starts right
 * under the feet, so a room needs space above and below.
 */
export const TowerBattleFloorItemModel = (
  <View width={48} height={100}>
    <Box name="model" x={24} y={100} />
    <Image name="imgWeapon" width={64} height={80} centerX={0} bottom={0} />
    <Label
      name="numLab"
      style="strong"
      stroke={4}
      strokeColor="#2b1a14"
      width={120}
      align="center"
      centerX={0}
      y={-24}
    />
    <Label name="labName" style="picture" fontSize={18} width={46} align="center" centerX={0} top={100} />
  </View>
);

/**
 * Only sets the size; what the end of a game shows comes from the shared MiniGameResult, reached
 * by the name result.
 */
export const TowerBattleEndDialog = (
  <Dialog width={720} height={440}>
    <MiniGameResult name="result" />
  </Dialog>
);
