import { Mesh, type MeshBasicMaterial, type Object3D, type Texture } from 'three';
import { entryOf } from '#engine/core/entryOf';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { D3ResourceUrl } from './D3ResourceUrl.ts';
import { costsOf } from './effectCosts.ts';
import { Game3DUtils } from './Game3DUtils.ts';
import { copyOf, disposeCopy, type ModelFile } from './ModelFile.ts';
import { materialsOf, Node3D } from './Node3D.ts';
import { ParticleSystem } from './ParticleSystem.ts';
import { showSettings } from './showSettings.ts';

const forEver = 9_999_999_999;
/** What doesn't loop has ended by then. */
const longestBlowMs = 4600;
/** Each sweep parks so many at most, so that no frame has to do it all. */
const parkedAtOnce = 3;

interface ScrollingMaterial {
  readonly map: Texture;
  readonly speedX: number;
  readonly speedY: number;
}

/**
 * An effect of a 3D file. Its end only parks it, with its settings: the next `create` of the same address takes it from
 * there. `dispose` ends it for good.
 */
export class Effect3D extends Node3D {
  static IDCOUNT = 0;
  static CREATE_NUM = 0;
  static DESTROY_NUM = 0;
  /** The effects in use, the oldest first. */
  private static readonly _effectobjs = new Map<number, Effect3D>();
  /** Parked for ever, as every model needs them. */
  private static readonly keyurls: ReadonlySet<string> = new Set([D3ResourceUrl.SHADOW]);
  private static readonly cache = new Map<string, Effect3D[]>();
  private static readonly cachetemp = new Map<string, Effect3D[]>();

  readonly _useurl: string;
  readonly _sid = Effect3D.IDCOUNT++;
  readonly sms: ParticleSystem[] = [];
  private _eff: Object3D | null = null;
  private file: ModelFile | null = null;
  private handlers: Handler[] = [];
  private _isLoop = false;
  /** Asked for by code; else the file decides. */
  private setIsLoop: boolean | null = null;
  private _speed = 1;
  private _sortingFudge = 0;
  private _timeout = forEver;
  private _createtime = 0;
  private isPaused = false;
  private readonly scrolling: ScrollingMaterial[] = [];

  /** A parked effect of that address, or a new one. A looping one ends after `timeLimit` ms, or never if that is 0. */
  static create(url: string, startsAtOnce = true, timeLimit = 30_000): Effect3D {
    const effect = (Effect3D.cache.get(url) ?? Effect3D.cachetemp.get(url))?.pop();
    effect?.replay();
    // Its file may have got lost the first time.
    if (effect && startsAtOnce && !effect.ready) effect.startCreate();
    const created = effect ?? new Effect3D(url, startsAtOnce);
    created._createtime = engine.clock.now();
    created.setTimeOut(timeLimit);
    return created;
  }

  constructor(url: string, startsAtOnce = true) {
    super();
    this._useurl = url;
    Effect3D.CREATE_NUM++;
    Effect3D._effectobjs.set(this._sid, this);
    this.layers.set(D3ResourceUrl.LAYER_SELF);
    if (startsAtOnce) this.startCreate();
  }

  // ---- loading ----

  startCreate(): void {
    const url = this._useurl;
    if (loader.getRes(url)) this.OnComplete3D(url);
    else
      loader.load(
        url,
        Handler.create(this, () => this.OnComplete3D(url)),
      );
  }

  OnComplete3D(url: string): void {
    const file = loader.getRes<ModelFile>(url);
    if (!file || this.destroyed || this.ready) return;
    this.addRes(file);
    this._eff = file.copy();
    this.include([this._eff]);
    this.callHandlers();
  }

  /** Adds a copy of each child of a template, and stands, turns and measures as the template does. */
  cloneto(template: Object3D): void {
    this.include(template.children.map(copyOf));
    this.position.copy(template.position);
    this.quaternion.copy(template.quaternion);
    this.scale.copy(template.scale);
  }

  /** From now on these do what the effect does. */
  private include(trees: readonly Object3D[]): void {
    for (const tree of trees) {
      Game3DUtils.setLayer(tree, D3ResourceUrl.LAYER_SELF);
      this.add(tree);
      Game3DUtils.getTargetByType(this.sms, tree, ParticleSystem);
    }
    if (this.setIsLoop === null) this.getIsLoop();
    else this.loop = this.setIsLoop;
    this.speed = this._speed;
    this.sortingFudge = this._sortingFudge;
    if (this.isPaused) this.pause();
    else this.play();
  }

  get eff3D(): Object3D | null {
    return this._eff;
  }

  get ready(): boolean {
    return this._eff !== null;
  }

  callHandlers(): void {
    const calls = this.handlers;
    this.handlers = [];
    for (const call of calls) call.run();
  }

  clearHandlers(): void {
    for (const call of this.handlers) call.recover();
    this.handlers = [];
  }

  private addRes(file: ModelFile): void {
    this.file = file;
    file.addReference();
  }

  private remRes(): void {
    this.file?.removeReference();
    this.file = null;
  }

  // ---- playing ----

  play(): void {
    this.isPaused = false;
    for (const system of this.sms) system.play();
  }

  pause(): void {
    this.isPaused = true;
    for (const system of this.sms) system.pause();
  }

  stop(): void {
    this.isPaused = true;
    for (const system of this.sms) system.stop();
  }

  /** Back from where it was parked. */
  replay(): void {
    Effect3D._effectobjs.set(this._sid, this);
    this.visible = true;
    this.play();
  }

  get isLoop(): boolean {
    return this._isLoop;
  }

