/*
 * Draws a small war game from the choice of a level to its result. The level page has a sideways
 * panel above and a sheet about the chosen level below; the battle screen has a container of 720
 * by 1280 between background and top bar. Panel and container are empty in the scene, and the
 * level and city views are the pieces for them. On the level page the paper and the box with its
 * contents are separate but share the same margins and height, so they have to be moved together.
 */
import {
  BackButton,
  Box,
  Dialog,
  GoodsCell,
  growing,
  Image,
  Label,
  ListArea,
  MiniGameHint,
  MiniGameResult,
  NightPanel,
  Page,
  Panel,
  PaperPanel,
  Screen,
  TextButton,
  View,
} from '../kit.tsx';

/** The way from island to island, and what the chosen level brings. */
export const SiegelordGameDialog = (
  <Page title="攻城掠地">
    <Panel name="levelPanel" direction="horizontal" left={0} right={0} top={100} bottom={362} />
    <PaperPanel left={22} right={22} bottom={128} height={226} />
    <Box left={22} right={22} bottom={128} height={226}>
      <Label name="levelLabel" style="name" left={30} top={24} />
      <Label name="stateLabel" style="note" right={30} top={32} />
      <Label style="strong" text="关卡礼包" left={30} top={72} />
      <GoodsCell name="goodsItem" left={30} top={104} />
      <Label style="strong" text="首胜奖励" left={170} top={72} />
      <ListArea name="rewardBox" horizontal left={170} width={300} top={104} height={96} />
      <TextButton name="challengeBtn" tone="yellow" label="挑 战" right={24} top={120} />
    </Box>
  </Page>
);

/**
 * Isle and city are both shifted 10 to the left, so the city stays in the middle of its land, and
 * the isle hangs 22 below the view, which needs free room there. The level text runs down a column
 * as wide as its plate, 40, and starts 10 below the plate's top. The plate's 104 is a fixed height
 * that does not follow the text.
 */
export const SiegelordLevelItem = (
  <View width={210} height={170}>
    <Image skin="siegelord/isle.png" centerX={-10} bottom={-22} />
    <Image name="cityImg" centerX={-10} bottom={10} />
    <NightPanel name="plate" width={40} height={104} />
    <Label
      name="lvLabel"
      {...growing}
      style="strong"
      color="onNightStrong"
      width={40}
      align="center"
      leading={2}
      y={10}
    />
    <Image name="flagImg" skin="siegelord/flag.png" right={30} top={0} scale={0.8} />
    <Box name="rewardClick" size={76} right={0} bottom={0}>
      <GoodsCell name="goodsItem" scale={0.72} x={4} y={4} />
    </Box>
  </View>
);

/** The island that both sides fight for. */
export const SiegelordSceneDialog = (
  <Screen>
    <Image skin="res/ui/siegelord/bg.jpg" centerX={0} centerY={0} />
    <Box name="container" width={720} height={1280} centerY={0} />
    <Box name="topBox" width={720} height={80} top={0}>
      <BackButton name="closeBtn" />
      <NightPanel width={220} height={56} centerX={0} top={30} />
      <Label name="levelLabel" style="heading" color="onNightStrong" centerX={0} top={42} />
    </Box>
    <MiniGameHint text="从己方城池拖向目标，即可派出全部兵力" />
  </Screen>
);

/** A city with the land around it, in the colour of who holds it. */
export const SiegelordCityItem = (
  <View>
    <Image name="areaImg" />
    <Image name="cityImg" />
    <Image name="flagImg" skin="siegelord/flag.png" />
    <Label name="powerLabel" style="name" stroke={4} width={120} align="center" />
  </View>
);

/**
 * The buttons begin at 430 in a dialog 440 high, so they hang mostly below its edge and would be
 * cut off if the dialog were clipped. Both keep 160 from their side, which makes the pair
 * symmetrical.
 */
export const SiegelordResultDialog = (
  <Dialog width={720} height={440}>
    <MiniGameResult name="result" />
    <TextButton name="skipBtn" label="返 回" x={160} top={430} />
    <TextButton name="retryBtn" tone="yellow" label="再战一次" right={160} top={430} />
  </Dialog>
);
