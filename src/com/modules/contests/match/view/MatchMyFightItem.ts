/*
 * Draws one fight between two troops, and makes the placeholder records for fights that are still
 * to come. UpdateItem keeps the log and derives everything from its result: titles, icons, replay
 * button, box and swords. The click handlers and the pulse loop later read the state it has left
 * in the fields. The list's hasBoxes parameter decides whether rounds and reward boxes appear.
 */
import { GameConst } from '#core/constants/GameConst';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import type { Label } from '#engine/ui/Label';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { MatchMyFightItemUI } from '#res/match/MatchMyFightItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FightState, MatchDataCenter } from '../MatchDataCenter.ts';
import { p_arena_match_log, p_arena_match_role } from '../matchMessages.ts';

/** A box that can be opened grows and shrinks, like all such chests. */
const pulse = { everyMs: 700, halfMs: 200, scale: 1.1 };

/** A fight that is still to come, with the player's own troop and an unknown opponent. */
export function fightOf(index: number): p_arena_match_log {
  const { instance: heroes } = HeroDataCenter;
  // The fights go through the three troops in turn: indexes 0, 3 and 6 take the first troop, index
  // 4 takes the second. Without a saved squad the troop is empty.
  const troop = MatchDataCenter.instance.getSquadLineup(GameConst.MATCH_TYPE_ARENA_MATCH)?.[index % 3] ?? [];
  const left_troop = new p_arena_match_role({
    role_id: roleState.myRoleID,
    troop_power: heroes.teamHeroPower(troop),
    hero_list: heroes.heroesOf(troop),
  });
  Object.assign(left_troop.profile, { role_name: roleState.myRoleName, prefix: roleState.prefix });
  // No opponent is given, so UpdateItem shows this fight with question marks. Reward ids count
  // from 1: index 4 has reward_id 5.
  return new p_arena_match_log({ reward_id: index + 1, left_troop });
}

/** A fight of two troops. In the list of the player's own fights it also has a box with a reward. */
export class MatchMyFightItem extends MatchMyFightItemUI {
  private log!: p_arena_match_log;
  /**
   * Comes from the list's parameter with each update. When false, the title has no round, and the
   * icon neither turns into a box nor reacts to a press.
   */
  private hasBox!: boolean;
  /** The fight's box can be opened. */
  private isWaiting!: boolean;
  /**
   * Index 0 is the left troop and 1 the right one, the same numbers that showTroop takes as its
   * side.
   */
  private troops!: UIList<HeroHeadItem>[];

  protected override initData(): void {
    // The pulse loop may tick before the first UpdateItem has set this.
    this.isWaiting = false;
  }

  protected override initUI(): void {
    // One loop serves the item for good. It looks at isWaiting on each tick, because a later
    // update may close the box or bring another fight.
    this.timer.loop(pulse.everyMs, this, () => {
      if (this.isWaiting) TweenUtil.toScaleAndRevert(this.stateIcon, pulse.scale, pulse.halfMs, 0);
    });
    this.troops = [this.heroList1, this.heroList2].map((place) => {
      const troop = UIList.SetUIList(this, place, HeroHeadItem);
      troop.SetSpace(4);
      troop.isBoxCenter = true;
      return troop;
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.stateIcon, this.openBox);
    this.addOnClick(this, this.huiFangBtn, () => MatchDataCenter.instance.replay(this.log.id));
  }

  private openBox(): void {
    const { result, is_fetch, reward_id } = this.log;
    // Before the fight is decided, or in a list without boxes, a press is ignored without a
    // notice.
    if (!this.hasBox || result < FightState.LeftWon) return;
    if (is_fetch) TipsUtil.showTips('奖励已经领取!');
    else MatchDataCenter.instance.m_arena_match_fetch_tos(reward_id, false);
  }

  UpdateItem({ data: log, index, parameter }: UIListItemData<p_arena_match_log, { hasBoxes: boolean }>): void {
    const { result, left_troop, right_troop, is_fetch } = log;
    // Relies on the order of FightState: LeftWon and the values above it count as finished, so a
    // new unfinished state has to stand below it.
    const isOver = result >= FightState.LeftWon;
    // Must come before showTroop, which reads this.log to count the empty places of an unknown
    // opponent.
    this.log = log;
    this.hasBox = parameter.hasBoxes;
    // Three fights make a round: index 4 gives round floor(4 / 3) + 1 = 2 and fight 4 % 3 + 1 = 2.
    const round = this.hasBox ? `第${StringUtil.numberToCN(Math.floor(index / 3) + 1)}轮 ` : '';
    this.titleTxt.text = `${round}第${StringUtil.numberToCN((index % 3) + 1)}战`;
    this.showTroop(0, this.roleName1, this.powerTxt1, left_troop, result === FightState.RightWon);
    this.showTroop(1, this.roleName2, this.powerTxt2, right_troop, result === FightState.LeftWon);
    this.endIcon1.visible = this.endIcon2.visible = isOver;
    // Picture 2 marks the winning side and 3 the other. Before the end these skins are set as
    // well, but both icons are hidden.
    this.endIcon1.skin = `match/results_${result === FightState.LeftWon ? 2 : 3}.png`;
    this.endIcon2.skin = `match/results_${result === FightState.RightWon ? 2 : 3}.png`;
    // A replay needs a known opponent and a fight that has left the Waiting state; one that is
    // still running has the button too.
    this.huiFangBtn.visible = right_troop.role_id > 0 && result !== FightState.Waiting;
    // A left victory gives 1 for a closed box and 2 for a fetched one; a result one higher gives 3
    // and 4. For an unfinished fight the number is not used, as the next line then takes the vs
    // picture.
    const box = 2 * (result - FightState.LeftWon) + (is_fetch ? 2 : 1);
    this.stateIcon.skin = this.hasBox && isOver ? `match/box_state_${box}.png` : 'match/vs.png';
    this.isWaiting = this.hasBox && isOver && !is_fetch;
    this.SetRedPoint(this.stateIcon, this.isWaiting);
    this.showSwords(result === FightState.Running);
  }

  /** Shows crossed swords while the fight goes on. */
  private showSwords(isRunning: boolean): void {
    this.stateIcon.visible = !isRunning;
    // The swords are added only to an empty box; otherwise each refresh during a running fight
    // would lay another effect on top.
    if (!isRunning) this.swordsBox.destroyChildren();
    else if (this.swordsBox.numChildren === 0) this.ShowEffectCenter('jian', this.swordsBox, true);
  }

  private showTroop(side: number, name: Label, power: Label, troop: p_arena_match_role, hasLost: boolean): void {
    const isKnown = troop.role_id > 0;
    name.text = isKnown ? troop.profile.role_name : '？？？';
    CommonPrefixItem.showFor(name, isKnown ? troop.profile : null);
    power.text = isKnown ? `战力 ${StringUtil.powerFormat(troop.troop_power)}` : '';
    // An unknown opponent has as many empty places as the player has heroes.
    this.troops[side].array = isKnown ? troop.hero_list : this.log.left_troop.hero_list.map(() => null);
    [this.heroList1, this.heroList2][side].gray = hasLost;
  }
}
