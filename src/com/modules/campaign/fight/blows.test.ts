/*
 * Plays small made-up fight records in a running game and checks what the player would see of
 * them. A test enters the game, builds a record from rounds, steps and skills, starts it by a
 * command or a push from the server, and then moves the stage's clock on before it reads the
 * scene. Fighters from 1 stand on the left, those from 101 on the right, and a hurt names its
 * target, the damage and the hit points left. Some tests change entries of the shared config
 * caches, so they have to put them back when they finish.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { HurtItem } from '#battle/hurt/HurtItem';
import { HurtLine } from '#battle/hurt/HurtLine';
import { buff, event, fightOf, hurt, lostBuff, round, skill } from '#battle/playback/fight.fixture';
import { HurtMark, p_fight_kv } from '#battle/recordMessages';
import { HurtFly } from '#battle/role/RoleBase';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Buff } from '#demo/world/blows';
import { rosterOf } from '#demo/world/heroes/heroes';
import { Point } from '#engine/geom/Point';
import { Clip } from '#engine/ui/Clip';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { m_fight_finish_tos } from './fightMessages.ts';
import { minute, second, useFights } from './fights.fixture.ts';

const { enter } = useFights();

/** The digits of a counter, from left to right. */
const clipsOf = (line: HurtLine) =>
  line.children
    .filter((one) => one instanceof HurtItem)
    .flatMap((item) => item.children.filter((one) => one instanceof Clip));

test('a fight goes on when its record lets the dead protect others', () => {
  const { game } = enter();
  const record = fightOf([round([[1, [skill(1, [hurt(101, 10, 990, { prot_actor_sn: 102 })])]]])]);
  // Fighter 102, who is named as the protector of 101, is dead from the start.
  record.turns[0].right_actors[1].hp = 0;
  game.server.push(record);
  game.stage.wait(minute);
  // The client reports the end of the fight only if playback has got through the blow, so a
  // message sent is proof enough.
  expect(game.server.sent(m_fight_finish_tos)).not.toEqual([]);
});

test('whoever gives something before he strikes stands again after it; the dead only give it', () => {
  const { game, scene } = enter();
  const blessing = { add_buffs: [buff(1, 1, [2], 1)] };
  const record = fightOf([
    round([
      [1, [skill(0, [], { trig_skill_id: 7, ...blessing })]],
      [101, [skill(1, [], blessing)]],
    ]),
  ]);
  // Fighter 101 is dead before the first step, yet the record still lets him give his buff.
  record.turns[0].right_actors[0].hp = 0;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const posed = new Set<number>();
  // The pose may be over soon, so the scene is sampled every 50 over ten seconds, and the set
  // keeps whoever was seen in it even once.
  for (let passed = 0; passed < 10 * second; passed += 50) {
    game.stage.wait(50);
    for (const [actor, { avtoar }] of scene.allRole) if (avtoar.aniName === ESkeletonAction.KILL) posed.add(actor);
  }
  expect([...posed]).toEqual([1]);
  // Having posed isn't enough: at the end fighter 1 must have left the pose again.
  expect(scene.findRole(1)?.avtoar.aniName).not.toBe(ESkeletonAction.KILL);
});

test('what the dead have left behind hurts at once and as a whole, whatever their skill looked like', () => {
  const { game, scene } = enter();
  const look = [...ConfigManager.cfg_client_p6_skillCache.values()].find(({ effect_id }) => effect_id.length > 1)!;
  const effect = ConfigManager.cfg_client_p6_effectCache.get(Number(look.effect_id.split('|').at(-1)))!;
  const { delay_harm } = effect;
  // With two entries here the damage of a blow could show up in portions. The single -200 expected
  // below proves that they don't count for a striker who is dead.
  effect.delay_harm = '{300,50}|{300,50}';
  // The cache outlives this test, so the old value comes back even if an expectation fails.
  onTestFinished(() => void Object.assign(effect, { delay_harm }));
  const record = fightOf([round([[101, [skill(look.skill_id, [hurt(1, 200, 800)])]]])]);
  record.turns[0].right_actors[0].hp = 0;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.waitUntil(() => scene.findRole(1)?.hp === 800);
  game.stage.wait(100);
  expect(game.findAll(HurtLine).flatMap((line) => clipsOf(line).map(({ value }) => value))).toEqual([-200]);
});

