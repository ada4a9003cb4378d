import { Camp } from '#battle/actors';
import type { Place } from '#battle/places';
import { preloadFighter } from '#battle/preloadFight';
import type { p_fight_actor, p_fight_step } from '#battle/recordMessages';
import { SceneElementMgr } from '#battle/SceneElementMgr';
import { SceneType } from '#battle/SceneType';
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { isOnTop, screenAround } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { loader } from '#engine/io/Loader';
import { pictures } from '#engine/resource/pictures';
import { Image } from '#engine/ui/Image';
import { GuaJiMapUI } from '#res/guaJiMap/GuaJiMapUI';
import type { SceneDescription } from '#scene/description';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { blowsOf, drawEnemies, enemiesOf, firstEnemy, firstHero, isInFront, ownHeroes } from '../skirmish.ts';

const columns = { front: 260, back: 100, enemies: 480 };
const rows = [480, 643, 842];
/** Where the gate stands when the heroes have reached it. */
const gateX = 600;
const rewardMs = 300;
const chances = 10_000;
/** How many skirmishes are heard. After that the player isn't disturbed any more. */
const loudSkirmishes = 2;
const lookAgainMs = 100;
/** After so long the skirmish begins without fighters whose models haven't been loaded. */
const longestWaitMs = 8000;

const { webUrlChange: wideVersion } = UrlConfig;

interface Pictures {
  readonly sky: string;
  readonly floor: string;
}

interface Land extends Pictures {
  readonly small: Pictures;
}

/** The land in which the parade marches now. A chapter may have several, separated by "|", one after the other. */
function landNow(): Land | null {
  const { curChapter, curGuajiPass } = GuaJiDataCenter.instance;
  const chapter = ConfigManager.cfg_main_battle_chapter_bgCache.get(curChapter);
  if (!chapter) return null;
  const passes = ConfigManager.cfg_main_battle_groupCache.get(curChapter) ?? [];
  const won = passes.filter(({ id }) => id < curGuajiPass).length;
  const nameIn = (cell: string) => {
    const names = cell.split('|');
    return names[Math.floor((won / passes.length) * names.length)] ?? names.at(-1)!;
  };
  return {
    sky: nameIn(chapter.bg_sky),
    floor: nameIn(chapter.bg_floor),
    small: { sky: nameIn(chapter.bg_sky_compressed), floor: nameIn(chapter.bg_floor_compressed) },
  };
}

function picturesOf({ sky, floor }: Pictures): readonly [string, string] {
  const folder = UrlConfig.NowPlatformUrl;
  return [`${folder}${sky}.jpg`, `${folder}${floor}.png`];
}

/** The present land, in small pictures unless the large ones are already loaded. */
function soonestLand(): Pictures | null {
  const land = landNow();
  if (!land) return null;
  const isThere = picturesOf(land).every((url) => pictures.find(url));
  return isThere ? land : land.small;
}

/** Heroes stand in two columns, their enemies in one. */
function placeOf(actor: number): Place {
  if (actor >= firstEnemy) return [columns.enemies, rows[actor - firstEnemy]];
  const place = actor - firstHero;
  return [place < rows.length ? columns.front : columns.back, rows[place % rows.length]];
}

/** Gives an image a new picture as soon as it is loaded. Until then it keeps the old one, instead of being empty. */
function showOnceLoaded(image: Image, url: string): void {
  pictures.load(url, image, (texture) => {
    if (texture && !image.destroyed) image.skin = url;
  });
}

/** The parade on the idle screen: as long as it is seen, the heroes run, meet enemies, beat them and run on. */
export class GuaJiMap extends GuaJiMapUI {
  private stage!: SceneElementMgr;
  private land!: Land | null;
  private course!: Iterator<number>;
  private heroes!: p_fight_actor[];
  private enemies!: p_fight_actor[];
  private talk!: string;
  /** The floor's offset when the heroes set out. */
  private startX!: number;
  private skirmishes!: number;

  protected override initData(): void {
    this.stage = new SceneElementMgr(SceneType.GUA_JI);
    this.land = landNow();
    this.heroes = [];
    this.enemies = [];
    this.talk = '';
    this.startX = this.skirmishes = 0;
  }

  /** Whether the present pass lies in another land than this parade. */
  get isLeft(): boolean {
    return landNow()?.floor !== this.land?.floor;
  }

  /** Pictures that have to be loaded before the parade is shown, as it would be dark without them. */
  static get firstPictures(): string[] {
    const land = soonestLand();
    if (!land) return [];
    const [sky, floor] = picturesOf(land);
    return [wideVersion(sky), floor];
  }

