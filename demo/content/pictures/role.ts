import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { headFrame } from '#demo/art/cards';
import { itemIcon } from '#demo/art/items';
import { landscape } from '#demo/art/landscapes';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import { pictures } from '../catalogue.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.MAIN_ROLE, 'armour', '主公'),
  pictures('role', {
    rename: () => itemIcon({ kind: 'feather', seed: 2, size: 44 }),
    stand: () => plate.pedestal({ width: 230, height: 84 }),
  }),
  pictures('res/ui/role', {
    'stage.jpg': () => landscape({ seed: 'stage', time: 'dusk', width: 252, height: 512, river: false }),
  }),
  pictures('res/ui/role/head_frame', {
    frame_bg_def: () => plate.qualityDisc({ quality: 2 }),
    'frame_bg_{*}': (name) => plate.qualityDisc({ quality: 1 + (hash(name) % 6) }),
    '{*}': (name) => headFrame({ quality: 1 + (hash(name) % 6), size: 130 }),
  }),
];
