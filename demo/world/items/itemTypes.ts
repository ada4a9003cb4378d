import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { StringUtil } from '#core/util/StringUtil';
import { people, personNamed } from '../../content/people.ts';
import { cardAt, characters, wayToCards } from '../characters.ts';
import { fashions, wayToFashions } from '../events/fashions.ts';
import { careerOf } from '../fighters.ts';
import { divineMaterials, lordEquipment, lordMaterials } from '../gear/lordItems.ts';
import { heroMaterials } from '../heroes/heroMaterials.ts';
import { amountIn } from '../rows.ts';
import { commanderItems } from '../wars/warItems.ts';
import type { Gain } from './attributes.ts';
import { charts, soldierSouls } from './charts.ts';
import { cards, chips, commonChips, equipmentChips } from './chips.ts';
import { equipment, loyalMount, mounts, souls } from './equipment.ts';
import { gems } from './gems.ts';
import { type Item, prop } from './item.ts';
import { wayOfTime, wayToActivity } from './ways.ts';

const { TYPE_ITEM, TYPE_GIFT } = ItemConst;

// ---- amounts that the role holds ----

const currencies: Item[] = [
  { type_id: ItemConst.COST_GOLD, name: '元宝', icon: 'ingot_1', color: 5, trans_attr: 'gold' },
  { type_id: ItemConst.COST_SILVER, name: '银币', icon: 'coin_1', color: 3, trans_attr: 'silver' },
  { type_id: ItemConst.COST_EXP, name: '主公经验', icon: 'reign', color: 4, trans_attr: 'exp' },
  {
    type_id: ItemConst.COST_HERO_EXP,
    name: '武将经验',
    icon: 'lore',
    color: 4,
    trans_attr: 'hero_exp',
    desc: '用于提升武将等级。兵书读罢，即化作武将经验。',
    get_path: `1|${wayOfTime}`,
  },
  { type_id: ItemConst.COST_HERO_HUN, name: '将魂', icon: 'spirit', color: 4, trans_attr: 'hero_soul' },
  { type_id: ItemConst.COST_MING_WANG, name: '名望', icon: 'plaque', color: 4, trans_attr: 'prestige' },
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
  prop(ItemConst.COST_JIAN_LIAN_SHI_1, '精炼石', 'shards_1', 3, {
    kind: ItemConst.COST_JIAN_LIAN_SHI,
    prop_value: 10,
    desc: '在【铁匠铺】精炼装备时使用，提升装备属性。',
    link: String(PanelEventConstants.SMITHY),
  }),
  prop(ItemConst.EQUIP_WAKEFUL, '觉醒丹', 'awakening', 5),
  // A box, so that a red point calls the player to open it: he wouldn't look for experience in his bag.
  prop(ItemConst.ITEM_HERO_EXP_CARD, '兵书', 'tactics', 4, opened),
  prop(ItemConst.ITEM_HERO_STAGE_SMALL, '进阶丹', 'pill', 4, {
    desc: '在【武将】的进阶页使用，提升武将等阶。',
    link: `${PanelEventConstants.HERO_INFO}|2`,
  }),
  prop(ItemConst.ITEM_HERO_STAGE_BIG, '极品进阶丹', 'elixir', 6, { light: 102 }),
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
  prop(candiedFruit, '百果蜜饯', 'candied', 2, opened),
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
  prop(carvingStone, '刻印石', 'carving', 4),
  prop(enchantingStone, '附魔石', 'enchanted', 5),
  prop(enchantingEssence, '附魔精华', 'bottle_9', 6),
];

/** The materials of legion weapons. */
export const weaponMaterials: readonly Item[] = [
  prop(ItemConst.SYMBOL_BREED, '聚灵石', 'gathering', 3),
  prop(ItemConst.SYMBOL_BREED_STAR, '启星石', 'starlit', 5),
  prop(ItemConst.SYMBOL_STAGE, '百炼精钢', 'bars_1', 4),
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
  prop(70010002, '守将宝箱', 'guarded', 3, { ...opened, get_path: String(wayToActivity.maze) }),
  prop(70010003, '精英宝箱', 'elite', 4, { ...opened, get_path: String(wayToActivity.maze) }),
  prop(70010004, '首领宝箱', 'chieftain', 5, { ...opened, get_path: String(wayToActivity.maze) }),
];

