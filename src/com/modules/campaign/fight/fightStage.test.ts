/*
 * Checks the stage of a fight itself: how camera, time, rings, names and numbers behave while
 * fighters run, strike and fall. Hand-made records, sent with `MULTI_ENTER_FIGHT` or run by
 * `LayerManager`, put chosen fighters in chosen places, and a few tests start a fight against
 * another player instead. Many of them wait for a moment such as the attack state, sample
 * positions in small steps, and compare the extremes with the limits. A later check often shows
 * that the stage has returned to rest.
 */
import { expect, onTestFinished, test } from 'vitest';
import { HurtLine } from '#battle/hurt/HurtLine';
import { buff, event, fightOf, hurt, round, skill } from '#battle/playback/fight.fixture';
import { HurtMark, p_fight_actor } from '#battle/recordMessages';
import type { RoleBase } from '#battle/role/RoleBase';
import { FightDuoPingView } from '#battle/view/FightDuoPingView';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { personNamed } from '#demo/content/people';
import { attackOf, Buff, greatSkillOf } from '#demo/world/blows';
import { others } from '#demo/world/others';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';
import { visibleIn } from '#test/screens/visible';
import { FightDataCenter } from './FightDataCenter.ts';
import { minute, second, showResult, useFights } from './fights.fixture.ts';

const { enter, startFight } = useFights();

test('heavy blows and the last fall shake the ground and slow time down, for a moment only', () => {
  const { game, scene } = enter();
  // Started by hand instead of with `startFight`, which would let the first 5 seconds pass before
  // anything could be measured.
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id, showResult);
  const { mapLayer, time } = scene;
  let furthest = 0;
  const steps: number[] = [];
  for (let passed = 0; passed < 2 * minute; passed += 50) {
    const before = time.now;
    game.stage.wait(50);
    // Dividing by the speed leaves only the slowing down. At speed 2 a normal step moves the clock
    // by 100, which gives 50 again, while a slowed one stays well below that.
    steps.push((time.now - before) / time.speed);
    // The ground swings to both sides, so the distance counts without its sign.
    furthest = Math.max(furthest, Math.abs(mapLayer.pivotX));
  }
  expect(furthest).toBeGreaterThan(3);
  // A shake has to end exactly at zero, or the ground would stay shifted for the rest of the
  // fight.
  expect([mapLayer.pivotX, mapLayer.pivotY]).toEqual([0, 0]);
  // Between 20% and 40% of the normal pace.
  const dragging = steps.filter((step) => step > 10 && step < 20);
  expect(dragging.length).toBeGreaterThan(5);
  expect(steps.at(-1)).toBeCloseTo(50);
});

test('the camera comes back to the victors, however many fall one after the other', () => {
  const { game, scene } = enter();
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[0].role_id, showResult);
  const isOver = () => {
    const standing = [...scene.allRole.values()].filter(({ visible, hp }) => visible && hp > 0);
    // The fight is decided once those still standing belong to a single camp.
    return new Set(standing.map(({ camp }) => camp)).size === 1;
  };
  game.stage.waitUntil(isOver);
  // Lets the camera settle, so that `x` below is its place of rest.
  game.stage.wait(5 * second);
  const { x } = scene.mapLayer;
  const fallen = [...scene.allRole.values()].find(({ visible, hp }) => visible && hp <= 0)!;
  // Reports a fall once more after the end, as if one more fighter fell while the camera already
  // rests on the victors.
  scene.onFall?.(fallen);
  game.stage.wait(300);
  // The camera has to leave first, or coming back would prove nothing.
  expect(scene.mapLayer.x).not.toBeCloseTo(x);
  game.stage.wait(5 * second);
  // If the camera took a place on its way for its place of rest, it would end somewhere else.
  expect(scene.mapLayer.x).toBeCloseTo(x);
});