  /** Loads land and heroes before the player opens the idle screen for the first time. */
  static preload(): void {
    const land = landNow();
    if (!land) return;
    loader.load(picturesOf(land));
    for (const hero of ownHeroes()) preloadFighter(Number(UrlConfig.getsetSkins(hero)));
  }

  /** Begins with the small pictures of the land, as far as the large ones aren't loaded yet. */
  override createView(scene: SceneDescription): void {
    const land = soonestLand();
    let own = this.replaceUrl(scene, 'platform_1', UrlConfig.NowPlatform);
    for (const part of ['sky', 'floor'] as const) {
      if (land) own = this.replaceUrl(own, `bg_${part}_compressed`, land[part]);
    }
    super.createView(own);
  }

  protected override initUI(): void {
    const soonest = soonestLand();
    this.stage.init(this.showLayer);
    if (!this.land || !soonest) return;
    const [sky, floor] = picturesOf(this.land);
    showOnceLoaded(this.bg1, sky);
    for (const image of [this.bg2, this.bg3]) showOnceLoaded(image, floor);
    if (!GlobalConfig.isYeGame) return;
    // In wide windows nothing covers the space above the heroes: they are larger, and their ground begins higher.
    this.showLayer.scale(1.1);
    Object.assign(this.showLayer, { centerX: 60, centerY: -62 });
    this.doorshow.centerY = 270;
    const [firstSky, firstFloor] = picturesOf(soonest);
    this.addSkyBeside(firstSky, sky);
    this.addFloorBeside(firstFloor, floor);
  }

  /** Continues the sky on both sides in wide windows. Each part is mirrored, so that there are no seams. */
  private addSkyBeside(smallSky: string, wholeSky: string): void {
    const { width, height } = this.bg1;
    const skyWidth = 3 * width;
    for (const [left, direction] of [
      [-width, 1],
      [-width, -1],
      [skyWidth + 2 * width, -1],
    ] as const) {
      const sky = this.bg1.addChild(new Image(wideVersion(smallSky)));
      showOnceLoaded(sky, wideVersion(wholeSky));
      sky.size(skyWidth, height).pos(left, 0);
      sky.scaleX = direction;
    }
  }

  /** Continues the floor on the left in wide windows. */
  private addFloorBeside(small: string, whole: string): void {
    const floor = this.doorshow.addChildAt(new Image(small), 0);
    showOnceLoaded(floor, whole);
    floor.size(this.bg2.width, this.bg2.height).pos(-this.bg2.width, 0);
  }

  /** Keeps the sky at the top of screens that are higher than the design. */
  hangSky(offsetY: number): void {
    this.bg1.y = Math.abs(offsetY) - 80;
  }

  override onOpen(): void {
    this.skirmishes = 0;
    this.course = this.march();
    this.goOn();
  }

  private goOn(): void {
    this.timer.once(this.course.next().value, this, this.goOn);
  }

  // ---- the course of the parade; each `yield` is the time until it goes on ----

  private *march(): Generator<number, never> {
    const [, runMs = 0, meetMs = 0, frontMs = 0, backMs = 0, gateMs = 0] = MiscConst.guajitime;
    for (;;) {
      this.gather();
      yield* this.untilThere(this.heroes);
      // Loads the enemies that wait at the end of the run.
      for (const enemy of this.enemies) preloadFighter(Number(UrlConfig.getsetSkins(enemy)));
      this.run(runMs);
      yield runMs;
      this.meet();
      yield* this.untilThere(this.enemies);
      yield meetMs + this.speak();
      const blows = blowsOf(this.heroes, this.enemies).filter(
        ({ src_actor_sn, skills }) => this.isThere(src_actor_sn) && this.isThere(skills[0].jump_actor_sn),
      );
      this.strike(blows.filter(isInFront));
      yield frontMs;
      this.strike(blows.filter((blow) => !isInFront(blow)));
      yield backMs;
      this.reward();
      yield rewardMs;
      if (this.door.visible) {
        this.blastGate(gateMs);
        yield gateMs;
      }
      for (const { actor_sn } of this.enemies) this.stage.delRole(actor_sn);
      yield* this.untilSeen();
    }
  }

  /** Waits until the screen is visible: fights that nobody sees would load and draw effects for nothing. */
  private *untilSeen(): Generator<number, void> {
    while (!screenAround(this).visible) yield lookAgainMs;
  }

