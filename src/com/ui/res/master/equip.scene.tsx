/*
 * Lays out the lord's equipment as constant element trees: a page for wearing it, one for raising
 * its level, and popups for the bag, composing, special pieces and refine suits. Nothing here
 * keeps state or handles a tap. Parts carry names such as item1 or btnCompose for code to find
 * them by, so a rename has to be made on both sides. Repeated cells go through embedded, which
 * takes a view's name as a string, and a size. The trees are built while the module loads, so
 * shared constants and cells must stand above the trees that use them.
 */
import {
  Box,
  ChosenFrame,
  CloseHint,
  Costs,
  Dialog,
  EmptyTips,
  embedded,
  fill,
  GoodsCell,
  HBox,
  Image,
  Label,
  ListArea,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  SectionTitle,
  Sprite,
  TextButton,
  TextRow,
  TopInsTips,
  VBox,
  View,
} from '../kit.tsx';

/**
 * The size repeats that of the root of MasterEquipItem, so the two have to change together. Six of
 * them with gaps of 10 make 6 * 104 + 5 * 10 = 674, which just fits the page width of 676. On the
 * first page odd places go left and even ones right, in pairs: place 4 gives floor(3 / 2) = 1 and
 * so the middle height, 38.
 */
const Place = embedded('MasterEquipItem', { width: 104, height: 132 });
/**
 * Again the size of the view's own root, 100 by 128. A row of these at top 328 ends at 456, which
 * leaves 18 before the two small buttons at 474.
 */
const SkillCell = embedded('MasterEquipSkillItem', { width: 100, height: 128 });

/** A place that hasn't opened yet. */
const LockedPlace = (props: { right: number; top?: number; centerY?: number }) => (
  <Box name="lock_item" size={96} mouseEnabled {...props}>
    <Image skin="common/itemBg0.png" {...fill} />
    <Image skin="common/city_lock.png" centerX={0} centerY={0} />
    <Label style="picture" fontSize={18} text="未开启" centerX={0} top={100} />
  </Box>
);

/**
 * Spread into the root of both pages, so that they cover the same area. Their parts hang from the
 * top or the bottom edge, and the boxes between take what is left: at a height of 1076 that is
 * 1076 - 344 = 732 around the lord, and 1076 - 150 - 560 = 366 around the big icon.
 */
const page = { width: 676, height: 1076, top: 0, bottom: 0 };
/**
 * Height of the paper at the foot of the first page, and also the lower end of the lord's area, so
 * both move together. The attribute panel takes 344 - 140 = 204 from 112 upwards; it ends at 316,
 * 28 below the paper's upper edge. The value must stay well above 140, or no room is left for
 * attributes.
 */
const panelHeight = 344;
/**
 * The same for the strengthening page, whose paper is higher. The empty tips start at (560 - 270)
 * / 2 = 145, which centres something 270 high on the paper, and the suit button at 490 stays near
 * its upper edge. Tips, suit button and automatic button are siblings of contentBox, so hiding
 * that box leaves them as they are.
 */
const trainingHeight = 560;

/** The lord among what he wears, and everything that it gives. */
export const MasterEquipInsView = (
  <View {...page}>
    <Box left={0} right={0} top={0} bottom={panelHeight} mouseThrough>
      <Image name="topBg" width={420} height={160} centerX={0} bottom={-10} />
      <Sprite name="roleIcon" centerX={0} bottom={-16} />
      {[1, 2, 3, 4, 5, 6].map((place) => (
        <Place
          name={`item${place}`}
          {...(place % 2 ? { left: 16 } : { right: 16 })}
          centerY={[-138, 38, 214][Math.floor((place - 1) / 2)]}
        />
      ))}
      <LockedPlace right={20} centerY={-324} />
    </Box>
    <PaperPanel left={0} right={0} bottom={0} height={panelHeight} mouseEnabled />
    <Panel name="attrPanel" left={68} right={60} bottom={112} height={panelHeight - 140}>
      <VBox name="attrBox" gap={20} />
    </Panel>
    <EmptyTips name="emptyUI" bottom={78} />
    <TextButton name="btnBag" size="large" label="装备包裹" x={76} bottom={22} />
    <TextButton name="btnCultivate" tone="yellow" size="large" label="一键养成" x={368} bottom={22} />
  </View>
);

/** A place of the lord's equipment: what is worn there, or the outline of what belongs there. */
export const MasterEquipItem = (
  <View width={104} height={132}>
    <Image skin="common/itemBg0.png" size={96} left={4} top={4} />
    <Image name="imgBg" size={72} left={16} top={16} />
    <GoodsCell name="goodsItem" left={4} top={4} visible={false} />
    <ChosenFrame name="imgSelect" size={106} left={-1} top={-1} visible={false} />
    <Label name="txtDesc" style="picture" fontSize={18} centerX={0} top={104} />
  </View>
);

