import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_simp_mission } from '#core/net/sharedRecords';
import { ArenaDialog } from '#modules/contests/arena/dialog/ArenaDialog';
import { MissionTab } from '#modules/rewards/dailyMission/DailyMissionDataCenter';
import { MissionCompleteTipView } from '#modules/rewards/dailyMission/MissionCompleteTipView';
import { areaIn, hiddenBy } from '#modules/start/guide/freePlaces';
import { useDemoWorld } from '#test/demoGame';
import { MainUITopLayer } from './MainUITopLayer.ts';

const demo = useDemoWorld();

test('the longest name has room in one line behind its title', () => {
  const game = demo.enter();
  game.openCity();
  const { rolenametxt: name } = game.findAll(MainUITopLayer)[0];
  expect(name.getChildByName('prefixshow')).not.toBeNull();
  const oneLine = name.textHeight;
  name.text = '慕容飞雪无双剑';
  expect(name.textHeight).toBeLessThanOrEqual(oneLine);
});

test('news of a finished mission leave name and power free, also of a player who comes back while they show', () => {
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  MissionCompleteTipView.show(new p_simp_mission({ id: 101, status: 1 }), MissionTab.Daily);
  game.stage.wait(1000);
  game.findAll(ArenaDialog)[0].close();
  game.stage.wait(500);
  const [news] = game.findAll(MissionCompleteTipView);
  const [{ infoBox }] = game.findAll(MainUITopLayer);
  expect(hiddenBy(areaIn(news, news.goodItem), [areaIn(news, infoBox)])).toBe(0);
});
