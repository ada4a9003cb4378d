import { ConfigManager } from '#core/config/ConfigManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { Sprite } from '#engine/display/Sprite';
import { pictures } from '#engine/resource/pictures';
import type { Texture } from '#engine/resource/Texture';
import { Image } from '#engine/ui/Image';
import { Camp } from './actors.ts';
import type { PlayTime } from './PlayTime.ts';
import { cameraScale, fighterNumbers, leaningScale, mapSize } from './places.ts';
import { SceneType } from './SceneType.ts';

const middle = { x: 360, y: 640 };
/**
 * The point that keeps its place when the camera comes nearer. It lies low, as there is more room above the fighters
 * than below them.
 */
const focus = { x: 360, y: 810 };
/** The height of the names and the round counter above a fight. */
const countersHeight = 100;
/** Between the edge of the window and words. */
const besideEdge = 10;
/** How much larger than the window the ground is. */
const roomToShake = 1.06;
const darkness = 0.4;
const darkenMs = 200;
/** How fast the camera comes to something great, and goes. */
const leaning = { scale: leaningScale, inMs: 700, outMs: 260 };
/** Victors are shown nearer, in their full number. In wide windows they fill the picture already. */
const honouring = { scale: 1.25, y: 600, inMs: 800 };

/** How much nearer than usual the camera is, and which point of the ground keeps its place on the screen. */
interface View {
  readonly scale: number;
  readonly x: number;
  readonly y: number;
}
const usualView: View = { scale: 1, x: 0, y: 0 };

/** Whoever acts on the darkened ground stands above this order. */
export const maskZOrder = 999;

/** The address of a place's pictures, without their ending; empty where there are none. */
export function placeUrl(sceneName: string): string {
  const picture = ConfigManager.cfg_sceneCache.get(sceneName)?.bg_img;
  return picture ? UrlConfig.webUrlChange(UrlConfig.SCENE_P6_RES_URL) + picture : '';
}

/** The ground of a battle scene, on which fighters and effects stand. It darkens behind those who do something great. */
export class SceneLayer extends Sprite {
  /** Effects that begin from now on make no sound. */
  isMute = false;
  /** Picture of the place. Idle and war scenes lie over maps of their own instead. */
  readonly background: Image | null;
  private readonly time: PlayTime;
  private readonly grounds: Image[] = [];
  private readonly halos = new Map<number, Image>();
  private darkMask: Image | null = null;
  private isDark = false;
  /** The address of its picture. */
  private place = '';
  /** Where the camera is when nothing great happens, for scenes that fill the window. */
  private home: { scale: number; x: number; y: number } | null = null;
  /** Where it goes back to. */
  private restingView = usualView;

  constructor(sceneType: SceneType, time: PlayTime) {
    super();
    this.time = time;
    const hasGround = sceneType === SceneType.MAIN_BATTLE || sceneType === SceneType.EDITOR;
    this.background = hasGround ? this.addGround(-2) : null;
    if (hasGround) for (const number of fighterNumbers) this.addHalo(number);
  }

  /** A picture that covers the whole ground. */
  addGround(zOrder: number): Image {
    const image = new Image();
    image.anchor(0.5);
    image.zOrder = zOrder;
    this.grounds.push(image);
    this.cover(image);
    return this.addChild(image);
  }

  /** The window has another size: the camera comes as near as there is room, and the place covers it as before. */
  fit(down: number): void {
    const scale = cameraScale();
    this.home = { scale, x: focus.x * (1 - scale), y: Math.floor(down + focus.y * (1 - scale)) };
    Tween.clearAll(this);
    this.scale(scale);
    this.pos(this.home.x, this.home.y);
    for (const image of this.grounds) this.cover(image);
  }

  /** Where on the ground the window ends above, below the counters. */
  get ceiling(): number {
    const { home } = this;
    return home ? (countersHeight + GlobalConfig.excursion_y - home.y) / home.scale : Number.NEGATIVE_INFINITY;
  }

  /** The camera leans in on something great; nobody watches idle scenes so closely. */
  leanIn(x: number, y: number, { scale, inMs }: { scale: number; inMs: number } = leaning): void {
    this.look({ scale, x, y }, inMs);
  }

  leanBack(): void {
    this.look(this.restingView, leaning.outMs);
  }

  /** Lays a node over the ground that keeps its place in the window wherever the camera goes. */
  layOver(node: Sprite): void {
    const { scale, x, y } = this.home ?? { scale: 1, x: this.x, y: this.y };
    this.parent?.addChild(node);
    node.scale(scale);
    node.pos(x, y);
  }