test('who falls last can be seen until he is gone, and so can the victors, also at the edges of the window', () => {
  const { game, scene } = enter();
  // One blow takes all 1000 and leaves 0, so the fight ends with the first strike.
  const record = fightOf([round([[1, [skill(1, [hurt(104, 1000, 0)])]]])]);
  const fighter = (actor_sn: number) => new p_fight_actor({ actor_sn, actor_type: 1, hp: 1000, max_hp: 1000 });
  // Fighters 4 and 104 stand in the back rows, at the far left and the far right, where a moving
  // camera would lose them first.
  record.turns[0].left_actors = [fighter(1), fighter(4)];
  record.turns[0].right_actors = [fighter(104)];
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const [victor, victim] = [4, 104].map((actor) => scene.findRole(actor)!);
  // Measured in the window and not on the map, because the camera moves and scales the map under
  // the fighters.
  const across = ({ x, y }: RoleBase) => scene.mapLayer.localToGlobal(new Point(x, y)).x;
  game.stage.waitUntil(() => victim.hp === 0);
  const [lefts, rights]: number[][] = [[], []];
  for (let passed = 0; passed < 1200; passed += 50) {
    game.stage.wait(50);
    lefts.push(across(victor));
    rights.push(across(victim));
  }
  // The place of a fighter is a single point, so a margin at both edges leaves room for his body.
  expect(Math.min(...lefts)).toBeGreaterThan(70);
  expect(Math.max(...rights)).toBeLessThan(GlobalConfig.DeviceW - 80);
});

test('an attacker stays before all others until he is back in his place, and only those whom it is about are named', () => {
  const { game, scene } = enter();
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([[1, [skill(1, [hurt(101, 10, 990)])]]])])]);
  const [attacker, target, other] = [1, 101, 102].map((actor) => scene.findRole(actor)!);
  game.stage.waitUntil(() => attacker.isAttackState());
  game.stage.wait(200);
  expect([target, other].map((role) => role!.bloodView.plate.alpha === 1)).toEqual([true, false]);
  let isHidden = false;
  // The limit of 400 steps, about 7 seconds, keeps the loop from running forever if the attack
  // doesn't end.
  for (let passed = 0; passed < 400 && attacker.isAttackState(); passed++) {
    // A single moment behind the other fighter is enough to fail, even if the order is right again
    // later.
    isHidden ||= attacker.zOrder <= other.zOrder;
    game.stage.wait(17);
  }
  game.stage.wait(2 * second);
  // Back in his place the attacker has his old depth, and the one who had no part in the blow is
  // named again.
  expect([isHidden, attacker.zOrder, other.bloodView.plate.alpha]).toEqual([false, attacker.birthZOrder, 1]);
});

test('names step back for the numbers of a blow on many, and come back after it', () => {
  const { game, scene } = enter();
  const numbers = [101, 102, 103];
  const hurts = numbers.map((actor) => hurt(actor, 10, 990));
  const record = fightOf([round([[1, [skill(1, hurts)]]])]);
  record.turns[0].right_actors = numbers.map(
    (actor_sn) => new p_fight_actor({ actor_sn, actor_type: 1, hp: 1000, max_hp: 1000 }),
  );
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const areNamed = () => numbers.map((actor) => scene.findRole(actor)!.bloodView.plate.alpha === 1);
  // Stops at the first number, when the names already have to be hidden.
  game.stage.waitUntil(() => game.findAll(HurtLine).length > 0);
  expect(areNamed()).toEqual([false, false, false]);
  game.stage.wait(3 * second);
  expect(areNamed()).toEqual([true, true, true]);
});

