import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { openScreen } from '#ui/dialogs/openScreen';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { heroHooks } from '../hero/heroHooks.ts';

const { MATCH_TYPE_ARENA_MATCH, MATCH_TYPE_TM_BOSS_TEAM } = GameConst;
const hostingTeams = 6;

/** A line-up that must not have two heroes of one row of the temple. */
interface LineUp {
  readonly has: (heroId: number) => boolean;
  readonly question: (name: string) => string;
  /** What happens when the player agrees; null if the hero then goes where the player wanted him. */
  readonly open: (() => void) | null;
}

const squads = (matchType: number, name: string, panel: number): LineUp => ({
  has: (heroId) => heroHooks.isInSquad(heroId, matchType),
  question: (rival) => `该武将与同星位武将 ${rival} 同处于${name}布阵中<br/>无法放入此星位，是否前往修改布阵？`,
  open: () => {
    if (SystemAccess.isSysOpen(panel)) openScreen(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, matchType);
  },
});

const hostingTeam = (place: number): LineUp => ({
  has: (heroId) =>
    HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_WAR_AUTO + place).includes(heroId),
  question: (rival) =>
    `该武将与同星位武将${rival}处于同一国战托管编队中，<br/>放入此星位会自动解散对应编队，是否确定？`,
  open: null,
});

const lineUps: readonly LineUp[] = [
  squads(MATCH_TYPE_ARENA_MATCH, '擂台争霸', PanelEventConstants.MATCH),
  squads(MATCH_TYPE_TM_BOSS_TEAM, '组队讨伐', PanelEventConstants.CROSS_TEAM),
  ...Array.from({ length: hostingTeams }, (_, place) => hostingTeam(place)),
];

interface Place {
  readonly hero_id: number;
}

/**
 * Looks for a line-up in which the hero stands beside one of the row that he is to join. Asks the player what to do
 * about it, and returns whether there is one.
 */
export function findConflict(target: Place, row: readonly Place[], heroId: number, goOn: () => void): boolean {
  const hero = HeroDataCenter.instance.getHero(heroId);
  if (!hero) return false;
  for (const lineUp of lineUps) {
    const rival = rivalIn(lineUp, hero, row, target);
    if (!rival) continue;
    const name = ConfigManager.cfg_hero_baseCache.get(rival.type_id)?.name ?? '';
    const question = lineUp.question(ColorUtil.GetColorHtml(name, ColorUtil.TOTAL_GREEN));
    TipsUtil.showDialog(null, question, '提示', lineUp.open ?? goOn);
    return true;
  }
  return false;
}

/**
 * The hero of the row who stands in the same line-up as a newcomer; null if there is none. It is no conflict if that
 * hero makes room for the newcomer, or if both are in the same row already.
 */
function rivalIn({ has }: LineUp, newcomer: p_hero, row: readonly Place[], target: Place): p_hero | null {
  const place = has(newcomer.hero_id) ? row.find(({ hero_id }) => hero_id > 0 && has(hero_id)) : undefined;
  if (!place || place.hero_id === target.hero_id) return null;
  const rival = HeroDataCenter.instance.getHero(place.hero_id);
  return rival?.temple_hero_id === newcomer.temple_hero_id ? null : rival;
}