  set loop(value: boolean) {
    this._isLoop = value;
    this.setIsLoop = value;
    for (const system of this.sms) system.looping = value;
  }

  getIsLoop(): boolean {
    this._isLoop = this.sms.some(({ looping }) => looping);
    return this._isLoop;
  }

  get speed(): number {
    return this._speed;
  }

  set speed(value: number) {
    this._speed = value;
    for (const system of this.sms) system.simulationSpeed = value;
  }

  /** The higher, the later it is drawn. */
  set sortingFudge(value: number) {
    this._sortingFudge = value;
    for (const system of this.sms) system.renderOrder = value;
  }

  get mirror(): boolean {
    return this.scale.x < 0;
  }

  set mirror(value: boolean) {
    this.scale.x = Math.abs(this.scale.x) * (value ? -1 : 1);
  }

  isAlive(): boolean {
    return this.sms.some((system) => system.isAlive);
  }

  /** Whether anything of it moves. */
  isAlive2(): boolean {
    return this.sms.some((system) => system.isPlaying);
  }

  aliveParticleCount(): number {
    return this.sms.find(({ aliveCount }) => aliveCount !== 0)?.aliveCount ?? 0;
  }

  getdurationstr(): string {
    return `[${this.sms.map(({ duration }) => `${duration},`).join('')}]`;
  }

  // ---- pictures ----

  /** Gives the mesh of that name another picture, as soon as there is one. */
  repaceTexture(name: string, texture: Texture): void {
    if (!this.ready) {
      this.handlers.push(Handler.create(this, this.repaceTexture, [name, texture]));
      return;
    }
    const node = Game3DUtils.getChildByName(name, this);
    if (!(node instanceof Mesh)) return;
    node.material.map = texture;
    // It may have had no picture so far.
    node.material.needsUpdate = true;
  }

  /**
   * Lets the pictures of all children of the node "uv" run by. Their names tell how fast: "25_-50" is a quarter of the
   * picture to the right in each second, and half of it up.
   */
  initUV(): void {
    const parent = this._eff?.children.find(({ name }) => name === 'uv');
    for (const child of parent?.children ?? []) {
      const [speedX = 0, speedY = 0] = child.name.split('_').map((part) => Number(part) / 100);
      for (const material of materialsOf(child) as MeshBasicMaterial[]) {
        if (!material.map) continue;
        // Others may show the same picture at rest.
        material.map = material.map.clone();
        if (speedX !== 0) material.map.offset.x = 0;
        if (speedY !== 0) material.map.offset.y = 0;
        this.scrolling.push({ map: material.map, speedX, speedY });
      }
    }
  }

  UVUpdate(seconds: number): void {
    for (const { map, speedX, speedY } of this.scrolling) {
      map.offset.x += speedX * seconds;
      map.offset.y += speedY * seconds;
    }
  }

  override live(seconds: number): void {
    if (!this.isPaused) this.UVUpdate(seconds);
  }

  // ---- end ----

  setTimeOut(limit: number): void {
    this._timeout = limit > 0 ? limit : forEver;
  }

  /** Parks it. */
  override destroy(): void {
    if (this.destroyed || !Effect3D._effectobjs.has(this._sid)) return;
    this.reset();
    const parked = Effect3D.keyurls.has(this._useurl) ? Effect3D.cache : Effect3D.cachetemp;
    entryOf(parked, this._useurl, () => []).push(this);
  }

  reset(): void {
    this.removeFromParent();
    this.clearHandlers();
    this.position.set(0, 0, 0);
    this.quaternion.identity();
    this.visible = false;
    Effect3D._effectobjs.delete(this._sid);
  }

  /** Ends it for good. */
  override dispose(): void {
    if (this.destroyed) return;
    Effect3D.DESTROY_NUM++;
    this.reset();
    this.remRes();
    for (const { map } of this.scrolling) map.dispose();
    disposeCopy(this);
    this._eff = null;
    super.destroy();
  }

  /** Parks what has come to its end. To be called again and again. */
  static checkEffect(): void {
    let left = parkedAtOnce;
    const inUse = [...Effect3D._effectobjs.values()].sort((one, other) => one._sid - other._sid);
    for (const effect of inUse) {
      if (!effect.isOver) continue;
      effect.destroy();
      if (--left === 0) return;
    }
  }

  private get isOver(): boolean {
    const age = engine.clock.now() - this._createtime;
    if (this.isLoop) return age > this._timeout / this.speed;
    return age > longestBlowMs / this.speed || (this.ready && !this.isAlive()) || !showSettings.isWatched();
  }

  static freeCacheTemp(): void {
    for (const url of Effect3D.cachetemp.keys()) Effect3D.freeCacheByUrl(url);
    Effect3D.cachetemp.clear();
  }

  static freeCacheByUrl(url: string): void {
    for (const effect of Effect3D.cachetemp.get(url)?.splice(0) ?? []) effect.dispose();
  }

  static getCurrentNum(): number {
    return Effect3D._effectobjs.size;
  }

  /** Tells makers how many effects there are of each address, and what one of them costs. */
  static testEffect(): void {
    const inUse = [...Effect3D._effectobjs.values()];
    for (const url of new Set(inUse.map(({ _useurl }) => _useurl))) {
      const same = inUse.filter(({ _useurl }) => _useurl === url);
      console.log(`used ${same.length} ${url}`, costsOf(same[0]));
    }
    const { CREATE_NUM: made, DESTROY_NUM: freed } = Effect3D;
    console.log(`current ${made} ${freed} ${made - freed} ${inUse.length}`, Effect3D.cache, Effect3D.cachetemp);
  }
}
