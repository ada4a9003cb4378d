/*
 * Ties the shared defeat dialog to the arena: the base class gets the arena's match type on
 * opening, and after its own closing work `backToScreen` receives the event of the arena dialog.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightFailDialog } from '#modules/campaign/fight/FightFailDialog';
import { backToScreen } from '#modules/campaign/fight/resultButtons';

/** A lost challenge, with ways to become stronger. */
export class ArenaFightFailDialog extends FightFailDialog {
  override onOpen(): void {
    super.onOpen(GameConst.MATCH_TYPE_ARENA);
  }

  protected override onClosed(type?: string): void {
    super.onClosed(type);
    backToScreen(type, GameConst.MATCH_TYPE_ARENA, ModuleCommand.OPEN_ARENA_DIALOG);
  }
}
