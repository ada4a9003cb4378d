import { chest } from '#demo/art/chests';
import { lock } from '#demo/art/marks';
import { hash } from '#demo/art/random';
import { effects, pictures } from '../catalogue.ts';
import { type PosterName, poster } from '../posters/posters.ts';
import { big, caption, icon, size } from '../shared.ts';

const hunts: readonly PosterName[] = ['forge', 'summit', 'mounts', 'treasureHunt', 'stars'];
const themes = ['神兵寻宝', '名将寻宝', '名驹寻宝', '战魂寻宝', '阵图寻宝'];

export default [
  pictures('res/ui/huntActivity', {
    'act_icon_{*}': (name) => icon(['map', 'key', 'box', 'gem'][hash(name) % 4], '寻宝', 100),
    'act_type{1-5}_{10201-10204}': (theme) => caption(themes[theme - 1], 'gold', 70),
    'box_type_{1-6}_normal': (kind) => chest({ quality: kind, size: 110 }),
    'box_type_{1-6}_open': (kind) => chest({ quality: kind, state: 'open', size: 110 }),
    lock: () => lock({ size: 160 }),
    '{*}': (name) => big(name),
    'act_type{1-5}': (theme) => poster(hunts[theme - 1], { text: '' }),
  }),
  effects({
    hunt_box_reset: { kind: 'flash', ...size(640) },
  }),
];
