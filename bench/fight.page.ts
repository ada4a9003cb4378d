import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { sampleFor } from '#demo/play/openings';
import type { m_fight_start_toc } from '#modules/fight/fightMessages';

/** Six heroes against six, as the campaign begins it. */
export function beginFight(): void {
  LayerManager.runMap(false, { mapId: sampleFor(ModuleCommand.OPEN_FIGHT_DIALOG) as m_fight_start_toc });
}
