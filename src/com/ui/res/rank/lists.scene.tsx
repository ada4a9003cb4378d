/*
 * Lays out ranking lists: a dialog with a box for tabs and one for content, the view of one list
 * with a foot, its rows, and a view that puts one row above a list. In RankContentView neither the
 * list's lower edge nor the foot's height is fixed, as both depend on the description: at its
 * limit of 240 it ends at 56 + 240 = 296 in the foot. A row holds normalBox and familyBox in the
 * same spot, so just one may be shown at a time. RankBestHeroView has the 200 by 96 of a row's
 * bestBox.
 */
import {
  Box,
  EmptyTips,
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
  PaperList,
  PaperPanel,
  RankedPlayer,
  RichText,
  RowGround,
  VBox,
  View,
} from '../kit.tsx';

/** Ranking lists: a single one, or several on tabs. */
export const RankSingeListDialog = (
  <Page title="排行榜" head="rank">
    <Box name="boxTab" left={0} right={0} top={176} bottom={116} />
    <Box name="boxContent" left={0} right={0} top={104} bottom={116} />
  </Page>
);

/** Longer descriptions can be dragged: the list above has to stay one. */
const mostDescribed = 240;

/** One list, with the player's own place below it. */
export const RankContentView = (
  <View width={720} height={988} top={0} bottom={0}>
    <PaperPanel name="paper" left={22} right={22} top={0} bottom={100} />
    <ListArea name="listBox" left={40} right={40} top={20} />
    <EmptyTips name="emptyView" />
    <NightBox name="footBox" left={22} right={22} bottom={0}>
      <HBox left={24} top={17} height={30} gap={32} align="center">
        <HBox>
          <Label name="myPosNameLab" style="night" text="我的排名：" />
          <Label name="indexTxt" style="strong" color="gold" />
        </HBox>
        <HBox>
          <Label name="posNameTxt" style="night" />
          <Label name="posTxt" style="strong" color="gold" />
        </HBox>
        <HBox>
          <Label name="posNameTxt2" style="night" />
          <Label name="posTxt2" style="strong" color="gold" />
        </HBox>
      </HBox>
      <RichText name="descHtml" maxHeight={mostDescribed} style="night" left={24} top={56} width={628} />
    </NightBox>
  </View>
);

/** A player or a legion: on the right stands what the list is about. */
export const RankSingleListItem = (
  <View width={640} height={112}>
    <RowGround name="imgBg" />
    <Image name="imgMyPos" skin="rank/mine.png" sizeGrid={grids.row} {...fill} />
    <RankedPlayer />
    <VBox name="normalBox" left={192} centerY={0} gap={4}>
      <Label name="nameTxt" style="heading" width={250} />
      <Label name="rolefamilyTxt" />
      <Image name="titleImg" />
    </VBox>
    <VBox name="familyBox" left={192} centerY={0} gap={2}>
      <Label name="familyTxt" style="strong" maxWidth={280} />
      <Label name="parentTxt" style="note" maxWidth={280} />
      <HBox gap={10}>
        <Label name="familyLvTxt" style="note" />
        <Label name="membersTxt" style="note" />
      </HBox>
    </VBox>
    <HBox right={20} centerY={0} gap={12} align="center">
      <Box name="goodsList" width={200} height={64} />
      <Box name="bestBox" width={200} height={96} />
      <VBox name="posBox" gap={4} align="end">
        <Label name="posNameTxt" style="note" />
        <Label name="posVauleTxt" style="figure" />
      </VBox>
    </HBox>
  </View>
);

/** The hero by whom a player is ranked. */
export const RankBestHeroView = (
  <View width={200} height={96}>
    <VBox right={92} centerY={0} gap={4} align="end">
      <Label name="labName" style="strong" />
      <Label name="labPower" style="figure" />
    </VBox>
    <HeroHead name="heroItem" scale={0.83} right={0} centerY={0} />
  </View>
);

/**
 * The view is named by a string and its size is given again here, so a new name or size has to be
 * repeated in this line. The 112 also decides where the list of RankTeamView starts: the row ends
 * at 112 and the list begins at 124, which leaves a gap of 12. Centred in 720, the row has 40 free
 * on both sides, as the list in RankContentView has.
 */
const RankRow = embedded('RankListItem', { width: 640, height: 112 });

/** The player's row above those of all others. */
export const RankTeamView = (
  <View width={720} height={988} top={0} bottom={0}>
    <RankRow name="item" centerX={0} top={0} />
    <PaperList name="box" left={22} right={22} top={124} bottom={0} empty="emptyView" />
  </View>
);
