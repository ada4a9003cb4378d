/*
 * Turns short literals into the rows of the guidebook's table and ties them to the command that
 * opens the help dialog. `topic` spreads the titled sections of an article over columns, after
 * `green` has coloured single words in their texts.
 */
import * as tables from '#core/config/allTables';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { feature } from '../../server/World.ts';
import { numbered } from '../rows.ts';

/**
 * Keys and values of an object come in the same order, so a title and its text get matching
 * places: in the first article 征战 leads both lists.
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
 * The text enters the markup unescaped.
 */
const green = (text: string) => `<span style="color:#9fe08a">${text}</span>`;

/**
 * Ids start again at 1 for each type, so only both together identify an article.
 */
const articles = [
  topic(1, '新手', 1, '从哪里开始', {
    征战: `点击屏幕下方的${green('征战')}，沿主线关卡一路向前。通关会不断带来武将经验与银币。`,
    主城: '拖动地图可以看到全部建筑。带锁的建筑会写明开启的等级。',
  }),
  topic(1, '新手', 2, '战力不够怎么办', {
    升级: '优先提升上阵武将的等级，其次是装备。',
    升星: `集齐同名武将的${green('碎片')}可以升星，星级决定武将的成长上限。`,
  }),
  topic(1, '新手', 3, '离线也有收获', { 挂机: '离线时部队会继续征战，最多累积十二小时的奖励。' }),
  topic(2, '养成', 1, '装备', {
    穿戴: '武将界面可一键穿戴最好的装备。',
    强化: '铁匠铺可以强化、合成、觉醒与回收装备。',
  }),
  topic(2, '养成', 2, '坐骑', {
    驯养: '马厩开启后，可为武将挑选坐骑并驯养。',
    图鉴: '坐骑越强，能激活的图鉴越多，加成对全体武将有效。',
  }),
  topic(2, '养成', 3, '主公', {
    装备: '主公的装备与神兵让所有武将变强。',
    神兵: '神兵随主公出战，每隔一回合释放一次技能。',
  }),
  topic(3, '军团', 1, '加入军团', {
    好处: '军团成员可以一起挑战军团试炼，并打造军团兵器。',
    选择: `先看军团的${green('宣言')}与人数，活跃的军团每天都有红包。`,
  }),
  topic(3, '军团', 2, '每日要做什么', {
    任务: '完成军团任务可得物资与贡献，并助军团升级。军团商店每日另有补给。',
    试炼: '与同袍一起攻打军团试炼中的城池，歼敌越多，奖励越丰厚。',
  }),
  topic(3, '军团', 3, '国战', {
    出征: `国战开启后，派出部队攻城守城。地图上标有“${green('攻')}”字的城池皆可夺取。`,
    皇城: '预赛积分前四的军团可争夺皇城，胜者的军团长登基为帝。',
  }),
];

/** The game's guidebook. */
export const help = feature()
  .sparseTable(tables.cfg_game_helper, articles)
  .opensWith(ModuleCommand.OPEN_HELP_DIALOG, () => 44);
