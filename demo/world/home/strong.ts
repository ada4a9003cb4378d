import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { feature } from '../../server/World.ts';
import { seekingToken } from '../heroes/drawKinds.ts';

const { TAB_LEVEL, TAB_STAGE, TAB_STAR } = HeroDataCenter;

/** A page that only opens for the strongest players. */
const altar = 1203;
/** The kinds of daily dungeons to which the advice leads. */
const silverCopies = 1001;
const refiningCopies = 1004;

const notices: readonly [system: number, name: string, option: string][] = [
  [id.ARENA_TYPE, '竞技场', '与各路主公一较高下'],
  [id.TRIAL, '无双试炼', '层层闯关，精炼石丰厚'],
  [id.DAILY_COPY, '日常副本', '每日挑战，积攒军资'],
  [id.HERO_TEMPLE, '占星台', '观星祈福，武将更强'],
  [id.TRAINING, '天下试炼', '四国精兵，分别操练'],
  [id.CHAOS, '混沌之地', '混沌之中自有珍宝'],
  [id.FAMILY, '军团', '与志同道合者并肩'],
  [altar, '神将祭坛', '以红将碎片换金将碎片'],
];

/**
 * The topics of the advice: systems that make heroes stronger, in the order in which they open, or an item with the
 * ways to it.
 */
const topics: readonly { name: string; desc: string; pic: number; systems?: string }[] = [
  {
    name: '武将养成',
    desc: '攻防生命齐涨',
    pic: ItemConst.ITEM_HERO_EXP_CARD,
    systems: [
      ...[TAB_LEVEL, TAB_STAGE, TAB_STAR].map((page) => `${id.HERO_INFO}_${page}`),
      ...[id.QUICK_FIGHT, id.MENU_TAB_4].map((system) => `${system}_0`),
    ].join('|'),
  },
  { name: '进阶丹', desc: '每阶战力大涨', pic: ItemConst.ITEM_HERO_STAGE_SMALL },
  {
    name: '装备锻造',
    desc: '全员战力大增',
    pic: ItemConst.COST_JIAN_LIAN_SHI_1,
    systems: `${id.SMITHY}_0|${id.QUICK_FIGHT}_0|${id.DAILY_COPY}_${refiningCopies}|${id.TRIAL}_0|多穿戴高品质装备`,
  },
  {
    name: '招揽名将',
    desc: '名将助阵',
    pic: seekingToken,
    systems: `${id.LOTTERY_NORMAL}_0|${id.ARENA_TYPE}_0`,
  },
  {
    name: '银币',
    desc: '升级锻造皆需',
    pic: ItemConst.COST_SILVER,
    systems: `${id.QUICK_FIGHT}_0|${id.DAILY_COPY}_${silverCopies}|${id.TRAINING}_0|${id.MENU_TAB_4}_0`,
  },
];

/** Advice on how to become stronger. */
export const strong = feature()
  .table(
    tables.cfg_sys_open_notice,
    notices.map(([eventId, systemName, option], index) => ({ id: index + 1, eventId, childId: 0, systemName, option })),
  )
  .table(
    tables.cfg_strong,
    topics.map(({ name, desc, pic, systems }, index) => ({
      id: index + 1,
      name,
      desc,
      pic,
      type: systems ? 2 : 1,
      type_id: systems ?? String(pic),
    })),
  );