  /** Where the window ends behind a side. While that keeps its place, a nearer camera leaves nobody of the side outside. */
  edgeBehind(camp: number): number {
    const half = mapSize().width / 2 / (this.home?.scale ?? 1);
    return middle.x + (camp === Camp.Left ? -half : half);
  }

  /** Where and how large something stands that shall be seen as a whole: as near to `x` and to `scale` as its width allows. */
  fitAcross(width: number, x: number, scale: number): { x: number; scale: number } {
    const [left, right] = [this.edgeBehind(Camp.Left) + besideEdge, this.edgeBehind(Camp.Right) - besideEdge];
    const fitting = width > 0 ? Math.min(scale, (right - left) / width) : scale;
    const half = (width * fitting) / 2;
    return { x: Math.max(left + half, Math.min(x, right - half)), scale: fitting };
  }

  /** How far somebody can go back from a place without leaving a window that the ground fills. */
  roomBehind(camp: number, x: number): number {
    return this.home ? Math.abs(x - this.edgeBehind(camp)) : Number.POSITIVE_INFINITY;
  }

  /** The fight is over: the camera stays with the victors, and comes back to them from each who still falls. */
  honour(camp: number): void {
    const scale = GlobalConfig.isYeGame ? 1 : honouring.scale;
    this.restingView = { scale, x: this.edgeBehind(camp), y: honouring.y };
    this.look(this.restingView, honouring.inMs);
  }

  /** Moves the ground with all that stands on it, but never so far that the window shows its end. */
  shake(x: number, y: number): void {
    const room = ((roomToShake - 1) * mapSize().width) / 2 / this.scaleX;
    this.pivot(Math.max(-room, Math.min(x, room)), y);
  }

  private look({ scale: nearer, x, y }: View, ms: number): void {
    const { home } = this;
    if (!home) return;
    const scale = home.scale * nearer;
    const shrink = home.scale - scale;
    Tween.clearAll(this);
    const view = { scaleX: scale, scaleY: scale, x: home.x + x * shrink, y: home.y + y * shrink };
    Tween.to(this, view, this.time.real(ms), { ease: ease.sineOut });
  }

  private cover(image: Image): void {
    const scale = this.home?.scale ?? 1;
    const { width, height } = mapSize();
    const size = roomToShake / scale;
    image.size(width * size, height * size);
    image.pos(middle.x, focus.y + (middle.y - focus.y) / scale);
  }

  // ---- the place ----

  /** Shows a place by its name: a small picture of it first, as the whole one takes a while. */
  setMapData(sceneName: string): void {
    const url = placeUrl(sceneName);
    if (!this.background || !url) return;
    this.place = url;
    pictures.cancel(this, this.showWhole);
    if (!pictures.find(`${url}.jpg`)) this.background.skin = `${url}_compressed.jpg`;
    pictures.load(`${url}.jpg`, this, this.showWhole);
  }

  /** At least the small picture of the place has come, where there is one. */
  get isPlaceThere(): boolean {
    const { place } = this;
    return place === '' || [`${place}.jpg`, `${place}_compressed.jpg`].some((url) => pictures.find(url) !== null);
  }

  private showWhole(texture: Texture | null): void {
    if (texture && this.background) this.background.texture = texture;
  }

  // ---- light ----

  /** Black over the ground and whoever isn't lifted above it. */
  get maskImg(): Image {
    if (!this.darkMask) {
      this.darkMask = this.addGround(maskZOrder);
      this.darkMask.sizeGrid = '4,4,4,4';
      this.darkMask.skin = 'common/black.png';
      this.darkMask.alpha = 0;
      this.darkMask.visible = false;
    }
    return this.darkMask;
  }

  setDark(isDark: boolean): void {
    if (isDark === this.isDark || !this.background) return;
    this.isDark = isDark;
    const { maskImg } = this;
    Tween.clearAll(maskImg);
    maskImg.visible = true;
    const onComplete = () => {
      maskImg.visible = isDark;
    };
    Tween.to(maskImg, { alpha: isDark ? darkness : 0 }, this.time.real(darkenMs), { onComplete });
  }

  // ---- places of fighters ----

  private addHalo(number: number): void {
    const halo = this.addChild(new Image());
    halo.zOrder = -1;
    halo.visible = false;
    this.halos.set(number, halo);
  }

  /** The marker on the ground for whoever has this number. */
  haloOf(number: number): Image | null {
    return this.halos.get(number) ?? null;
  }

  /** For the next fighters. */
  reset(): void {
    for (const halo of this.halos.values()) halo.visible = false;
    this.setDark(false);
    this.restingView = usualView;
    this.leanBack();
  }
}
