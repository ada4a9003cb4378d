import { dressed, type Person } from './dress.ts';

const kinds = [
  { id: 410901, name: '黄巾力士', look: { weapon: 'hammer', pose: 'guard', beard: 'full', build: 1.12 } },
  { id: 420901, name: '黄巾骁骑', look: { weapon: 'glaive', pose: 'riding', beard: 'chops' } },
  { id: 430901, name: '黄巾弓手', look: { weapon: 'bow', pose: 'draw', beard: 'none' } },
  { id: 440901, name: '黄巾符师', look: { weapon: 'staff', pose: 'cast', beard: 'wisps', holds: 'charm' } },
  { id: 450901, name: '黄巾鼓手', look: { weapon: 'sword', pose: 'command', beard: 'handlebar' } },
  { id: 460901, name: '黄巾医者', look: { weapon: 'gourd', pose: 'cup', beard: 'goatee' } },
] as const;

/** The nameless ones of the Yellow Turbans, one of each career. Nobody can recruit them. */
export const rebels: readonly Person[] = kinds.map(({ look, ...rebel }) => ({
  ...rebel,
  quality: 3,
  look: { ...dressed(4, 'amber', '#f4e0a0', 'earth', '#e0a338', 'iron'), hat: 'turban', ...look },
}));
