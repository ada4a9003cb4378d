import { nian } from '#demo/art/beasts';
import { building } from '#demo/art/buildings';
import type { Rig } from '#demo/art/figures/assemble';
import { flipbook } from '#demo/art/figures/flipbook';
import { type FigureOptions, figureRig, type SoldierKind, soldierKinds, soldierRig } from '#demo/art/figures/people';
import { livingPicture, portraitRig } from '#demo/art/figures/portrait';
import { siegeRig } from '#demo/art/figures/siege';
import { walking } from '#demo/art/figures/walking';
import { nationScene } from '#demo/art/homelands';
import type { Look } from '#demo/art/people/look';
import { effectOf } from './effects.ts';
import { personOf } from './people.ts';

/** Figures on the battle ground are shown at 0.45 of the size they are drawn in; their pictures leave some room. */
const battle: FigureOptions = { scale: 0.45, resolution: 0.8 };

/** People of the town are small, and go about their business. */
const townsman = (seed: number, look: Partial<Look>, more: FigureOptions = {}) =>
  walking(
    figureRig(seed, { nation: 2, career: 5, scale: 0.17, resolution: 0.4, ...more, look: { common: true, ...look } }),
  );

/** An action becomes the first one, which is what plays when nobody asks for another. */
function beginning(name: string, rig: Rig): Rig {
  const { [name]: first, ...others } = rig.skeleton.animations!;
  return { ...rig, skeleton: { ...rig.skeleton, animations: { [name]: first, ...others } } };
}

/** Who isn't a hero. */
const models: Record<string, () => Rig> = {
  papo01stent: () => livingPicture(building({ kind: 'stable' }), { scale: 0.3 }),
  papo02: () => townsman(2, { hat: 'straw', weapon: 'staff' }),
  papo03: () => townsman(31, { hat: 'turban', weapon: 'gourd' }),
  papo04: () => townsman(14, { hat: 'cap', weapon: 'fan' }),
  papo06: () => townsman(6, { hat: 'knot', beard: 'long', weapon: 'scroll', old: true }),
  papo08: () => beginning('attack', townsman(8, { hat: 'bald', weapon: 'hammer', dress: 'bare' }, { career: 1 })),
  paponu: () => townsman(9, { hat: 'buns', weapon: 'flute' }, { sex: 'female', nation: 3 }),
  papobird: () => flipbook(effectOf('birds')),
  papofish: () => flipbook(effectOf('carps')),
  world_front: () => soldierRig('spear', { scale: 1.5, resolution: 0.4 }),
  11067: () => livingPicture(nian()),
};

/** Soldiers: "1", their nation, and their arm of service, such as 1203. The fourth is a catapult. */
function soldier(nation: number, kind: number): Rig {
  const arm: SoldierKind | undefined = soldierKinds[kind - 1];
  return arm ? soldierRig(arm, { nation, resolution: 0.7 }) : siegeRig({ nation, resolution: 0.8 });
}

function model(name: string): Rig {
  const [, nation, kind] = name.match(/^1([0-4])0([1-4])$/) ?? [];
  if (kind) return soldier(Number(nation) || 1, Number(kind));
  const { seed, ...hero } = personOf(name);
  return models[name]?.() ?? figureRig(seed, { ...hero, ...battle });
}

function effect(name: string): Rig {
  const [, nation] = name.match(/^hero_nation_bg_(\d)$/) ?? [];
  return nation
    ? livingPicture(nationScene({ nation: Number(nation), width: 480, height: 640 }))
    : flipbook(effectOf(name));
}

const folders: Record<string, (name: string) => Rig> = {
  action: model,
  lihui: (name) => portraitRig(personOf(name)),
  effects: effect,
  uieffect: effect,
};

/** The figure of a path such as "action/220101". */
export function rigOf(path: string): Rig {
  const [folder, name] = path.split('/');
  return (folders[folder] ?? model)(name);
}
