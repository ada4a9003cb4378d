/*
 * Fills the dialog with the one army it is opened with, after naming `WAR_FIGHT_RES` as the
 * resource it uses.
 */
import { UrlConfig } from '#core/UrlConfig';
import { WarRoleInfoDialogUI } from '#res/war/WarRoleInfoDialogUI';
import type { p_war_march } from '../warsMessages.ts';

/** An army of the battlefield that isn't fighting. */
export class WarRoleInfoDialog extends WarRoleInfoDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.WAR_FIGHT_RES;
  }

  override onOpen(army: p_war_march): void {
    this.army.setArmy(army);
  }
}
