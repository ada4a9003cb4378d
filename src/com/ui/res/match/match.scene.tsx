/*
 * Lays out the screens of a daily contest: the frame page, its views for champions, own fights and
 * finals, and the popups for a game's details and for guessing. All is fixed markup except the
 * finals, where head places, meeting points and connecting lines are reckoned once, on loading,
 * from the one table rows. Parts for different states often share a place, and the one for the
 * later state starts hidden. In the fight row swordsBox lies over stateIcon but takes no mouse, so
 * taps reach the icon.
 */
import {
  aboveTabs,
  Box,
  Button,
  embedded,
  GoodsCell,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Popup,
  RoleHead,
  RowGround,
  Sprite,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Five entries with four gaps of 28 take 612, centred on the page. They stand from 4 to 104 above
 * aboveTabs, and the container ends at 112, so 8 stay free; a greater height needs a greater
 * bottom there.
 */
const entry = { width: 100, height: 100 };

/** The match of the day: its champions, the player's fights, and the finals. */
export const MatchDialog = (
  <Page title="擂台争霸">
    <HelpButton page={1089} right={16} top={14} />
    <Box name="container" left={0} right={0} top={184} bottom={aboveTabs + 112} />
    <HBox centerX={0} bottom={aboveTabs + 4} gap={28}>
      <Button name="buZhengBtn" skin="match/btn_line_up.png" {...entry} />
      <Button name="gambleBtn" skin="match/btn_guess.png" {...entry} />
      <Button name="rankBtn" skin="match/btn_rank.png" {...entry} />
      <Button name="lastBtn" skin="match/btn_last.png" {...entry} />
      <Button name="shopBtn" skin="match/btn_shop.png" {...entry} />
    </HBox>
  </Page>
);

/** The last champions, and the way to take part. */
export const MatchMainView = (
  <View width={720} height={856} top={0} bottom={0}>
    <ListArea name="listItem" left={22} right={22} top={0} height={684} />
    <NightPanel left={22} right={22} bottom={4} height={92} />
    <Label name="timeTxt" style="strong" color="onNightStrong" left={50} bottom={36} />
    <TextButton name="baoMingBtn" tone="yellow" size="large" label="报 名" right={46} bottom={12} />
  </View>
);

/** One of the last three, with the heroes of his squad. */
export const MatchItem = (
  <View width={676} height={222}>
    <Image name="bg" width={676} height={222} />
    <Image name="rankIcon" size={62} left={24} top={20} />
    <Label style="strong" text="上期" left={94} top={38} />
    <Image name="rankName" left={138} top={20} />
    <Label name="roleNameTxt" style="heading" left={28} top={104} />
    <Label name="powerTxt" style="strong" color="number" left={28} top={146} />
    <Label name="emptyTxt" style="heading" text="虚位以待" centerX={100} centerY={0} />
    <Sprite name="model1" x={300} y={200} />
    <Sprite name="model2" x={426} y={200} />
    <Sprite name="model3" x={552} y={200} />
  </View>
);

/** The player's fights of the day. */
export const MatchMyFightView = (
  <View width={720} height={856} top={0} bottom={0}>
    <NightPanel left={22} right={22} top={0} height={84} />
    <Label name="timesTxt" style="strong" color="onNightStrong" left={46} top={12} />
    <Label name="jifenTxt" style="strong" color="gold" left={300} top={12} />
    <Label name="ranTxt" style="strong" color="gold" left={470} top={12} />
    <Label name="nextTimeTxt" style="night" left={46} top={48} />
    <ListArea name="list" left={40} right={40} top={96} bottom={4} />
  </View>
);

/** Four of them fill the list to the pixel. */
const fight = { width: 640, height: 184 };

/** A fight of two troops, and the box that it brings. */
export const MatchMyFightItem = (
  <View {...fight}>
    <RowGround />
    <Label name="titleTxt" style="strong" centerX={0} top={10} />
    <Label name="roleName1" style="strong" width={190} left={20} top={38} />
    <Label name="roleName2" style="strong" width={190} align="right" right={20} top={38} />
    <Label name="powerTxt1" style="note" color="number" left={20} top={66} />
    <Label name="powerTxt2" style="note" color="number" right={20} top={66} />
    <Box name="heroList1" width={312} height={96} scale={0.75} left={16} bottom={14} />
    <Box name="heroList2" width={312} height={96} scale={0.75} right={16} bottom={14} />
    <Image name="endIcon1" left={216} top={44} mouseEnabled={false} />
    <Image name="endIcon2" right={216} top={44} mouseEnabled={false} />
    <Image name="stateIcon" height={72} centerX={0} top={48} mouseEnabled />
    <Box name="swordsBox" size={84} centerX={0} top={42} mouseEnabled={false} />
    <TextButton name="huiFangBtn" size="small" width={96} label="回 放" centerX={0} bottom={8} />
  </View>
);

// ---- the finals: eight below, the champion above ----

const headSize = { width: 88, height: 124 };
/**
 * Uses the same headSize as the view itself, so the two cannot drift apart. The throne and the
 * height of lines and buttons follow it too, but the 44 in the reckoning of x is half the width
 * written out.
 */
const Head = embedded('MatchHeadItem', headSize);
/**
 * Ordered from the first round up to the champion, and the code below relies on it: each count is
 * half the one before, the numbers of heads run in this order, and the last entry is the throne's.
 * Rows are 190 apart, which leaves 66 under a head of 124 for lines and buttons.
 */
const rows = [
  { count: 8, y: 620 },
  { count: 4, y: 430 },
  { count: 2, y: 240 },
  { count: 1, y: 50 },
];
/**
 * Each row shares 704, the 720 less 8 on both sides, into equal slots and centres a head in each.
 * With eight, the slots are 88 and x runs 8, 96 up to 624, so the heads touch; with four, x is 52,
 * 228, 404 and 580; the single one stands at 316.
 */
const heads = rows.flatMap(({ count, y }) =>
  Array.from({ length: count }, (_, index) => ({ x: 8 + ((index + 0.5) * 704) / count - 44, y })),
);
/** Where two lines meet. */
const joints = rows
  .slice(1)
  .flatMap(({ count, y }) =>
    Array.from({ length: count }, (_, index) => ({ x: ((index + 0.5) * 704) / count - 14, y: y + headSize.height })),
  );
/** From the heads up to the winners' places. */
const ways = rows.slice(0, -1).flatMap(({ count }, row) =>
  Array.from({ length: count }, (_, index) => {
    // Heads meet in pairs of an even and the following odd index, so the even one is the left
    // partner.
    const side = index % 2 === 0 ? 'left' : 'right';
    // The centre of the head from which the line starts, on the same slots as heads.
    const middle = 8 + ((index + 0.5) * 704) / count;
    // Half a slot, which is the way from a head's centre to the centre of its pair: 44 with eight
    // heads, 88 with four, 176 with two.
    const width = 352 / count;
    // A left line starts at its head and a right one ends there, so both touch the middle of the
    // pair. In the lowest row the first spans 52 to 96 and the second 96 to 140, and 96 is the
    // centre of the head above.
    const x = side === 'left' ? middle : middle - width;
    // The pictures are numbered from 1 by row, a left and a right one for each of three rows. The
    // top row is cut off above because rows[row + 1] would be undefined for it. In the lowest row
    // y is 430 + 124 = 554, the lower edge of the heads above.
    return { skin: `match/way_${side}_${row + 1}.png`, x: x - 10, y: rows[row + 1].y + headSize.height };
  }),
);

/**
 * The numbering ties the parts together: way i rises from head i, heads i and i + 1 of a pair meet
 * at game i / 2, and the winner's place is head 8 + i / 2. Thus heads 8 and 9 meet at game4, below
 * head12, and game6 lies below head14. The order is also that of drawing: lines lowest, the throne
 * behind the last head, and the lock buttons on top. Lines and buttons start hidden.
 */
export const MatchFinalView = (
  <View width={720} height={856} top={0} bottom={0}>
    <Image skin="res/ui/match/final_bg.png" x={0} y={0} />
    <Label name="nextTimeTxt" style="picture" fontSize={22} centerX={0} top={4} />
    {ways.map((way, index) => (
      <Image name={`way${index}`} {...way} visible={false} />
    ))}
    <Box name="throne" {...headSize} x={heads.at(-1)!.x} y={heads.at(-1)!.y} />
    {heads.map((place, index) => (
      <Head name={`head${index}`} {...place} />
    ))}
    {joints.map((place, index) => (
      <Button name={`game${index}`} skin="match/lock_iocn.png" size={44} {...place} visible={false} />
    ))}
  </View>
);

/**
 * Begins as an empty place: emptyBox is seen, while head waits hidden at the same x. The texts are
 * wider than the view and shifted left by half the excess, (160 - 88) / 2 = 36 for the name, so
 * they stay centred under the head, and whatever holds the view must not clip them.
 */
export const MatchHeadItem = (
  <View {...headSize}>
    <Box name="emptyBox" size={76} x={6}>
      <Image skin="match/no_head.png" size={76} />
      <Label style="picture" fontSize={34} text="?" centerX={0} centerY={0} />
    </Box>
    <RoleHead name="head" scale={0.8} x={6} visible={false} />
    <Image name="results" skin="match/results_3.png" size={40} x={52} y={-6} visible={false} />
    <Label name="powerTxt" style="picture" fontSize={18} color="gold" width={96} align="center" x={-4} y={78} />
    <Label name="roleNzme" style="picture" fontSize={18} width={160} align="center" x={-36} y={100} />
  </View>
);

/** The three fights of a game. */
export const MatchFinalInfoDialog = (
  <Popup title="对阵信息" width={700} height={780}>
    <ListArea name="list" left={30} right={30} top={92} bottom={86} />
    <Label name="nextTimeTxt" style="heading" centerX={0} bottom={38} />
  </Popup>
);

/**
 * Has no row of entries, so its container reaches 112 further down than the one in MatchDialog.
 */
export const MatchLastFinalsDialog = (
  <Page title="上期战报">
    <Box name="container" left={0} right={0} top={184} bottom={aboveTabs} />
  </Page>
);

/** Whom the player believes to win. */
export const MatchGambleDialog = (
  <Popup title="竞 猜" height={1010}>
    <ListArea
      name="list"
      left={26}
      right={26}
      top={92}
      bottom={76}
      empty={{ name: 'emptyTips', text: '首届比赛后方可竞猜' }}
    />
    <Label name="hintTxt" style="note" centerX={0} bottom={36} />
  </Popup>
);

/**
 * The limits on width keep the columns apart: the name ends at 128 + 220 = 348 at the latest,
 * before prizeBox at 588 - 156 - 77 = 355, and countTxt ends at 254, before rankTxt at 262. The
 * button and guessTxt share the right edge, so the button has to go when the mark is shown.
 */
export const MatchGambleItem = (
  <View width={588} height={136}>
    <RowGround />
    <RoleHead name="hero" left={18} centerY={0} />
    <Label name="roleNameTxt" style="heading" left={128} top={18} maxWidth={220} />
    <Label name="powerTxt1" color="number" left={128} top={54} />
    <Label name="countTxt" style="note" left={128} top={88} maxWidth={126} />
    <Label name="rankTxt" style="note" left={262} top={88} />
    <Box name="prizeBox" right={156} centerY={0} width={77} height={104}>
      <Label style="note" text="猜中得" centerX={0} top={0} />
      <GoodsCell name="goodsItem" scale={0.8} left={0} top={27} />
    </Box>
    <TextButton name="btn" tone="yellow" size="small" label="竞 猜" right={16} centerY={0} />
    <Image name="guessTxt" skin="match/guessed.png" right={24} centerY={0} visible={false} />
  </View>
);
