/*
 * Lays out the screens for hero chips: an overview of those the player owns, the choice of chips
 * to spend on a star, and the filter for picking them automatically. The larger scenes hold list
 * areas and empty boxes, while the smaller views are single cells; the cell with the cost is 110
 * by 140, just like the goods box of the selection popup. Nodes are found by name, so a renamed
 * node also needs a change wherever it is filled. Labels without a text and icons without a skin
 * get theirs from outside, and frames that mark a choice start hidden.
 */
import {
  Box,
  Check,
  ChosenFrame,
  Cost,
  GoodsCell,
  HelpButton,
  Image,
  Label,
  ListArea,
  PaperPanel,
  Popup,
  ProgressBar,
  RichText,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/** The chips of heroes that the player has, and what the chosen one is good for. */
export const HeroDebrisView = (
  <View width={676} height={972} top={0} bottom={0}>
    <PaperPanel left={0} right={0} top={0} height={230} />
    <GoodsCell name="goodsBox" left={28} top={28} />
    <Label name="nameTxt" style="name" left={144} top={24} />
    <Label name="descTxt" width={500} wordWrap leading={6} left={144} top={66} />
    <Label name="stateTxt" style="strong" left={28} top={166} />
    <ProgressBar name="expBar" width={300} left={104} top={168} />
    <TextButton name="btn_4" tone="yellow" right={28} top={148} />
    <PaperPanel left={0} right={0} top={246} bottom={66} />
    {/* Red points reach beyond the last column. */}
    <ListArea name="listBox" left={20} right={8} top={266} bottom={80} />
    <TextButton name="btn_1" size="small" label="缘 分" right={284} bottom={0} />
    <TextButton name="btn_2" size="small" label="出 售" right={144} bottom={0} />
    <TextButton name="btn_3" size="small" label="获 取" right={4} bottom={0} />
  </View>
);

/** What a star costs of one kind of chips, and how much of it is there. */
export const HeroDebrisExpendItem = (
  <View width={110} height={140}>
    <GoodsCell name="itemGoods" centerX={0} top={0} />
    <Image name="selectIcon" skin="common/add.png" centerX={0} top={28} visible={false} />
    <ProgressBar name="expBar1" width={110} height={16} top={104} />
    <RichText name="barValue" weight={700} width={130} align="center" centerX={0} top={118} />
  </View>
);

/** Chips that can be ticked. */
export const HeroDebrisItemView = (
  <View width={96} height={146}>
    <GoodsCell name="goodsItem" />
    <ChosenFrame name="selectIcon" centerX={0} top={-6} visible={false} />
    <Label name="nameTxt" fontSize={16} width={112} align="center" centerX={0} top={100} />
    <Label name="numTxt" weight={700} centerX={0} bottom={2} />
  </View>
);

/** Which chips to give for a star. */
export const HeroDebrisSelectDialog = (
  <Popup title="选择碎片" width={676} height={1064}>
    <HelpButton page={122} left={14} top={18} />
    <Box name="goodsBox" left={40} top={96} width={110} height={140} />
    <PaperPanel left={170} right={30} top={92} height={150} />
    <ListArea name="selectList" horizontal left={186} right={46} top={106} height={124} />
    <Label name="descImg" style="note" text="请在下方选择要消耗的碎片" left={296} top={156} />
    <Label name="desc" style="note" text="武将碎片消耗后不可找回" maxWidth={606} left={40} top={250} />
    <Cost name="furtherCost" right={34} top={240} />
    <Box name="nationBox" left={36} top={284} width={486} height={58} />
    <PaperPanel left={30} right={30} top={340} bottom={116} />
    <ListArea name="listBox" left={50} right={38} top={360} bottom={132} empty="emptyTips" />
    <TextButton name="btnPath" label="获 取" x={154} bottom={36} />
    <TextButton name="okBtn" tone="yellow" label="确 定" x={346} bottom={36} />
  </Popup>
);

/**
 * Both rows of the filter are built from these numbers, and each number does three jobs: it ends
 * the node's name, opens the label and sets the column. Star 2 gives cbHeroDebris2 and
 * cbCommonDebris2, both at x = 60 + (2 - 1) * 180 = 240; stars 1 and 3 stand at 60 and 420. The
 * columns count from 1, hence the subtraction. A fourth star would land at x = 600 in both rows
 * and add two more names for the code that reads the ticks.
 */
const stars = [1, 2, 3];

/** Which chips are picked by themselves. */
export const HeroDebrisSelectFilterDialog = (
  <Popup title="碎片筛选" height={430}>
    <SectionTitle text="武将碎片" centerX={0} top={96} />
    {stars.map((star) => (
      <Check name={`cbHeroDebris${star}`} label={`${star}星碎片`} x={60 + (star - 1) * 180} top={150} />
    ))}
    <SectionTitle text="通用碎片" centerX={0} top={210} />
    {stars.map((star) => (
      <Check name={`cbCommonDebris${star}`} label={`${star}星碎片`} x={60 + (star - 1) * 180} top={264} />
    ))}
    <TextButton name="btn" tone="yellow" label="确 定" centerX={0} bottom={36} />
  </Popup>
);
