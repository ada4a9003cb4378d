/*
 * Tries out shows, avatars and effects on a test stage whose time is moved by hand, with files
 * served from memory. The model files are made once; stage and content are new for each test.
 * Files come while a test awaits arrive, so whatever it does before that happens to something that
 * has no model yet. Parked effects and models are kept in static places that outlive a test, which
 * is why tests clear them and dispose of what they have made.
 */
import { MeshBasicMaterial } from 'three';
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { modelFile } from '#demo/art/models/models';
import { Handler } from '#engine/core/Handler';
import { StageEvent } from '#engine/core/StageEvent';
import { Sprite } from '#engine/display/Sprite';
import { arrive, type FakeContent, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { D3ResourceUrl, EFFECT_PATH_3D } from './D3ResourceUrl.ts';
import { ModelFile } from './ModelFile.ts';
import { ModelPool } from './ModelPool.ts';
import { materialsOf, meshesOf } from './Node3D.ts';
import { showSettings } from './showSettings.ts';
import { Avatar3D, Effect3D, Show3D } from './shows.ts';

const general = 'res/3d/models/Conventional/general.lh';
const brawl = `${EFFECT_PATH_3D}dadou.lh`;

/**
 * Filled once, by address without a query; what isn't in here can't be loaded.
 */
const files: Record<string, ArrayBuffer> = {};
let stage: TestStage;
let content: FakeContent;

beforeAll(async () => {
  for (const url of [general, brawl, D3ResourceUrl.SHADOW]) {
    // The maker wants the name without folder and ending: 'models/Conventional/general' for the
    // general.
    const bytes = await modelFile(url.slice('res/3d/'.length, -'.lh'.length));
    files[url] = bytes.buffer as ArrayBuffer;
  }
});

beforeEach(() => {
  // An effect parked by a former test would otherwise be handed out again by create.
  Effect3D.freeCacheTemp();
  stage = startStage();
  content = serveContent(files);
});

const newShow = (useModelViewer = false) =>
  new Show3D(stage.stage, 360, 1000, 600, 600, true, 0, 0, false, useModelViewer);

/**
 * Gives the show back once its model is there.
 */
async function showGeneral(useModelViewer = false): Promise<Show3D> {
  const show = newShow(useModelViewer);
  show.updateShow(general);
  await arrive(stage);
  return show;
}

interface Use {
  loop: boolean;
  speed?: number;
  isWatched?: boolean;
}

// The limit for loops lies at 30 seconds of the effect's own time, tried from both sides. At
// double speed 16 seconds count as 32, which is over.
test.each<[string, Use, ms: number, stays: boolean]>([
  ['a looping effect stays for half a minute', { loop: true }, 29_000, true],
  ['and no longer', { loop: true }, 31_000, false],
  ['which passes twice as fast at double speed', { loop: true, speed: 2 }, 16_000, false],
  ['one that does not loop has ended soon', { loop: false }, 4700, false],
  ['and at once while nobody looks on', { loop: false, isWatched: false }, 100, false],
  ['unlike one that loops', { loop: true, isWatched: false }, 10_000, true],
])('%s', (_, { loop, speed = 1, isWatched = true }, ms, stays) => {
  vi.spyOn(showSettings, 'isWatched').mockReturnValue(isWatched);
  const effect = Effect3D.create(brawl);
  effect.loop = loop;
  effect.speed = speed;
  stage.wait(ms);
  Effect3D.checkEffect();
  // The count is taken before dispose, so 1 means that checkEffect has let the effect stay.
  expect(Effect3D.getCurrentNum()).toBe(stays ? 1 : 0);
  effect.dispose();
});

test('of many effects that are over the three oldest go first, and the last to go comes back first', () => {
  // Looping effects would stay for half a minute; the further arguments are what makes these end
  // within the 100 ms.
  const effects = [1, 2, 3, 4, 5].map(() => Effect3D.create(brawl, true, 10));
  for (const effect of effects) effect.loop = true;
  stage.wait(100);
  Effect3D.checkEffect();
  // All five are over, but one check takes away only three, the oldest first.
  expect(effects.map(({ visible }) => visible)).toEqual([false, false, false, true, true]);
  // The third was parked last, so it lies on top and is the first to be handed out.
  expect(Effect3D.create(brawl)).toBe(effects[2]);
  for (const effect of effects) effect.dispose();
});

test('what is set before the model has come holds from then on', async () => {
  // The query doesn't make another model of it: updateSkin without it reports the same skin, and
  // the file is asked for only once.
  const avatar = Avatar3D.create(null, `${general}?v=1`);
  avatar.play(Avatar3D.ACTION_RUN);
  // Object.assign goes through the setters, just as single assignments would.
  Object.assign(avatar, { gray: true, apha: 0.5, speed: 2, mirror: true });
  avatar.scaleTo(2);
  expect(avatar.updateSkin(general)).toBe(true);
  await arrive(stage);
  const [material] = meshesOf(avatar.actor!).flatMap(materialsOf);
  expect(content.asked.filter((address) => address === general)).toHaveLength(1);
  expect(avatar.getCurrentAnimatorPlayState()?.name).toBe('run');
  // An empty GRAY is how setGray marks a grey material. The scale is 2 from scaleTo, and mirror
  // turns its sign along x.
  expect([material?.defines?.GRAY, material?.opacity, avatar.scale.x]).toEqual(['', 0.5, -2]);
  avatar.live(0.1);
  // 0.1 seconds at double speed.
  expect(avatar.getCurrentAnimatorPlayState()?.time).toBeCloseTo(0.2);
  avatar.destroy();
});

test('glass stays glass, also when its model has faded and come back', async () => {
  // Taken before the spy is set, or the replacement would call itself without end.
  const { copy } = ModelFile.prototype;
  // A plain function, since an arrow function wouldn't get the file as its this.
  vi.spyOn(ModelFile.prototype, 'copy').mockImplementation(function (this: ModelFile) {
    const model = copy.call(this);
    // The copy is made to look like glass before anyone gets it, so 0.6 is the opacity the show
    // finds.
    for (const material of meshesOf(model).flatMap(materialsOf)) {
      Object.assign(material, { transparent: true, opacity: 0.6 });
    }
    return model;
  });
  const { actor } = await showGeneral();
  const [glass] = meshesOf(actor.actor!).flatMap(materialsOf);
  // The opacity is 0.6 times alpha: 0.6, 0.3 and 0.6 again. Were it reckoned from the last value,
  // the third would stay at 0.3. The material must also remain transparent at full alpha.
  const looks = [1, 0.5, 1].map((alpha) => {
    actor.apha = alpha;
    return [glass.transparent, glass.opacity];
  });
  expect(looks).toEqual([0.6, 0.3, 0.6].map((opacity) => [true, opacity]));
});

test('a model that is handed on has one shadow, and effects beside it keep their speed', async () => {
  // Room for one parked model, so the second avatar can get that of the first. The number is
  // static and is set back even when the test fails.
  ModelPool._cachenum = 1;
  onTestFinished(() => {
    ModelPool._cachenum = 0;
  });
  // The shadow is itself an effect that hangs on the model, so the model's children tell how many
  // there are.
  const shadows = (avatar: Avatar3D) => avatar.actor!.children.filter((child) => child instanceof Effect3D).length;
  const counts: number[] = [];
  // In the second round a shadow left on the parked model would be counted along with a new one
  // and give 2. The speeds differ, so that one kept from the first round would show.
  for (const speed of [2, 3]) {
    const avatar = Avatar3D.create(null, general);
    const effect = avatar.addEffect(brawl)!;
    // Set before the model has come, so its arrival must not overwrite it.
    effect.speed = speed;
    await arrive(stage);
    counts.push(shadows(avatar), effect.speed);
    avatar.destroy();
  }
  expect(counts).toEqual([1, 2, 1, 3]);
  Avatar3D.checkCacheTimeout(1, -1);
});

test('a blow leads back to standing, and whoever has fallen stays down', async () => {
  const { actor } = await showGeneral();
  // Both blows fall on the same model, one after the other. Two seconds are enough for the attack
  // to end, upon which its script asks for the default action; the script of the dead does nothing
  // at the end.
  const actions = [Avatar3D.ACTION_ATTACK1, Avatar3D.ACTION_DEAD].map((action) => {
    actor.play(action);
    stage.wait(2000);
    return actor.currentaction;
  });
  expect(actions).toEqual(['idle', 'dead']);
});

test('the model that was asked for last is shown; what is missing leaves the show empty', async () => {
  const show = newShow();
  // Both are under way at the same time, and only the later one may reach the show.
  show.updateShow(brawl);
  show.updateShow(general);
  await arrive(stage);
  expect([show.actor.curl, show.actor.actions.length]).toEqual([general, 11]);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // While a file is loading the stage has one child more, which must be gone when the answer is
  // there, even if that is a failure. The former model leaves at once.
  const before = stage.stage.children.length;
  show.updateShow('res/3d/missing.lh');
  expect([show.actor.actor, stage.stage.children.length]).toEqual([null, before + 1]);
  await arrive(stage);
  // Others may have something to say as well.
  const said = warn.mock.calls.filter((words) => words.join(' ').includes('missing'));
  expect([show.actor.actor, stage.stage.children.length, said.length]).toEqual([null, before, 1]);
});

test('an address may have a query: the model is loaded once, and there when its show says so', async () => {
  const show = newShow();
  const models: boolean[] = [];
  // Looks at the model in the moment of the event, not afterwards. A single true means that the
  // event came once and not too early.
  show.on('complete', null, () => models.push(show.actor.actor !== null));
  const onModel = vi.fn();
  // The cast is for the types alone, which don't take this name for an event.
  show.actor.addEventListener('complete' as never, onModel);
  show.updateShow(`${general}?v=2`);
  await arrive(stage);
  expect([models, onModel.mock.calls.length]).toEqual([[true], 1]);
});

test('a parked effect comes back to where it is put next', () => {
  const effect = Effect3D.create(brawl);
  // Place and turn are both spoiled first. A turn by 1 radian makes w about 0.88, and only 1 means
  // no turn at all.
  effect.position.set(5, 0, 0);
  effect.rotateY(1);
  // This parks the effect, so create gives back the very same object.
  effect.destroy();
  const again = Effect3D.create(brawl);
  expect([again, again.position.x, again.quaternion.w]).toEqual([effect, 0, 1]);
  again.dispose();
});

test('models and effects whose files got lost are loaded when they are wanted again', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Neither file is served at first, so both loads fail.
  const model = 'res/3d/late.lh';
  const dust = 'res/3d/lateDust.lh';
  const avatar = Avatar3D.create(null, model);
  // Parked before its file could come, so it lies in the cache without any systems.
  Effect3D.create(dust).destroy();
  await arrive(stage);
  expect(avatar.actor).toBeNull();
  // From here on the same addresses can be had, with the bytes of the general and the brawl.
  Object.assign(content.files, { [model]: files[general], [dust]: files[brawl] });
  // The skin has the same address as before, but its file has failed. So this is false, unlike for
  // a model that is still on its way, and the file is asked for again.
  expect(avatar.updateSkin(model)).toBe(false);
  const effect = Effect3D.create(dust);
  await arrive(stage);
  expect([avatar.actor !== null, effect.ready]).toEqual([true, true]);
  avatar.destroy();
  effect.dispose();
});

