import { SiegelordOwner } from '../SiegelordCityCfgVo.ts';

interface OwnerLook {
  /** The end of the names of pictures. */
  readonly land: string;
  readonly color: string;
  readonly stroke: string;
}

/** By who holds a city or sends a troop. */
export const ownerLooks: Readonly<Record<number, OwnerLook>> = {
  [SiegelordOwner.PLAYER]: { land: 'ally', color: '#ff8c00', stroke: '#ffffff' },
  [SiegelordOwner.ENEMY]: { land: 'enemy', color: '#e05e5c', stroke: '#ffffff' },
  [SiegelordOwner.NEUTRAL]: { land: 'normal', color: '#ffffff', stroke: '#000000' },
};
