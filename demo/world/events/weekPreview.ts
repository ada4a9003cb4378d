import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { activities } from '../../server/activities.ts';
import { feature } from '../../server/World.ts';
import { mounts } from '../items/equipment.ts';
import {
  armySupplies,
  chestOfHeroes,
  chestOfNations,
  starSand,
  starStone,
  vintageWine,
  whip,
  wine,
} from '../items/itemTypes.ts';
import { weekday } from '../time.ts';
import { rebirthDays } from './offersForATime.ts';

const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, ITEM_HERO_STAGE_BIG } =
  ItemConst;

interface WeeklyEvent {
  activity: number;
  icon: number;
  name: string;
  desc: string;
  /** The days of the week on which it runs. Without it, it runs for some days from the player's first visit on. */
  week?: string;
  link: string;
  /** Some of the things that it brings. */
  gains: readonly number[];
}

/** The events of a week. The treasure hunt is missing, as it names its days itself. */
const events: readonly WeeklyEvent[] = [
  {
    activity: ActBigType.HERO_RESET,
    icon: 11101,
    name: '武将重生',
    desc: '免费重生武将，返还全部培养消耗。',
    week: rebirthDays.join('|'),
    link: `${id.LIMIT_TIME_ACT}|${ActSubType.HERO_RESET}`,
    gains: [COST_HERO_EXP, ITEM_HERO_STAGE_SMALL],
  },
  {
    activity: ActBigType.LIMIT_TIME_RANK,
    icon: 10301,
    name: '战力冲榜',
    desc: '比拼战力，榜上有名者皆有重奖。',
    link: String(id.LIMIT_TIME_RANK),
    gains: [COST_GOLD, chestOfHeroes, ITEM_HERO_STAGE_BIG],
  },
  {
    activity: ActBigType.LIMIT_TIME,
    icon: 10108,
    name: '周末狂欢',
    desc: '周六至周一登录，即可开启宝箱。',
    week: '1|6|7',
    link: `${id.LIMIT_TIME_ACT}|${ActSubType.LIMIT_TIME_WEEK}`,
    gains: [COST_GOLD, armySupplies, wine, ITEM_HERO_STAGE_BIG],
  },
  {
    activity: ActBigType.HUNT_ACT,
    icon: id.HUNT_ACTIVITY_RIDE,
    name: '寻宝奇兵',
    desc: '开启宝箱积攒积分，兑换绝世名驹。',
    link: String(id.HUNT_ACTIVITY_RIDE),
    gains: [mounts[0].type_id, whip, starStone, COST_GOLD],
  },
  {
    activity: ActBigType.FORTUNE_CAT,
    icon: id.FORTUNE_CAT,
    name: '招财神猫',
    desc: '投入元宝招财，每次都能收回更多。',
    link: String(id.FORTUNE_CAT),
    gains: [COST_GOLD],
  },
];
/** What the wars between servers bring. Their days stand in a table of their own. */
const gainsOfWars = [COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD];
const wars = [
  {
    activity: GameConst.MATCH_TYPE_CSGD_WAR,
    icon: id.CSGD_WAR,
    name: '官渡之战',
    desc: '各服霸主军团会战官渡，攻城略地，争夺积分。',
    link: String(id.CSGD_WAR),
    gains: gainsOfWars,
  },
  {
    activity: GameConst.MATCH_TYPE_CROSSREALM_WAR,
    icon: id.CROSSREALM_WAR,
    name: '六国争霸',
    desc: '六国群雄逐鹿中原，连战两日决出霸主。',
    link: String(id.CROSSREALM_WAR),
    gains: gainsOfWars,
  },
  {
    activity: GameConst.MATCH_TYPE_FLY_WAR,
    icon: id.CSGD_FLY_WAR,
    name: '飞将崛起',
    desc: '各路军团并肩作战，击败飞将麾下的守军。',
    link: String(id.CSGD_FLY_WAR),
    gains: gainsOfWars,
  },
];

/** The days of the week on which all parts of an activity run, counted from today. */
function weekOf(activity: number): string {
  const parts = activities.filter(({ bigType }) => bigType === activity);
  const length = Math.min(...parts.map(({ days = 7 }) => days));
  return [1, 2, 3, 4, 5, 6, 7].filter((day) => (day - weekday() + 7) % 7 < length).join('|');
}

const rowOf = ({ activity, icon, name, desc, link, gains }: Omit<WeeklyEvent, 'week'>) => ({
  id: activity,
  name,
  desc,
  icon_id: String(icon),
  link,
  rewards_id: gains.join('|'),
});

/** The preview of the week's events. */
export const weekPreview = feature()
  .table(
    tables.cfg_activity_open_week,
    events.map(({ activity, week }) => ({
      id: activity,
      big_type: activity,
      // A getter, as features that are loaded later add their activities.
      get week() {
        return week ?? weekOf(activity);
      },
    })),
  )
  .table(tables.cfg_activity_week_preview, [
    ...events.map(rowOf),
    rowOf({
      activity: ActBigType.TREASURE,
      icon: 12201,
      name: '寻宝',
      desc: '消耗罗盘寻宝，每次都会增加幸运值。',
      link: String(id.TREASURE),
      gains: [chestOfNations, chestOfHeroes, vintageWine, starSand],
    }),
    ...wars.map(rowOf),
  ])
  .opensWith(ModuleCommand.OPEN_ACTIVITY_WEEK_PREVIEW_TIP, () => ({ activity: rowOf(events[0]), day: 1 }))
  .opensWith(ModuleCommand.OPEN_TIME_ACT_DIALOG, () => ({ bigType: ActBigType.LIMIT_TIME }))
  .opensWith(ModuleCommand.OPEN_TIME_ACT_RANK_REWARD_DIALOG, () => ({ subType: ActSubType.POWER_RANK, rank: 5 }));
