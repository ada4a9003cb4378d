import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { StringUtil } from '#core/util/StringUtil';
import { people, personNamed } from '../../content/people.ts';
import { cardAt, characters, wayToCards } from '../characters.ts';
import { fashions, wayToFashions } from '../events/fashions.ts';
import { careerOf, firstStarOf } from '../fighters.ts';
import { divineMaterials, lordEquipment, lordMaterials } from '../gear/lordItems.ts';
import { heroMaterials } from '../heroes/heroMaterials.ts';
import { amountIn, numbered } from '../rows.ts';
import { commanderItems } from '../wars/warItems.ts';
import { attack, type Gain, hp, magicDefence, physicalDefence, speed } from './attributes.ts';
import type { Item } from './item.ts';

const { TYPE_ITEM, TYPE_EQUIP, TYPE_DEBRIS, TYPE_GIFT } = ItemConst;
/** The pages of the bag. */
const page = { equip: 1, prop: 2, soul: 3, chart: 4 };
const qualityNames = ['', '精铁', '青铜', '镔铁', '赤金', '龙鳞', '天命'];

/** The way of things that idle heroes earn by themselves. The client offers books from the bag beside it. */
export const wayOfTime = 2;
/** The ways to places where things are earned by playing. */
export const wayTo = {
  campaign: 1,
  arena: 4,
  tavern: 5,
  war: 6,
  dailyBoxes: 7,
  experienceCopies: 8,
  stable: 9,
  mountBook: 10,
  warAbroad: 11,
  teamBosses: 12,
  refiningCopies: 13,
  soulCopies: 14,
  meritAbroad: 15,
  /** Things that idle heroes find on some passes only. */
  someLands: 16,
} as const;
/** The ways to activities, for items that only these need. */
export const wayToActivity = {
  iceCave: 311,
  puzzle: 312,
  heroAct: 313,
  springMarket: 314,
  springMonster: 315,
  maze: 316,
  cityTour: 317,
  heroActShop: 318,
  dice: 319,
  cauldron: 320,
  duels: 321,
  prepareTasks: 322,
  preparePacks: 323,
  huntBoxes: 324,
  drops: 325,
} as const;

// ---- amounts that the role holds ----

const currencies: Item[] = [
  { type_id: ItemConst.COST_GOLD, name: '元宝', icon: 'ingot_1', color: 5, trans_attr: 'gold' },
  { type_id: ItemConst.COST_SILVER, name: '银币', icon: 'coin_1', color: 3, trans_attr: 'silver' },
  { type_id: ItemConst.COST_EXP, name: '主公经验', icon: 'book_1', color: 4, trans_attr: 'exp' },
  {
    type_id: ItemConst.COST_HERO_EXP,
    name: '武将经验',
    icon: 'talisman_5',
    color: 4,
    trans_attr: 'hero_exp',
    desc: '用于提升武将等级。背包里的兵书，读罢即化作武将经验。',
    get_path: `1|${wayOfTime}`,
  },
  { type_id: ItemConst.COST_HERO_HUN, name: '将魂', icon: 'incense_1', color: 4, trans_attr: 'hero_soul' },
  { type_id: ItemConst.COST_MING_WANG, name: '名望', icon: 'medal_4', color: 4, trans_attr: 'prestige' },
  { type_id: ItemConst.COST_FORAGE, name: '粮草', icon: 'grain_1', color: 3, trans_attr: 'forage' },
  { type_id: ItemConst.COST_TRIVAL, name: '政务值', icon: 'scroll_2', color: 4, trans_attr: 'travel_score' },
  { type_id: GameConst.ITEM_TYPE_GONG_JI, name: '功勋', icon: 'medal_6', color: 4, trans_attr: 'zhan_gong' },
  {
    type_id: ItemConst.COST_HUFU,
    name: '虎符',
    icon: 'token_10',
    color: 5,
    trans_attr: 'hufu',
    get_path: String(wayToActivity.drops),
  },
];

// ---- what is used up ----