test('numbers of a blow on many come one after the other, smaller and without words', () => {
  const { game } = enter();
  // Each blow is critical, so a word would be due for each. Its absence then comes from the number
  // of targets.
  const critical = { params: [HurtMark.Critical] };
  const record = (actors: number[], by: number) => {
    const fight = fightOf([
      round([
        [
          1,
          [
            skill(
              by,
              actors.map((actor) => hurt(actor, 10, 990, critical)),
            ),
          ],
        ],
      ]),
    ]);
    const fighter = (actor_sn: number) => new p_fight_actor({ actor_sn, actor_type: 1, hp: 1000, max_hp: 1000 });
    fight.turns[0].right_actors = [101, 102, 103].map(fighter);
    return fight;
  };
  const shown = (actors: number[], by = 1) => {
    game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record(actors, by)]);
    game.stage.waitUntil(() => game.findAll(HurtLine).length > 0);
    // Counted at the first number and again 250 ms later, which shows whether the numbers come
    // together or in turn.
    const first = game.findAll(HurtLine).length;
    game.stage.wait(250);
    const lines = game.findAll(HurtLine);
    // Words are pictures, so visible images with a skin are counted.
    const words = lines.flatMap((line) => visibleIn(line)).filter((node) => node instanceof Image && node.skin);
    return { first, all: lines.length, words: words.length, scale: lines[0].fittingScale };
  };
  const few = shown([101]);
  const many = shown([101, 102, 103]);
  // One target shows its word. Of three targets one number comes first, all three are there after
  // 250 ms, and none has a word.
  expect([few.words, many.first, many.all, many.words]).toEqual([1, 1, 3, 0]);
  expect(many.scale).toBeLessThan(few.scale);
  // The same three targets, struck with another hero's attack, have to give the same scale and no
  // words either.
  const flown = shown([101, 102, 103], attackOf(personNamed('司马懿')));
  expect([flown.words, flown.scale]).toEqual([0, many.scale]);
});

test('states stand beside a fighter’s life, towards the enemy, and his level behind it', () => {
  const { game, scene } = enter();
  const states = [Buff.Burn, Buff.Shield, Buff.Courage].map((type) => buff(type, 1, [1, 101]));
  // The states come with the end of an empty round, so no blow disturbs the picture.
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([], { end_events: [event({ add_buffs: states })] })])]);
  const viewOf = (actor: number) => scene.findRole(actor)!.bloodView;
  game.stage.waitUntil(() => viewOf(1).buffBox.numChildren === states.length);
  const edgesOf = (node: Sprite) => {
    const { x } = node.localToGlobal(new Point(0, 0));
    return [x, node.localToGlobal(new Point(node.width, 0)).x];
  };
  // The enemy of fighter 1 stands to the right, that of 101 to the left.
  for (const [actor, inwards] of [
    [1, 1],
    [101, -1],
  ]) {
    const { hpbar, buffBox, label1 } = viewOf(actor);
    const isBefore = (one: Sprite, other: Sprite) => edgesOf(one)[1] <= edgesOf(other)[0];
    // From left to right, fighter 1 shows level, life, states, and fighter 101 shows states, life,
    // level.
    const [behind, before] = inwards > 0 ? [label1, hpbar] : [hpbar, label1];
    expect(isBefore(behind, before)).toBe(true);
    for (const icon of buffBox.children) {
      expect(inwards > 0 ? isBefore(hpbar, icon) : isBefore(icon, hpbar)).toBe(true);
    }
  }
});

test.each([
  ['short', 1, 180],
  ['usual', 1, 400],
  ['usual', 101, 400],
  ['long', 1, 1100],
])('the %s name of a great skill is never cut off by the edge of the window, whoever uses it', (_, actor, width) => {
  const { game } = enter();
  // Takes the first skill that has a picture of its name, since the others have nothing to show.
  const [great] = [...ConfigManager.cfg_client_p6_skillCache.values()].filter(({ fulleffname }) => fulleffname !== '');
  const target = actor === 1 ? 101 : 1;
  const record = fightOf([round([[actor, [skill(great.skill_id, [hurt(target, 10, 990)])]]])]);
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const nameOf = () => game.findAll(FightDuoPingView).find(({ visible }) => visible)?.skillImg;
  game.stage.waitUntil(() => nameOf() !== undefined);
  // The width is set by hand, so the result doesn't depend on the real picture.
  nameOf()!.width = width;
  const edges: number[] = [];
  for (; nameOf(); game.stage.wait(16)) {
    const name = nameOf()!;
    if (name.visible) edges.push(...[0, width].map((x) => name.localToGlobal(new Point(x, 0)).x));
  }
  // Each sample adds two edges, so more than 50 means at least 26 samples, some 400 ms. Without
  // any, `Math.min` gives Infinity and `Math.max` gives -Infinity, and both checks below would
  // pass.
  expect(edges.length).toBeGreaterThan(50);
  expect(Math.min(...edges)).toBeGreaterThanOrEqual(0);
  expect(Math.max(...edges)).toBeLessThanOrEqual(GlobalConfig.DeviceW);
});

