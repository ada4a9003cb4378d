import { SiegelordOwner } from '../SiegelordCityCfgVo.ts';

interface OwnerLook {
  /** How the names of the land's pictures end. */
  readonly land: string;
  readonly color: string;
  readonly stroke: string;
}

/** How cities and troops look, by their owner. */
export const ownerLooks: Readonly<Record<number, OwnerLook>> = {
  [SiegelordOwner.PLAYER]: { land: 'ally', color: '#ff8c00', stroke: '#ffffff' },
  [SiegelordOwner.ENEMY]: { land: 'enemy', color: '#e05e5c', stroke: '#ffffff' },
  [SiegelordOwner.NEUTRAL]: { land: 'normal', color: '#ffffff', stroke: '#000000' },
};
