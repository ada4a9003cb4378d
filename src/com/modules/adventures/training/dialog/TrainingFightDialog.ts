/*
 * Prepares the two fights of a pass and starts them. The dialog works on its own copy of the saved
 * teams: dragging changes the places within a team, and a separate order says which team takes
 * which fight. Pressing "fight" checks the teams, sends them to be saved and sets a flag; the
 * fight request follows only when the update of the teams arrives while that flag is set. An
 * error, a lost connection or a change of nation keeps the fight from starting.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { askToTryAgain } from '#core/net/askToTryAgain';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { leaveOnceWon } from '#modules/campaign/fight/leaveOnceWon';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { HeroItem } from '#modules/heroes/hero/HeroItem';
import { CardSwap } from '#modules/heroes/lineUp/CardSwap';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { question } from '#modules/heroes/lineUp/LineUpDialog';
import { CheckLineUpListInitialHero } from '#modules/heroes/lineUp/readiness';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SocketCommand } from '#modules/SocketCommand';
import { TrainingFightDialogUI } from '#res/training/TrainingFightDialogUI';
import { numberedParts } from '#ui/controls/numberedParts';
import type { Savable } from '#ui/dialogs/unsaved';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrainingDataCenter, type TrainingPass } from '../TrainingDataCenter.ts';

const { MATCH_TYPE_TRAINING: matchType } = GameConst;
const training = () => TrainingDataCenter.instance;
const ofHero = { select: false, state: false };

/**
 * Builds new arrays, so moving heroes here leaves the saved teams untouched. Gaps become 0 and
 * each team gets exactly placeCount entries, which lets two sets of teams be compared as strings.
 */
const savedTeams = () =>
  HeroDataCenter.instance
    .getCompleteTeamList(matchType)
    .map((team) => Array.from({ length: placeCount }, (_, place) => team[place] ?? 0));

/**
 * Ids and teams are matched by position, so both lists must have the same order. An id without a
 * team is sent with an empty list.
 */
function saveTeams(teamIds: readonly number[], teams: readonly number[][]): void {
  const named = teamIds.map((teamId, index) => [teamId, teams[index] ?? []] as const);
  LineUpDataCenter.instance.m_complete_lineup_set_tos(matchType, named);
}

