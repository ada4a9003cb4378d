import { effects } from '../catalogue.ts';
import { size } from '../shared.ts';
export default [
  effects({
    mission_shop_banner: size(400, 120),
    mission_shop_frame: size(240, 64),
    mission_shop_rebate: size(100, 60),
  }),
];