  /** Waits until the models of the fighters are loaded, as their blows would otherwise come from nowhere. */
  private *untilThere(actors: readonly p_fight_actor[]): Generator<number, void> {
    const isComplete = () => actors.every(({ actor_sn }) => this.isThere(actor_sn));
    for (let ms = 0; ms < longestWaitMs && !isComplete(); ms += lookAgainMs) yield lookAgainMs;
  }

  private isThere(actor: number): boolean {
    return this.stage.findRole(actor)?.isThere === true;
  }

  /** Places the heroes, as the line-up may have changed, and chooses their next enemies. */
  private gather(): void {
    const heroes = ownHeroes();
    const isSame = (hero: p_fight_actor, other?: p_fight_actor) =>
      hero.type_id === other?.type_id && hero.skin_id === other.skin_id;
    for (const [index, hero] of this.heroes.entries()) {
      if (!isSame(hero, heroes[index])) this.stage.delRole(hero.actor_sn);
    }
    this.heroes = heroes;
    const group = drawEnemies(heroes);
    this.enemies = group ? enemiesOf(group, heroes) : [];
    this.talk = group?.my_talk ?? '';
    this.door.visible = group?.showdoor === 1;
    if (this.door.visible) this.door.skin = `${UrlConfig.NowPlatformUrl}${group!.doorres}.png`;
    this.stage.casting.settle();
    this.show(heroes, Camp.Left);
  }

  private show(actors: readonly p_fight_actor[], camp: number): void {
    const missing = actors.filter(({ actor_sn }) => !this.stage.findRole(actor_sn));
    for (const [loadIndex, actor] of missing.entries()) {
      const role = this.stage.addRoleByPos(actor, camp, placeOf(actor.actor_sn), { loadIndex });
      // Hides the bar of life, as levels mean nothing here. `visible` can't be used for that: the fight sets it.
      role.bloodView.alpha = 0;
    }
  }

  private run(ms: number): void {
    for (const { actor_sn } of this.heroes) this.stage.findRole(actor_sn)?.fsm.run();
    this.door.alpha = 1;
    this.startX = -this.doorshow.x;
    this.wayLeft = MiscConst.guajimove;
    Tween.to(this, { wayLeft: 0 }, ms);
  }

  /** Pixels to the next enemies. */
  private get wayLeft(): number {
    return this.door.x + this.doorshow.x - gateX;
  }

  /** The floor repeats itself; the gate comes nearer. */
  private set wayLeft(left: number) {
    const scrolled = (this.startX + MiscConst.guajimove - left) % this.bg2.width;
    this.doorshow.x = -scrolled;
    this.door.x = scrolled + gateX + left;
  }

  private meet(): void {
    this.skirmishes++;
    this.stand();
    this.show(this.enemies, Camp.Right);
  }

  private stand(): void {
    for (const { actor_sn } of this.heroes) this.stage.findRole(actor_sn)?.fsm.stand();
  }

  /** Sometimes lets the first hero say something. Returns how many ms that takes. */
  private speak(): number {
    const [chance, text] = this.talk.split('|');
    const speaker = this.stage.findRole(firstHero);
    if (!text || !speaker?.isThere || Math.random() * chances >= Number(chance)) return 0;
    this.dispatchEvent(ModuleCommand.WAR_ROLE_MAO_PAO_ADD, [firstHero, speaker.x, speaker.y, text]);
    return MiscConst.guajitalktime;
  }

  /** Plays the blows; without sound if another screen is in front. */
  private strike(blows: readonly p_fight_step[]): void {
    this.stage.mapLayer.isMute = !isOnTop(this) || this.skirmishes > loudSkirmishes;
    for (const blow of blows) for (const skill of blow.skills) this.stage.casting.play(skill, blow, true);
  }

  private reward(): void {
    for (const { actor_sn } of this.enemies) {
      const [x, y] = placeOf(actor_sn);
      this.dispatchEvent(ModuleCommand.GUA_JI_TOWER_AWARD, [x, y]);
    }
  }

  private blastGate(ms: number): void {
    this.stand();
    const blast = SkeletonManager.ins.createSkeleton('tongyong_baodianhuang', ESkeletonType.EFFECT, false);
    this.doorshow.addChild(blast).pos(this.door.x, this.door.y - 90);
    this.timer.once(ms, blast, blast.destroy, null, false);
    // The gate stays until the blast has ended.
    Tween.to(this.door, { alpha: 0 }, ms, { ease: ease.strongIn });
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    Tween.clearAll(this.door);
    this.stage.clear();
    super.destroy(destroyChild);
  }
}
