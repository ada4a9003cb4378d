import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { DateUtil } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { RankDataCenter } from './RankDataCenter.ts';
import type { RankItemVO } from './RankItemVO.ts';
import type { RankVO } from './RankVO.ts';
import { type Figures, rankHooks } from './rankHooks.ts';

type FiguresOf = (row: RankItemVO) => Figures;

const cleared = '已通关';

const power: FiguresOf = (row) => [captionOf(row.rank_type), StringUtil.powerFormat(row.role_power)];
const hurt: FiguresOf = ({ sort_val }) => ['伤害', StringUtil.powerFormat(sort_val)];
const merit: FiguresOf = ({ sort_val }) => ['功绩', sort_val];
const training: FiguresOf = (row) => [
  '关卡',
  row.getEntityExt(0) === 1 ? cleared : `第${Math.trunc(Number(row.getOther_vals(0)))}关`,
];

/** Lists that tell more than the value by which they are ranked, or write it in another way. */
const special: ReadonlyMap<number, FiguresOf> = new Map([
  [RankKeys.RANK_KEY_POWER, power],
  [RankKeys.RANK_KEY_ARENA, power],
  [
    RankKeys.RANK_KEY_FAMILY_RED_PACK,
    (row) => [`发放总金额：${row.getEntityExt(0)}`, `发放总次数：${row.getEntityExt(1)}`],
  ],
  [RankKeys.RANK_KEY_MATCH, (row) => [`胜场：${row.getEntityExt(0)}`, `积分：${row.getEntityExt(2)}`]],
  [RankKeys.RANK_KEY_CHAOS, (row) => [`Lv.${row.getOther_vals(0)}`, chaosPass(row)]],
  [RankKeys.RANK_KEY_TRAINING_WEI, training],
  [RankKeys.RANK_KEY_TRAINING_SU, training],
  [RankKeys.RANK_KEY_TRAINING_WU, training],
  [RankKeys.RANK_KEY_TRAINING_QUN, training],
  [RankKeys.RANK_KEY_FAMILY_BOSS_SCORE, merit],
  [RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE, merit],
  [RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX, hurt],
  [RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC, hurt],
  [RankKeys.RANK_KEY_CROSS_TEAM, (row) => [`战力 ${StringUtil.powerFormat(row.role_power)}`, teamBoss(row.sort_val)]],
  [RankKeys.RANK_KEY_FAMILY_ACTIVITY, ({ sort_val }) => ['总积分', sort_val]],
  [RankKeys.RANK_KEY_EXAM_ACT, (row) => [captionOf(row.rank_type), DateUtil.GetMS(row.sort_val)]],
]);

export function figuresOf(row: RankItemVO): Figures {
  const tell = special.get(row.rank_type) ?? rankHooks.figures.get(row.rank_type);
  return tell?.(row) ?? [captionOf(row.rank_type), StringUtil.powerFormat(row.sort_val)];
}

/** The name of the value by which a list is ranked. */
export function captionOf(key: number): string {
  return ConfigManager.cfg_rank_descCache.get(key)?.rank_simple ?? '';
}

/** Chapter and pass in one number: 3012 is 3-12. */
function chaosPass(row: RankItemVO): string {
  const pass = Math.trunc(Number(row.getOther_vals(1)));
  return row.getEntityExt(0) === 1 ? cleared : `${Math.trunc(pass / 1000)}-${pass % 1000}`;
}

/** The last boss that a player's team has beaten. */
function teamBoss(pass: number): string {
  const boss = [...ConfigManager.cfg_team_bossCache.values()].find((other) => other.pass === pass);
  return boss ? `第${StringUtil.numberToCN(pass)}层-${boss.name}` : '未通关';
}

const withoutOwnValue: readonly number[] = [RankKeys.RANK_KEY_CHAOS, RankKeys.RANK_KEY_TRAINING_QUN];

/** What the player himself has reached, as it stands below a list. */
export function ownValueOf({ rank_key: key, self_progress }: RankVO): string {
  if (withoutOwnValue.includes(key)) return '';
  const reached = RankDataCenter.instance.replaceMyData(key);
  if (RankKeys.isRankSoloAll(key) && reached !== undefined) return String(reached);
  const value = (RankKeys.isRefreshData(key) && reached) || self_progress;
  // There is no time before the player has answered the last question.
  if (key === RankKeys.RANK_KEY_EXAM_ACT) return value > 0 ? DateUtil.GetMS(value) : '';
  return StringUtil.powerFormat(value);
}

/** When the boss goes whose list it is, in seconds; undefined for lists that go on. */
export function endTimeOf(key: number): number | undefined {
  if (ofWorldBoss.includes(key)) return rankHooks.worldBossEnd();
  if (!ofLegionBoss.includes(key)) return undefined;
  const hours = ConfigManager.getSysOpenLvConfig(PanelEventConstants.RANDOM_BOSS, 0)?.open_hour.split('|');
  return hours?.[1] ? DateUtil.GetTodaySecondsTime(hours[1]) : undefined;
}

const ofWorldBoss: readonly number[] = [RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX, RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC];
const ofLegionBoss: readonly number[] = [
  RankKeys.RANK_KEY_FAMILY_BOSS_SCORE,
  RankKeys.RANK_KEY_FAMILY_INTERIOR_BOSS_SCORE,
];
