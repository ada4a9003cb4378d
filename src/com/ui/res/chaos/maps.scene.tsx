/*
 * Lays out the two maps of the chaos copy: a screen with three chapters, and a wide land with the
 * passes of one chapter. Both reuse the row of shortcuts and the box for the first clearing, on
 * opposite sides of the screen. On each map the ground comes first, then the effects, then what
 * can be touched, and the bars last, so that later layers cover earlier ones. Layers over the
 * ground are mouseThrough or take no mouse at all, which keeps them from swallowing touches meant
 * for what lies below.
 */
import {
  aboveTabs,
  Box,
  Button,
  embedded,
  fill,
  HBox,
  Image,
  Label,
  NightBox,
  NightPanel,
  Panel,
  Screen,
  Sprite,
  TopInsAuto,
  View,
} from '../kit.tsx';

/**
 * Maps the name of each button to its picture under chaos/. The order of the keys is the order in
 * the row, and a changed key changes the name of the control. Three buttons take 3 * 86 + 2 * 8 =
 * 274 of the width.
 */
const shortcuts = { rankBtn: 'btn_rank', shopBtn: 'btn_shop', buzhenbtn: 'btn_lineup' };

/** What belongs to the chaos copy wherever the player is in it: a row where the land is empty. */
const Shortcuts = (place: { left: number } | { right: number }) => (
  <HBox top={150} gap={8} {...place}>
    {Object.entries(shortcuts).map(([name, skin]) => (
      <Button name={name} skin={`chaos/${skin}.png`} size={86} />
    ))}
  </HBox>
);

/** What clearing everything here first brings. */
const FirstClearing = ({ text, x }: { text: string; x: number }) => (
  <Box name="firstBox" x={x} bottom={aboveTabs + 10} width={300} height={104}>
    <NightPanel name="boxbg" height={104} />
    <Label style="night" text={text} color="gold" left={12} top={6} />
    <Box name="boxList" left={12} top={32} width={270} height={66} />
  </Box>
);

/**
 * One size for the embedded chapter and for the root of its scene, so the two can't drift apart.
 * Points inside the scene depend on it: doorBox and effectBox sit at x 170, half of 340.
 */
const chapter = { width: 340, height: 270 };
/**
 * Placed three times in ChaosChapterDialog, in a zigzag. With a height of 270 the first ends at
 * 230 + 270 = 500 and the second starts at 520; that one ends at 790 and the third starts at 800.
 * A taller chapter would run into the next.
 */
const Chapter = embedded('ChaosChapterItem', chapter);

/** The chapters of a level, from rock to rock through the fire. */
export const ChaosChapterDialog = (
  <Screen>
    <Image name="bg" skin="res/ui/chaos/bg_1.jpg" centerX={0} centerY={0} />
    <Box name="landBox" width={720} height={1280} centerX={0} centerY={0} mouseThrough>
      <Box name="lavaBox" x={170} y={660} size={1} />
      <Box name="smoke" {...fill} mouseEnabled={false}>
        <Image name="cloud1" skin="chaos/cloud_1.png" x={-340} y={450} />
        <Image name="cloud2" skin="chaos/cloud_2.png" x={720} y={760} />
      </Box>
      <Chapter name="show_1" x={44} y={230} />
      <Chapter name="show_2" x={350} y={520} />
      <Chapter name="show_3" x={44} y={800} />
    </Box>
    <Box width={720} height={200} top={0} mouseThrough>
      <NightPanel left={-8} right={-8} top={70} height={64} mouseEnabled />
      <TopInsAuto name="topIns" title="混沌之地" />
      <Label name="difficultytxt" style="heading" color="gold" left={20} top={92} />
      <Label style="night" text="重置倒计时：" right={130} top={96} />
      <Label name="timertxt" style="night" weight={700} left={594} top={96} />
    </Box>
    <Shortcuts right={14} />
    <FirstClearing text="难度首通奖励" x={414} />
  </Screen>
);

/** A chapter: the general who holds it, its rule, and the box for whoever clears it first. */
export const ChaosChapterItem = (
  <View {...chapter}>
    <Box name="doorBox" size={1} x={170} y={190} />
    <Box name="effectBox" size={1} x={170} y={246} />
    <Image name="typepic" centerX={0} y={0} mouseEnabled={false} />
    <Image name="completepic" skin="chaos/cleared.png" centerX={0} y={100} mouseEnabled={false} />
    <Image name="item_mask" skin="common/city_lock.png" centerX={0} y={196} mouseEnabled={false} />
    <NightBox name="rulebg" width={320} height={40} centerX={0} y={254} mouseEnabled />
    <Label name="ruleTxt" style="night" centerX={0} y={263} />
    <Button name="boxbtn" size={84} x={256} y={150} />
  </View>
);

/** The passes of a chapter. The player looks around by drawing the land to the side. */
export const ChaosDialog = (
  <Screen>
    <Panel name="contentBox" direction="horizontal" {...fill}>
      <Box name="land" width={2000} top={0} bottom={0}>
        <Image name="bg" skin="res/ui/chaos/bg_2.jpg" centerX={0} centerY={0} />
        <Box name="lavaBox" width={2000} height={1280} centerX={0} centerY={0} mouseEnabled={false} />
        <Box name="body" width={2000} height={1280} centerX={0} centerY={0} mouseThrough />
      </Box>
    </Panel>
    <TopInsAuto name="topIns" title="混沌之地" top={0} />
    <NightPanel left={-8} right={-8} top={70} height={64} mouseEnabled />
    <Image name="titlepic" left={20} top={90} scale={0.7} />
    <Label name="ruleTxt" style="night" maxWidth={420} right={20} top={96} />
    <Shortcuts left={14} />
    <FirstClearing text="章节首通奖励" x={14} />
  </Screen>
);

/**
 * The monster's point lies at x 100, half of this width, and at y 226, on the plate with its
 * power. That plate ends at 216 + 34 = 250, the full height, so a change here has to move these
 * along.
 */
const stand = { width: 200, height: 250 };

/** A pass and the monster that stands for it. */
export const ChaosRoleItem = (
  <View {...stand} mouseEnabled>
    <Sprite name="effectBox" x={100} y={226} />
    <NightPanel width={84} height={34} centerX={0} y={216} />
    <Label name="powerTxt" style="strong" color="onNightStrong" centerX={0} y={221} />
    <Image name="statepic" skin="chaos/cleared.png" centerX={0} y={166} />
  </View>
);
