/*
 * Drives the view in a demo game with simulated drags, then reads back the places of the heroes
 * and the texts on the stage. The first test leads one line-up through several drags, so each
 * expectation builds on the places that the drags before it left. The second follows one
 * opponent's mark while a single hero changes his row.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { Career } from '#core/constants/Career';
import { p_hero } from '#core/net/sharedRecords';
import { useDemoWorld } from '#test/demoGame';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { LineUpVsView } from './LineUpVsView.ts';
import { LineUpFoe } from './view/LineUpFoe.ts';

const demo = useDemoWorld();

test('before a fight, the heroes may change places but none may leave', () => {
  const { stage } = demo.enter();
  const view = stage.stage.addChild(new LineUpVsView());
  expect(view.getNowRoleList()).toEqual([]);
  view.setMyHero([1, 2, 0, 4].map((heroId) => HeroDataCenter.instance.getHero(heroId)));
  view.enemyHero([new p_hero({ hero_id: 9, type_id: 150101 })]);

  const { pos_0, pos_2, pos_5, foe_0 } = view;
  const drag = (from: { x: number; y: number }, to: { x: number; y: number }, ms?: number) =>
    stage.drag(from.x, from.y - 60, to.x, to.y - 60, ms);
  drag(pos_0, pos_2);
  // Hero 1 trades places with the empty place 2: 1, 2, 0, 4 becomes 0, 2, 1, 4, and the two places
  // that weren't given read as 0.
  expect(view.getNowRoleList()).toEqual([0, 2, 1, 4, 0, 0]);
  // Neither empty places nor opponents can be dragged, and a tap is no drag.
  drag(pos_0, pos_2);
  drag(foe_0, pos_2);
  // Place 2 holds hero 1 and place 5 is free, so only the 20 ms keep this from being a swap.
  drag(pos_2, pos_5, 20);
  expect(view.getNowRoleList()).toEqual([0, 2, 1, 4, 0, 0]);
  // Released among the opponents, a hero takes the last place that he was over.
  drag(pos_2, foe_0);
  expect(view.getNowRoleList()).toEqual([0, 1, 2, 4, 0, 0]);
  view.destroy();
});

test('an opponent is marked while somebody whom he fears stands in the right row, also after a swap', () => {
  const game = demo.enter();
  const { stage } = game;
  const view = stage.stage.addChild(new LineUpVsView());
  const typeOf = (career: number) =>
    [...ConfigManager.cfg_hero_baseCache.values()].find((type) => type.career === career)!.type_id;
  // Has to come before `enemyHero`, which reads the leader when it tells of the opponents.
  view.leader = typeOf(Career.Charger);
  view.enemyHero([new p_hero({ type_id: view.leader })]);
  const [charger] = game.findAll(LineUpFoe);
  const isDaunted = () => charger.dauntedTxt.visible;
  // Riders fear the shields of the back row.
  view.setMyHero([new p_hero({ hero_id: 1, type_id: typeOf(Career.Guard) })]);
  expect([charger.leaderTxt.visible, isDaunted(), game.texts.includes('可用后排防御克敌。')]).toEqual([
    true,
    false,
    true,
  ]);
  // The swap alone must weigh the fears again, as `setMyHero` isn't called after it.
  stage.drag(view.pos_0.x, view.pos_0.y - 60, view.pos_3.x, view.pos_3.y - 60);
  expect([isDaunted(), game.texts.includes('敌军皆有克星！')]).toEqual([true, true]);
  view.enemyHero([]);
  expect(view.aheadBox.visible).toBe(false);
  view.destroy();
});