test('whoever is on no visible layer doesn’t appear', () => {
  const avatar = Avatar3D.create();
  expect(avatar.isappear()).toBe(true);
  // set leaves the avatar on this layer alone, while enable would have added it to the others.
  avatar.layers.set(D3ResourceUrl.NONE_SELF);
  expect(avatar.isappear()).toBe(false);
});

test('a drag to the side turns the model, and a press that hardly moves is a click', async () => {
  const show = await showGeneral();
  const onClick = vi.fn();
  show.setClickCallBack(Handler.create(null, onClick, null, false));
  // 100 units to the side turn it by 2 radians, about 114.6 degrees, so one unit is 0.02 radians.
  // The comparison leaves half a degree of room.
  stage.drag(300, 800, 400, 800);
  expect(show.getActorrotationEuler().y).toBeCloseTo((2 * 180) / Math.PI, 0);
  expect(onClick).not.toHaveBeenCalled();
  // 7 units still count as a click.
  stage.drag(300, 800, 307, 800);
  expect(onClick).toHaveBeenCalledTimes(1);
});

test('with the viewer a finger turns the camera and the wheel brings it nearer, both within limits', async () => {
  const { modelViewer, camera, container } = await showGeneral(true);
  // The finger goes down by 490 units, far more than it takes to reach the limit of 90 degrees
  // checked at the end.
  stage.drag(300, 500, 300, 990);
  // The steps add up: 3 stays within the limits, 60 more ends at the nearest distance of 2, and
  // -600 goes for the far limit, which shows in the height of 10 at the end.
  for (const delta of [3, 60, -600]) {
    modelViewer!.mouseWheel(new StageEvent('mousewheel', container, { delta }));
    stage.frame();
    if (delta === 3) expect(modelViewer!.targetDistance).toBeCloseTo(4.1);
    if (delta === 60) expect(modelViewer!.targetDistance).toBe(2);
  }
  // A frame as long as after a pause doesn't throw it about.
  stage.frame(60_000);
  expect([modelViewer!.targetAngles.x, camera.orthographicVerticalSize]).toEqual([90, 10]);
});