test('whoever is revived without a blow stands up, and strikes again', () => {
  const { game, scene } = enter();
  // Brings 101 back with 500 hit points, in a step whose own blow hits somebody else.
  const revival = { update_max_hps: [new p_fight_kv({ key: 101, val1: 1000, val2: 500 })] };
  const steps: Parameters<typeof round>[0] = [
    [1, [skill(1, [hurt(101, 1000, 0)])]],
    [102, [skill(1, [hurt(2, 10, 990)])], revival],
    [101, [skill(1, [hurt(1, 100, 900)])]],
  ];
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round(steps)])]);
  const hitPoints = () => [1, 101].map((actor) => scene.findRole(actor)?.hp);
  // Fighter 1 drops to 900 only by the blow of 101, so reaching this proves that the revived one
  // has struck.
  game.stage.waitUntil(() => hitPoints()[0] === 900);
  expect(hitPoints()).toEqual([900, 500]);
});

test('whoever falls larger than he is stands up in his own size', () => {
  const { game, scene } = enter();
  const { Courage } = Buff;
  const steps: Parameters<typeof round>[0] = [
    [102, [skill(1, [], { add_buffs: [buff(Courage, 1, [101])] })]],
    [1, [skill(1, [hurt(101, 1000, 0)])], { del_buffs: [lostBuff(101, Courage)] }],
    [102, [], { update_max_hps: [new p_fight_kv({ key: 101, val1: 1000, val2: 500 })] }],
  ];
  const record = fightOf([round(steps)]);
  // All on the right get the same hero type, so that 102 can serve as the measure for the normal
  // size of 101.
  for (const actor of record.turns[0].right_actors) actor.type_id = rosterOf(game.player)[0].type_id;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const sizeOf = (actor: number) => scene.findRole(actor)!.scaleSize;
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 0);
  expect(sizeOf(101)).toBeGreaterThan(sizeOf(102));
  game.stage.waitUntil(() => scene.findRole(101)!.hp > 0);
  game.stage.wait(second);
  expect([scene.findRole(101)!.hp, sizeOf(101)]).toEqual([500, sizeOf(102)]);
});

test('whoever is thrown into the air takes his name along, and hides no face behind him with it', () => {
  const { game, scene } = enter();
  // The recorded blows all hit 102, which leaves 101 alone until the test throws him up itself.
  const record = fightOf([round([1, 2, 3].map((actor) => [actor, [skill(1, [hurt(102, 10, 990)])]]))]);
  for (const actor of record.turns[0].right_actors) actor.type_id = rosterOf(game.player)[0].type_id;
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.waitUntil(() => Boolean(scene.findRole(101)?.avtoar.skeleton));
  const role = scene.findRole(101)!;
  const nameY = () => role.bloodView.localToGlobal(new Point()).y;
  // The fighters walk in first.
  game.stage.waitUntil(() => role.x === role.birthPosX && role.bloodView.alpha === 1);
  // Has to be read after the walk and before the throw, as both later checks compare with it.
  const standing = nameY();
  role.ToHurt(hurt(101, 10, 990), 0, HurtFly.Y);
  game.stage.wait(400);
  // Y grows downwards, so a name that has risen has a smaller value. While up there it is also
  // invisible.
  expect([nameY() < standing - 50, role.bloodView.alpha]).toEqual([true, 0]);
  game.stage.wait(second);
  expect([nameY(), role.bloodView.alpha]).toEqual([standing, 1]);
});

test('a skill that ends with the same effect twice hits once', () => {
  const { game, scene } = enter();
  const look = [...ConfigManager.cfg_client_p6_skillCache.values()].find(({ effect_id }) => effect_id.length > 1)!;
  const { effect_id } = look;
  const last = effect_id.split('|').at(-1);
  look.effect_id = `${last}|${last}`;
  onTestFinished(() => void Object.assign(look, { effect_id }));
  // The spy still calls the real method, so the fight runs on as usual.
  const land = vi.spyOn(scene.landing, 'show');
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [skill(look.skill_id, [hurt(101, 10, 990)])]]])])]);
  // Waits a fixed time instead of stopping at the first hit, since a second one would come later.
  game.stage.wait(10 * second);
  expect(land).toHaveBeenCalledOnce();
});

