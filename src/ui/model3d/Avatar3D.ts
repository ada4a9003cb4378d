import { type Material, type Mesh, MeshBasicMaterial, MeshPhongMaterial, type Object3D, Vector3 } from 'three';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import { loader } from '#engine/io/Loader';
import { type ActionOwner, type ActionScript, Animator } from './Animator.ts';
import { AttackAnimationScript, DeadAnimationScript } from './actionScripts.ts';
import { D3ResourceUrl } from './D3ResourceUrl.ts';
import { Effect3D } from './Effect3D.ts';
import { Game3DUtils, setWorldPosition, setWorldTurn } from './Game3DUtils.ts';
import { isDrawnGray, setGray } from './grayLook.ts';
import type { ModelFile } from './ModelFile.ts';
import { type ModelInstance, ModelPool } from './ModelPool.ts';
import { materialsOf, meshesOf } from './Node3D.ts';

type ScriptType<Script extends ActionScript> = new () => Script;

/** Brighter than its picture: light takes most of that away again. */
const litBrightness = 4;

/** A model with its actions, its shadow and the effects that it carries. Whatever is set before it has come holds then. */
export class Avatar3D extends ModelPool implements ActionOwner {
  static readonly ACTION_IDLE = 'idle';
  static readonly ACTION_IDLE1 = 'idle1';
  static readonly ACTION_RUN = 'run';
  static readonly ACTION_STUN = 'stun';
  static readonly ACTION_FREEZE = 'freeze';
  static readonly ACTION_ATTACK1 = 'attack1';
  static readonly ACTION_ATTACK2 = 'attack2';
  static readonly ACTION_ATTACK3 = 'attack3';
  static readonly ACTION_HIT = 'hit';
  static readonly ACTION_WIN = 'win';
  static readonly ACTION_DEAD = 'dead';

  defaultaction = '';
  needshadow = true;
  /** Belongs to a show. */
  isForShow = false;
  /** For whoever made it. */
  typeid: number | null = null;
  private readonly _owner: ActionOwner;
  private instance: ModelInstance | null = null;
  private _ani: Animator | null = null;
  private _curl = '';
  private _currentaction: string = Avatar3D.ACTION_IDLE;
  private _loading = true;
  private meshes: readonly Mesh[] = [];
  private _isgray = false;
  private _apha = 1;
  private alphatween: Tween | null = null;
  private _speed = 1;
  private _sortingFudge = 0;

  static create(owner: ActionOwner | null = null, url = ''): Avatar3D {
    const avatar = new Avatar3D(owner);
    if (url) avatar.updateSkin(url);
    return avatar;
  }

  constructor(owner: ActionOwner | null = null) {
    super();
    this._owner = owner ?? this;
    this.layers.set(D3ResourceUrl.LAYER_SELF);
  }

  // ---- the model ----

  get actor(): Object3D | null {
    return this.instance?.model ?? null;
  }

  get curl(): string {
    return this._curl;
  }

  get isloading(): boolean {
    return this._loading;
  }

  /** Returns whether the model is there already. */
  updateSkin(address: string): boolean {
    const url = address.replace(/\?.*$/, '');
    if (url === this._curl) return true;
    this.clearPrevious();
    this._curl = url;
    if (loader.getRes(url)) {
      this.OnComplete3D(url);
      return true;
    }
    this._loading = true;
    loader.load(
      url,
      Handler.create(this, () => this.OnComplete3D(url)),
    );
    return false;
  }

  OnComplete3D(url: string): void {
    const file = loader.getRes<ModelFile>(url);
    if (this.destroyed || url !== this._curl) return;
    if (!file) {
      // Whoever asks for it again has it loaded anew.
      this._curl = '';
      return;
    }
    this._loading = false;
    this.dropModel();
    const instance = ModelPool._getCache(url, file);
    const { model } = instance;
    this.instance = instance;
    Game3DUtils.setLayer(model, D3ResourceUrl.LAYER_SELF);
    this.meshes = meshesOf(model);
    this._ani = new Animator(model, file.clips);
    this.carryOver();
    this.initScript();
    if (this.needshadow) this.addEffectToModel(Effect3D.create(D3ResourceUrl.SHADOW, true, 0));
    this.add(model);
    this.play(this._currentaction);
    this.dispatchEvent({ type: EventType.COMPLETE } as never);
  }

