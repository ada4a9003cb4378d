import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { cityYield } from '../war/cityRewards.ts';
import { showWarCity } from '../wars/teamOrders.ts';
import { WarState } from '../wars/WarState.ts';
import type { WarTypeVO } from '../wars/WarTypeVO.ts';

const { CSGD_WAR_SCORE_SOLO, CSGD_WAR_SCORE_FAMILY } = CsgdWarDataCenter;
const wars = () => CsgdWarDataCenter.instance;

/** Something to fight for in a war between servers. */
export interface Aim {
  readonly text: string;
  /** Pictures of the rewards. */
  readonly gains: readonly string[];
  /** The aim is reached, and its reward can be taken. */
  readonly isReady: boolean;
  readonly follow: () => void;
}

/**
 * What the player can reach next: a daily score of his own, a score of his legion, and a city that brings points for both.
 */
export function aimsOf(war: WarTypeVO): Aim[] {
  return [
    scoreAim(war, CSGD_WAR_SCORE_SOLO, '今日积分'),
    scoreAim(war, CSGD_WAR_SCORE_FAMILY, '军团积分'),
    cityAim(war),
  ].flatMap((aim) => aim ?? []);
}

function scoreAim({ warType }: WarTypeVO, kind: number, name: string): Aim | undefined {
  // Rewards that have been taken come last: if the first one has been, all have.
  const [next] = wars().getScoreCfgByType(kind, warType);
  if (!next || wars().isClaimed(next.type, next.id, warType)) return undefined;
  const isReady = wars().isCanGetScoreRewardById(next, warType);
  return {
    text: isReady ? `${name}可领取` : `${name} ${wars().scoreOf(kind, warType)}/${next.score}`,
    gains: GoodsVO.parseRewards(next).map(({ skin }) => skin),
    isReady,
    follow: () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_SCORE_DIALOG, scorePage(kind, warType)),
  };
}

/** The player's own scores lie behind those of his legion. */
const scorePage = (kind: number, warType: number) => (kind === CSGD_WAR_SCORE_SOLO ? { child_id: warType } : null);

function cityAim({ warType, cityCfg }: WarTypeVO): Aim | undefined {
  const city = cityCfg.get(WarState.of(warType).nextTarget);
  if (!city) return undefined;
  return {
    text: `攻占${city.name}`,
    gains: cityYield(city.type, warType).map(({ typeId }) => GoodsVO.GetVoByTypeId(typeId).skin),
    isReady: false,
    follow: () => showWarCity(warType, city.id),
  };
}
