/*
 * Holds the texts of the help dialog and of the guidebook, and registers them as rows of two
 * config tables. Help pages are found by a number and carry one block of markup; guidebook
 * articles are grouped by type and split into headed sections. The command that opens the help
 * dialog is given page 44.
 */
import * as tables from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { feature } from '../server/World.ts';
import { numbered, rowsOf } from './rows.ts';

/** Rules of a system, as its help button shows them: a title and numbered sentences. */
const rules = (id: number, title: string, ...sentences: string[]) => ({
  id,
  desc: [
    `<b style="font-size:24px;color:#8a3d1c">${title}</b>`,
    ...sentences.map((sentence, index) => `${index + 1}. ${sentence}`),
  ].join('<br/>'),
});

/**
 * The numbers are keys, not positions, so they may have gaps but must not repeat. Page 44 has to
 * stay, as the opening command at the end refers to it.
 */
const helpPages = [
  rules(
    36,
    '游历',
    '消耗游历次数，主公可前往各地探访。',
    '途中会遇到商人、隐士与山贼，结果各不相同。',
    '游历积分达到目标后，可领取对应奖励。',
  ),
  rules(37, '每日任务', '完成任务可获得活跃度。', '活跃度达到一定值后可开启宝箱。', '任务与活跃度每日零点重置。'),
  rules(
    39,
    '竞技场',
    '每日可免费挑战五次，之后每次消耗一枚演武令。',
    '战胜排名更高的对手，即可取代其名次。',
    '每日21点按排名发放奖励，赛季结束时另有赛季奖励。',
    '其他主公也会向您发起挑战，请留意防守阵容。',
  ),
  rules(
    44,
    '布阵',
    '点击武将即可上阵或下阵，拖动可交换位置。',
    '前排更易受到攻击，宜放置防御型武将。',
    '同一阵营的武将越多，阵营加成越高。',
  ),
  rules(
    45,
    '寻宝',
    '消耗罗盘即可寻宝，指针停下之处便是所得。',
    '每次寻宝都会增加幸运值，达到目标后可领取对应奖励。',
    '每隔一段时间可免费刷新一次宝物。',
  ),
  rules(48, '迷宫', '每层有多条道路，选择后不可回头。', '武将的生命在战斗之间不会恢复。', '击败层主后可进入下一层。'),
  rules(49, '试炼塔', '逐层挑战守将，首次通关可获得奖励。', '失败不消耗次数，可调整阵容后再战。'),
  rules(69, '世界首领', '首领每日出现两次。', '按造成的伤害排名发放奖励。', '鼓舞可在本次挑战中提高攻击。'),
  rules(
    76,
    '自动推关',
    '开始后每隔一段时间自动通过一关，直至目标关卡。',
    '期间不能挑战关卡，也不能快速战斗。',
    '结束或停止后领取奖励，即可继续征战。',
  ),
  rules(
    122,
    '武将碎片',
    '集齐碎片即可合成对应武将。',
    '多余的碎片可用于升星。',
    '碎片可通过酒馆、商店与各类活动获得。',
  ),
];

/**
 * Headings and texts come from the same object in the same order, so the first `res_` cell belongs
 * to the first `desc_` cell. Headings must not look like whole numbers, as JavaScript would move
 * such keys to the front.
 */
const topic = (
  type: number,
  typeName: string,
  id: number,
  name: string,
  sections: Readonly<Record<string, string>>,
) => ({
  type,
  id,
  type_name: typeName,
  name,
  ...numbered('res_', Object.keys(sections)),
  ...numbered('desc_', Object.values(sections)),
});

/**
 * Gives markup, so its result belongs inside a text that is shown as such, not in a heading.
 */
const green = (text: string) => `<span style="color:#9fe08a">${text}</span>`;

/**
 * Ids start again at 1 within each type, so only type and id together name an article. Articles of
 * one type repeat the same type name.
 */
const articles = [
  topic(1, '新手', 1, '从哪里开始', {
    征战: `点击屏幕下方的${green('征战')}，沿主线关卡一路向前。通关会不断带来武将经验与装备。`,
    主城: '拖动地图可以看到全部建筑。带锁的建筑会写明开启的等级。',
  }),
  topic(1, '新手', 2, '战力不够怎么办', {
    升级: '优先提升上阵武将的等级，其次是装备。',
    升星: `集齐同名武将的${green('碎片')}可以升星，星级决定武将的成长上限。`,
  }),
  topic(1, '新手', 3, '离线也有收获', { 挂机: '离线时部队会继续征战，最多累积十二小时的奖励。' }),
  topic(2, '养成', 1, '装备', {
    穿戴: '武将界面可一键穿戴最好的装备。',
    强化: '铁匠铺可以合成、觉醒与回收装备。',
  }),
  topic(2, '养成', 2, '坐骑', { 驯养: '马厩开启后，可为武将挑选坐骑并驯养。' }),
  topic(3, '军团', 1, '加入军团', { 好处: '军团成员可以一起挑战副本，并学习军团科技。' }),
];

/** The help pages of screens, and the game's own guidebook. */
export const help = feature()
  .table(tables.cfg_game_desc, helpPages)
  .table(tables.cfg_game_helper, rowsOf(tables.cfg_game_helper, articles))
  .opensWith(ModuleCommand.OPEN_HELP_DIALOG, () => 44);
