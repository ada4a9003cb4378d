/*
 * Shows a lost arena fight; once it is closed, `backToArena` returns the player to the arena
 * unless he watches the fight again.
 */
import { GameConst } from '#core/constants/GameConst';
import { FightFailDialog } from '../../fight/FightFailDialog.ts';
import { backToArena } from '../backToArena.ts';

/** A lost challenge, with ways to become stronger. */
export class ArenaFightFailDialog extends FightFailDialog {
  override onOpen(): void {
    super.onOpen(GameConst.MATCH_TYPE_ARENA);
  }

  protected override onClosed(type?: string): void {
    super.onClosed(type);
    backToArena(type);
  }
}
