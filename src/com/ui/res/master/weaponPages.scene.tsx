/*
 * Lays out the pages for a weapon's stars, its links with other weapons and its forging, together
 * with the rows and cells that go with them. The three pages share one build: the size in page,
 * then Figure above and Ground below, then a box as high as the ground that holds the page's own
 * parts. That box comes after Ground because later siblings are drawn over earlier ones. Rows are
 * 628 wide, which is what the lists leave: 676 - 8 - 8 - 16 - 16.
 */
import {
  Box,
  Check,
  ChosenFrame,
  embedded,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  NightPanel,
  Panel,
  PaperPanel,
  ProgressBar,
  RichText,
  RowGround,
  Sprite,
  sinking,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The size given here reserves the place of the cell: the left one spans x 136 to 232, the right
 * one 428 to 524, with the arrow between them.
 */
const Skill = embedded('MasterWeaponSkillItem', { width: 96, height: 124 });

/**
 * Spread into each page view. Top and bottom are set as well as the height, so the page is tied to
 * both edges of its container, while 1076 also serves below as the number to reckon with.
 */
const page = { width: 676, height: 1076, top: 0, bottom: 0 };
/**
 * Counted from the bottom edge. Figure ends where Ground begins because both use this value, and
 * so does the box with a page's contents; detailBtn stands 12 above it.
 */
const panelHeight = 590;
/**
 * Leaves room for the row of weapons. In MasterDialog that row ends at 184 + 132 = 316, and a page
 * placed in its container at 180 starts the figure at 180 + 140 = 320, just below it.
 */
const figureTop = 140;
/**
 * 1076 - 590 - 140 = 346. This is a fixed number for the title's placing, while the box of Figure
 * is tied to the edges and follows the real height of the page.
 */
const figureHeight = page.height - panelHeight - figureTop;

/** The chosen weapon in its light, between the row of weapons and the panel that tells of it. */
const Figure = () => (
  <Box left={0} right={0} top={figureTop} bottom={panelHeight} mouseThrough>
    <Sprite name="eff" centerX={0} centerY={10} />
    <Label
      name="titleName"
      style="picture"
      fontSize={28}
      weight={800}
      centerX={0}
      {...sinking(6, 1 / 5, figureHeight)}
    />
  </Box>
);

/**
 * Takes the mouse over its whole area, unlike Figure and the content box, which let it through.
 */
const Ground = () => <PaperPanel left={0} right={0} bottom={0} height={panelHeight} mouseEnabled />;

/** A weapon among others: its stars, and whether the player has it. */
export const MasterWeaponItem = (
  <View width={104} height={128}>
    <GoodsCell name="goodsItem" left={4} top={6} />
    <Image name="lockImg" skin="common/city_lock.png" anchor={0.5} x={52} y={54} scale={0.8} visible={false} />
    <Image name="showImg" skin="master/img_new.png" left={0} top={0} visible={false} />
    <ChosenFrame name="selecticon" left={-1} top={1} size={106} visible={false} />
    <Box name="starList" left={0} right={0} top={104} height={20} />
  </View>
);

/** What the next star of a weapon brings and takes. */
export const MasterWeaponSkillView2 = (
  <View {...page}>
    <Figure />
    <Ground />
    <Box left={8} right={8} bottom={0} height={panelHeight} mouseThrough>
      <Label name="lvStarUp" style="heading" centerX={0} top={14} />
      <Skill name="leftItem" x={136} y={52} />
      <Image name="imgAttr" skin="common/arrow.png" size={44} centerX={0} top={78} />
      <Skill name="rightItem" x={428} y={52} />
      <NightPanel left={16} right={16} top={150} height={92} />
      <Panel name="panel" left={32} right={32} top={158} height={76}>
        <RichText name="descHtml" style="night" width={596} wordWrap />
      </Panel>
      <Box name="attrList" left={16} right={16} top={250} height={156} />
      <Box name="starBox" left={0} right={0} top={416} height={134}>
        <ProgressBar name="bar" width={360} height={30} centerX={0} top={4} />
        <RichText name="valTxt" style="picture" width={360} align="center" centerX={0} top={6} />
        <TextButton name="lbGetPath" size="small" label="获 取" right={20} top={-6} />
        <TextButton name="starBtn" tone="yellow" size="large" centerX={0} top={48} />
      </Box>
      <Label name="autoTxt" style="note" centerX={0} bottom={14} />
    </Box>
  </View>
);

/**
 * The place is spread last, so a caller sets left or right while size and vertical centring stay
 * the same. In the attribute row star1 begins at 200 and star2 at 430, over the texts at 210 and
 * 440, so a side is readable with either stars or text filled in, not both.
 */
const Stars = ({ name, ...place }: { name: string; left?: number; right?: number }) => (
  <Box name={name} width={150} height={20} centerY={0} {...place} />
);

/** An attribute now and at the next star. */
export const MasterStarAttrItem2 = (
  <View width={628} height={38}>
    <Image name="bg" {...fill} />
    <Box name="boxChange" {...fill}>
      <Label name="attrNameTxt" left={32} centerY={0} />
      <Label name="attrValTxt" style="strong" left={210} centerY={0} />
      <Stars name="star1" left={200} />
      <Image skin="common/arrow.png" size={26} left={372} centerY={0} />
      <Label name="addTxt" style="strong" color="good" left={440} centerY={0} />
      <Stars name="star2" left={430} />
    </Box>
    <Box name="boxSIngle" {...fill} visible={false}>
      <Label name="lbSingleAttrName" left={180} centerY={0} />
      <Label name="lbSingleAttrValue" style="strong" left={360} centerY={0} />
      <Stars name="boxSingleStar" left={350} />
    </Box>
  </View>
);

/** What a weapon gives together with others. */
export const MasterWeaponLianXieView = (
  <View {...page}>
    <Figure />
    <Ground />
    <Box left={8} right={8} bottom={0} height={panelHeight} mouseThrough>
      <Label name="lbCurrLianxieStar" style="name" centerX={0} top={26} />
      <Box name="attrList" left={16} right={16} top={88} height={330} />
      <Label style="note" text="集齐神兵并达到星级，即可激活连携属性" centerX={0} bottom={124} />
      <TextButton name="btnLianxie" tone="yellow" size="large" label="神兵连携" centerX={0} bottom={28} />
    </Box>
  </View>
);

/**
 * The bond's name may be 156 wide from 24, so it ends at 180 at the latest and keeps 10 clear of
 * txtName. The value is held at the right edge and grows leftwards.
 */
export const MasterAttrItem2 = (
  <View width={628} height={50}>
    <Image name="bg" {...fill} />
    <Label name="bondTxt" style="strong" fontSize={20} maxWidth={156} left={24} centerY={0} />
    <Label name="txtName" left={190} centerY={0} />
    <Label name="txtVal" style="strong" color="good" right={28} centerY={0} />
  </View>
);

/**
 * Needs a parent about 660 wide, as x is fixed: the buttons span 122 to 322 and 348 to 548. The
 * centred maxBox then covers 230 to 430, across both, so the buttons have to be hidden when it is
 * shown. It sits 4 lower than they do, at 16 for a bottom of 20.
 */
const ForgeButtons = ({ bottom }: { bottom: number }) => (
  <>
    <TextButton name="forgeBtn" label="进 阶" x={122} bottom={bottom} width={200} />
    <TextButton name="allForgeBtn" tone="yellow" label="一键进阶" x={348} bottom={bottom} width={200} />
    <Box name="maxBox" centerX={0} width={200} height={70} bottom={bottom - 4} visible={false}>
      <Image skin="common/max_stamp.png" centerX={0} centerY={0} />
    </Box>
  </>
);

/** The stones that a weapon takes on the way to its next stage. */
export const MasterWeaponForgeView = (
  <View {...page}>
    <Figure />
    <TextButton name="detailBtn" size="small" label="详 情" right={0} bottom={panelHeight + 12} />
    <Ground />
    <Box left={8} right={8} bottom={0} height={panelHeight} mouseThrough>
      <HBox name="attrBox" centerX={0} top={16} gap={36}>
        {[1, 2, 3].map((line) => (
          <RichText name={`attrTxt${line}`} width={180} align="center" />
        ))}
      </HBox>
      <Box name="goodsList" left={16} right={16} top={50} height={312} />
      <Box name="talList" left={24} right={24} top={370} height={124} />
      <ForgeButtons bottom={20} />
    </Box>
  </View>
);

/** A stone: what it gives, and how many the weapon has taken. */
export const WeaponForgeItem = (
  <View width={628} height={98}>
    <RowGround />
    <Box name="box" {...fill}>
      <GoodsCell name="goodsItem" left={16} top={7} scale={0.88} />
      <Label name="nameTxt" style="heading" left={118} top={16} />
      <Label name="attrTxt" left={118} top={54} />
      <Label name="progressTxt" style="strong" left={300} top={52} />
      <Image name="maxImg" skin="common/max_lv.png" right={24} centerY={0} scale={0.8} visible={false} />
      <Check name="checkImg" label="" right={50} centerY={0} mouseEnabled={false} />
      <TextButton name="getBtn" size="small" label="获 取" right={20} centerY={0} visible={false} />
    </Box>
  </View>
);

/**
 * Two of these fit side by side in the 612 that talList measures, and three rows of 40 fit in its
 * height of 124. The text has a fixed height, so a single line stands in the middle of the row.
 */
export const MasterForgeAttrItem = (
  <View width={300} height={40}>
    <RichText name="descTxt" style="note" width={300} height={40} valign="middle" />
  </View>
);
