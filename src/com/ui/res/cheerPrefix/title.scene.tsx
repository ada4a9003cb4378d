/*
 * Lays out the page of titles and the view that compares the present title with the next. The view
 * has two layers over the same area, normalBox for a title that can still rise and maxBox for the
 * highest, so one of them has to be hidden. The note at the bottom stands outside both and stays
 * in either case. Tops are written for a height of 1080 and go through three helpers, one for each
 * part of normalBox.
 */
import {
  Box,
  Cost,
  fill,
  Image,
  Label,
  Page,
  PaperPanel,
  PlainSheet,
  SectionTitle,
  sinking,
  stretching,
  TextButton,
  View,
} from '../kit.tsx';

/** The title that a player has earned, and the tactics that it lets him learn. */
export const CheerPrefixDialog = (
  <Page title="头 衔">
    <Box name="tabBox" left={28} right={28} top={120} height={60} />
    <PaperPanel left={22} right={22} top={176} bottom={24} mouseEnabled />
    <Box name="viewBox" left={22} right={22} top={176} bottom={24} mouseThrough />
  </Page>
);

/**
 * Fits viewBox on a page of 720 by 1280: 720 - 22 - 22 = 676 and 1280 - 176 - 24 = 1080. The
 * height also feeds the helpers below.
 */
const page = { width: 676, height: 1080, left: 0, right: 0, top: 0, bottom: 0 };

/**
 * The part with the two titles has the smallest share, 1/6; the conditions have 2/5 and the button
 * 2/3. What stands on one line has to use the same helper, as the arrow does with the titles.
 */
const titles = (top: number) => sinking(top, 1 / 6, page.height);
const needs = (top: number) => sinking(top, 2 / 5, page.height);
/**
 * The same 2/3 goes into the sheet behind, which ties the button to its ground.
 */
const action = (top: number) => sinking(top, 2 / 3, page.height);

/**
 * The names given as picture and list become the names of the controls. Two boxes of 270 at 36 and
 * 370 leave 36 at both edges of 676, and 306 to 370 between them for the arrow of 48. The heading
 * is 320 wide and so stands out by 25 on each side; the two still keep 14 apart.
 */
const Title = ({ heading, picture, list, x }: { heading: string; picture: string; list: string; x: number }) => (
  <Box left={x} {...titles(30)} width={270} height={330}>
    <SectionTitle text={heading} width={320} centerX={0} top={0} />
    <Image name={picture} width={168} height={78} centerX={0} top={70} />
    <Box name={list} left={10} right={10} top={182} height={130} />
  </Box>
);

/**
 * Here value is the name of the second label, not its text, which has to be set later. The
 * fragment adds no box, so both labels are placed directly in normalBox. Rows are 52 apart: 500,
 * 552, 604. The cost lies on the third row, 7 higher because it is taller than a label, at nearly
 * the same left as showitemtxt.
 */
const Need = ({ text, value, top }: { text: string; value: string; top: number }) => (
  <>
    <Label style="strong" text={text} left={110} {...needs(top)} />
    <Label name={value} style="strong" left={240} {...needs(top)} />
  </>
);

/** This title and the next one, with what that takes. */
export const CheerPrefixView = (
  <View {...page}>
    <PlainSheet left={12} right={12} {...stretching(12, 0, 880, 2 / 3, page.height)} />
    <Box name="normalBox" {...fill}>
      <Title heading="当前头衔：" picture="nowpic" list="attrList1" x={36} />
      <Image skin="common/arrow.png" size={48} centerX={0} {...titles(112)} />
      <Title heading="下一头衔:" picture="nextpic" list="attrList2" x={370} />
      <Label name="gettxt" style="strong" color="good" centerX={0} {...titles(372)} />
      <SectionTitle text="晋级条件" centerX={0} {...needs(430)} />
      <Need text="所需等级：" value="needlvtxt" top={500} />
      <Need text="所需战力：" value="needpowertxt" top={552} />
      <Need text="所需道具：" value="showitemtxt" top={604} />
      <Cost name="costItem" left={236} {...needs(597)} />
      <Label name="hintTxt" style="strong" color="bad" leading={10} align="center" centerX={0} {...needs(676)} />
      <TextButton name="okbtn" tone="yellow" size="large" label="晋 升" centerX={0} {...action(760)} />
    </Box>
    <Box name="maxBox" {...fill}>
      <SectionTitle text="【已晋升到顶级】" centerX={0} top={80} />
      <Image name="maxpic" width={216} height={100} centerX={0} top={180} />
      <Box name="maxattlist" width={250} centerX={0} top={350} height={130} />
    </Box>
    <Label style="note" text="与玩家对战时,头衔高于对方则PVP伤害增伤20%" centerX={0} bottom={36} />
  </View>
);
