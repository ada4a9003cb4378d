import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { openScreen } from '#ui/dialogs/openScreen';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { heroHooks } from '../hero/heroHooks.ts';

const { MATCH_TYPE_ARENA_MATCH, MATCH_TYPE_TM_BOSS_TEAM } = GameConst;
const hostingTeams = 6;

/** A line-up that must not have two heroes of one row. */
interface LineUp {
  readonly has: (heroId: number) => boolean;
  readonly question: (name: string) => string;
  /** What a yes does; null when the hero may then go there. */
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
 * Looks for a line-up in which the hero stands beside one of the row that he is to join. Asks the player what to do about
 * it, and answers whether there is one.
 */
export function findConflict(target: Place, row: readonly Place[], heroId: number, goOn: () => void): boolean {
  const hero = HeroDataCenter.instance.getHero(heroId);
  if (!hero) return false;
  for (const { has, question, open } of lineUps) {
    const rival = has(heroId) ? row.find(({ hero_id }) => hero_id > 0 && has(hero_id)) : undefined;
    const other = rival && HeroDataCenter.instance.getHero(rival.hero_id);
    const isHarmless = !other || rival.hero_id === target.hero_id || other.temple_hero_id === hero.temple_hero_id;
    if (isHarmless) continue;
    const name = ConfigManager.cfg_hero_baseCache.get(other.type_id)?.name ?? '';
    TipsUtil.showDialog(null, question(ColorUtil.GetColorHtml(name, ColorUtil.TOTAL_GREEN)), '提示', open ?? goOn);
    return true;
  }
  return false;
}