/** A place at its level and at the next one. Strengthening and refining look alike. */
export const MasterEquipStrengthView = (
  <View {...page}>
    <HBox left={0} top={6} gap={10}>
      {[1, 2, 3, 4, 5, 6].map((place) => (
        <Place name={`item${place}`} />
      ))}
    </HBox>
    <Box left={0} right={0} top={150} bottom={trainingHeight} mouseThrough>
      <Image name="topBg" width={420} height={160} centerX={0} bottom={0} />
      <Image name="bigIcon" size={240} centerX={0} bottom={70} />
      <LockedPlace right={4} top={10} />
    </Box>
    <PaperPanel left={0} right={0} bottom={0} height={trainingHeight} mouseEnabled />
    <EmptyTips name="emptyUI" bottom={(trainingHeight - 270) / 2} />
    <Box name="contentBox" left={0} right={0} bottom={0} height={trainingHeight} mouseThrough>
      <SectionTitle name="titleTxt" text="装备强化" centerX={0} top={24} />
      <Label name="txtName" left={40} top={90} />
      <Label name="txtOldLv" style="name" left={284} top={84} />
      <Image name="jianTouIcon" skin="common/arrow.png" size={32} left={402} top={86} />
      <Label name="txtNewLv" style="name" color="good" left={484} top={84} />
      <Image name="maxImg" skin="common/max_lv.png" right={70} top={78} visible={false} />
      <Box name="attrBox" left={24} right={24} top={134} height={156} />
      <Label name="txtCostTitle" style="heading" left={40} top={314} />
      <Costs names={['cost1', 'cost2']} left={190} top={306} gap={20} />
      <TextButton name="btn1" label="强 化" x={48} bottom={130} width={270} />
      <TextButton name="btn5" label="强化5次" x={358} bottom={130} width={270} />
    </Box>
    <TextButton name="btnSuit" size="small" label="套 装" right={20} bottom={trainingHeight - 70} />
    <TextButton name="btnAuto" tone="yellow" size="large" label="一键强化" centerX={0} bottom={28} />
  </View>
);

/** An attribute at the level of the place and at the next one. */
export const MasterEquipStrengthAttrItem = (
  <View width={628} height={48}>
    <Image name="itemBg" {...fill} />
    <Label name="txtKey" left={16} centerY={0} />
    <Label name="txtOldVal" style="strong" left={260} centerY={0} />
    <Image name="imgArrow" skin="common/arrow.png" size={28} left={380} centerY={0} />
    <Label name="txtNewVal" style="strong" color="good" left={460} centerY={0} />
  </View>
);

// ---- the bag, and what is composed from it ----

export const MasterEquipBagDialog = (
  <Popup title="装备包裹" width={700} height={872}>
    <Box name="boxTab" left={24} top={92} width={652} height={54} />
    <ListArea name="boxGoods" left={34} right={34} top={164} bottom={130} />
    <Label name="emptyTxt" style="strong" centerX={0} bottom={128} visible={false} />
    <TextButton name="btn" tone="yellow" size="large" label="一键合成" centerX={0} bottom={32} />
  </Popup>
);

/**
 * Four cells, three signs and the six gaps between them need 4 * 120 + 3 * 28 + 6 * 6 = 600, so a
 * wider cell widens the whole row by four times as much.
 */
const ComposeCell = embedded('MasterComposeItem', { width: 120, height: 190 });

/** Between two pieces, as high as they are. */
const Sign = ({ name, skin }: { name: string; skin: string }) => (
  <Box name={name} width={28} height={96}>
    <Image skin={skin} size={28} centerY={0} />
  </Box>
);

/** A piece becomes the next better one. */
export const MasterEquipComposeDialog = (
  <Popup title="装备合成" height={520} closable={false}>
    <Label name="txtTip" style="strong" text="是否消耗以下装备合成目标装备" centerX={0} top={104} />
    <HBox name="composeBox" centerX={0} top={158} gap={6}>
      <ComposeCell name="cost1" />
      <Sign name="plus1" skin="common/add.png" />
      <ComposeCell name="cost2" />
      <Sign name="plus2" skin="common/add.png" />
      <ComposeCell name="cost3" />
      <Sign name="arrow" skin="common/arrow.png" />
      <ComposeCell name="target" />
    </HBox>
    <TextButton name="btnCannel" label="取 消" x={112} bottom={48} />
    <TextButton name="btnCompose" tone="yellow" label="合 成" x={352} bottom={48} />
  </Popup>
);

/**
 * The lines are placed by fixed tops, not stacked: the cost ends at 134 + 28 = 162, just before
 * the number at 164. A larger font or a second line in one would run into the next.
 */
export const MasterEquipComposeItem = (
  <View width={120} height={190}>
    <GoodsCell name="goodItem" centerX={0} top={0} />
    <Label name="txtName" style="strong" fontSize={20} centerX={0} top={104} />
    <RichText name="txtCost" style="strong" width={120} align="center" top={134} height={28} />
    <Label name="txtNum" style="note" centerX={0} top={164} />
  </View>
);