const prop = (type_id: number, name: string, icon: string, color: number, cells: Partial<Item> = {}): Item => ({
  type_id,
  name,
  icon,
  color,
  big_type: TYPE_ITEM,
  bag_page_id: page.prop,
  ...cells,
});

/** Pays for fights with the Nian monster. */
export const firecracker = 12000123;

/** The item that lights the pieces of a column of the puzzle. */
export const puzzleItem = (column: number) => 12000400 + column;

const characterCards = characters.map((character, index) => {
  return prop(cardAt(index + 1), `${character}字牌`, `character_${index + 1}`, 4, {
    kind: ItemConst.COST_BRAND,
    get_path: String(wayToCards),
  });
});

/** Comes with many rewards, and the market takes it in place of gold. */
export const wine = 12000101;
export const [vintageWine, starSand] = [12000102, 12000121] as const;

/** Cells for items that hold others. Their tips list the content by themselves. */
const opened = { kind: ItemConst.COST_FIXED_BOX, can_use: 1, batch_use: 1 };

export const [candiedFruit, silverCharm] = [12000133, 12000136] as const;
/** The currency that victories in the arena bring. */
export const pennant = 12000134;
/** How many idle hours of silver a charm brings. */
const charmHours = 2;

export const props: Item[] = [
  prop(wine, '杜康酒', 'wine_3', 4, { desc: '在【充值】的商城可换取进阶丹与兵书。' }),
  prop(vintageWine, '陈年杜康', 'jar_3', 5, { ...opened, light: 50 }),
  prop(ItemConst.COST_JIAN_LIAN_SHI_1, '精炼石', 'jade_2', 3, {
    kind: ItemConst.COST_JIAN_LIAN_SHI,
    prop_value: 10,
    desc: '在【铁匠铺】精炼装备时使用，提升装备属性。',
    link: String(PanelEventConstants.SMITHY),
  }),
  prop(ItemConst.EQUIP_WAKEFUL, '觉醒丹', 'bottle_2', 5),
  // A box, so that a red point calls the player to open it: he wouldn't look for experience in his bag.
  prop(ItemConst.ITEM_HERO_EXP_CARD, '兵书', 'book_4', 4, opened),
  prop(ItemConst.ITEM_HERO_STAGE_SMALL, '进阶丹', 'bottle_5', 4, {
    desc: '在【武将】的进阶页使用，提升武将等阶。',
    link: `${PanelEventConstants.HERO_INFO}|2`,
  }),
  prop(ItemConst.ITEM_HERO_STAGE_BIG, '极品进阶丹', 'bottle_8', 6, { light: 102 }),
  prop(ItemConst.ITEM_YUANG_WU_LING_ID, '演武令', 'token_5', 3),
  prop(ItemConst.TREASURE_COMMON, '寻宝罗盘', 'compass_4', 3, {
    desc: '在【寻宝】中使用，每个可寻宝一次。',
    link: String(PanelEventConstants.TREASURE),
  }),
  prop(ItemConst.TREASURE_ADVANCED, '秘宝罗盘', 'compass_2', 5),
  prop(firecracker, '爆竹', 'cracker_1', 4, { get_path: String(wayToActivity.springMarket) }),
  prop(ItemConst.COST_SPRING_SCORE, '新春活跃度', 'flag_4', 4, { get_path: String(wayToActivity.springMonster) }),
  prop(ItemConst.PREPARE_LOTTETY, '军备奖券', 'ticket_3', 4, {
    get_path: `${wayToActivity.prepareTasks}|${wayToActivity.preparePacks}`,
  }),
  prop(ItemConst.PREPARE_LOW_SACRIFICE, '黄酒', 'jar_1', 3, {
    get_path: `${wayToActivity.duels}|${wayToActivity.preparePacks}`,
  }),
  prop(ItemConst.PREPARE_SENIOR_SACRIFICE, '青梅酒', 'jar_2', 5, {
    get_path: `${wayToActivity.duels}|${wayToActivity.prepareTasks}|${wayToActivity.preparePacks}`,
  }),
  prop(ItemConst.ICE_HAMMER, '破冰锤', 'hammer_1', 3, { get_path: String(wayToActivity.iceCave) }),
  ...['木', '火', '土', '金', '水'].map((name, index) =>
    prop(puzzleItem(index + 1), `${name}纹残片`, `jade_${index + 41}`, 4, { get_path: String(wayToActivity.puzzle) }),
  ),
  prop(starSand, '星辰砂', 'bag_3', 4, { kind: ItemConst.COST_EQUIP_STAR, prop_value: 100 }),
  prop(12000131, '传令鼓', 'drum_2', 2, { min_level: 60 }),
  prop(12000132, '行军图', 'map_8', 1),
  prop(candiedFruit, '百果蜜饯', 'fruit_4', 2, opened),
  prop(pennant, '锦旗', 'flag_3', 3),
  prop(12000135, '青铜钥匙', 'key_2', 2),
  prop(silverCharm, '银币符', 'token_21', 4, {
    kind: 1107,
    prop_value: charmHours,
    can_use: 1,
    desc: `使用后，立即获得挂机${charmHours}小时所得的银币。`,
  }),
  prop(12000137, '封禅香炉', 'incense_4', 5, { open_day_limit: 45 }),
];