test('a show follows a node until that ends, and leaves nothing behind', async () => {
  const show = await showGeneral();
  const node = stage.stage.addChild(new Sprite()).pos(100, 200).scale(0.5);
  // The scale of the node multiplies that of the actor: 2 × 0.5 is the 1 expected below.
  show.scaleActor(2);
  show.followTarget(node);
  stage.frame();
  expect([show.actor.scale.x, show.getActorPosition().x]).toEqual([1, show.getD3Position(100, 200).x]);
  // The node ends before the show, which has to live through a frame without it.
  node.destroy();
  stage.frame();
  show.destroy();
  stage.frame();
  expect(stage.leftBehind()).toEqual({});
});

test('a model stays at its place when the window gets another shape', async () => {
  const show = await showGeneral();
  stage.stage.size(720, 1600);
  stage.frame();
  // The camera shows another width of the world in the new shape, so the same point of the stage
  // belongs to another place there. The model has to be moved to seem at rest.
  expect(show.getActorPosition()).toEqual(show.getD3Position(360, 1000));
});

test('makers learn how many effects there are, and what they cost', async () => {
  const effects = [1, 2].map(() => Effect3D.create(brawl));
  await arrive(stage);
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  Effect3D.testEffect();
  const [[line, costs]] = log.mock.calls as [string, Record<string, number>][];
  // Both effects share one line, and the costs are those of a single one: three systems with at
  // most 34, 6 and 9 particles.
  expect([line, costs!.level, costs!.toal_particlescount]).toEqual([`used 2 ${brawl}`, 3, 34 + 6 + 9]);
  // Each corner has at least a place of three numbers with four bytes each.
  expect(costs!.about_memory).toBeGreaterThan(costs!.toal_vertexcount! * 12);
  for (const effect of effects) effect.dispose();
});

