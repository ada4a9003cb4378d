/*
 * Fills one row for a team of the player: title, power, heads with notes, and a line of state.
 * UpdateItem stores the team and the war type, and the other methods read them from there. Between
 * two updates only the line of state is drawn anew, by a timer; heads, notes and the grey look
 * wait for the next UpdateItem.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { WarTeamItemUI } from '#res/war/WarTeamItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { canRevive, isSpent } from './fallenTeams.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { isFallen, restOf } from './WarTeams.ts';
import type { p_war_my_team } from './warsMessages.ts';

/** The heroes of a team in a row of heads; places without one stay empty. */
export function showHeroes(heads: readonly HeroHeadItem[], heroIds: readonly number[]): void {
  const heroes = HeroDataCenter.instance.heroesOf(heroIds);
  // Goes through the heads, not the heroes: with three heroes and six heads, the last three are
  // cleaned and keep nothing of a team shown there before.
  for (const [place, head] of heads.entries()) {
    const hero = heroes[place];
    if (hero) head.SetInfo(hero);
    else head.Clean();
  }
}

/** One of the player's teams, to be sent somewhere. */
export class WarTeamItem extends WarTeamItemUI {
  private team!: p_war_my_team;
  private warType!: number;

  protected override initUI(): void {
    this.timer.loop(1000, this, this.showState);
  }

  UpdateItem({ index, data, parameter }: UIListItemData<p_war_my_team, number>, isSelect: boolean): void {
    const { hero0, hero1, hero2, hero3, hero4, hero5 } = this;
    // Both fields must be set before showNotes and showState, which take no arguments.
    this.team = data;
    this.warType = parameter;
    this.txtTitle.text = `队伍${StringUtil.numberToCN(index + 1)}`;
    const power = HeroDataCenter.instance.teamHeroPower(data.hero_list);
    this.powerTxt.text = `战力 ${StringUtil.numberToString(power)}`;
    showHeroes([hero0, hero1, hero2, hero3, hero4, hero5], data.hero_list);
    this.showNotes();
    const isDown = isFallen(data);
    // A tired team has less stamina than the march costs, so it is grey even while it rests.
    this.showbody.gray =
      isDown || data.status === WarCodes.WAR_TEAM_STATUS_FIGHT || WarState.of(parameter).isTired(data);
    // Those who fight are grey, too: the mark tells them from the fallen.
    this.reviveMark.visible = isDown && canRevive(parameter) && !isSpent(parameter, data);
    this.isSelect = isSelect;
    this.showState();
  }

  /** A note below each hero: his name or, in wars that cost stamina, how much he has and what the march costs. */
  private showNotes(): void {
    const { note0, note1, note2, note3, note4, note5, team } = this;
    const { staminaCost, teams } = WarState.of(this.warType);
    const cost = ColorUtil.GetColorHtml(`-${staminaCost}`, ColorUtil.FONT_RED);
    const heroes = HeroDataCenter.instance.heroesOf(team.hero_list);
    for (const [place, text] of [note0, note1, note2, note3, note4, note5].entries()) {
      const hero = heroes[place];
      const name = ConfigManager.cfg_hero_baseCache.get(hero?.type_id ?? 0)?.name ?? '';
      // The cost is a text, so `+` joins instead of adding: stamina 80 and cost 20 give “80-20”,
      // with the second part in red.
      text.innerHTML = staminaCost > 0 && hero ? teams.staminaOfHero(hero.hero_id) + cost : name;
    }
  }

  private showState(): void {
    // The timer starts in initUI and may tick before the first UpdateItem has given a team.
    if (!this.team) return;
    const rest = restOf(this.team);
    const state = WarDataCenter.instance.troopsStatusDesc(this.team, this.warType);
    const war = WarState.of(this.warType);
    const stamina = war.staminaCost > 0 ? `　体力 ${war.teams.staminaOf(this.team)}` : '';
    // An empty rest stays an empty text, so no empty brackets appear.
    const note = rest && ` ${ColorUtil.GetColorHtml(`(${rest})`, ColorUtil.FONT_RED)}`;
    this.txtName.innerHTML = state + note + stamina;
  }

  set isSelect(value: boolean) {
    this.select.visible = value;
  }
}
