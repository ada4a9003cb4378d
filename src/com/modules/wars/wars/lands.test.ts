/*
 * Checks three rules that hold across the maps of the wars: where roads stop, which land stays out
 * of the fight, and that one screen's land replaces the last. The first two tests read `mapRules`
 * directly, while the third opens screens by event and counts their team views. The family trial's
 * map is imported only for its side effects. Each test enters the demo world before it looks at
 * anything.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { typeOf } from '#demo/content/worldMap/cityTypes';
import { conquest, gates, guandu, nation, states, trialPlan } from '#demo/world/wars/lands';
import { useDemoWorld } from '#test/demoGame';
import { mapRules } from '#world/mapRules';
import '../familyTrialWar/trialMap.ts';
import { WarTeamView } from './view/WarTeamView.ts';
import { WarState } from './WarState.ts';

const demo = useDemoWorld();

test('roads end before the walls of each city, however large it is', () => {
  demo.enter();
  for (const land of [nation, gates, guandu, states, conquest]) {
    const { depthOf } = mapRules.get(land.type)!;
    for (const { id, offset } of land.cities.values()) expect(depthOf({ type: land.typeOf(id) })).toBe(offset);
  }
  const { depthOf } = mapRules.get(GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR)!;
  for (const { kind, offset } of trialPlan.cities) expect(depthOf({ type: typeOf('trial', kind) })).toBe(offset);
});

test('only the national war has land that takes no part, and lies under clouds', () => {
  demo.enter();
  // `takesPart` is set only where some land is left out, so its mere presence picks out the war.
  const clouded = [...mapRules].filter(([, { takesPart }]) => takesPart).map(([type]) => type);
  expect(clouded).toEqual([GameConst.MATCH_TYPE_WAR]);
});

test('the land of one war gives way to that of any other, and to a battlefield', () => {
  const game = demo.enter();
  const lands = () => game.findAll(WarTeamView).length;
  const shown: number[] = [];
  game.raise(ModuleCommand.OPEN_KING_WAR_CITY_DIALOG, null);
  shown.push(lands());
  game.raise(ModuleCommand.OPEN_CSGD_WAR_SCENE_DIALOG, { vo: WarState.of(GameConst.MATCH_TYPE_CSGD_WAR).type });
  shown.push(lands());
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG, null);
  shown.push(lands());
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, null);
  shown.push(lands());
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: 1, war_type: GameConst.MATCH_TYPE_WAR });
  // The last count is taken with the battlefield open. Land that stayed behind would add up to 2
  // or more instead of 1.
  expect([...shown, lands()]).toEqual([1, 1, 1, 1, 0]);
});
