/*
 * Puts the question of one person to the player and sends off his answer. `onOpen` picks the
 * person from the record of the place and keeps him for `answer`, which sends the choice through
 * `CityActDataCenter` and closes. Closing sends `CITY_ACT_GAME_CHOOSE_CLOSE` whether or not an
 * answer was given.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CityActAnswerDialogUI } from '#res/cityAct/CityActAnswerDialogUI';
import { CityActDataCenter } from '../CityActDataCenter.ts';
import type { p_city_activity_game_info } from '../cityActMessages.ts';
import { showSpeaker } from '../showSpeaker.ts';

/** Somebody in the street asks the player something. */
export class CityActAnswerDialog extends CityActAnswerDialogUI {
  private address!: number;
  private npc: ConfigManager.cfg_city_act_game | undefined;

  protected override addClick(): void {
    this.addOnClick(this, this.choosebtn1, () => this.answer(1));
    this.addOnClick(this, this.choosebtn2, () => this.answer(2));
  }

  override onOpen({ address_id, npc_status: [first, second] }: p_city_activity_game_info): void {
    this.address = address_id;
    // The second person gets his turn once the first has a `val` other than 0. With keys 7 and 8,
    // values 0 and 0 let 7 ask; values 1 and 0 let 8 ask.
    const asking = first?.val === 0 ? first : second;
    this.npc = ConfigManager.cfg_city_act_gameCache.get(asking?.key ?? 0);
    if (!this.npc) return;
    showSpeaker(this, this.npc);
    this.content.innerHTML = this.npc.question;
    this.choosebtn1.label = this.npc.choice_desc_1;
    this.choosebtn2.label = this.npc.choice_desc_2;
  }

  /**
   * Without a row for the person nothing is sent, and the button merely closes the dialog.
   */
  private answer(choice: number): void {
    if (this.npc) CityActDataCenter.instance.m_city_activity_game_fetch_tos(this.address, this.npc.npc_id, choice);
    this.close();
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.CITY_ACT_GAME_CHOOSE_CLOSE);
  }
}
