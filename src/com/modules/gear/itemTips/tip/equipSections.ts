/*
 * Builds the texts and buttons that a tip shows for equipment, as a list of sections in the order
 * of display. Two objects run through nearly all the builders: `vo` is the item that was tapped,
 * with its own levels and hero, and `piece` is the whole piece whose type is looked up in the
 * tables. For whole pieces both are the same object; for fragments they differ, so it matters
 * which one a line reads. Nothing is kept between calls, and buttons act only when pressed.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { openScreen } from '#ui/dialogs/openScreen';
import { awaken, canAwaken } from '../../equip/awakening.ts';
import { EquipDataCenter } from '../../equip/EquipDataCenter.ts';
import { awakeningConditions } from '../../forge/awakeningConditions.ts';
import { carveSuitLines, carveSuitTitle } from '../../forge/carvings.ts';
import { ForgeDataCenter } from '../../forge/ForgeDataCenter.ts';
import { attributeLine, baseAttributes, linesOf, type SectionButton, type TipSection } from './section.ts';

const { TYPE_FORGE, TYPE_REFINE, TYPE_CARVE, TYPE_STAR, TYPE_ENCHANT } = ForgeDataCenter;
const notYet = '未激活';

/** What a tip says about equipment. Fragments speak of the piece that can be made of them, at level 0. */
export function equipSections(vo: GoodsVO, leadsOn: boolean): TipSection[] {
  const piece = wholePiece(vo);
  // The smithy takes whole pieces only.
  const hasButtons = leadsOn && !vo.isEquipDebris;
  // A list of one or none, so that it can be spread into either of two places: at the very top
  // once the item can be awakened, below the forgings until then.
  const awakening = EquipDataCenter.instance.isJuexingColor(piece.goods) ? [awakeningOf(vo, piece, hasButtons)] : [];
  const isReady = canAwaken(vo);
  return [
    ...(isReady ? awakening : []),
    baseAttributes(piece),
    ...forgings.filter(({ type }) => isForgedSo(piece, type)).map((forging) => forged(forging, vo, piece, hasButtons)),
    ...(isReady ? [] : awakening),
    carveSuit(vo, piece),
    suit(vo, piece),
    starTalent(vo, piece),
  ];
}

/** The piece that can be made of fragments, by composing or else by awakening. Whole pieces stay as they are. */
function wholePiece(vo: GoodsVO): GoodsVO {
  if (!vo.isEquipDebris) return vo;
  const { typeId } = vo;
  // A function and not a value, so that the awakening table is searched only when the composing
  // table has no row for the fragment.
  const awakened = () =>
    [...ConfigManager.cfg_equip_awakeCache.values()].find(({ costs_1, costs_2 }) =>
      [costs_2, costs_1].some((cost) => cost?.includes(String(typeId))),
    );
  const target = (ConfigManager.cfg_item_composeCache.get(typeId) ?? awakened())?.target_item_id;
  // The new object is made from the type alone and carries nothing of the player's. A fragment
  // without a target stands for itself.
  return target ? GoodsVO.GetVoByTypeId(target) : vo;
}

// ---- forging ----

interface Forging {
  /**
   * One of the `TYPE_` constants. It also serves as the child id when the smithy is opened, so
   * both must stay the same numbers.
   */
  type: number;
  node: string;
  title: string;
  label: string;
  /**
   * Gets the tapped item, not the whole piece, and the highest level that the piece can reach.
   * Carving and stars have no such scale in their line and ignore `max`.
   */
  levelLine(vo: GoodsVO, max: number): string;
}

/**
 * The order here is the order in the tip, as filtering and mapping keep it.
 */
