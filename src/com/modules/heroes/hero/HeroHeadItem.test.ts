/*
 * Checks that a hero's head in a list raises the event named in the list's parameter when it is
 * tapped, with the hero record itself as payload. The same head is then refilled with an empty
 * entry and tapped again: it must stay silent and hide its level. Listener, config rows and role
 * state are dropped after the test, so nothing leaks into another one.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { DispatchManager } from '#core/DispatchManager';
import { p_hero } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroHeadItem } from './HeroHeadItem.ts';

const listener = {};
let play: TestStage;

beforeEach(() => {
  play = startStage();
  useScenes();
});

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(listener);
  forgetRows(ConfigManager.cfg_hero_base);
  forgetRole();
});

test('a head in a list raises the event that the list asks for', () => {
  fillTable(ConfigManager.cfg_hero_base, [{ type_id: 220101, color: 5, nation: 2 }]);
  const chosen: p_hero[] = [];
  DispatchManager.addEventListener('CHOSEN', listener, (hero: p_hero) => chosen.push(hero));
  const head = play.stage.addChild(new HeroHeadItem());
  const hero = new p_hero({ type_id: 220101, level: 60, star: 7 });
  head.UpdateItem(new UIListItemData(0, hero, { itemClickEvent: 'CHOSEN' }));
  play.frame();
  play.tap(head);
  expect([chosen, head.levelTxt.text]).toEqual([[hero], '60']);

  // The head keeps its event name here, so only the lack of a record stops the second tap.
  head.UpdateItem(new UIListItemData<null, null>(0));
  play.wait(400);
  play.tap(head);
  expect([chosen.length, head.levelTxt.visible]).toEqual([1, false]);
});