/** One of the skills that the mirror and the kit teach. */
export const MasterEquipSkillItem = (
  <View width={100} height={128}>
    <Image name="icon" size={84} centerX={0} top={4} />
    <Image name="lockImg" skin="common/city_lock.png" centerX={0} top={24} visible={false} />
    <Label name="lvTxt" style="picture" fontSize={18} right={8} top={66} />
    <Label name="attrTxt" style="note" weight={700} centerX={0} top={94} />
  </View>
);

/**
 * Counted from 1, because the numbers become the names skill1 to skill5. The row is 5 * 100 + 4 *
 * 10 = 540 wide, within the 560 of the attribute text above it; a sixth would make it 650.
 */
const skills = [1, 2, 3, 4, 5];

/** The worn mirror or kit, with its skills and what can be done with it. */
export const MasterSpecialTipDialog = (
  <Popup title="特殊装备" height={700}>
    <GoodsCell name="goodsItem" left={48} top={100} />
    <Label name="nameTxt" style="name" left={168} top={104} />
    <Label name="stageTxt" left={168} top={150} />
    <RichText name="attrTxt" width={560} left={48} top={212} leading={4} />
    <SectionTitle text="装备技能" centerX={0} top={272} />
    <HBox centerX={0} top={328} gap={10}>
      {skills.map((place) => (
        <SkillCell name={`skill${place}`} />
      ))}
    </HBox>
    <TextButton name="btnInfo" size="small" label="技能属性" left={100} top={474} width={180} />
    <TextButton name="btnUpAll" size="small" tone="yellow" label="一键升级" right={100} top={474} width={180} />
    <HBox centerX={0} bottom={48} gap={40}>
      <TextButton name="btnCompose" label="培 养" />
      <TextButton name="btnChange" label="更 换" />
    </HBox>
  </Popup>
);

/**
 * The height matches the dialog: 640 less the 80 kept free at the bottom is 560. The button stands
 * in that strip, while the closing hint hangs 48 below the dialog's edge and would vanish if the
 * dialog were clipped to its size.
 */
const Piece = embedded('GoodsContrastView', { width: 346, height: 560 });

/** A mirror or kit of the bag, with the button to wear it. */
export const MasterSpecialEquipDialog = (
  <Dialog width={346} height={640}>
    <Piece name="pieceView" left={0} top={0} bottom={80} />
    <TextButton name="btnLoad" tone="yellow" label="装 备" centerX={0} bottom={2} />
    <CloseHint centerX={0} bottom={-48} />
  </Dialog>
);

/** A skill at its level and at the next one. */
export const MasterEquipCultivateDialog = (
  <Popup title="技能升级" height={480}>
    <Image name="icon" size={84} centerX={0} top={96} />
    <Label name="nameTxt" style="heading" centerX={0} top={188} />
    <RichText name="curLvHtml" width={260} left={50} top={232} align="center" />
    <RichText name="nextLvHtml" width={260} right={50} top={232} align="center" />
    <RichText name="txtAttr" width={260} left={50} top={266} align="center" />
    <RichText name="txtUp" width={260} right={50} top={266} align="center" />
    <Costs names={['cost1', 'cost2']} name="costBox" centerX={0} top={310} gap={20} />
    <TextButton name="btn" tone="yellow" label="升 级" centerX={0} bottom={40} />
  </Popup>
);

// ---- refine suits ----

export const MasterEquipRefineSuitDialog = (
  <Popup title="精炼套装" height={920}>
    <Panel name="panel" left={30} right={30} top={96} bottom={40}>
      <VBox name="suitBox" gap={10} />
    </Panel>
  </Popup>
);

/**
 * The root has a fixed height of 46, with the title 4 below its top, so that a column can stack it
 * without measuring the text. With a gap of 10, as in suitBox, whatever follows starts 56 further
 * down.
 */
export const MasterEquipRefineSuitTitleItem = (
  <View width={580} height={46}>
    <SectionTitle name="titleTxt" centerX={0} top={4} />
  </View>
);

/**
 * Without props the row takes its size, style and part names from the kit's defaults, so a change
 * to TextRow there also changes this row.
 */
export const MasterEquipRefineSuitItem = <TextRow />;

/** Suits that hold now. */
export const MasterEquipRefineSuitSuccDialog = (
  <Dialog width={720} height={780}>
    <TopInsTips name="topIns" height={690} />
    <Label name="txtTitle" style="picture" fontSize={28} weight={800} centerX={0} top={206} />
    <Panel name="contentPanel" left={80} right={80} top={264} height={380}>
      <RichText name="descTxt" style="picture" width={560} align="center" leading={12} />
    </Panel>
  </Dialog>
);