export const [carvingStone, enchantingStone, enchantingEssence] = [12000141, 12000142, 12000143] as const;

/** The materials of the smithy. */
export const smithyMaterials: Item[] = [
  prop(carvingStone, '刻印石', 'jade_6', 4),
  prop(enchantingStone, '附魔石', 'gem_31', 5),
  prop(enchantingEssence, '附魔精华', 'bottle_9', 6),
];

/** The materials of legion weapons. */
export const weaponMaterials: readonly Item[] = [
  prop(ItemConst.SYMBOL_BREED, '聚灵石', 'jade_8', 3),
  prop(ItemConst.SYMBOL_BREED_STAR, '启星石', 'gem_9', 5),
  prop(ItemConst.SYMBOL_STAGE, '百炼精钢', 'jade_32', 4),
];

/** Items that let players do something once more. */
export const orders: readonly Item[] = [
  prop(ItemConst.JINGLI, '讨伐令', 'token_6', 4),
  prop(ItemConst.ITEM_TRAVEL_REFRESH_ID, '政务令', 'token_7', 3),
  prop(ItemConst.WORLD_BOSS_BUY, '御敌令', 'token_8', 4, {
    can_use: 1,
    prop_value: 1,
    desc: '使用后增加1次【乱世首领】的御敌次数，首领撤离时失效。',
  }),
  prop(70010001, '神秘药水', 'bottle_12', 5, {
    can_use: 1,
    get_path: String(wayToActivity.maze),
    desc: '复活【平定中原】中阵亡的武将，并恢复所有武将的全部血量。',
  }),
];

/** The boxes that the guards of the maze leave. */
export const mazeBoxes: readonly Item[] = [
  prop(70010002, '守将宝箱', 'box_23', 3, { ...opened, get_path: String(wayToActivity.maze) }),
  prop(70010003, '精英宝箱', 'box_24', 4, { ...opened, get_path: String(wayToActivity.maze) }),
  prop(70010004, '首领宝箱', 'box_25', 5, { ...opened, get_path: String(wayToActivity.maze) }),
];

export const [revivalPill, spoilsToken] = [12000201, 12000202] as const;
/** The stone of which legions cast their statues. */
export const castingStone = 12000038;

/** The items that armies use up in a war. */
const warSupplies: readonly Item[] = [
  prop(revivalPill, '回生丹', 'bottle_13', 4, { desc: '城战中阵亡或休整的部队服下后，可立即再战。' }),
  prop(spoilsToken, '战利令', 'token_9', 5),
];

export const [starStone, ironForMounts, bookPage, whip] = [12000151, 12000152, 12000153, 12000154] as const;

