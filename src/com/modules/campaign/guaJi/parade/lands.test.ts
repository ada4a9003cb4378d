/*
 * Puts the demo player on several passes of chapter 1 and reads the land from the skin of the
 * map's second background.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { campaignOf } from '#demo/world/campaign/progress';
import { useDemoWorld } from '#test/demoGame';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { GuaJiMap } from './GuaJiMap.ts';

const demo = useDemoWorld();

test('on its way to a city the army comes through several lands', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  const floorAfter = (pass: number) => {
    Object.assign(campaignOf(game.player), { pass, chapter: 1 });
    // The record was changed behind the client's back, so it has to ask again before the map can
    // follow.
    GuaJiDataCenter.instance.m_main_battle_info_tos();
    game.stage.wait(100);
    return game.findAll(GuaJiMap)[0].bg2.skin.match(/floor_([a-z]+)/)![1];
  };
  expect([5, 6, 18, 24].map(floorAfter)).toEqual(['plain', 'pass', 'ruins', 'ruins']);
});
