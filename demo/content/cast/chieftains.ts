import { dressed, type Person, skins } from './dress.ts';

/** Those of great name whom players fight, but can't win over. */
export const chieftains: readonly Person[] = [
  {
    id: 420931,
    name: '颜良',
    quality: 5,
    rides: true,
    look: {
      ...dressed(4, 'amber', '#fff2c2', 'crimson', '#e0a338'),
      ...{ weapon: 'glaive', pose: 'shoulder', beard: 'chops', hat: 'lion', skin: skins.ruddy },
      ...{ form: 'square', brows: 'bushy', eyes: 'glaring', build: 1.1, stature: 1.06 },
    },
  },
  {
    id: 420932,
    name: '文丑',
    quality: 5,
    rides: true,
    look: {
      ...dressed(4, 'ink', '#a3b3c0', 'teal', '#5aa0d8', 'iron'),
      ...{ weapon: 'spear', pose: 'thrust', beard: 'handlebar', hat: 'wolf', skin: skins.pale },
      ...{ form: 'gaunt', brows: 'sword', eyes: 'narrow', mark: 'scar', stature: 1.04 },
    },
  },
  {
    id: 410931,
    name: '孟获',
    quality: 5,
    look: {
      ...dressed(4, 'wine', '#f0b840', 'pine', '#3f9470', 'bronze'),
      ...{ weapon: 'hammer', pose: 'guard', beard: 'full', hat: 'tiger', skin: skins.dark, dress: 'bare' },
      ...{ form: 'round', brows: 'heavy', eyes: 'glaring', mark: 'paint', build: 1.16, stature: 1.1 },
    },
  },
];