const forgings: readonly Forging[] = [
  {
    type: TYPE_FORGE,
    node: 'forgeBtn',
    title: '强化属性',
    label: '强 化',
    levelLine: ({ strength }, max) => `强化等级：${strength}/${max}`,
  },
  {
    type: TYPE_REFINE,
    node: 'refineBtn',
    title: '精炼属性',
    label: '精 炼',
    levelLine: ({ refine }, max) => `精炼等级：${refine}/${max}`,
  },
  {
    type: TYPE_CARVE,
    node: 'carveBtn',
    title: '刻印属性',
    label: '刻 印',
    // Carving shows the name of its suit instead of a number. A carved piece without a suit entry
    // gets an empty name, not the text for inactive.
    levelLine: ({ carve, cfgCarveSuit }) => `当前品质：${carve > 0 ? (cfgCarveSuit?.suit_name ?? '') : notYet}`,
  },
  {
    type: TYPE_STAR,
    node: 'starBtn',
    title: '升星属性',
    label: '升 星',
    levelLine: (vo) => `星级等级：${isStarred(vo) ? `${vo.equipStar} 星` : notYet}`,
  },
  {
    type: TYPE_ENCHANT,
    node: 'enchantBtn',
    title: '附魔属性',
    label: '附 魔',
    levelLine: ({ enchant }, max) => `附魔等级：${enchant}/${max}`,
  },
];

/**
 * Progress towards the first star counts, too: with 0 stars and some experience the line reads `0
 * 星` and not `未激活`.
 */
const isStarred = ({ equipStar, equipStarExp }: GoodsVO) => equipStar > 0 || equipStarExp > 0;

/** Whether a piece can get a kind of forging. Strengthening and refining are for every piece. */
function isForgedSo({ typeId }: GoodsVO, type: number): boolean {
  if (type === TYPE_CARVE) return ForgeDataCenter.instance.isEquipCarve(typeId);
  if (type === TYPE_STAR) return ForgeDataCenter.instance.isEquipStar(typeId);
  return type !== TYPE_ENCHANT || ForgeDataCenter.instance.isEquipEnchant(typeId);
}

/**
 * Levels and the red mark come from the tapped item, the maximum and the attributes from the whole
 * piece. The mark can show only when the item has a hero.
 */
function forged(forging: Forging, vo: GoodsVO, piece: GoodsVO, hasButton: boolean): TipSection {
  const { type, node, title, label, levelLine } = forging;
  const max = ForgeDataCenter.instance.getEquipMaxForgeLevel(type, piece.typeId);
  // Strengthening, refining and enchanting count as begun even at level 0. Carving and stars list
  // no attributes until something has been done to the item.
  const isBegun = type === TYPE_CARVE ? vo.carve > 0 : type !== TYPE_STAR || isStarred(vo);
  const attributes = isBegun ? piece.getEquipStengthAttr(type) : [];
  return {
    name: node,
    title,
    text: linesOf([levelLine(vo, max), ...attributes.map(attributeLine)]),
    button: hasButton
      ? {
          label,
          isRed: vo.hero_id > 0 && EquipDataCenter.instance.isForgeRedPoint(type, vo.goods) > 0,
          press: () => openForge(vo, type),
        }
      : undefined,
  };
}

/**
 * Returns before anything else if this page of the smithy isn't open, so the tip stays. Otherwise
 * the smithy opens with the item and its hero, and the tip closes.
 */
function openForge(vo: GoodsVO, type: number): void {
  if (!SystemAccess.isSysOpen(PanelEventConstants.FORGE, type)) return;
  const page = { child_id: type, hero_id: vo.hero_id, goodsVO: vo };
  openScreen(ModuleCommand.OPEN_FORGE_DIALOG, page);
  DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GOOD_TIPS);
}

// ---- awakening ----

const conditionTexts: Readonly<Record<number, (max: number) => string>> = {
  // Each type that `awakeningConditions` returns needs an entry here, because the function found
  // is called at once and a missing one would throw. With a `max` of 10 this one gives `强化10级`.
  [TYPE_FORGE]: (max) => `强化${max}级`,
  [TYPE_REFINE]: (max) => `精炼${max}级`,
  [TYPE_CARVE]: () => '刻印满级',
  [TYPE_STAR]: (max) => `升星${max}星`,
  [TYPE_ENCHANT]: (max) => `附魔${max}级`,
};

/**
 * The button is there before the item can be awakened, but grey; the red mark appears when it can.
 * Met conditions are green and the others red, so the player sees what is left to do.
 */
