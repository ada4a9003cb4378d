/*
 * Checks what skipping does to a running fight: who may do it, what the button says, and how the
 * stage is left. The first tests start a fight through `startFight` and tap the button, and `ends`
 * gives the reports of its end. The later ones build a replay record by hand, raise
 * `MULTI_ENTER_FIGHT` with it and cut it short by `FIGHT_JUMP`, so the outcome of each blow is
 * known beforehand. In these records `hurt` names the target, the damage and the HP left.
 */
import { expect, test, vi } from 'vitest';
import { buff, fightOf, hurt, lostBuff, round, skill } from '#battle/playback/fight.fixture';
import { p_fight_kv } from '#battle/recordMessages';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Buff } from '#demo/world/blows';
import { rosterOf } from '#demo/world/heroes/heroes';
import { others } from '#demo/world/others';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FightDialog } from './dialog/FightDialog.ts';
import { FightPlayBackDialog } from './dialog/FightPlayBackDialog.ts';
import { minute, result, second, useFights } from './fights.fixture.ts';

const { enter, startFight } = useFights();

test('skipping leads to the same result at once', () => {
  const { game, ends } = startFight();
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  // `toMatchObject` compares the length of arrays as well, so this also rules out a second report.
  expect(ends()).toMatchObject([{ finish_type: 2 }]);
  expect(game.texts).toContain(result);
});

test('on a bad line, nobody is promised that his first skip will still count', () => {
  const { game } = startFight();
  game.stage.wait(5 * second);
  // Answers take 5 seconds from here on: the texts read after 4 seconds are those of the wait, and
  // after 8 the result has arrived.
  game.server.delayMs = 5 * second;
  game.tapOn('跳 过');
  game.stage.wait(4 * second);
  const told = game.texts;
  game.stage.wait(4 * second);
  expect(told).not.toContain('网络不给力，恢复后自动生效');
  expect(game.texts).toContain(result);
});

test.each([
  { who: 'beginners', level: 15, used: 0, label: '（20级开启）', offer: '20级可获得10次免费跳过战斗' },
  { who: 'those with free attempts', level: 20, used: 9, label: '（免费次数：1/10）', offer: '' },
  { who: 'those without', level: 49, used: 10, label: '（50级开启）', offer: '50级可获得跳过战斗特权' },
  { who: 'everybody else', level: 50, used: 10, label: '', offer: '' },
])('the button to skip tells $who what a tap on it does', ({ level, used, label, offer }) => {
  // With no privilege and VIP level 0, only the level and the used attempts decide. Having used 9
  // of 10 at level 20 leaves 1/10 on the label, while at level 49 all 10 are gone and level 50 is
  // named instead.
  vi.spyOn(PaymentDataCenter, 'isOpenPrivilege').mockReturnValue(false);
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(level);
  const { game, ends } = startFight(GameConst.MATCH_TYPE_CONTEST, others[0].role_id, used);
  game.stage.wait(5 * second);
  const { jumpbtn, labTimes } = game.findAll(FightDialog)[0];
  // A hidden label counts as no label, whatever text it still holds.
  expect([labTimes.visible ? labTimes.text : '', jumpbtn.gray]).toEqual([label, offer !== '']);
  game.tap(jumpbtn);
  expect([ends().length, game.texts.join()]).toEqual([offer ? 0 : 1, expect.stringContaining(offer)]);
  // The fight waits for whoever reads the offer to buy skips.
  if (offer) {
    // The same span is enough further down for the fight to reach its result, so the lack of one
    // here means that the fight stands still.
    game.stage.wait(2 * minute);
    expect(game.texts).not.toContain(result);
    game.tapOn('取 消');
  }
  game.stage.wait(2 * minute);
  expect(game.texts).toContain(result);
});

test('whoever has no button to skip yet reads nothing about it', () => {
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(1);
  const { game } = startFight();
  game.stage.wait(5 * second);
  expect(game.texts.filter((text) => /级开启|跳 过/.test(text))).toEqual([]);
});

