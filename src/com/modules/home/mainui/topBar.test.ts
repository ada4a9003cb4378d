import { expect, test } from 'vitest';
import { p_simp_mission } from '#core/net/sharedRecords';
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

test('news of a finished mission leave name and power free', () => {
  const game = demo.enter();
  game.openCity();
  MissionCompleteTipView.show(new p_simp_mission({ id: 101, status: 1 }), MissionTab.Daily);
  game.stage.wait(1000);
  const [news] = game.findAll(MissionCompleteTipView);
  const [{ infoBox }] = game.findAll(MainUITopLayer);
  expect(hiddenBy(areaIn(news, news.goodItem), [areaIn(news, infoBox)])).toBe(0);
});