test('a blow on the back row falls between those before it: the nearer one keeps his face, the other lets it be seen', () => {
  const { game, scene } = enter();
  // The target 105 stands in the back row, with 102 and 103 before it.
  const record = fightOf([round([[1, [skill(1, [hurt(105, 10, 990)])]]])]);
  record.turns[0].right_actors = [102, 103, 105].map(
    (actor_sn) => new p_fight_actor({ actor_sn, actor_type: 1, hp: 1000, max_hp: 1000 }),
  );
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const [attacker, further, nearer] = [1, 102, 103].map((actor) => scene.findRole(actor)!);
  game.stage.waitUntil(() => attacker.isAttackState());
  // The nearer one is drawn over the attacker and keeps his colours, while the further one gets a
  // filter as long as the attack lasts.
  expect([nearer.zOrder > attacker.zOrder, nearer.filters, further.filters !== null]).toEqual([true, null, true]);
  // His name would lie on the attacker's face.
  expect([nearer, further].map(({ bloodView }) => bloodView.alpha)).toEqual([0, 1]);
  game.stage.wait(3 * second);
  // After the blow depth, filter and name are as before, so nothing of it carries over into the
  // next one.
  expect([nearer.zOrder, further.filters, nearer.bloodView.alpha]).toEqual([nearer.birthZOrder, null, 1]);
});

test.each([
  { name: '黄巾枪骑', rider: 101, struck: 5 },
  { name: '黄巾枪骑', rider: 1, struck: 105 },
  { name: '华雄', rider: 101, struck: 5 },
  { name: '关羽', rider: 1, struck: 105 },
])('$name, number $rider, can be seen from head to tail while he strikes the back row', ({ name, rider, struck }) => {
  const { game, scene } = enter();
  const rides = greatSkillOf(personNamed(name));
  // `jump_actor_sn` names the fighter to whom the rider goes, here the same one that he strikes.
  const record = fightOf([round([[rider, [skill(rides, [hurt(struck, 10, 990)], { jump_actor_sn: struck })]]])]);
  const [turn] = record.turns;
  // The second fighter of each side gets the number of a place in the back row, so that the one
  // struck exists whichever side rides.
  [turn.left_actors[1].actor_sn, turn.right_actors[1].actor_sn] = [5, 105];
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const role = scene.findRole(rider)!;
  game.stage.waitUntil(() => role.isAttackState());
  const halfAHorse = 100;
  const places: number[] = [];
  while (role.isAttackState()) {
    places.push(role.x);
    game.stage.wait(50);
  }
  expect(scene.findRole(struck)!.hp).toBe(990);
  // `x` is the middle of the rider, so he needs half a horse of room on both sides.
  expect(Math.min(...places)).toBeGreaterThan(halfAHorse);
  expect(Math.max(...places)).toBeLessThan(GlobalConfig.DeviceW - halfAHorse);
});

test('whoever leads the enemies has his name on a plate', () => {
  const { game, scene } = enter();
  const [hero_id, { skin }] = [...ConfigManager.cfg_hero_baseCache][0];
  const size = ConfigManager.cfg_client_p6_skinCache.get(Number(skin))!.size;
  // Both monsters share hero, skin and name. Only the scale differs, 0 against 1.3 times the size
  // of the skin, so the plate can depend on nothing else.
  const monsters = [0, 1.3 * size].map((scale, index) => ({ type_id: index + 1, hero_id, skin, scale, name: '华雄' }));
  fillTable(ConfigManager.cfg_monster, monsters);
  onTestFinished(() => fillTable(ConfigManager.cfg_monster, []));
  const record = fightOf([round([])]);
  // Type 1 becomes fighter 101 and type 2 becomes 102, the order in which the plates are checked.
  record.turns[0].right_actors = monsters.map(
    ({ type_id }) => new p_fight_actor({ actor_sn: 100 + type_id, actor_type: 2, type_id, hp: 1, max_hp: 1 }),
  );
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(2 * second);
  expect([101, 102].map((actor) => scene.findRole(actor)!.bloodView.leaderPlate.visible)).toEqual([false, true]);
});

