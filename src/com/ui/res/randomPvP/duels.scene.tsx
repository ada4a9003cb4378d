/*
 * The season's main window, the list of grades, and the notice of a new season. In the main window
 * the lower parts are measured from aboveTabs, so they move together when that changes. The paper
 * reaches 216 above it and the hero starts at 212, so his feet meet the paper without a gap. The
 * hero ignores the mouse, while the grade's picture takes clicks. The notice can't be closed by
 * the usual cross, which leaves its one button as the way to go on; rank and first score are
 * filled in by name.
 */
import {
  aboveTabs,
  Button,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  RichText,
  RowBox,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/**
 * The size shared by the six buttons beside the hero. Three of them with two gaps of 24 make a
 * column of 348, which starts 300 above the tabs and so stays 84 clear of the paper. A larger size
 * lets both columns grow upwards.
 */
const side = { width: 100, height: 100 };

/** The player's season: his grade, his score, and the way to the next duel. */
export const RandomPvPDialog = (
  <Page title="群雄逐鹿">
    <HelpButton page={1115} right={16} top={14} />
    <Image name="imgHero" height={572} centerX={0} bottom={aboveTabs + 212} mouseEnabled={false} />
    <NightPanel centerX={0} top={104} width={400} height={84} />
    <Label name="txtSeason" style="heading" color="gold" centerX={0} top={114} />
    <RichText name="htmlEndTime" width={400} centerX={0} top={150} />
    <Image name="icGrade" size={190} centerX={0} top={206} mouseEnabled />
    <Image name="imgGrade" centerX={0} top={394} mouseEnabled={false} />
    <VBox left={16} bottom={aboveTabs + 300} gap={24}>
      <Button name="btnReward" skin="random_pvp/btn_reward.png" {...side} />
      <Button name="btnRank" skin="random_pvp/btn_rank.png" {...side} />
      <Button name="btnShop" skin="random_pvp/btn_shop.png" {...side} />
    </VBox>
    <VBox right={16} bottom={aboveTabs + 300} gap={24}>
      <Button name="btnLineUp" skin="random_pvp/btn_line_up.png" {...side} />
      <Button name="btnPalace" skin="random_pvp/btn_palace.png" {...side} />
      <Button name="btnLogs" skin="random_pvp/btn_logs.png" {...side} />
    </VBox>
    <PaperPanel left={14} right={14} bottom={aboveTabs} height={216} />
    <HBox centerX={0} bottom={aboveTabs + 146} height={44} gap={40} align="center">
      <Label name="txtMyRank" style="heading" />
      <Label name="txtScore" style="heading" />
    </HBox>
    <TextButton name="btnStart" tone="yellow" size="large" label="开始匹配" centerX={0} bottom={aboveTabs + 40} />
  </Page>
);

/** All grades, from the lowest to the highest. */
export const RandomPvPGradeShowDialog = (
  <Popup title="段 位" height={1010}>
    <ListArea name="listBox" left={26} right={26} top={92} bottom={30} />
  </Popup>
);

/** A grade with its steps. */
export const RandomPvPGradeShowItem = (
  <View width={588} height={140}>
    <Image name="itemBg" width={588} height={140} />
    <Image name="icGrade" size={116} left={16} centerY={0} />
    <Image name="gradeName" left={146} centerY={0} />
    <RichText name="htmlDesc" style="picture" width={240} right={20} centerY={0} leading={6} />
  </View>
);

/** A new season has begun, and this is how the last one went. */
export const RandomPvPNewSeasonDialog = (
  <Popup title="新赛季" width={580} height={440} closable={false}>
    <Label text="上赛季已经结算，新的征途就此开始" centerX={0} top={104} />
    <RowBox left={40} right={40} top={150} height={160}>
      <Label style="strong" text="上赛季排名" left={40} top={34} />
      <Label name="txtRank" style="figure" color="number" right={40} top={32} />
      <Label style="strong" text="本赛季初始积分" left={40} top={98} />
      <Label name="txtScore" style="figure" color="number" right={40} top={96} />
    </RowBox>
    <TextButton name="btn" tone="yellow" label="确 定" centerX={0} bottom={36} />
  </Popup>
);