/** The materials for raising and training mounts. */
export const rideMaterials: readonly Item[] = [
  prop(ItemConst.COST_RIDE_EXP, '驯马丹', 'bottle_6', 3, {
    desc: '在【坐骑】使用，提升坐骑等级。',
    link: String(PanelEventConstants.EQUIP_RIDE_LIST),
  }),
  prop(ItemConst.COST_RIDE_GRAIN, '精饲料', 'bag_41', 3),
  prop(starStone, '踏云石', 'gem_33', 3),
  prop(ironForMounts, '玄铁', 'jade_9', 3),
  prop(bookPage, '相马经', 'book_7', 3),
  prop(whip, '催马鞭', 'belt_3', 3),
];

const growthMaterials: Item[] = heroMaterials.map(({ type_id, name, icon, color, stock, ...cells }) =>
  prop(type_id, name, icon, color, cells),
);

// ---- gems of legion weapons ----

const gemKinds = [
  { name: '赤焰', icon: 'gem_7', attribute: attack, value: 40 },
  { name: '玄冰', icon: 'gem_5', attribute: physicalDefence, value: 25 },
  { name: '翠羽', icon: 'gem_1', attribute: hp, value: 450 },
  { name: '紫电', icon: 'gem_8', attribute: speed, value: 3 },
];
export const gemStages = 5;
/** How many gems make one of the next stage, as long as only gems of the same kind are needed. */
export const gemsForBetter = 4;
/** The number of a gem. The stages of a kind have numbers one after the other. */
export const gemOf = (kind: number, stage: number) => 50_110_000 + kind * 100 + stage - 1;

export const gems: readonly Item[] = gemKinds.flatMap(({ name, icon, attribute, value }, index) =>
  numbersFrom(1, gemStages).map((stage) => {
    const kind = index + 1;
    return prop(gemOf(kind, stage), `${stage}阶${name}宝石`, icon, 1 + stage, {
      kind: ItemConst.KIND_SYMBOL_GEM + kind,
      sub_type: 1,
      stage,
      ping_fen: 100 * 3 ** stage,
      ft_attr_1: `${attribute}|${value * stage * stage}`,
    });
  }),
);

// ---- boxes ----

/** The kinds of boxes without a choice. The player can open all that he has at once. */
const plainBoxes: readonly number[] = [ItemConst.COST_FIXED_BOX, ItemConst.COST_RANDOM_BOX];

const box = (
  type_id: number,
  name: string,
  icon: string,
  color: number,
  kind: number,
  cells?: Partial<Item>,
): Item => ({
  ...prop(type_id, name, icon, color, { can_use: 1, batch_use: 1, ...cells }),
  kind,
  big_type: plainBoxes.includes(kind) ? TYPE_ITEM : TYPE_GIFT,
});

export const [armySupplies, chestOfMerits] = [40010001, 40010002] as const;

export const luckyBag = 40020001;
/** What a lucky bag may hold: one of these. */
export const luckyFinds = [
  [wine, 1],
  [ItemConst.ITEM_HERO_EXP_CARD, 3],
  [starSand, 2],
  [ItemConst.COST_JIAN_LIAN_SHI_1, 5],
] as const;
const nameOf = (typeId: number) => props.find(({ type_id }) => type_id === typeId)!.name;

export const [chestOfHeroes, chestOfNations, chestOfThree] = [40030001, 40030002, 40030003] as const;

/** The heroes of whom a newcomer chooses his first: a guard, a charger and a strategist. */
export const firstThree = ['许褚', '夏侯惇', '郭嘉'].map(personNamed);

/** The heroes who come to every player on the way to the first city, and aren't in the chest. */
const comingAnyway = ['赵云', '张飞', '关羽'];
/** The heroes of whom the chest holds one. */
export const choosable = people.filter(({ name }) => !comingAnyway.includes(name)).slice(0, 12);
const byCareer = [1, 2, 3, 4, 5, 6].map((career) => {
  const names = choosable.filter((person) => careerOf(person) === career).map(({ name }) => name);
  return `<font color="#edc76d">${StringUtil.getJobTxt(career)}</font> ${names.join(' ')}`;
});