test('whoever may not skip a fight goes on watching, and finds it where it is when he comes back', () => {
  vi.spyOn(PaymentDataCenter, 'isOpenPrivilege').mockReturnValue(false);
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(15);
  const { game, go, ends } = startFight();
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  game.stage.wait(10 * second);
  const { current } = SceneBaseMap;
  go();
  expect([ends(), SceneBaseMap.current]).toEqual([[], current]);
});

test('a replay that is skipped stops behind the card that tells its result, without those whom it beats', () => {
  const { game, scene } = enter();
  const record = fightOf([round([]), round([[1, [skill(1, [hurt(101, 1000, 0), hurt(102, 10, 990)])]]])]);
  Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  // The skip must land on this number, with which `numtxt` has to begin.
  record.turns[0].rounds.at(-1)!.round = 2;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(second);
  // A blow from before the skip lands only now.
  scene.findRole(101)!.ToHurt(hurt(101, 1, 300), second);
  game.raise(ModuleCommand.SHOW_SKILL_NAME, [1, 0, 0, false]);
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect(game.findAll(FightPlayBackDialog)).toHaveLength(1);
  expect(game.findAll(FightDialog)[0].numtxt.text).toMatch(/^2/);
  expect(game.findAll(FightDialog)[0].skdi.visible).toBe(false);
  // This is longer than the one second after which the late blow would land. That blow carries 300
  // HP for 101, who has to stay fallen at 0 all the same.
  game.stage.wait(2 * second);
  expect(scene.isRunStop).toBe(true);
  expect([101, 102].map((actor) => scene.allRole.get(actor)?.visible)).toEqual([false, true]);
});

test('a skipped fight leaves its fighters as they are in the end: revived, and without what has worn off', () => {
  const { game, scene } = enter();
  const { Courage } = Buff;
  // These changes come only with the last action: new HP for 101, who has fallen to the first
  // blow, and the end of the buff that 2 got along with that blow.
  const last = {
    update_max_hps: [new p_fight_kv({ key: 101, val1: 1000, val2: 500 })],
    del_buffs: [lostBuff(2, Courage)],
  };
  const record = fightOf([
    round([
      [1, [skill(1, [hurt(101, 1000, 0)], { add_buffs: [buff(Courage, 1, [2])] })]],
      [102, [skill(1, [hurt(2, 10, 990)])], last],
    ]),
  ]);
  Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  // Stops between the two actions, when 101 is down and 2 still has the buff. Any later, the
  // replay itself could have changed both, and the skip would prove nothing.
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 0);
  const [fallen, brave] = [101, 2].map((actor) => scene.findRole(actor)!.bloodView);
  expect([fallen.visible, brave.buffBox.numChildren]).toEqual([false, 1]);
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect([fallen.visible, brave.buffBox.numChildren]).toEqual([true, 0]);
});

test('a skipped fight of several turns stops with those who have won the last one', () => {
  const { game, scene } = enter();
  const lost = round([[101, [skill(1, [hurt(1, 1000, 0), hurt(2, 1000, 0)])]]]);
  const won = round([[1, [skill(1, [hurt(101, 1000, 0), hurt(102, 1000, 0)])]]]);
  // Each argument is a turn. In the first, 1 and 2 fall to 101; in the second, 1 fells 101 and
  // 102. A stage left as the first turn ends would therefore show the opposite.
  const record = fightOf([round([]), lost], [won]);
  for (const actor of record.turns[1].left_actors) actor.type_id = rosterOf(game.player)[0].type_id;
  Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(second);
  game.raise(ModuleCommand.FIGHT_JUMP);
  game.stage.wait(second);
  const { allRole } = scene;
  expect([1, 101, 102].map((actor) => allRole.get(actor)?.visible)).toEqual([true, false, false]);
  expect(allRole.get(1)?.avtoar.skeleton).not.toBeNull();
});