test('names of the front and the back row stay apart, however long they are', () => {
  const { game, scene } = enter();
  const [type_id, hero] = [...ConfigManager.cfg_hero_baseCache][0];
  const { name } = hero;
  // This changes the shared config entry itself, so the old name has to come back after the test.
  hero.name = '常山赵子龙将军';
  onTestFinished(() => {
    hero.name = name;
  });
  const fighter = (actor_sn: number) =>
    new p_fight_actor({ actor_sn, actor_type: 1, type_id, level: 120, stage: 120, hp: 1, max_hp: 1 });
  const record = fightOf([round([])]);
  record.turns[0].left_actors = [1, 4].map(fighter);
  LayerManager.runMap(false, { mapId: record, index1: 0, index2: 0 });
  game.stage.wait(3 * second);
  const [front, back] = [1, 4].map((actor) => {
    const row = scene.findRole(actor)!.bloodView.rolename.parent as Sprite;
    // The place is already in units of the window, but the width is in those of the map. At a
    // scale of 0.8, a row of 100 covers 80.
    return { x: row.localToGlobal(new Point(0, 0)).x, width: row.width * scene.mapLayer.scaleX };
  });
  // On the left side the back row stands further left, so its names have to end before those of
  // the front begin.
  expect(back.x + back.width).toBeLessThanOrEqual(front.x);
});

test('whoever runs up to an enemy covers nobody with his name, and has it again in his place', () => {
  const { game, scene } = startFight();
  const wayOf = ({ x, y, birthPosX, birthPosY }: RoleBase) => Math.hypot(x - birthPosX, y - birthPosY);
  const findRunner = () => [...scene.allRole.values()].find((role) => role.hp > 0 && wayOf(role) > 50);
  // First nobody may be on his way. The next one found is then at the start of his run, and not
  // already on his way back.
  game.stage.waitUntil(() => !findRunner());
  while (!findRunner()) game.stage.wait(16);
  const runner = findRunner()!;
  expect(runner.bloodView.alpha).toBe(0);
  // Nor does the ring on his empty place hang over the head of whoever stands before it.
  expect(scene.mapLayer.haloOf(runner.actor_sn)!.visible).toBe(false);
  game.stage.waitUntil(() => wayOf(runner) === 0);
  // The name needs a moment to come back after the fighter has arrived.
  game.stage.wait(200);
  expect(runner.bloodView.alpha).toBe(1);
});

test('the rings lie at the feet of the fighters, also in a window that has become higher', () => {
  const { game, scene } = enter();
  const { DeviceH } = GlobalConfig;
  // Set after the stage exists but before the fight begins, so fighters and rings have to follow
  // the new height together.
  GlobalConfig.DeviceH = 1560;
  onTestFinished(() => {
    GlobalConfig.DeviceH = DeviceH;
  });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([])])]);
  const ways = [...scene.allRole].map(([number, { birthPosX, birthPosY }]) => {
    const ring = scene.mapLayer.haloOf(number)!;
    // How far each ring lies from its fighter's place, rounded so that fractions don't count.
    return [ring.x - birthPosX, ring.y - birthPosY].map(Math.round);
  });
  expect(ways.length).toBeGreaterThan(1);
  // Arrays are compared by identity, so they become strings first. One entry in the set means the
  // same offset for all fighters.
  expect(new Set(ways.map(String)).size).toBe(1);
});

test('a fight that the server may still refuse leaves the place of the present one as it is', () => {
  const { game, scene } = enter();
  const record = fightOf([round([])]);
  record.common_info.scenename = 'scene1';
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  const { background } = scene.mapLayer;
  const place = background!.skin;
  expect(place).not.toBe('');
  // A scene with another picture, for with the same one a change of place would go unnoticed.
  const elsewhere = [...ConfigManager.cfg_sceneCache.values()].find(({ bg_img }) => !place.includes(bg_img))!;
  game.raise(ModuleCommand.FIGHT_START_LOADING, elsewhere.name);
  expect(background!.skin).toBe(place);
});