export const boxes: Item[] = [
  box(armySupplies, '军需礼包', 'box_21', 3, ItemConst.COST_FIXED_BOX),
  box(chestOfMerits, '军功宝箱', 'box_22', 4, ItemConst.COST_FIXED_BOX, { min_level: 80 }),
  box(luckyBag, '幸运福袋', 'bag_2', 4, ItemConst.COST_RANDOM_BOX, {
    desc: `打开后，随机获得其中一种：${luckyFinds.map(([typeId, num]) => `${nameOf(typeId)}*${num}`).join('、')}。`,
  }),
  box(chestOfHeroes, '名将自选箱', 'box_26', 5, ItemConst.COST_SELECT_BOX, {
    light: 60,
    desc: [byCareer.slice(0, 3), byCareer.slice(3)].map((careers) => careers.join(' ')).join('<br/>'),
  }),
  box(chestOfNations, '四国名将箱', 'box_28', 6, ItemConst.COST_SELECT_BOX, {
    light: 60,
    sub_type: 1,
    // The brightest light, as nothing else in the bag is worth as much.
    effect: 'item_6',
  }),
  box(chestOfThree, '名将三选箱', 'box_27', 5, ItemConst.COST_SELECT_BOX, {
    light: 60,
    // Sorted first, as a guide points at it.
    sort: -1,
    desc: '每箱只请一位：许褚「护得住」，夏侯惇「冲得进」，郭嘉「烧得穿」。',
  }),
  // Opened one by one, as each is a packet for the legion.
  box(40050001, '军团红包', 'packet_2', 5, ItemConst.ITEM_KIND_HONGBAO, { batch_use: 0 }),
  box(40060001, '等级补给', 'bag_6', 4, ItemConst.ITEM_KIND_LEVEL_REWARDS, {
    desc: '打开获得银币，主公等级越高，所得越多。',
  }),
];

export const [mensFashionBox, womensFashionBox] = [40030004, 40030005] as const;

const fashionBoxes = [mensFashionBox, womensFashionBox].map((type_id) =>
  box(type_id, '灵辉时装自选礼盒', 'box_29', 6, ItemConst.COST_SELECT_BOX, {
    light: 60,
    desc: '内有魏蜀吴群四国灵辉时装，可任选一件。',
    get_path: String(wayToFashions),
  }),
);

const fashionItems = fashions.map(({ item, name, figure, look }) =>
  prop(item, name, String(figure), 6, { kind: ItemConst.ITEM_KIND_FASHION, prop_value: look }),
);

// ---- equipment ----

/** The attributes of equipment are counted in parts: each quality adds so many, and forging adds more. */
const partsPerQuality = 4;
/** The kinds of equipment, with how much of which attribute a part gives. */
export const slots = [
  { kind: ItemConst.ITEM_KIND_WEAPON, name: '剑', icon: 'sword', attribute: attack, value: 24 },
  { kind: ItemConst.ITEM_KIND_ARMOR, name: '甲', icon: 'armour', attribute: hp, value: 460 },
  { kind: ItemConst.ITEM_KIND_ARMET, name: '盔', icon: 'helmet', attribute: physicalDefence, value: 25 },
  { kind: ItemConst.ITEM_KIND_SHOES, name: '靴', icon: 'boots', attribute: magicDefence, value: 28 },
];

/** The pieces of equipment: a whole set of each quality. */
export const equipment = [1, 2, 3, 4, 5, 6].flatMap((color) =>
  slots.map(({ kind, name, icon, attribute, value }) => ({
    type_id: kind * 1000 + color,
    name: qualityNames[color] + name,
    icon: `${icon}_${color}`,
    kind,
    color,
    big_type: TYPE_EQUIP,
    bag_page_id: page.equip,
    light: color === 6 ? 50 : 0,
    min_hero_lv: color === 1 ? 1 : 15 * color,
    suit_id: color >= 5 ? color : 0,
    ...numbered('ft_attr_', [`${attribute}|${value * partsPerQuality * color}`, `${speed}|${color}`]),
  })),
);

/**
 * What several pieces of a suit add. It is less than a single better piece gives, so that nobody keeps old ones for it.
 */
export const suits = [5, 6].flatMap((suit_id) =>
  [2, 4].map((num) => ({ suit_id, num, gain: [attack, 3 * suit_id * num] satisfies Gain })),
);

