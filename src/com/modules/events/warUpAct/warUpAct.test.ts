import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/RedPointMgr';
import { UpgradePackItem } from '../upgradeAct/UpgradePackItem.ts';
import { rewardedPlaces } from '../upgradeAct/UpgradeRankView.ts';
import { WarUpActHeroUpgradeView } from './view/WarUpActHeroUpgradeView.ts';
import { WarUpActDataCenter, warTeams } from './WarUpActDataCenter.ts';

const demo = useDemoWorld();
const activity = () => WarUpActDataCenter.instance;
const isRed = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.WAR_UP_ACT, WarUpActDataCenter.TAB_1);

/** Opens the dialog of a player whose best heroes are at war. */
function open() {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  const best = heroes.hero_list.slice(0, 6).map(({ hero_id }) => hero_id);
  heroes.setLineUpListByType(best, warTeams[0]!);
  game.raise(ModuleCommand.OPEN_WAR_UP_ACT_DIALOG, null);
  game.stage.wait(400);
  return game;
}

test('a reached stage gives its pack once', () => {
  const game = open();
  const first = () => game.findAll(UpgradePackItem)[0]!.txtTitle.text;
  expect(first()).toBe('队伍平均等级10级');
  game.tap(game.findAll(UpgradePackItem)[0]!.btn);
  game.stage.wait(400);
  expect(activity().isFinished(1)).toBe(true);
  expect(first()).toBe('队伍平均等级20级');
});

test('the player stays where he is among the stages when his heroes change', () => {
  const game = open();
  const list = game.findAll(WarUpActHeroUpgradeView)[0]!.itemBox;
  const bar = list.children.find((child) => child instanceof ScrollBar)!;
  bar.value = 150;
  game.raise(ModuleCommand.UPDATE_LINE_UP, warTeams[0]!);
  game.stage.wait(100);
  expect(bar.value).toBe(150);
});

test('stages close when heroes leave the teams, and say why', () => {
  const game = open();
  expect(isRed()).toBe(true);
  const { instance: heroes } = HeroDataCenter;
  const [strongest] = heroes.getLineUpListByType(warTeams[0]!);
  for (const team of warTeams) heroes.setLineUpListByType([], team);
  expect([activity().getRoleAvgLv(), isRed()]).toEqual([0, false]);
  game.stage.wait(100);
  game.tap(game.findAll(UpgradePackItem)[0]!.btn);
  expect(game.texts).toContain('条件未达成');
  // One hero of twelve, rounded up. Whom the player has lost doesn't count.
  heroes.setLineUpListByType([strongest!, 999_999], warTeams[1]!);
  expect(activity().getRoleAvgLv()).toBe(Math.ceil(heroes.getHero(strongest!)!.level / 12));
});

test('beside the ranks stands the power that the teams have by now', () => {
  const game = open();
  game.tapOn('战力排行');
  const powerOfTeams = () => `战力：${activity().getRoleTotalPower()}`;
  const before = powerOfTeams();
  expect(game.texts).toContain(before);
  HeroDataCenter.instance.setLineUpListByType([], warTeams[0]!);
  game.raise(ModuleCommand.UPDATE_LINE_UP, warTeams[0]!);
  expect([game.texts.includes(before), game.texts.includes(powerOfTeams())]).toEqual([false, true]);
});

test('each place gets the reward of its band, and bands without players an empty place', () => {
  const bands = [
    { from_rank: 1, end_rank: 1 },
    { from_rank: 2, end_rank: 3 },
    { from_rank: 11, end_rank: 20 },
  ];
  const ranked = [1, 2, 3, 4].map((place) => RankItemVO.freePlace(place, 404));
  expect(rewardedPlaces(ranked, bands, 404).map(({ order_id }) => order_id)).toEqual([1, 2, 3, 11]);
});
