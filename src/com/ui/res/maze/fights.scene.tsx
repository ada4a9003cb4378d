/*
 * Lays out the screen before a maze fight, the page of heroes with its potion, and a small hero
 * card with a health bar. In the fight screen the reward panel and all that stands on it are
 * measured upwards from aboveTabs, so they move together when that value changes. The hero page
 * works from the bottom too: its paper ends 160 above the edge, and the potion box reaches up to
 * 150, which leaves 10 between them. The list keeps 16 inside the paper at top and bottom.
 */
import {
  aboveTabs,
  Box,
  HeroCard,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  ProgressBar,
  RichText,
  Shade,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';
import { FieldScreen, Opponents } from '../lineUp/beforeFight.tsx';

/** The guards of a node and the player's heroes, with what is left of their health. */
export const MazeFightDialog = (
  <FieldScreen title="">
    <Opponents />
    <Box name="fieldBox" width={720} height={510} top={240} mouseThrough />
    <Label name="fallenTxt" style="night" color="badOnNight" align="right" width={120} left={198} top={162} />
    <Label name="hintTxt" style="picture" centerX={0} top={214} />
    <PaperPanel left={14} right={14} height={260} bottom={aboveTabs} />
    <Label style="heading" text="胜利奖励" left={44} bottom={aboveTabs + 206} />
    <Box name="boxReward" width={632} height={96} left={44} bottom={aboveTabs + 98} />
    <TextButton name="lineUpBtn" label="布 阵" left={110} bottom={aboveTabs + 18} />
    <TextButton name="btnFight" tone="yellow" label="挑 战" right={110} bottom={aboveTabs + 18}>
      <Sprite name="fightEffect" x={32} y={29} mouseEnabled={false} />
    </TextButton>
  </FieldScreen>
);

/** Everybody who can fight in the maze, and the potion that revives them. */
export const MazeHeroDialog = (
  <Page title="武 将">
    <Label name="lblContent" style="strong" centerX={0} top={110} />
    <PaperPanel name="paper" left={14} right={14} top={150} bottom={160} />
    <ListArea name="listBox" left={26} right={26} top={166} bottom={176} />
    <Box name="potionBox" left={0} right={0} height={130} bottom={20} mouseThrough>
      <NightPanel left={22} width={380} height={100} top={16} />
      <Image name="imgCost" size={80} left={36} top={26} />
      <Label name="lblNum" style="heading" color="onNightStrong" left={126} top={30} />
      <RichText name="labMore" left={126} top={74} width={260} />
      <TextButton name="btnAdd" size="small" width={100} label="获 取" left={290} top={26} />
      <TextButton name="btnUse" tone="yellow" size="large" label="使 用" right={36} top={26} />
    </Box>
  </Page>
);

/**
 * The shade covers 5 to 209 of the height and the health bar starts at 216, so a darkened card
 * still shows its bar clearly. The picture for a dead hero comes after the shade and therefore
 * isn't dimmed by it. Shade, imgDie and stateImg carry no visible flag here, so the code that
 * fills the card decides which of them a hero shows. The bar is 146 wide at x = 7, which centres
 * it in the 160 of the view.
 */
export const MazeHeroItemSmall = (
  <View width={160} height={244}>
    <HeroCard name="heroItem" />
    <Shade name="imgMask" left={5} right={5} top={5} height={204} />
    <Image name="imgDie" skin="lineup/img_die.png" centerX={0} top={70} />
    <Image name="stateImg" right={0} top={36} />
    <ProgressBar name="hpBar" width={146} height={20} x={7} y={216} />
  </View>
);