export const mounts: readonly Item[] = ['赤兔', '的卢', '绝影'].map((name, index) => ({
  type_id: 20120001 + index,
  name,
  icon: `horse_${index + 1}`,
  kind: ItemConst.ITEM_KIND_RIDE,
  color: 6 - index,
  big_type: TYPE_EQUIP,
  bag_page_id: page.equip,
}));

/** The mount of 赵云, which nobody else can ride. */
export const loyalMount: Item = {
  ...mounts[1],
  type_id: 20120004,
  name: '白龙驹',
  icon: 'horse_4',
  color: 5,
  hero_limit: 230301,
};

export const souls: Item[] = [1, 2, 3, 4].map((place) => ({
  type_id: 20210000 + place,
  name: `${'黄玄地天'[place - 1]}字战魂`,
  icon: `jade_${place + 10}`,
  kind: 2020 + place,
  color: 2 + place,
  star: place,
  big_type: TYPE_EQUIP,
  bag_page_id: page.soul,
}));

const chart = (name: string, index: number, color: number, icon = `scroll_${index + 4}`): Item => ({
  type_id: 12030001 + index,
  name,
  icon,
  kind: ItemConst.ITEM_KIND_ZHENTU,
  color,
  big_type: TYPE_ITEM,
  bag_page_id: page.chart,
});

export const charts: Item[] = ['锋矢残卷', '八卦残卷'].map((name, index) => chart(name, index, 4 + index));

const soulIcons = ['spear', 'bow', 'armour', 'horse'];

/** The souls of soldiers, and the better ones that are made of them. */
export const soldierSouls: readonly Item[] = [
  ...['枪兵之魂', '弓兵之魂', '盾兵之魂', '骑兵之魂'].map((name, index) =>
    chart(name, index + 2, 3, `${soulIcons[index]}_3`),
  ),
  ...['先锋之魂', '神射之魂', '铁壁之魂', '虎贲之魂'].map((name, index) =>
    chart(name, index + 6, 5, `${soulIcons[index]}_7`),
  ),
];

/** The items with which formation charts are learnt. */
export const chartItems: readonly Item[] = [...charts, ...soldierSouls];

export const chartPieces = soldierSouls
  .slice(0, 4)
  .map(({ type_id }, index) => ({ item_id: type_id, need_num: 3, target_item_id: soldierSouls[index + 4].type_id }));

// ---- pieces ----

const piecesPerHero = 50;
/** The number of a hero's chips, of which he is composed. */
export const chipOf = (heroType: number) => 30_000_000 + heroType;

/** The chips of all heroes. They have the star with which their hero comes. */
export const chips: Item[] = people.map(({ id, name, quality }) => ({
  type_id: chipOf(id),
  name: `${name}碎片`,
  icon: `chip_${id}`,
  kind: ItemConst.ITEM_KIND_HERO_CHIP,
  color: quality,
  nation: Math.floor(id / 100_000),
  star: firstStarOf({ quality }),
  sell_price: 2 * quality,
  sell_price_type: ItemConst.COST_HERO_HUN,
  ping_fen: 10 * quality,
  big_type: TYPE_DEBRIS,
  bag_page_id: page.prop,
  link: String(PanelEventConstants.ALL_HERO),
}));

/** Whether an item is the chip of a hero, or one that stands for any hero. */
export const isHeroChip = ({ kind }: Item) =>
  kind === ItemConst.ITEM_KIND_HERO_CHIP || kind === ItemConst.COST_DEBRIS_STAR;

/** The number of the item that is a whole hero, for rewards. */
export const cardOf = (heroType: number) => 60_000_000 + heroType;

const cards: Item[] = people.map(({ id, name, quality }) => ({
  type_id: cardOf(id),
  name,
  icon: String(id),
  kind: ItemConst.KIND_HERO,
  color: quality,
  nation: Math.floor(id / 100_000),
  prop_value: id,
  big_type: TYPE_ITEM,
}));

/** The number of the fragments that make a piece of equipment. */
export const fragmentOf = (equipType: number) => equipType + 10_000_000;
const piecesPerEquip = 30;

