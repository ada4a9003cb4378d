/*
 * Fills a window with two lists of troops from the one message that opens it: `lf_troops` are the
 * attackers, `rt_troops` the defenders. The lists are made once in `initUI`, and `onOpen` then
 * gives them their numbers and rows before it measures them to set the height.
 */
import type { Box } from '#engine/ui/Box';
import { WarCityFightInfoDialogUI } from '#res/war/WarCityFightInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WarCityFightInfoItem } from '../view/WarCityFightInfoItem.ts';
import type { m_wars_city_troop_toc, p_war_troop_sm } from '../warsMessages.ts';

/** Limits for the window's height. */
const lowest = 420;
const highest = 900;

/** The armies in the fight for a city: those that are stationed there come first. */
export class WarCityFightInfoDialog extends WarCityFightInfoDialogUI {
  private attackers!: UIList<WarCityFightInfoItem>;
  private defenders!: UIList<WarCityFightInfoItem>;

  protected override initUI(): void {
    this.attackers = this.listOf(this.atkList);
    this.defenders = this.listOf(this.defList);
  }

  private listOf(box: Box): UIList<WarCityFightInfoItem> {
    const list = UIList.SetUIList(this, box, WarCityFightInfoItem);
    list.SetSpace(0, 6);
    return list;
  }

  override onOpen({ lf_troops, rt_troops }: m_wars_city_troop_toc): void {
    // Sorts a copy, so the arrays of the message keep their order. The copy holds the same
    // objects, which are the keys of the maps from `numbersOf`. Troops of equal status stay in the
    // order of the message.
    const inOrder = (troops: readonly p_war_troop_sm[]) => [...troops].sort((one, other) => other.status - one.status);
    this.atkNumTxt.text = `进攻方 ${lf_troops.length}`;
    this.defNumTxt.text = `防守方 ${rt_troops.length}`;
    this.attackers.parameter = numbersOf(lf_troops);
    this.defenders.parameter = numbersOf(rt_troops);
    this.attackers.array = inOrder(lf_troops);
    this.defenders.array = inOrder(rt_troops);
    // The fuller list decides: at height 800 with 300 and 100 to spare, the window becomes 700
    // high.
    const spare = Math.min(this.attackers.spareHeight, this.defenders.spareHeight);
    this.fitHeight(Math.min(highest, Math.max(lowest, this.height - spare)));
  }
}

/** Numbers the armies of players who have several there, in the order in which they were raised. */
function numbersOf(troops: readonly p_war_troop_sm[]): ReadonlyMap<p_war_troop_sm, number> {
  // One player's troops with ids 7, 3 and 9 get 2, 1 and 3. A player with a single troop gets no
  // entry at all.
  const sameLeader = (one: p_war_troop_sm) => troops.filter(({ role_id }) => role_id === one.role_id);
  const earlier = (one: p_war_troop_sm) => sameLeader(one).filter(({ troop_id }) => troop_id < one.troop_id);
  return new Map(troops.filter((one) => sameLeader(one).length > 1).map((one) => [one, earlier(one).length + 1]));
}
