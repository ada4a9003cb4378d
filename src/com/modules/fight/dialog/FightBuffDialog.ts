/*
 * Shows the buffs of both sides of a running fight in six rows, each pairing the fighters who hold
 * the same place. Opening stores the fight and fills the rows; every buff update fills them again
 * from that stored fight. The end of a fight closes the dialog only if its match type is the one
 * shown.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FightBuffDialogUI } from '#res/fight/FightBuffDialogUI';
import { UIList } from '#ui/UIList';
import type { p_fight_turn } from '../fightMessages.ts';
import { FightBuffItem } from '../view/FightBuffItem.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_FIGHT_BUFF_DIALOG: FightBuffs;
  }
}

interface FightBuffs {
  data: p_fight_turn;
  match_type: number;
  leftName: string;
  rightName: string;
}

const places = [1, 2, 3, 4, 5, 6];

/** All buffs of the fight that runs, as they change. */
export class FightBuffDialog extends FightBuffDialogUI {
  private fight!: FightBuffs;
  private pairs!: UIList<FightBuffItem>;

  protected override initData(): void {
    this.resName = UrlConfig.FIGHT_BUFF_RES;
  }

  protected override initUI(): void {
    this.isTopDialog = true;
    this.pairs = UIList.SetUIList(this, this.buffBox, FightBuffItem);
    this.pairs.SetRepeat(1, places.length);
    this.pairs.SetSpace(0, 3);
  }

  protected override addEvent(): void {
    // showPairs takes nothing from the event and rereads the turn given at opening, so new buffs
    // appear only if they are written into that same object.
    this.addEventListener(ModuleCommand.UPDATW_FIGHT_BUFF, this, this.showPairs);
    this.addEventListener(ModuleCommand.FIGHT_FINISH_END, this, this.onFightEnd);
  }

  override onOpen(fight: FightBuffs): void {
    this.fight = fight;
    this.leftNameTxt.text = fight.leftName;
    this.rightNameTxt.text = fight.rightName;
    this.showPairs();
  }

  private showPairs(): void {
    const { data, match_type } = this.fight;
    const actors = [...data.left_actors, ...data.right_actors];
    const at = (number: number) => actors.find(({ actor_sn }) => actor_sn === number);
    // Left fighters are numbered from 1 and right ones from 101: place 2 pairs number 2 with
    // number 102. Where no fighter has the number, that side is undefined and the row still
    // stands.
    this.pairs.array = places.map((place) => ({ left: at(place), right: at(100 + place), match_type }));
  }

  private onFightEnd(matchType: number): void {
    if (matchType === this.fight.match_type) this.close();
  }
}
