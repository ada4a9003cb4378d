import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { leaveOnceWon } from '#modules/campaign/fight/leaveOnceWon';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { showOpponents } from '#modules/heroes/lineUp/showOpponents';
import type { m_role_look_lineup_toc } from '#modules/people/role/roleMessages';
import { ArenaLineupDialogUI } from '#res/arena/ArenaLineupDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';

const { MATCH_TYPE_ARENA } = GameConst;
const places = [0, 1, 2, 3, 4, 5];
/** The height at the lower edge that other such screens use for rewards. */
const roomForRewards = 216;

/** The opponent's line-up and the player's own, whose heroes may change places before the challenge. */
export class ArenaLineupDialog extends ArenaLineupDialogUI {
  override isLookup = true;
  private opponent = 0;
  /** The ids of the heroes in the saved line-up, by place. */
  private saved: readonly number[] = [];

  protected override initData(): void {
    const ground = UrlConfig.getResUIUrl('lineup', 'field.jpg');
    this.resName = [UrlConfig.LINEUP_VS, UrlConfig.LINE_UP_RES, UrlConfig.ARENA_RES, ground];
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.lineUps.fillField(this.ground, this, roomForRewards);
    this.ShowEffect('tiaozhan_icon', this.fightEffect, true).scale(0.7);
  }

  protected override addEvent(): void {
    // After a victory, the player has another rank and other opponents.
    leaveOnceWon(this, MATCH_TYPE_ARENA);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.fightBtn, this.fight);
    this.addOnClick(this, this.infobtn, () => TipsUtil.openRoleOtherInfo(this.opponent, 0, MATCH_TYPE_ARENA));
  }

  override onOpen({ role_id, profile, hero_id_list, hero_list }: m_role_look_lineup_toc): void {
    this.opponent = role_id;
    showOpponents(this, profile.role_name, profile.power);
    this.lineUps.enemyHero(hero_id_list.map((heroId) => hero_list.find(({ hero_id }) => hero_id === heroId) ?? null));
    this.showOwn();
  }

  private showOwn(): void {
    const { instance: heroes, LINE_UP_FIGHT } = HeroDataCenter;
    const lineUp = heroes.getLineUpListByType(LINE_UP_FIGHT);
    this.saved = places.map((place) => lineUp[place] ?? 0);
    this.lineUps.setMyHero(this.saved.map((heroId) => heroes.getHero(heroId)));
  }

  /**
   * Fights with the heroes in their places on the screen. If nothing was moved, an empty list tells the server to take
   * the saved line-up.
   */
  private fight(): void {
    const order = this.lineUps.getNowRoleList();
    const isSaved = this.saved.every((heroId, place) => heroId === (order[place] ?? 0));
    const { instance: arena, MAP_COMMON } = ArenaDataCenter;
    arena.reqFight(MATCH_TYPE_ARENA, this.opponent, MAP_COMMON, 1, isSaved ? [] : order);
  }
}