export const equipmentChips: Item[] = equipment.map(({ type_id, name, icon, color }) => ({
  type_id: fragmentOf(type_id),
  name: `${name}残片`,
  icon,
  color,
  kind: ItemConst.ITEM_KIND_EQUIP_CHIP,
  big_type: TYPE_DEBRIS,
  bag_page_id: page.equip,
  // A quarter of what shops ask for it at first.
  sell_price: 6 * color,
  sell_price_type: ItemConst.COST_MING_WANG,
}));

/** The recipes of heroes. They are composed on the screen that shows the missing ones, to which the bag leads. */
export const heroRecipes = people.map(({ id }) => {
  return { item_id: chipOf(id), need_num: piecesPerHero, target_item_id: cardOf(id) };
});

/** What supplies hold, by the level of the lord. */
export const levelSupplies = numbersFrom(0, 120).map((level) => {
  return { type_id: 40060001, level, reward_1: `${ItemConst.COST_SILVER}|${level * 500}` };
});

export const redPackets = [
  { type_id: 40050001, total_rewards: `${ItemConst.COST_GOLD}|888`, reward_1: `${ItemConst.COST_GOLD}|88` },
];

/** The other recipes: which items make which. */
export const recipes = [
  ...equipment.map(({ type_id }) => ({
    item_id: fragmentOf(type_id),
    need_num: piecesPerEquip,
    target_item_id: type_id,
  })),
  ...chartPieces,
];

/** Stands in lists for the chips of any hero. */
export const anyHeroChip = 30111001;

/** The chips that stand for any hero who comes with three stars. */
export const commonChip = 12090005;

/** The chips that stand for those of other heroes, but never for those of the hero whose star is raised. */
export const commonChips: Item[] = (
  [
    [4, '万能橙将碎片', '6星起升星，除武将自身的碎片外，还需其他武将的碎片，可用它代替。'],
    [5, '万能红将碎片', '6星起升星，除武将自身的碎片外，还需其他武将的碎片，可用它代替。也可用于解锁【战魂】。'],
    [6, '万能金将碎片', '解锁群雄金将的时装时，可代替金将碎片。'],
  ] as const
).map(([color, name, desc]) => {
  const star = firstStarOf({ quality: color });
  return prop(12090000 + color, name, `piece_${color}`, color, { kind: ItemConst.COST_DEBRIS_STAR, star, desc });
});

export const allItems: readonly Item[] = [
  ...currencies,
  ...props,
  ...smithyMaterials,
  ...weaponMaterials,
  ...orders,
  ...warSupplies,
  ...commanderItems,
  ...rideMaterials,
  ...growthMaterials,
  ...gems,
  ...boxes,
  ...fashionBoxes,
  ...fashionItems,
  ...equipment,
  ...mounts,
  loyalMount,
  ...divineMaterials,
  ...lordMaterials,
  ...lordEquipment,
  ...souls,
  ...charts,
  ...soldierSouls,
  ...chips,
  ...cards,
  ...equipmentChips,
  ...commonChips,
  ...characterCards,
  ...mazeBoxes,
];

export const itemOf = (typeId: number) => allItems.find(({ type_id }) => type_id === typeId);

/** What an item that is worn gives. */
export const gainsOfItem = ({ ft_attr_1 = '', ft_attr_2 = '' }: Item): Gain[] =>
  [ft_attr_1, ft_attr_2].filter(Boolean).map((cell) => amountIn(cell));

/** The goods that many shops sell. The legion's shop takes silver for them. */
export const supplies = [
  { item_id: ItemConst.COST_JIAN_LIAN_SHI_1, item_num: 10, price: 400, max_buy_num: 20 },
  { item_id: carvingStone, item_num: 5, price: 600, max_buy_num: 10 },
  { item_id: enchantingStone, item_num: 5, price: 600, max_buy_num: 10 },
  { item_id: starSand, item_num: 3, price: 900, max_buy_num: 5 },
  { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 10, price: 200 },
  { item_id: ItemConst.ITEM_HERO_STAGE_SMALL, item_num: 20, price: 500 },
];
