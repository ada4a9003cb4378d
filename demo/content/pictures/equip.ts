import { framed } from '#demo/art/banners';
import * as monuments from '#demo/art/monuments';
import { emptyFigure } from '#demo/art/people/portraits';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { size } from '../shared.ts';

export default [
  pictures('res/ui/equip', {
    bg_6: () => framed(monuments.altar()),
    role_0: () => emptyFigure({ size: 300 }),
  }),
  pictures('equip', {
    img_4: () => sign.tag({ text: '已穿戴' }),
  }),
  effects({
    equip_guangdian: { ms: 700, ...size(60) },
    zhuangbeihecheng: { kind: 'forged', ...size(150) },
  }),
];
