import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { wordButton } from '#demo/art/controls';
import { palette } from '#demo/art/palette';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import { skillIcon } from '#demo/art/skills';
import { pictures } from '../catalogue.ts';
import { caption, equipmentKinds, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.MASTAR_WEAPON, 'weapon', '神兵'),
  systemIcon(id.MASTER_EQUIP, 'helmet', '装备'),
  pictures('master', {
    btnAutoRefine: () => wordButton({ text: '自动精炼', tone: 'blue' }),
    img_item_bg_1: () => plate.band(palette.paperShade),
    img_item_bg_2: () => plate.band(palette.paper),
    img_unlock: () => wordButton({ text: '解锁' }),
    img_up_star: () => wordButton({ text: '升星' }),
    'kind_{1-6}': (kind) => plate.outlineOf(equipmentKinds[kind - 1]),
  }),
  pictures('res/ui/master', {
    img_bg1: () => plate.pedestal({ width: 680, height: 260 }),
    'sb_type_{1-6}': (op) => caption(['解锁成功', '升星成功', '升级成功', '升阶成功', '觉醒成功', '重铸成功'][op - 1]),
    '{*}': (name) => skillIcon({ seed: hash(name) }),
  }),
];
