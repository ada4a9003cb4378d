/*
 * Shows one team of the trials at a time, chosen in teamBox, with the sum of its heroes' power.
 * onOpen asks the server for the teams, but draws at once what WarState already holds. Cards,
 * hero_list and heroes share one index, the place in the team, so empty places have to keep their
 * slot.
 */
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { HeroItemBig } from '#modules/heroes/hero/HeroItemBig';
import { FamilyTrialWarTeamShowDialogUI } from '#res/familytrialwar/FamilyTrialWarTeamShowDialogUI';
import { numberedParts } from '#ui/controls/numberedParts';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarState } from '../../wars/WarState.ts';

/** The heroes of the player's teams, a team at a time. They stand as on the field: the front row is on the right. */
export class FamilyTrialWarTeamShowDialog extends FamilyTrialWarTeamShowDialogUI {
  private cards!: readonly HeroItemBig[];

  protected override initUI(): void {
    this.cards = numberedParts(this, 'hero', placeCount);
    for (const card of this.cards) card.isShowRed = false;
  }

  protected override addClick(): void {
    this.teamBox.on(EventType.CHANGE, this, this.Refresh);
    for (const [place, card] of this.cards.entries()) {
      this.addOnClick(this, card, () => {
        // Looked up at the tap and not when the handler is added, so that the card opens the hero
        // of the team chosen by then.
        const hero = this.heroes[place];
        if (hero) TipsUtil.OpenHeroInfoDialog(hero, 0);
      });
    }
  }

  private get teams() {
    return WarState.of(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR).teams;
  }

  /** By their places; null for an empty one. */
  private get heroes() {
    // If no team stands at the chosen index, the list is empty, and all cards are drawn without a
    // hero.
    const { hero_list = [] } = this.teams.list[this.teamBox.selectedIndex] ?? {};
    return hero_list.map((heroId) => HeroDataCenter.instance.getHero(heroId));
  }

  override onOpen(): void {
    WarDataCenter.instance.m_wars_team_info_tos_req(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { teamBox, teams, cards } = this;
    // Without teams, join gives an empty text, and a single tab with a default name is shown.
    teamBox.labels = teams.list.map(({ team_id }) => teams.nameOf(team_id)).join() || '队伍一';
    if (teamBox.selectedIndex < 0) teamBox.selectedIndex = 0;
    // Read after the index has been corrected, because the getter depends on it: at -1 it would
    // find no team.
    const { heroes } = this;
    for (const [place, card] of cards.entries()) {
      card.Clean();
      card.setItemData(heroes[place] ?? null);
    }
    const power = heroes.reduce((sum, hero) => sum + (hero?.power ?? 0), 0);
    this.powerTxt.text = power > 0 ? `战力 ${StringUtil.powerFormat(power)}` : '尚未编组';
  }
}
