/** The lord's divine weapons: each alone in its own light, large enough to be looked at. */
import { held } from './heroes/arsenal.ts';
import { glow, radial } from './paint.ts';
import type { Look } from './people/look.ts';
import { metals } from './people/traits.ts';
import { circle, group, shape } from './shapes.ts';
import { picture, round, type Shapes, times } from './svg.ts';

export interface DivineWeapon {
  /** A word of what heroes hold. */
  readonly form: string;
  /** The colour of its light. */
  readonly light: string;
}

/** How high the middle of a weapon stands above the hand that would hold it, and how large it is drawn. */
type Frame = readonly [middle: number, width: number, height?: number];

const frames: Readonly<Record<string, Frame>> = {
  sword: [-74, 1.12],
  bow: [0, 0.96],
  fan: [-44, 1.5],
};
const pole = [-120, 0.98] as const;

/** The weapon itself, aslant, its middle at (0, 0). */
function weaponShape({ form, light }: DivineWeapon, frame: Frame = frames[form] ?? pole): Shapes {
  const [middle, width, height = width] = frame;
  const look = { form, holds: form, weapon: form, metal: metals[0], accent: light } as unknown as Look;
  return group(held(look), `rotate(24) scale(${width} ${height}) translate(0 ${-middle})`);
}

const rays = (light: string, turned: number): Shapes =>
  group(
    times(9, (index) =>
      group(
        shape('M0 0L-16-178H16Z', radial(['#fff', 0.2, 0.5], [light, 0.6, 0.35], [light, 1, 0])),
        `rotate(${round(index * 40)})`,
      ),
    ),
    `rotate(${turned})`,
  );

const box = '-180 -180 360 360';

export const bareWeapon = (weapon: DivineWeapon, size = 300) => picture(size, size, weaponShape(weapon), box);

/** The weapon before its light, as on cards and when it comes down on a battle. */
export const shiningWeapon = (weapon: DivineWeapon, size = 300) =>
  picture(size, size, circle(0, 0, 176, glow(weapon.light, 0.95)) + rays(weapon.light, 12) + weaponShape(weapon), box);

/** In a cell one sees the head of a pole, and everything is stouter: what is thin is lost there. */
const stout: typeof frames = { sword: [-64, 1.5, 0.86], bow: [0, 0.84, 0.74], fan: [-44, 1.24] };
const head = [-172, 1.66, 1.34] as const;

/** Small, it fills its cell. */
export const weaponIcon = (weapon: DivineWeapon, size = 84) =>
  picture(
    size,
    size,
    circle(0, 0, 126, glow(weapon.light, 1)) +
      group(rays(weapon.light, 12), 'scale(.8)') +
      weaponShape(weapon, stout[weapon.form] ?? head),
    '-128 -128 256 256',
  );