/** A pass consists of two fights. The player chooses which of his teams fights first, and moves its heroes. */
export class TrainingFightDialog extends TrainingFightDialogUI {
  /**
   * Kept from the creation of the dialog, so that a change of nation can be noticed when the
   * player presses "fight".
   */
  private readonly nation = training().nowNation;
  /**
   * May be undefined when there is no such pass; the rewards, the title and the enemies then fall
   * back to empty values.
   */
  private row: TrainingPass | undefined = TrainingDataCenter.passOf(this.nation, training().nowPass);
  /**
   * Filled in initData, before any half is shown. Its order is that of the team ids and never
   * changes here; only the places within a team do.
   */
  private teams!: number[][];
  /** The index of the team for each of the two fights. */
  private order = [0, 1];
  /**
   * 0 for the first fight and 1 for the second, the same numbers as the tabs use.
   */
  private half = 0;
  private enemies!: readonly HeroItem[];
  private own!: HeroItem[];
  private swap!: CardSwap<HeroItem>;
  private tabs!: UITab<TabPageWItem>;
  /** The player has pressed "fight": it begins as soon as the server has saved his teams. */
  private isStarting = false;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('training', `type_bg_${training().nowNation || 1}.jpg`);
    this.teams = savedTeams();
  }

  protected override initUI(): void {
    this.enemies = numberedParts<HeroItem>(this, 'enemy', placeCount);
    this.own = numberedParts<HeroItem>(this, 'own', placeCount);
    this.swap = new CardSwap({
      places: numberedParts(this, 'place', placeCount),
      cards: this.own,
      mark: this.mark,
      // An empty place can't be picked up.
      canDrag: ({ hero }) => hero !== null,
      onSwap: (from, to) => this.move(from, to),
    });
    const rewards = UIGoodsListViewH.setListView(this, this.goodsList, 'center', GoodsItem, 0.8);
    rewards.array = this.row ? GoodsVO.parseRewards(this.row) : [];
    this.topIns.setTitle(`第${this.row?.pass ?? 0}关`);
    this.rewardbtn.visible = training().nextGreatRewards.length > 0;
    this.ShowEffect('tiaozhan_icon', this.fightEffect, true).scale(0.5);
    // Choosing a tab leads to showHalf, which sets the half and redraws all that depends on it.
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, ({ childId }) => this.showHalf(childId));
    this.tabs.SetTabSize(150, 58);
    this.tabs.SetSpace(8);
    this.tabs.array = ['首 战', '次 战'].map((name, half) => UITab.GetItemData(half, name));
  }

  protected override addEvent(): void {
    leaveOnceWon(this, matchType);
    this.addEventListener(ModuleCommand.UPDATE_COMPLETE_LINE_UP, this, this.onTeamsSaved);
    // If saving is refused, or the line breaks, the fight must not begin when the teams are saved later.
    this.addEventListener(SocketCommand.COMMON_ERROR, this, () => {
      this.isStarting = false;
    });
    this.addEventListener(ModuleCommand.SOCKET_CLOSED, this, () => {
      // The teams are sent again by themselves, but the fight isn't: the player is told to try again.
      if (this.isStarting) askToTryAgain();
      this.isStarting = false;
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.changeteambtn1, () => {
      // Only the assignment turns round, from [0, 1] to [1, 0]. The teams keep their own
      // positions, so they still match their ids when saved.
      this.order.reverse();
      this.showHalf(this.half);
    });
    this.addOnClick(this, this.changebtn2, () => {
      // 1 - half switches between 0 and 1. Going through the tabs keeps the marked tab and the
      // shown half in step.
      this.tabs.selectedIndex = 1 - this.half;
    });
    this.addOnClick(this, this.rewardbtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_TRAINING_REWARD_TIPS_DIALOG, [training().nextGreatRewards]);
    });
    this.addOnClick(this, this.fight_btn, this.fight);
  }

  override onOpen(): void {}

  // ---- the shown half ----

  private get team(): number[] {
    return this.teams[this.order[this.half]] ?? [];
  }

  private showHalf(half: number): void {
    this.half = half;
    this.changebtn2.label = half === 0 ? '布阵次战' : '布阵主战';
    // Names the team, not the fight: after an exchange the first half shows team 2.
    this.teamtxt.text = `第${StringUtil.numberToCN(this.order[half] + 1)}队`;
    this.showEnemies(half === 0 ? this.row?.first_group_id : this.row?.second_group_id);
    this.showTeam();
  }

  private showEnemies(groupId = 0): void {
    const group = ConfigManager.cfg_monster_groupCache.get(groupId) as Record<string, number> | undefined;
    for (const [place, card] of this.enemies.entries()) {
      // Places count from 0, the columns of the group from 1. A missing group, monster or hero
      // type ends in the else branch, which empties the card, so no enemy of the previous half
      // stays visible.
      const monster = ConfigManager.cfg_monsterCache.get(group?.[`monster_id_${place + 1}`] ?? 0);
      const type = ConfigManager.cfg_hero_baseCache.get(monster?.hero_id ?? 0);
      if (monster && type) card.setSimpleInfoByCfg(type, type.init_star, type.color, monster.level, monster.name);
      else card.setItemData(null);
    }
  }

  private showTeam(): void {
    for (const [place, card] of this.own.entries()) {
      card.Clean();
      card.setItemData(HeroDataCenter.instance.getHero(this.team[place] ?? 0), ofHero);
    }
    this.swap.settle();
  }

  private move(from: number, to: number): void {
    const { team } = this;
    // Swaps the two entries in place. If the target holds 0, the hero simply moves there and
    // leaves a 0 behind.
    [team[from], team[to]] = [team[to], team[from]];
    this.showTeam();
  }

  override get unsaved(): Savable | null {
    const { teams, teamIds } = this;
    // Once the fight is starting the teams are already on their way, so there is nothing to ask
    // about. Otherwise the copy is compared with what is saved now, and moving a hero there and
    // back counts as no change. The order of the teams isn't part of the comparison.
    if (this.isStarting || String(teams) === String(savedTeams())) return null;
    return { question, save: () => saveTeams(teamIds, teams) };
  }

  // ---- the fight ----

  private get teamIds(): readonly number[] {
    return HeroDataCenter.instance.getCompleteLineUpListByType(matchType);
  }

  private fight(): void {
    CheckLineUpListInitialHero(this.teams.flat(), () => {
      // The check answers through a callback, and the dialog may have been closed by then.
      if (this.destroyed) return;
      // At midnight another nation opens, whose enemies the player hasn't seen. His teams are only saved then.
      this.isStarting = this.nation === training().nowNation;
      if (!this.isStarting) TipsUtil.showTips('试炼已更新，请挑战今日的阵营');
      // The flag is set before the teams are sent, because the answer starts the fight only if it
      // finds the flag set.
      saveTeams(this.teamIds, this.teams);
    });
  }

  private onTeamsSaved(): void {
    // Teams can also be updated without a fight waiting, for example when they are only saved
    // after midnight.
    if (!this.isStarting) return;
    // Cleared before the request, so that a further update can't start a second fight.
    this.isStarting = false;
    // Sends the ids in the order of the fights: with ids [11, 12] and the order [1, 0] the request
    // carries [12, 11].
    training().reqFight(this.order.map((index) => this.teamIds[index]));
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_TRAINING_DIALOG);
  }
}
