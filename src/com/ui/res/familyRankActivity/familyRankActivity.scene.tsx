/*
 * Lays out the legion contest: a page with a score bar, tabs and an empty viewBox, the two views
 * made to fit below the tabs, their rows, and a popup of score items. markBox has the same left
 * edge and width as scoreBar, 152 and 500, so a day item set at a share of the width stands under
 * that point of the bar: 40 percent is x 200. Move or resize the two together.
 */
import {
  Box,
  fill,
  GoodsCell,
  HBox,
  HelpButton,
  Label,
  ListArea,
  NightPanel,
  Page,
  PageHills,
  PaperPanel,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** What members do for the place of their legion, and what the places bring. */
export const FamilyRankActivityDialog = (
  <Page title="军团争锋" poster="legions">
    <PageHills top={388} />
    <PaperPanel left={22} right={22} top={382} height={180} />
    <RichText name="timeTxt" style="strong" left={46} top={402} width={420} />
    <TextButton name="btnScore" size="small" label="积分道具" right={100} top={390} />
    <HelpButton page={121} right={40} top={392} />
    <Label style="strong" text="任务积分" left={46} top={470} />
    <Label name="scoreTxt" style="figure" left={46} top={500} />
    <ProgressBar name="scoreBar" left={152} top={476} width={500} />
    <Box name="markBox" left={152} top={504} width={500} height={40} />
    <ListArea name="tabBox" horizontal left={100} right={100} top={572} height={65} />
    <Box name="viewBox" left={0} right={0} top={644} bottom={0} mouseThrough />
  </Page>
);

/** Its middle stands at its score along the bar. */
export const FamilyRankDayItem = (
  <View width={70} height={36} anchorX={0.5}>
    <Label name="scoreTxt" style="note" centerX={0} top={4} />
  </View>
);

/**
 * The tabs end at 164 and the list begins at 168, and their widths of 148 and 530 are those of the
 * two items below. Both stop 130 above the bottom edge.
 */
export const FamilyRankActivityMissionView = (
  <View width={720} height={918} {...fill}>
    <ListArea name="tabBox" left={16} width={148} top={10} bottom={130} />
    <ListArea name="listBox" left={168} width={530} top={10} bottom={130} />
  </View>
);

/**
 * The button takes no pointer, so a press has to be handled by the item or the list around it. Its
 * height of 60 in 64 leaves a gap of 4 between rows.
 */
export const FamilyRankActivityMissionTabItem = (
  <View width={148} height={64}>
    <TextButton name="tabBtn" width={148} height={60} labelSize={22} mouseEnabled={false} />
  </View>
);

/**
 * btnGet and btnGo lie in the same corner and both start visible, so one must be hidden for each
 * state of the mission. btnGet has no label here and needs its text set.
 */
export const FamilyRankActivityMissionListItem = (
  <View width={530} height={160}>
    <RowGround />
    <Label name="nameTxt" style="heading" left={22} top={14} />
    <Label name="scoreTxt" style="strong" color="good" right={24} top={18} />
    <ListArea name="rewardBox" horizontal left={20} width={364} top={62} height={78} />
    <Label name="progressTxt" style="strong" centerX={186} top={54} />
    <TextButton name="btnGet" tone="yellow" size="small" right={18} bottom={18} />
    <TextButton name="btnGo" size="small" label="前 往" right={18} bottom={18} />
  </View>
);

/**
 * The player's own rank and rewards stay on the panel, which ends at 136; the list begins at 146
 * and scrolls apart from them.
 */
export const FamilyRankActivityListView = (
  <View width={720} height={918} {...fill}>
    <NightPanel left={22} right={22} top={10} height={126} />
    <Label name="rankTxt" style="night" left={44} top={34} />
    <Label name="valueTxt" style="night" left={44} top={78} />
    <ListArea name="rewardBox" horizontal left={270} right={40} top={30} height={86} />
    <ListArea name="listBox" left={22} right={22} top={146} bottom={130} />
  </View>
);

/** Items that bring score when they are used. */
export const FamilyRankActivityScoreDialog = (
  <Popup title="积分道具" width={660} height={520}>
    <ListArea name="listBox" left={35} right={35} top={110} bottom={50} />
  </Popup>
);

/**
 * Five items of 110 take 550 of the 590 inside the popup, and two rows of 176 take 352 of its 360.
 * A larger item would break that fit.
 */
export const FamilyRankActivityScoreItem = (
  <View width={110} height={176}>
    <GoodsCell name="goods" left={7} top={0} />
    <HBox centerX={0} top={148}>
      <Label name="scoreTxt" style="strong" color="good" />
    </HBox>
  </View>
);
