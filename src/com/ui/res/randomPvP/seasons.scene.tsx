/*
 * Lays out the screens around past seasons of a duel mode as constant JSX elements: a hall of the
 * best three, a popup to choose a season, the duel log and a ranking row. The dialogs set up
 * frames with a list area, while the rows are exported on their own with fixed sizes and are tied
 * to no list here. The elements keep no state and no handlers. Fixed captions are written in
 * place, and nodes with changing content carry a name, so renaming one has to be matched wherever
 * it is looked up.
 */
import {
  Button,
  CheckBox,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  Page,
  PaperList,
  Popup,
  RankedPlayer,
  RoleHead,
  RowGround,
  Sprite,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** The best of each season with their heroes. */
export const RandomPvPPalaceDialog = (
  <Page title="荣誉殿堂">
    <NightBox left={22} right={22} top={184} height={64}>
      <Button name="btnLeft" skin="common/btn_left.png" size={48} left={14} centerY={0} />
      <Label name="txtSeason" style="strong" color="onNightStrong" left={76} centerY={0} />
      <TextButton name="btnSelectSeason" size="small" label="选择赛季" right={76} centerY={0} />
      <Button name="btnRight" skin="common/btn_right.png" size={48} right={14} centerY={0} />
    </NightBox>
    <ListArea name="rankBox" left={22} right={22} top={262} bottom={130} empty="emptyUI" />
  </Page>
);

/** One of the best three: who he is, and the heroes who fought for him. */
export const RandomPvPPalaceItemView = (
  <View width={676} height={286}>
    <Image name="imgRankBg" sizeGrid={grids.row} width={676} height={286} />
    <Image name="icRank" size={72} left={20} top={16}>
      <Label name="rankTxt" style="heading" centerX={0} centerY={0} />
    </Image>
    {/* Both above the feathers of the heroes. */}
    <HBox left={106} top={20} gap={10} align="center">
      <Label name="txtName" style="heading" maxWidth={226} />
      <Label name="txtPower" style="note" />
    </HBox>
    <Image name="imgGrade" height={50} right={16} top={20} />
    <Image name="imgBg1" skin="res/ui/random_pvp/palace_item_bg.png" width={190} height={80} left={30} bottom={14} />
    <Image name="imgBg2" skin="res/ui/random_pvp/palace_item_bg.png" width={190} height={80} centerX={0} bottom={14} />
    <Image name="imgBg3" skin="res/ui/random_pvp/palace_item_bg.png" width={190} height={80} right={30} bottom={14} />
    <Sprite name="spr1" x={125} y={234} />
    <Sprite name="spr2" x={338} y={234} />
    <Sprite name="spr3" x={551} y={234} />
  </View>
);

/**
 * The insets of 26 leave 580 - 52 = 528 for the list, exactly the width of
 * RandomPvpSeasonSelectItem, so width, insets and row have to change together. In height 620 - 92
 * - 44 = 484 remain, enough for five whole rows of 88 before any spacing.
 */
export const RandomPvPSeasonSelectDialog = (
  <Popup title="赛季选择" width={580} height={620}>
    <ListArea name="listBox" left={26} right={26} top={92} bottom={44} />
  </Popup>
);

/**
 * The tick only shows the state: with mouseEnabled off it takes no touches, so choosing has to be
 * handled on the row.
 */
export const RandomPvpSeasonSelectItem = (
  <View width={528} height={88}>
    <RowGround />
    <Label name="txtSeason" style="strong" left={24} centerY={0} />
    <CheckBox name="cb" skin="common/check.png" stateNum={3} right={24} centerY={0} mouseEnabled={false} />
  </View>
);

/** The player's duels, the newest first. */
export const RandomPvPLogsDialog = (
  <Page title="战 报">
    <PaperList name="listBox" left={22} right={22} top={108} bottom={136} empty="emptyUI" />
  </Page>
);

/**
 * Size of a log row. The parts inside use absolute insets: each name takes 2 + 168 at its side,
 * which leaves 640 - 340 = 300 for the middle column.
 */
const log = { width: 640, height: 168 };

/**
 * The two halves mirror each other, the player's own on the left. The names have a fixed width and
 * are centred in it, so a short or a long name keeps its middle at 2 + 84 = 86 from the edge, 48
 * inwards from the head's outer side. Score and arrow share a centred HBox, so the pair stays in
 * the middle however long the score is.
 */
export const RandomPvPLogsItem = (
  <View {...log}>
    <RowGround />
    <RoleHead name="myHead" left={38} top={16} />
    <RoleHead name="otherHead" right={38} top={16} />
    <Label name="txtMyName" style="note" align="center" width={168} left={2} bottom={16} />
    <Label name="txtOtherName" style="note" align="center" width={168} right={2} bottom={16} />
    <Image name="typeIcon" left={140} top={20} />
    <Image name="icon" left={150} top={58} />
    <Label name="txtTime" style="note" centerX={0} top={20} />
    <HBox centerX={0} top={56} height={32} gap={6} align="center">
      <Label name="txtScore" style="heading" />
      <Image name="imgArrow" />
    </HBox>
    <TextButton name="btnTj" size="small" label="统 计" centerX={0} bottom={14} />
  </View>
);

/** A player with the grade that he has reached. */
export const RandomPvPRankItem = (
  <View width={640} height={112}>
    <RowGround name="imgBg" />
    <RankedPlayer />
    <VBox left={192} centerY={0} gap={2}>
      <Label name="txtName" style="heading" width={240} />
      <Label name="txtFamilyName" style="note" />
      <Label name="txtPower" style="note" color="number" />
    </VBox>
    <Image name="icGrade" size={76} right={126} centerY={0} />
    <VBox right={18} width={110} centerY={0} gap={4} align="center">
      <Label name="posTxt" style="strong" />
      <Label name="posTxt2" style="figure" />
    </VBox>
  </View>
);