export const [revivalPill, spoilsToken] = [12000201, 12000202] as const;
/** The stone of which legions cast their statues. */
export const castingStone = 12000038;

/** The items that armies use up in a war. */
const warSupplies: readonly Item[] = [
  prop(revivalPill, '回生丹', 'revival', 4, { desc: '城战中阵亡或休整的部队服下后，可立即再战。' }),
  prop(spoilsToken, '战利令', 'token_9', 5),
];

export const [starStone, ironForMounts, bookPage, whip] = [12000151, 12000152, 12000153, 12000154] as const;

/** The materials for raising and training mounts. */
export const rideMaterials: readonly Item[] = [
  prop(ItemConst.COST_RIDE_EXP, '驯马丹', 'horsepill', 3, {
    desc: '在【坐骑】使用，提升坐骑等级。',
    link: String(PanelEventConstants.EQUIP_RIDE_LIST),
  }),
  prop(ItemConst.COST_RIDE_GRAIN, '精饲料', 'fodder', 3),
  prop(starStone, '踏云石', 'cloudstep', 3),
  prop(ironForMounts, '玄铁', 'bars_2', 3),
  prop(bookPage, '相马经', 'horsebook', 3),
  prop(whip, '催马鞭', 'whip', 3),
];

const growthMaterials: Item[] = heroMaterials.map(({ type_id, name, icon, color, stock, ...cells }) =>
  prop(type_id, name, icon, color, cells),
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
  box(armySupplies, '军需礼包', 'parcel', 3, ItemConst.COST_FIXED_BOX),
  box(chestOfMerits, '军功宝箱', 'merits', 4, ItemConst.COST_FIXED_BOX, { min_level: 80 }),
  box(luckyBag, '幸运福袋', 'bag_2', 4, ItemConst.COST_RANDOM_BOX, {
    desc: `打开后，随机获得其中一种：${luckyFinds.map(([typeId, num]) => `${nameOf(typeId)}*${num}`).join('、')}。`,
  }),
  box(chestOfHeroes, '名将自选箱', 'champion', 5, ItemConst.COST_SELECT_BOX, {
    light: 60,
    desc: [byCareer.slice(0, 3), byCareer.slice(3)].map((careers) => careers.join(' ')).join('<br/>'),
  }),
  box(chestOfNations, '四国名将箱', 'nations', 6, ItemConst.COST_SELECT_BOX, {
    light: 60,
    sub_type: 1,
    // The brightest light, as nothing else in the bag is worth as much.
    effect: 'item_6',
  }),
  box(chestOfThree, '名将三选箱', 'trio', 5, ItemConst.COST_SELECT_BOX, {
    light: 60,
    // Sorted first, as a guide points at it.
    sort: -1,
    desc: '每箱只请一位：许褚「护得住」，夏侯惇「冲得进」，郭嘉「烧得穿」。',
  }),
  // Opened one by one, as each is a packet for the legion.
  box(40050001, '军团红包', 'packet_2', 5, ItemConst.ITEM_KIND_HONGBAO, { batch_use: 0 }),
  box(40060001, '等级补给', 'purse', 4, ItemConst.ITEM_KIND_LEVEL_REWARDS, {
    desc: '打开获得银币，主公等级越高，所得越多。',
  }),
];

export const [mensFashionBox, womensFashionBox] = [40030004, 40030005] as const;

const fashionBoxes = [mensFashionBox, womensFashionBox].map((type_id) =>
  box(type_id, '灵辉时装自选礼盒', 'attire', 6, ItemConst.COST_SELECT_BOX, {
    light: 60,
    desc: '内有魏蜀吴群四国灵辉时装，可任选一件。',
    get_path: String(wayToFashions),
  }),
);

const fashionItems = fashions.map(({ item, name, figure, look }) =>
  prop(item, name, String(figure), 6, { kind: ItemConst.ITEM_KIND_FASHION, prop_value: look }),
);

/** What supplies hold, by the level of the lord. */
export const levelSupplies = numbersFrom(0, 120).map((level) => {
  return { type_id: 40060001, level, reward_1: `${ItemConst.COST_SILVER}|${level * 500}` };
});

export const redPackets = [
  { type_id: 40050001, total_rewards: `${ItemConst.COST_GOLD}|888`, reward_1: `${ItemConst.COST_GOLD}|88` },
];

// ---- everything ----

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
