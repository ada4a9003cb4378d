/*
 * Lists the fighters of both sides in pairs, place by place, and keeps the list up to date while
 * the fight runs. The opening data bring the record and a turn number; `showTurn` picks the sides
 * of that turn, and `showPairs` builds the rows from them. A new turn goes through both steps, a
 * change of buffs only through the second.
 */
import { type FightSides, sidesOf } from '#battle/playback/sides';
import type { m_fight_start_toc } from '#battle/recordMessages';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FightBuffDialogUI } from '#res/fight/FightBuffDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { FightBuffs } from '../fightEvents.ts';
import { FightBuffItem, type SeenFighter, seenNow } from '../view/FightBuffItem.ts';

/**
 * Each side has six places, so there are always six rows, even where a place is empty on both
 * sides.
 */
const places = [1, 2, 3, 4, 5, 6];

/** Life and buffs of all who fight, as they change. */
export class FightBuffDialog extends FightBuffDialogUI {
  private record!: m_fight_start_toc;
  private sides!: FightSides;
  private pairs!: UIList<FightBuffItem>;

  protected override initData(): void {
    // The bars are those of the statistics.
    this.resName = [UrlConfig.FIGHT_BUFF_RES, UrlConfig.FIGHT_STAT_RES];
  }

  protected override initUI(): void {
    this.isTopDialog = true;
    this.pairs = UIList.SetUIList(this, this.buffBox, FightBuffItem);
    this.pairs.SetSpace(0, 3);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATW_FIGHT_BUFF, this, this.showPairs);
    this.addEventListener(ModuleCommand.NEW_TURN_INDEX, this, this.showTurn);
    this.addEventListener(ModuleCommand.FIGHT_FINISH_END, this, this.onFightEnd);
  }

  override onOpen({ record, turn }: FightBuffs): void {
    this.record = record;
    this.showTurn(turn);
  }

  private showTurn(number: number): void {
    // Searches by the turn's own number, not by its index. An unknown number leaves the present
    // sides on show.
    const turn = this.record.turns.find((one) => one.turn === number);
    if (!turn) return;
    this.sides = sidesOf(this.record, turn);
    this.leftNameTxt.text = this.sides.left.name;
    this.rightNameTxt.text = this.sides.right.name;
    this.showPairs();
  }

  private showPairs(): void {
    const { match_type } = this.record;
    const { left, right } = this.sides;
    this.pairs.array = places.map((place) => ({ left: at(left, place), right: at(right, place), match_type }));
  }

  private onFightEnd(matchType: number): void {
    // The event carries the match type of the fight that has ended; the end of another kind leaves
    // this dialog open.
    if (matchType === this.record.match_type) this.close();
  }
}

/** A side's places are numbered from 1 or from 101. */
function at({ actors }: FightSides['left'], place: number): SeenFighter | undefined {
  // The remainder makes both numberings alike: 3 and 103 both stand at place 3. An empty place
  // gives `undefined`.
  const actor = actors.find(({ actor_sn }) => actor_sn % 100 === place);
  return actor && seenNow(actor);
}