  private carryOver(): void {
    this.gray = this._isgray;
    this.apha = this._apha;
    // Its effects may have speeds of their own.
    if (this._speed !== 1) this.speed = this._speed;
    this.sortingFudge = this._sortingFudge;
  }

  clearPrevious(): void {
    this.dropModel();
    this._curl = '';
  }

  private dropModel(): void {
    this._ani?.destroy();
    this._ani = null;
    this.meshes = [];
    ModelPool._addPool(this.instance);
    this.instance = null;
  }

  override destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    this.alphatween?.clear();
    this.clearPrevious();
    super.destroy(destroyChildren);
  }

  // ---- actions ----

  get currentaction(): string {
    return this._currentaction;
  }

  /** The names of the actions that the model has. */
  get actions(): string[] {
    return this._ani?.actions ?? [];
  }

  /** With `force`, one that is played already begins anew. */
  play(action = '', force = false): void {
    if (!action || this.destroyed) return;
    if (force && action === this._currentaction) this._ani?.play(Avatar3D.ACTION_IDLE);
    this._currentaction = action;
    this._ani?.play(action);
  }

  toDefaultAction(): void {
    this.play(this.defaultaction || Avatar3D.ACTION_IDLE);
  }

  getCurrentAnimatorPlayState(): Animator['playState'] {
    return this._ani?.playState ?? null;
  }

  initScript(): void {
    const { ACTION_IDLE, ACTION_IDLE1, ACTION_RUN, ACTION_STUN, ACTION_FREEZE, ACTION_DEAD, ACTION_WIN } = Avatar3D;
    const { ACTION_ATTACK1, ACTION_ATTACK2, ACTION_ATTACK3, ACTION_HIT } = Avatar3D;
    for (const action of [ACTION_IDLE, ACTION_IDLE1, ACTION_RUN, ACTION_STUN, ACTION_FREEZE]) {
      this._ani?.setLooping(action, true);
    }
    for (const action of [ACTION_ATTACK1, ACTION_ATTACK2, ACTION_ATTACK3, ACTION_HIT, ACTION_WIN]) {
      this._ani?.setLooping(action, false);
      this.addScript(action, AttackAnimationScript);
    }
    this._ani?.setLooping(ACTION_DEAD, false);
    this.addScript(ACTION_DEAD, DeadAnimationScript);
  }

  addScript(action: string, type: ScriptType<ActionScript>): void {
    const script = this.addActionScript(action, type);
    if (script) script.owner = this._owner;
  }

  /** None where the model has no such action. */
  addActionScript<Script extends ActionScript>(action: string, type: ScriptType<Script>): Script | null {
    const scripts = this._ani?.scriptsOf(action);
    if (!scripts) return null;
    const script = new type();
    scripts.push(script);
    return script;
  }

  getActionScript<Script extends ActionScript>(action: string, type: ScriptType<Script>): Script | null {
    const script = this._ani?.scriptsOf(action)?.find((other) => other instanceof type);
    return (script as Script | undefined) ?? null;
  }

  override live(seconds: number): void {
    this._ani?.live(seconds);
  }

  // ---- effects ----

  /** The effect moves and turns with the model, and keeps its own size. */
  addEffectToModel(effect: Effect3D): void {
    const { actor } = this;
    if (!actor || effect.destroyed) return;
    effect.scale.set(1, 1, 1).divide(actor.scale);
    actor.add(effect);
  }

  /** Under another parent, the effect stays where the avatar is now. */
  addEffect(url: string, startsAtOnce = true, parent: Object3D | null = null): Effect3D | null {
    if (this.destroyed) return null;
    const effect = Effect3D.create(url, startsAtOnce);
    (parent ?? this).add(effect);
    if (!parent) return effect;
    setWorldPosition(effect, this.getWorldPosition(new Vector3()));
    setWorldTurn(effect, this.getWorldQuaternion(effect.quaternion.clone()));
    return effect;
  }

  // ---- look ----

  private get materials(): Material[] {
    return this.meshes.flatMap(materialsOf);
  }

  get gray(): boolean {
    return this._isgray;
  }

  set gray(value: boolean) {
    this._isgray = value;
    for (const material of this.materials) setGray(material, value);
  }

  get apha(): number {
    return this._apha;
  }

  set apha(value: number) {
    this._apha = value;
    for (const material of this.materials) fade(material, value);
  }

  toAlpha(start: number, end: number, ms = 500): void {
    this.alphatween?.clear();
    this.apha = ms === 0 ? end : start;
    if (ms > 0) this.alphatween = Tween.to(this, { apha: end }, ms, { onComplete: () => this.alphaComplete() });
  }

  alphaComplete(): void {
    this.alphatween = null;
  }

  set sortingFudge(value: number) {
    this._sortingFudge = value;
    for (const mesh of this.meshes) mesh.renderOrder = value;
  }

  get speed(): number {
    return this._speed;
  }

  set speed(value: number) {
    this._speed = value;
    if (this._ani) this._ani.speed = value;
    for (const child of this.children) if (child instanceof Effect3D) child.speed = value;
  }

  get mirror(): boolean {
    return this.scale.x < 0;
  }

  set mirror(value: boolean) {
    this.scale.x = Math.abs(this.scale.x) * (value ? -1 : 1);
  }

  /** Makes the model larger or smaller in all directions; who is mirrored stays so. */
  scaleTo(value: number): void {
    this.scale.set(this.mirror ? -value : value, value, value);
  }

  isappear(): boolean {
    // The mask is never negative, and the highest layer alone would be.
    return this.layers.mask !== (1 << D3ResourceUrl.NONE_SELF) >>> 0;
  }

  /** Copies of the materials that are lit: those named "_lian", as faces are, keep their own light. */
  getNewMaterials(materials: readonly (Material | null)[], intensity = 1): (Material | null)[] {
    return materials.map((material) => {
      if (!material) console.warn('A material is missing', materials);
      if (!(material instanceof MeshBasicMaterial) || material.name.includes('_lian')) {
        if (material && 'color' in material) brighten(material as MeshBasicMaterial, intensity);
        return material;
      }
      const lit = new MeshPhongMaterial({ name: material.name, map: material.map, shininess: 0.01, specular: 0 });
      lit.color.setScalar(litBrightness);
      setGray(lit, isDrawnGray(material));
      return lit;
    });
  }

  // ---- fighters by their numbers ----

  static isMyTeam(sn: number): boolean {
    return sn < 100;
  }

  static isOthers(sn: number): boolean {
    return sn > 1000;
  }

  static isRight(sn: number): boolean {
    return sn >= 2000;
  }
}

/** Makes a material brighter by a factor: at 1 it is as in its file, whatever was set before. */
function brighten({ color, userData }: MeshBasicMaterial, intensity: number): void {
  userData.color ??= color.toArray();
  color.fromArray(userData.color as [number, number, number]).multiplyScalar(intensity);
}

/** What can be seen through in the model's file, such as hair or glass, stays so at any alpha. */
function fade(material: Material, alpha: number): void {
  material.userData.own ??= { opacity: material.opacity, transparent: material.transparent };
  const { opacity, transparent } = material.userData.own as Pick<Material, 'opacity' | 'transparent'>;
  const isClear = transparent || alpha < 1;
  if (material.transparent !== isClear) material.needsUpdate = true;
  material.transparent = isClear;
  material.opacity = opacity * alpha;
}
