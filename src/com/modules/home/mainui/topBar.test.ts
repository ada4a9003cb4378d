/*
 * Checks that the top bar and what floats over it leave each other room. The first test measures
 * the name's text, and the others compare areas: hiddenBy must give 0 for a floating part and the
 * places that it may not cover.
 */
import { expect, test } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { DailyMissionDataCenter, MissionTab } from '#modules/rewards/dailyMission/DailyMissionDataCenter';
import { MissionCompleteTipView } from '#modules/rewards/dailyMission/MissionCompleteTipView';
import { isReady } from '#modules/start/mission/missions';
import { useDemoWorld } from '#test/demoGame';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { areaIn, hiddenBy, takenPlaces } from '#ui/freePlaces';
import { MainUITopLayer } from './MainUITopLayer.ts';

const demo = useDemoWorld();

test('the longest name has room in one line behind its title', () => {
  const game = demo.enter();
  game.openCity();
  const { rolenametxt: name } = game.findAll(MainUITopLayer)[0];
  expect(name.getChildByName('prefixshow')).not.toBeNull();
  // Measured with the name that the game starts with and used as the height of one line; a longer
  // name that wrapped would be taller.
  const oneLine = name.textHeight;
  name.text = '慕容飞雪无双剑';
  expect(name.textHeight).toBeLessThanOrEqual(oneLine);
});

test('news of a finished mission hide nothing that is to be read or pressed on the main screen', () => {
  const game = demo.enter();
  game.openCity();
  // Takes the first mission that is ready, so the demo world has to hold at least one.
  const [mission] = DailyMissionDataCenter.instance.getMissionList().filter(isReady);
  for (const tab of [MainIconConst.TAB_CITY, MainIconConst.TAB_GUAJI]) {
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
    game.stage.wait(4000);
    MissionCompleteTipView.show(mission, MissionTab.Daily);
    game.stage.wait(2500);
    const [news] = game.findAll(MissionCompleteTipView);
    expect(hiddenBy(areaIn(news, news), takenPlaces(news))).toBe(0);
  }
});

test('the rolling power leaves title and way back in sight, also on a page without any free place', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.raise(ModuleCommand.OPEN_FLY_FIGHTING_CHANGE_DIALOG, { old: 1000, new: 2000, y: 60 });
  const [{ boby }] = game.findAll(FlyFightingChangeDialog);
  const { titleNameTxt, closeBtn } = game.findAll(BagDialog)[0].topIns;
  // All areas are taken with boby as the first argument, so that they can be compared with each
  // other.
  expect(hiddenBy(areaIn(boby, boby), [areaIn(boby, titleNameTxt), areaIn(boby, closeBtn)])).toBe(0);
});
