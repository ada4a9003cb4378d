import { ConfigManager } from '#core/config/ConfigManager';
import { WarXuanZhanInsUI } from '#res/war/WarXuanZhanInsUI';
import { askForRallies, listRallies } from '../listRallies.ts';
import { WarXuanZhanItem } from './WarXuanZhanItem.ts';

const rules = 73;

/** The rallies of the legion, as a page of the war's hub. */
export class WarXuanZhanIns extends WarXuanZhanInsUI {
  protected override initUI(): void {
    this.html.innerHTML = ConfigManager.cfg_game_descCache.get(rules)?.desc ?? '';
    listRallies(this, this.list, WarXuanZhanItem, 15);
  }

  /** Rallies go on while the player looks at other pages: ask for them each time that this one is shown. */
  override onOpen(): void {
    askForRallies();
  }
}
