/*
 * Connects the tower game to the rest of the client. Opening commands lead to its three dialogs,
 * whose code comes through a dynamic import. Progress from the server goes into the data centre,
 * and an event then tells listeners about it.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TowerBattleDataCenter } from './TowerBattleDataCenter.ts';
import type { m_tower_battle_info_toc } from './towerBattleMessages.ts';

const { TowerBattleDialog, TowerBattleGameDialog, TowerBattleEndDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The tower game: houses full of monsters, which the player clears floor by floor on the client alone. */
export class TowerBattleController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(TowerBattleDialog, ModuleCommand.OPEN_TOWER_BATTLE_DIALOG);
    this.registerDialog(TowerBattleGameDialog, ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, { isModal: false });
    this.registerDialog(TowerBattleEndDialog, ModuleCommand.OPEN_TOWER_BATTLE_END_DIALOG);
    // The callback sets the red point itself and returns nothing.
    keepCounted(this, () => TowerBattleDataCenter.instance.countGifts());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TOWER_BATTLE_INFO, (progress: m_tower_battle_info_toc) => {
      // Store first, then announce: whoever answers the event by reading the data centre would
      // otherwise still find the old level and gifts.
      TowerBattleDataCenter.instance.onTowerBattleInfo(progress);
      this.dispatchEvent(ModuleCommand.TOWER_BATTLE_DATA_INFO);
    });
  }
}
