import type { m_fight_start_toc } from '#battle/recordMessages';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { Player } from '../server/World.ts';
import { sampleFor } from './sampleFor.ts';

/** Begins a fight of six heroes against six, like those of the campaign. */
export function beginFight(): void {
  const [record] = sampleFor(ModuleCommand.OPEN_FIGHT_DIALOG, new Player('fighter', 1)) as [m_fight_start_toc];
  LayerManager.runMap(false, { mapId: record });
}