test('an effect takes over what a template holds, and lets it play', async () => {
  const template = Effect3D.create(brawl);
  await arrive(stage);
  // Changed before the copy is taken, so that the scale proves to come from the node and not from
  // the file.
  template.eff3D!.scale.setScalar(2);
  const effect = new Effect3D(brawl, false);
  // Set while the effect has no systems yet; those it takes over must run at this speed.
  effect.speed = 3;
  // Despite its name it brings the systems from the given node into this effect. They are copies,
  // as the template still has its three afterwards.
  effect.cloneto(template.eff3D!);
  const thrown = effect.sms.map(({ name, simulationSpeed, isPlaying }) => [name, simulationSpeed, isPlaying]);
  expect(thrown).toEqual(['dust', 'blades', 'sparks'].map((name) => [name, 3, true]));
  expect([effect.scale.x, template.sms.length]).toEqual([2, 3]);
  for (const each of [template, effect]) each.dispose();
});

test('faces keep their colour in new light, however often that changes', () => {
  const face = new MeshBasicMaterial({ name: 'hero_lian', color: '#ff0000' });
  const avatar = Avatar3D.create();
  // The second 0.5 must not give 0.25: the light is applied to the first colour of the face, not
  // to the result of the last call.
  const reds = [0.5, 0.5, 1].map((intensity) => {
    avatar.getNewMaterials([face], intensity);
    return face.color.r;
  });
  expect([reds, face.color.g]).toEqual([[0.5, 0.5, 1], 0]);
});