function awakeningOf(vo: GoodsVO, piece: GoodsVO, hasButton: boolean): TipSection {
  const isReady = canAwaken(vo);
  const promise = '可激活觉醒功能，激发装备更大潜能';
  const button: SectionButton = { label: '觉 醒', isRed: isReady, isGray: !isReady, press: () => awaken(vo) };
  return {
    title: '装备觉醒',
    text: linesOf([
      ColorUtil.GetColorHtml(promise, isReady ? ColorUtil.FONT_GREEN : ColorUtil.FONT_BLUE),
      ...awakeningConditions(vo, piece.typeId).map(({ type, max, isMet }) =>
        ColorUtil.GetColorHtml(conditionTexts[type](max), isMet ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED),
      ),
    ]),
    button: hasButton ? button : undefined,
  };
}

// ---- suits ----

/** What the hero gets for wearing some pieces of a suit; green when he wears them. */
function effectLine(title: string, row: object, isActive: boolean): string {
  const { instance: attributes } = FightAttrMgr;
  const line = title + attributes.attrVo2String(attributes.parseAttrVo(row), '+', '　');
  return isActive ? ColorUtil.GetColorHtml(line, ColorUtil.FONT_GREEN) : line;
}

/** The suit that the piece's carving counts for, or the first one. */
function carveSuit(vo: GoodsVO, piece: GoodsVO): TipSection {
  // An uncarved item has 0 and is shown the suit of level 1; an item carved to 3 is shown that of
  // level 3.
  const level = Math.max(1, vo.carve);
  const title = '刻印套装';
  if (!ForgeDataCenter.instance.isEquipCarve(piece.typeId)) return { title };
  return {
    title,
    text: linesOf([carveSuitTitle(level), ...carveSuitLines(level, ForgeDataCenter.instance.wornWith(vo))]),
  };
}

function suit(vo: GoodsVO, piece: GoodsVO): TipSection {
  const { suit_id } = piece.item;
  // Both are copied onto the objects made for the members of the suit, which come from the item
  // table and have no hero of their own.
  const { hero_id, wornTogether } = vo;
  // With 3 pieces worn, an effect for 2 pieces turns green and one for 4 stays plain. Items
  // without a suit are counted under id 0, which does no harm as they have no effects to compare.
  const worn = ForgeDataCenter.instance.wornWith(vo).filter(({ item }) => item.suit_id === suit_id).length;
  const members = (suit_id > 0 && ConfigManager.cfg_itemSuitCache.get(suit_id)) || [];
  const effects = (suit_id > 0 && ConfigManager.cfg_suit_attr_Cache.get(suit_id)) || [];
  return {
    title: '套装属性',
    goods: members.map((item) => Object.assign(GoodsVO.GetVoByCfgItem(item), { hero_id, wornTogether })),
    text: linesOf(effects.map((row) => effectLine(`【${row.num}件效果】`, row, row.num <= worn))),
  };
}

// ---- talent ----

/** The talent of the piece's star, or else the next one to come. */
function starTalent(vo: GoodsVO, piece: GoodsVO): TipSection {
  const title = '升星天赋';
  const rows = ConfigManager.cfg_equip_starCache.get(piece.typeId) ?? [];
  const current = rows.find(({ star }) => star === vo.equipStar);
  // Copied first, because `sort` works in place and would reorder the rows held in the cache. If
  // only stars 3 and 6 have a text, an item with 4 stars gets the row of star 6, and one with 3
  // stars gets its own.
  const next = [...rows]
    .sort((a, b) => a.star - b.star)
    .find(({ star, desc_1 }) => star >= vo.equipStar && desc_1 !== '');
  // Past the last star with a text there is no next talent, and a star without a row has no
  // current one. Either way only the title is left.
  if (!current || !next) return { title };
  const text = `【${next.star}星天赋】<br/>${next.desc_1}`;
  // The copied list holds the same row objects, so comparing them by identity works: the talent is
  // active if the row found is that of the item's own star.
  const isActive = next === current;
  return {
    title,
    text: isActive
      ? ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN)
      : text + ColorUtil.GetColorHtml('(未激活)', ColorUtil.FONT_RED),
    button: {
      label: '详 情',
      isRed: false,
      // Passes on the whole piece, so the details opened from a fragment are those of what it
      // becomes.
      press: () => openScreen(ModuleCommand.OPEN_FORGE_STAR_SKILL_DIALOG, piece),
    },
  };
}
