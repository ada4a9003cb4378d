/*
 * Lays out a front page of pictures, a page of unfolding articles and a page of heroes and souls.
 * Outside comes first on each page, so whatever follows lies over it; moved to the end, it would
 * cover the buttons and lists. The article and wiki pages add Sheet right after it, as the ground
 * for their content. Widths and insets that several trees need are constants, to be changed in one
 * place.
 */
import {
  Box,
  Button,
  EmptyTips,
  fill,
  grids,
  growing,
  Hills,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Panel,
  RichText,
  TextButton,
  View,
} from '../kit.tsx';

/** What lies beside the sheet: a tap there closes. */
const Outside = () => <Image name="imgEmpty" {...fill} mouseEnabled />;

/**
 * The sheet takes the mouse itself, so that a tap on it does not reach the image of Outside behind
 * it. The wiki pages reuse its bottom inset.
 */
const sheet = { left: 30, right: 30, top: 108, bottom: 132 };
const Sheet = () => (
  <Image name="imgBg" skin="res/ui/gameHelper/img_bg.png" sizeGrid={grids.panel} {...sheet} mouseEnabled>
    <Hills />
  </Image>
);

// ---- front page ----

const picture = { width: 480, height: 670 };
/**
 * Width of the frame on each side of a picture: an item measures 480 + 32 = 512 by 670 + 32 = 702,
 * and the list on the front page takes its height from the same sum.
 */
const edge = 16;

/** Pictures to leaf through, and the ways to articles and heroes. */
export const GameHelperDialog = (
  <Page title="游戏指南">
    <Outside />
    <ListArea name="boxPage" horizontal left={0} right={0} centerY={-70} height={picture.height + 2 * edge} />
    <Box name="boxSelect" left={60} right={60} centerY={328} height={24} />
    <TextButton name="btnWiki" size="large" label="图 鉴" x={108} centerY={400} />
    <TextButton name="btnHelper" size="large" tone="yellow" label="攻 略" x={380} centerY={400} />
  </Page>
);

/** The pictures are as high as the highest screens, and dark where loading is told: the window shows what lies above that. */
export const GameHelperPageItem = (
  <View width={picture.width + 2 * edge} height={picture.height + 2 * edge}>
    <Image name="imgFrame" skin="res/ui/gameHelper/img_frame.png" sizeGrid={grids.panel} {...fill} />
    <Box name="window" x={edge} y={edge} {...picture}>
      <Image name="img" x={-62} y={-110} width={604} height={1476} />
    </Box>
  </View>
);

/** A bead for each of the pictures. */
export const GameHelperSelectItem = (
  <View size={22}>
    <Image name="mark" skin="gameHelper/bead.png" size={22} />
  </View>
);

// ---- articles ----

const articleWidth = 470;

/**
 * The tabs end at 46 + 140 = 186, and the panel begins 10 further on. itemBox has a width but no
 * height, as its topics unfold.
 */
export const GameHelperHelperDialog = (
  <Page title="攻 略">
    <Outside />
    <Sheet />
    <ListArea name="p_tab" left={46} top={134} bottom={158} width={140} />
    <Panel name="panel" left={196} right={44} top={130} bottom={156}>
      <Box name="itemBox" width={articleWidth} />
    </Panel>
  </Page>
);

/**
 * Its width of 140 is also that of p_tab; change both together.
 */
export const GameHelperHelperTabItem = (
  <View width={140} height={64}>
    <Image name="imgBg" skin="gameHelper/img_tab_un_select.png" width={140} height={64} />
    <Label name="lbName" style="strong" centerX={0} centerY={0} />
  </View>
);

/** A topic, which unfolds. */
export const GameHelperHelperItem = (
  <View width={articleWidth} height={60}>
    <Image name="imgHead" skin="common/content_bg2.png" sizeGrid={grids.row} width={articleWidth} height={60} />
    <Label name="lbTitle" style="strong" left={24} top={16} />
    <Image name="imgArrow" skin="gameHelper/img_helper_Item_up_arrow.png" right={20} top={14} size={32} />
    <Box name="boxContent" y={60} width={articleWidth} />
  </View>
);

/** A section of a topic. */
export const GameHelperHelperItemContent = (
  <View width={articleWidth} height={60}>
    <NightPanel left={6} right={6} top={6} bottom={0} />
    <Label name="lbTitle" style="strong" color="gold" left={24} top={18} />
    <RichText name="htmlDesc" x={24} y={54} {...growing} width={articleWidth - 48} />
  </View>
);

// ---- heroes and souls ----

const Tab = ({ name, label, x }: { name: string; label: string; x: number }) => (
  <TextButton name={name} label={label} x={x} top={130} />
);

/**
 * The dialog has no box for the two views below: they bring their own place, with a top of 200
 * that clears the buttons at 130.
 */
export const GameHelperWikiDialog = (
  <Page title="图 鉴">
    <Outside />
    <Sheet />
    <Tab name="btnHero" label="武 将" x={172} />
    <Tab name="btnSoul" label="战 魂" x={372} />
  </Page>
);

/** Below the buttons, down to the end of the sheet. */
const wikiPage = { width: 600, height: 920, left: 60, top: 200, bottom: sheet.bottom };

/**
 * The number alone decides name, picture and place: nation 1 stands at 110 - 20 = 90, nation 4 at
 * 420. A further nation needs its own btn_nation picture.
 */
const NationButton = ({ nation }: { nation: number }) => (
  <Button
    var={`btnNation${nation}`}
    name={String(nation)}
    firm
    stateNum={3}
    skin={`common/btn_nation_${nation}.png`}
    x={nation * 110 - 20}
    y={10}
  />
);

/**
 * The list's size is given before scaling: 460 * 1.28 = 588.8, so from x 6 it ends at 594.8, just
 * within the 600 of the page.
 */
export const GameHelperWikiHeroView = (
  <View {...wikiPage}>
    {[1, 2, 3, 4].map((nation) => (
      <NationButton nation={nation} />
    ))}
    <ListArea name="listBox" x={6} y={116} width={460} height={640} scale={1.28} />
  </View>
);

/**
 * The notice is visible from the start, since there is no list here whose being empty could bring
 * it up.
 */
export const GameHelperWikiSoulView = (
  <View {...wikiPage}>
    <EmptyTips text="战魂图鉴暂未开启，敬请期待" centerY={0} visible />
  </View>
);
