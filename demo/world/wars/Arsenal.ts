import { ColorUtil } from '#core/util/ColorUtil';
import { entryOf } from '#engine/core/entryOf';
import { p_war_equip } from '#modules/wars/csgdWar/csgdWarMessages';
import { type Player, perPlayer } from '../../server/World.ts';
import { hasPlayedToday } from '../stages.ts';
import { commanderKinds } from './warItems.ts';

const percent = 0.01;
/** What each totem adds to the strength of all armies, in percent. */
export const totemGains = [5, 8] as const;
/** What each VIP level adds, in percent. */
export const vipGain = 1;

/** What a player has done for his armies in one war between servers. */
export class Arsenal {
  /** The commander's equipment, by the kinds of its pieces. */
  readonly slots = new Map(commanderKinds.map(({ kind }) => [kind, new p_war_equip({ kind })]));
  buffLevel = 0;
  /** The highest totem that burns; 0 for none. */
  totem = 0;

  /** A player who was here earlier today wears a full set already. */
  constructor(player: Player) {
    if (!hasPlayedToday(player)) return;
    for (const slot of this.slots.values())
      Object.assign(slot, { put_kind: slot.kind, color: ColorUtil.QUALITY_PURPLE });
  }

  /** How many times as strong as their heroes the player's armies are, at his VIP level. */
  boostAt(vipLevel: number): number {
    const colors = [...this.slots.values()].reduce((sum, { color }) => sum + color, 0);
    const totems = totemGains.slice(0, this.totem).reduce((sum, gain) => sum + gain, 0);
    return 1 + percent * (colors + this.buffLevel + totems + vipGain * vipLevel);
  }
}

const arsenalsOf = perPlayer(() => new Map<number, Arsenal>());

export function arsenalOf(player: Player, warType: number): Arsenal {
  return entryOf(arsenalsOf(player), warType, () => new Arsenal(player));
}
