import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { bareWeapon, shiningWeapon, weaponIcon } from '#demo/art/divineWeapons';
import { fallOf } from '#demo/art/effects/legends';
import { floating } from '#demo/art/effects/things';
import { palette } from '#demo/art/palette';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { skillIcon } from '#demo/art/skills';
import { triumph } from '#demo/art/words';
import { effects, pictures } from '../catalogue.ts';
import { divineWeapons } from '../divineWeapons.ts';
import { caption, size, systemIcon } from '../shared.ts';
import { firstLordSkill, lordSkills, signOfSkill } from '../skillSigns.ts';

/** What the lord wears, in the order of its kinds. */
const worn = ['sabre', 'crown', 'mail', 'slipper', 'mirror', 'pouch'];

/** What can be done for a divine weapon, in the order of the server's numbers. */
const deeds = ['激活成功', '升星成功', '进阶成功', '进阶成功', '连携成功', '重铸成功'];

const weapon = (number: number) => divineWeapons[number - 1];

export default [
  systemIcon(id.MASTAR_WEAPON, 'weapon', '神兵'),
  systemIcon(id.MASTER_EQUIP, 'armour', '装备'),
  pictures('master', {
    img_item_bg_1: () => plate.band(palette.paperShade),
    img_item_bg_2: () => plate.band(palette.paper),
    img_new: () => sign.tag({ text: '新', height: 26 }),
    stage_ahead: () => sign.dot({ size: 20, on: false }),
    stage_reached: () => sign.dot({ size: 20 }),
    // By the kinds of the lord's equipment
    'kind_220{1-6}': (kind) => plate.outlineOf(worn[kind - 1], 72),
  }),
  pictures('res/ui/master', {
    img_bg1: () => plate.light({ width: 680, height: 260, color: '#ffe9a8' }),
    'sb_type_{1-6}': (op) => triumph({ text: deeds[op - 1], height: 90 }),
    ...Object.fromEntries(
      lordSkills.map((name, index) => [firstLordSkill + index, () => skillIcon({ sign: signOfSkill(name) })]),
    ),
  }),
  // Each divine weapon as an item, as its skill, and where it strikes: the picture and the name that announce it.
  pictures('res/goods', { 'divine_{1-6}': (number) => weaponIcon(weapon(number)) }),
  pictures('res/ui/skill', { 'divine_{1-6}': (number) => weaponIcon(weapon(number)) }),
  pictures('res/hero/2d', { 'divine_{1-6}': (number) => shiningWeapon(weapon(number), 640) }),
  pictures('res/skill_joint', { '12060{1-6}': (number) => caption(weapon(number).skill, 'gold', 96) }),
  effects(
    Object.fromEntries(
      divineWeapons.flatMap((one, index) => [
        [`divine_${index + 1}`, { kind: () => floating(bareWeapon(one), 1.2), color: one.light, ...size(300) }],
        [`divine_blow_${index + 1}`, { kind: one.blow, color: one.light, ...size(one.form === 'sword' ? 560 : 360) }],
        [`divine_fall_${index + 1}`, { kind: () => fallOf(bareWeapon(one)), color: one.light }],
      ]),
    ),
  ),
];
