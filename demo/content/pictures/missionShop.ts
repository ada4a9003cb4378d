import { effects, pictures } from '../catalogue.ts';
import { icon, size } from '../shared.ts';

export default [
  pictures('res/ui/mainui', {
    packs_1: () => icon('flag', '征途', 100),
    packs_2: () => icon('weapon', '战功', 100),
  }),
  effects({
    mission_shop_banner: size(400, 120),
    mission_shop_frame: size(240, 64),
    mission_shop_rebate: { kind: 'sparkle', ...size(140, 60) },
  }),
];