test('of a skill in several blows nobody goes back to his place before the last one', () => {
  const { game, scene } = enter();
  // The hit points of 101 tell the blows apart: 990 after the first, 980 after the third.
  const blows = skill(1, [hurt(101, 10, 990), hurt(102, 10, 990), hurt(101, 10, 980)], { play_cnt: 3 });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [blows]]])])]);
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 990);
  // Set only after the first blow has landed, so that earlier calls don't count.
  const goBack = vi.spyOn(scene.casting, 'settle');
  game.stage.waitUntil(() => scene.findRole(101)?.hp === 980);
  expect(goBack).not.toHaveBeenCalled();
  game.stage.wait(2 * second);
  expect(goBack).toHaveBeenCalled();
});

test('a great skill hits before the next blow, however long its portrait and its effects take', () => {
  const { game, scene } = enter();
  const { cfg_client_p6_skillCache: looks, cfg_client_p6_effectCache: effects } = ConfigManager;
  const great = [...looks.values()].find(({ fulleffname, effect_id }) => fulleffname.length > 1 && effect_id)!;
  const effect = effects.get(Number(great.effect_id.split('|').at(-1)))!;
  const { delay } = effect;
  // A delay this long would let the blow of fighter 2 overtake the great skill if playback simply
  // waited for it.
  effect.delay = 3 * second;
  onTestFinished(() => void Object.assign(effect, { delay }));
  const steps: Parameters<typeof round>[0] = [
    [1, [skill(great.skill_id, [hurt(101, 100, 900)])]],
    [2, [skill(1, [hurt(101, 100, 800)])]],
  ];
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round(steps)])]);
  const lives: number[] = [];
  for (let passed = 0; passed < 15 * second; passed += 50) {
    game.stage.wait(50);
    lives.push(scene.findRole(101)?.hp ?? 0);
  }
  // Keeps only the samples that differ from the one before. Overtaking would give 1000, 800, 900
  // instead. A missing role counts as 0, so 101 must also be there by the first sample.
  expect(lives.filter((life, index) => life !== lives[index - 1])).toEqual([1000, 900, 800]);
});

test('whom the end of the last round has hurt isn’t marked any more as the victors cheer', () => {
  const { game, scene } = enter();
  // The only step has no skills, so the hurt comes solely from the event at the end of the round.
  const record = fightOf([round([[1, []]], { end_events: [event({ skill_hurts: [hurt(101, 10, 990)] })] })]);
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const isMarked = () => scene.mapLayer.haloOf(101)!.visible;
  // The mark must have been seen first, or the test would pass without there ever being one.
  game.stage.waitUntil(isMarked);
  game.stage.wait(second);
  expect(isMarked()).toBe(false);
});

const wardedOff = new p_fight_kv({ key: 1001, val1: 300 });
const shielded = new p_fight_kv({ key: 1002, val1: 150, val2: -50 });

test.each([
  ['is told beside his damage, not taken from it', [wardedOff], -200],
  ['leaves what has come through his shield as it is', [shielded, wardedOff], -50],
])('what a fighter wards off %s', (_, extras, damage) => {
  const { game } = enter();
  // The blow itself is worth 200. With the shield entry the damage shown is its val2, -50, and in
  // neither case are the 300 warded off subtracted.
  const blow = hurt(101, 200, 800, { extras });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [skill(1, [blow])]]])])]);
  const numbers = () => game.findAll(HurtLine).flatMap((line) => clipsOf(line).map(({ value }) => value));
  game.stage.waitUntil(() => numbers().length > 0);
  // Damage is a number, while what was warded off is a text with a plus sign, shown after it.
  expect(numbers()).toEqual([damage, '+300']);
});

test('an arrow shakes the ground only where it hits critically', () => {
  const { game, scene } = enter();
  const { cfg_client_p6_skillCache: looks } = ConfigManager;
  // The look has no shock of its own, so a shake can't come from its config.
  const arrow = [...looks.values()].find(({ effect_id, shock }) => effect_id.length > 1 && shock === '')!.skill_id;
  const shakenBy = (params: number[]) => {
    game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [
      fightOf([round([[1, [skill(arrow, [hurt(101, 10, 990, { params })])]]])]),
    ]);
    let isShaken = false;
    game.stage.waitUntil(() => {
      // Samples the map at each check of the wait. The flag stays set once the pivot has moved,
      // even if the map is back in place at the end.
      isShaken ||= scene.mapLayer.pivotX !== 0;
      // Waits for the striker to finish as well, so that a shake after the hit is still noticed.
      return scene.findRole(101)?.hp === 990 && !scene.findRole(1)!.isAttackState();
    });
    return isShaken;
  };
  expect([shakenBy([]), shakenBy([HurtMark.Critical])]).toEqual([false, true]);
});
