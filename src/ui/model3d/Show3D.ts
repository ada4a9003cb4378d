/*
 * Puts a 3D model on the 2D stage: each show has a scene, camera and lights of its own, and its
 * picture hangs on the stage as a texture handed over by the common `showCanvas`. The model's
 * place is kept as a point of the stage, and its place in the scene is worked out from that
 * through the camera, so it must be worked out again when the camera moves. An address goes
 * through the loader to the avatar, with a placeholder meanwhile. In a frame the camera is fitted
 * first, then the model placed, the viewer and living nodes moved on, and the canvas asked to draw
 * last.
 */
import { DirectionalLight, HemisphereLight, type Object3D, Quaternion, Scene, Vector3 } from 'three';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import type { TextureCommand } from '#engine/display/Graphics';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { loader } from '#engine/io/Loader';
import { host } from '#engine/platform/host';
import type { Bitmap } from '#engine/resource/Bitmap';
import { Texture } from '#engine/resource/Texture';
import type { ActionScript } from './Animator.ts';
import { Avatar3D } from './Avatar3D.ts';
import { Effect3D } from './Effect3D.ts';
import { anglesOf, quaternionOf, setWorldTurn } from './Game3DUtils.ts';
import { ModelViewer } from './ModelViewer.ts';
import { Node3D } from './Node3D.ts';
import { ParticleSystem } from './ParticleSystem.ts';
import { Placeholder } from './Placeholder.ts';
import { ShowCamera } from './ShowCamera.ts';
import { type Box, type Exposure, showCanvas } from './ShowCanvas.ts';

/** A press that moves less is a click. */
const clickReach = 8;
/** Radians for each unit of the stage. */
const rotationscale = 0.02;
/** The picture's edges lie on such steps, so that it seldom has another size. */
const partStep = 16;
const sweepMs = 1000;

const upright = new Vector3(0, 1, 0);

/**
 * A 3D model or effect among the nodes of the stage: above what lies behind it, below what lies before it. It stands in
 * its parent's space, and moves, scales, hides and ends with it.
 */
export class Show3D extends Sprite implements Exposure {
  readonly scene = new Scene();
  /** Takes the pointer. */
  readonly container = this.addChild(new Sprite());
  readonly camera = new ShowCamera();
  readonly modelViewer: ModelViewer | null = null;
  private readonly _actor = Avatar3D.create();
  private readonly picture = this.addChild(new Sprite());
  /**
   * The one draw command that `expose` changes in place; null before the first picture and after
   * `cover`.
   */
  private drawn: TextureCommand | null = null;
  private placeholder: Placeholder | null = null;
  private _spr3deff: Node3D | null = null;
  /** Where the model stands, on the stage and in the parent. */
  private posx = 0;
  private posy = 0;
  private readonly oripos: Point;
  private readonly needrotate: boolean;
  private started = false;
  private recordmousex = 0;
  private readonly recorddownpos = new Point();
  /**
   * Held by the show once set: it is given back when another replaces it and when the show ends.
   */
  private _clickCallBack: Handler | null = null;
  private _originscale = 1;
  private _target: Sprite | null = null;
  private _targetpos = new Point();
  /**
   * The address wanted last, without its query. A load that ends for another address is dropped by
   * comparing with it.
   */
  private _curl = '';
  private _generalid = 0;
  private _needskilleff = false;

  /**
   * The model's feet are at x, y of the parent; above them it can be turned by hand, in an area of the given size. Angles are
   * the camera's; with `sameScene` it looks as those of fights do.
   */
  constructor(
    parent: Sprite,
    x: number,
    y: number,
    width: number,
    height: number,
    needrotate = true,
    rotatex = -30,
    rotatey = 0,
    sameScene = false,
    useModelViewer = false,
  ) {
    super();
    this.oripos = new Point(x, y);
    this.needrotate = needrotate;
    // Comes before `updatePosition`, which turns stage points into this node's own space and so
    // needs its place in the tree.
    parent.addChild(this);
    this.addLight();
    this.scene.add(this.camera, this._actor);
    // Places are known before it is drawn: `findPart` needs them.
    this.scene.matrixWorldAutoUpdate = false;
    if (sameScene) this.lookAsInFights();
    else this.camera.quaternion.copy(quaternionOf(new Vector3(rotatex, rotatey, 0)));
    // These steps go along the camera's own axes, so they must follow its turn. With the default
    // angles of -30 and 0 they move it by about (5, -8.16, 5.87) in the scene.
    if (!sameScene) this.camera.translateX(5).translateY(-10).translateZ(1);
    this._actor.isForShow = true;
    this._actor.needshadow = false;
    this.updatePosition(parent.localToGlobal(new Point(x, y)));
    if (needrotate) this.takePointer(width, height);
    if (needrotate && useModelViewer) {
      // Made after the camera has been turned, because the viewer reads its starting angles from
      // it: a `rotatex` of -30 becomes 30 there. The callback puts the model back at its stage
      // point after each turn or zoom.
      this.modelViewer = new ModelViewer(this.camera, () => this.updatePosition());
      this.modelViewer.AroundPos.copy(this._actor.position);
    }
    this.timer.frameLoop(1, this, this.onFrame);
    this.timer.loop(sweepMs, this, Effect3D.checkEffect);
    showCanvas.enter(this);
  }

  private addLight(): void {
    // Three's diffuse shading divides by pi, and the factor makes up for it. Of the sun's position
    // just the direction counts, since a directional light shines towards its target, here the
    // origin.
    const sun = new DirectionalLight('#e6e6e6', 0.15 * Math.PI);
    sun.position.set(-0.5, 1, 0.8);
    this.scene.add(sun, new HemisphereLight('#fff8ea', '#dccfca', Math.PI));
  }

  private lookAsInFights(): void {
    // Looks along the negative x axis, 20 degrees downwards. Unlike the steps in the constructor,
    // the position is absolute, so calling this again from `createSpr3D` doesn't add up.
    this.camera.quaternion.copy(quaternionOf(new Vector3(-20, 90, 0)));
    this.camera.position.set(-15.5, 2.025, 0);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    this.setClickCallBack(null);
    // The placeholder hangs on the parent and the actor in the scene, so ending this node's
    // children would reach neither of them.
    this.placeholder?.destroy();
    super.destroy(destroyChild);
    this._actor.destroy();
    this._spr3deff?.destroy();
    showCanvas.leave(this);
    // Asked after `leave`, so that the last show to end no longer counts itself.
    if (showCanvas.isEmpty) Effect3D.freeCacheTemp();
  }

  // ---- place ----

  get actor(): Avatar3D {
    return this._actor;
  }

  /** What the camera shows at a point of the stage. */
  getD3Position(x: number, y: number): Vector3 {
    return this.camera.worldPoint(x, y);
  }

  /** Moves the model to a point of the stage; without one, back to where it should be under a camera that has turned. */
  updatePosition(point: Point | null = null): void {
    // Without a point the picture stays where it is, and just the model's place in the scene is
    // found anew. `expose` relies on the picture node standing at `posx`, `posy`.
    if (point) {
      this.posx = point.x;
      this.posy = point.y;
      const { x, y } = this.globalToLocal(new Point(point.x, point.y));
      this.picture.pos(x, y);
    }
    this._actor.position.copy(this.getD3Position(this.posx, this.posy));
  }

  /** Lets the model keep to a point of a node, and grow with it. */
  followTarget(target: Sprite, point = new Point()): void {
    this._target = target;
    this._targetpos = point;
    this.container.pos(point.x, point.y);
    this.timer.frameLoop(1, this, this.updateFollow);
  }

  /**
   * Runs in each frame while there is a target. When the target has ended the loop stops, and the
   * model keeps its last place and size.
   */
  updateFollow(): void {
    const { _target: target } = this;
    if (!target || target.destroyed) {
      this._target = null;
      this.timer.clear(this, this.updateFollow);
      return;
    }
    // Takes the target's own `scaleX`, not that of the nodes above it: a model scaled to 2 on a
    // target at 0.5 is shown at 1.
    this._actor.scale.setScalar(this._originscale * target.scaleX);
    this.updatePosition(target.localToGlobal(new Point(this._targetpos.x, this._targetpos.y)));
  }

  scaleActor(value = 2): void {
    this._originscale = value;
    // The empty figure has its natural size at a model scale of 2, so a value of 3 draws it at
    // 1.5.
    this.placeholder?.scale(value / 2);
    this._actor.scale.setScalar(value);
    this._spr3deff?.scale.setScalar(value);
  }

  get originscale(): number {
    return this._originscale;
  }

  updateRotate(x: number, y: number): void {
    // Put before the present turn, so the angles go about the scene's axes and not the camera's.
    // With a `modelViewer` this lasts until the next frame, which sets the camera's turn from the
    // viewer's angles.
    this.camera.quaternion.premultiply(quaternionOf(new Vector3(x, y, 0)));
    this.updatePosition();
  }

  rotateActor(x: number, y: number, z = 0): void {
    this.setActorrotationEuler(new Vector3(x, y, z));
  }

  getActorPosition(): Vector3 {
    return this._actor.getWorldPosition(new Vector3());
  }

  getActorlocalPosition(): Vector3 {
    return this._actor.position.clone();
  }

  getActorrotationEuler(): Vector3 {
    // Asking for the world turn brings the matrices up to date first. The angles may differ from
    // those set though the turn is the same: a yaw of 190 comes back as -170.
    return anglesOf(this._actor.getWorldQuaternion(new Quaternion()));
  }

  getActorlocalRotationEuler(): Vector3 {
    return anglesOf(this._actor.quaternion);
  }

  setActorrotationEuler(angles: Vector3): void {
    // Takes the parent's turn out. The actor hangs right on the scene, which this class doesn't
    // turn, so the local setter below gives the same result.
    setWorldTurn(this._actor, quaternionOf(angles));
  }

  setActorlocalRotationEuler(angles: Vector3): void {
    this._actor.quaternion.copy(quaternionOf(angles));
  }

  // ---- the model ----

  get curl(): string {
    return this._curl;
  }

  get generalId(): number {
    return this._generalid;
  }

  /** Shows the model of that address. Until it has come, an empty figure stands there. */
  updateShow(address: string, action: string = Avatar3D.ACTION_IDLE, generalId = 0, isForSkill = false): void {
    // Cuts from the first question mark on, so `a.lh?v=3` and `a.lh` are the same model. An empty
    // address changes nothing, and the former model stays.
    const url = address.replace(/\?.*$/, '');
    if (!url) return;
    this._generalid = generalId;
    this._needskilleff = isForSkill && !host.isWeixinMiniGame;
    this._curl = url;
    if (url !== this._actor.curl) this._actor.clearPrevious();
    // For a model already loaded, `COMPLETE` goes out from within this call, before the turn and
    // the action below. A turn that a listener sets on the actor is then put back to 0 when
    // `needrotate` is on and it isn't for a skill.
    if (this.preloadSome(url)) this.onLoadFinish(url);
    else this.createDefaultSpr();
    if (this.needrotate && !this._needskilleff) this.rotateActor(0, 0);
    this.play(action);
  }

  /** Returns whether it is there already. */
  preloadSome(url: string): boolean {
    if (loader.getRes(url)) return true;
    loader.load(
      url,
      Handler.create(this, () => this.onLoadFinish(url)),
    );
    return false;
  }

  /** What can't be had leaves the show empty. */
  onLoadFinish(url: string): void {
    if (this.destroyed || url !== this._curl) return;
    // After a failed load there is no resource and the skin is left alone, yet the placeholder
    // still goes and `COMPLETE` is sent. Listeners can't take the event as proof of a model.
    if (loader.getRes(url)) this._actor.updateSkin(url);
    this.disableloading();
    this.event(EventType.COMPLETE);
  }

  createDefaultSpr(): void {
    const { parent, _target, _targetpos, oripos } = this;
    if (!parent) return;
    this.placeholder ??= new Placeholder();
    const { x, y } = _target ? _targetpos : oripos;
    parent
      .addChild(this.placeholder)
      .scale(this._originscale / 2)
      .pos(x, y);
  }

  disableloading(): void {
    this.placeholder?.destroy();
    // Cleared so that `createDefaultSpr` makes a new one next time instead of reusing one that has
    // ended.
    this.placeholder = null;
  }

  /** A second place for effects, to the right of the model. */
  createSpr3D(): void {
    if (this._spr3deff) return;
    this._spr3deff = new Node3D();
    this.scene.add(this._spr3deff);
    // Size and camera are set before the two places below, which are worked out from them.
    this.camera.orthographicVerticalSize = 3.79;
    this.lookAsInFights();
    this.updatePosition();
    this.setActorlocalRotationEuler(new Vector3(0, 150, 0));
    // Set once, 300 stage units to the right: `updatePosition` moves the model alone, so this node
    // stays when the model goes elsewhere.
    this._spr3deff.position.copy(this.getD3Position(this.posx + 300, this.posy));
  }

  addActionScript<Script extends ActionScript>(action: string, type: new () => Script): Script | null {
    return this._actor.addActionScript(action, type);
  }

  /** The effect follows the model. */
  addEffectToModel(effect: Effect3D): void {
    this._actor.addEffectToModel(effect);
  }

  addEffect(effect: Effect3D): void {
    // Hangs on the actor's node itself, and so takes over its place, turn and scale.
    this._actor.add(effect);
  }

  play(action: string = Avatar3D.ACTION_IDLE): void {
    this._actor.play(action, true);
  }

  win(): void {
    this._actor.play(Avatar3D.ACTION_WIN);
  }

  getCurrentAnimatorPlayState(): ReturnType<Avatar3D['getCurrentAnimatorPlayState']> {
    return this._actor.getCurrentAnimatorPlayState();
  }

  get apha(): number {
    return this._actor.apha;
  }

  set apha(value: number) {
    this._actor.apha = value;
  }

  override get gray(): boolean {
    return this._actor.gray;
  }

  override set gray(value: boolean) {
    this._actor.gray = value;
  }

  // ---- input ----

  private takePointer(width: number, height: number): void {
    const { container, oripos } = this;
    // The pivot is the middle of the lower edge, so the area stands on the model's feet: at 300 by
    // 400 it reaches 150 to each side and 400 up. The show itself isn't moved from its parent's
    // origin here, so `oripos` fits both spaces.
    container
      .size(width, height)
      .pivot(width / 2, height)
      .pos(oripos.x, oripos.y);
    container.on(EventType.MOUSE_DOWN, this, this.OnMouseDown);
    container.on(EventType.MOUSE_UP, this, this.OnMouseUp);
    container.on(EventType.MOUSE_OUT, this, this.OnMouseUp);
    container.on(EventType.MOUSE_MOVE, this, this.OnMouseMove);
    container.on(EventType.MOUSE_WHEEL, this, this.mouseWheel);
  }

  /** An earlier one is given back. */
  setClickCallBack(handler: Handler | null): void {
    // Setting the same handler again must not give it back, as it stays in use.
    if (this._clickCallBack !== handler) this._clickCallBack?.recover();
    this._clickCallBack = handler;
  }

  OnMouseDown(event: StageEvent): void {
    this.started = true;
    this.recordmousex = this.container.mouseX;
    this.recorddownpos.setTo(this.container.mouseX, this.container.mouseY);
    this.modelViewer?.mouseDown(event);
  }

  OnMouseMove(event: StageEvent): void {
    this.modelViewer?.mouseMove(event);
    // With a viewer the camera turns about the model, so the model itself is left alone.
    if (this.modelViewer || !this.started) return;
    const { mouseX } = this.container;
    // Counts the way since the last move, not since the press, which is why `recordmousex` is
    // renewed below. 50 units make 1 radian, about 57 degrees.
    this._actor.rotateOnWorldAxis(upright, (mouseX - this.recordmousex) * rotationscale);
    this.recordmousex = mouseX;
  }

  /** The pointer may leave right after its release, and passes by without being pressed. */
  OnMouseUp(): void {
    if (!this.started) return;
    this.started = false;
    this.modelViewer?.mouseUp();
    const { mouseX, mouseY } = this.container;
    const { x, y } = this.recorddownpos;
    // Measures from press to release in a straight line: a drag that returns to its start still
    // counts as a click, and a distance of exactly 8 doesn't.
    if (Math.hypot(mouseX - x, mouseY - y) < clickReach) this._clickCallBack?.run();
  }

  mouseWheel(event: StageEvent): void {
    this.modelViewer?.mouseWheel(event);
  }

  // ---- each frame ----

  private onFrame(): void {
    // Hidden or off the stage, the show neither moves its nodes on nor draws.
    if (!this.isOnStage || !this.isUnhidden) return;
    const seconds = engine.clock.delta / 1000;
    this.camera.fit();
    this.updatePosition();
    this.modelViewer?.onUpdate(seconds);
    // Particle systems are instanced meshes and not `Node3D`, so both kinds are gathered.
    const living: (Node3D | ParticleSystem)[] = [];
    this.scene.traverseVisible((node) => {
      if (node instanceof Node3D || node instanceof ParticleSystem) living.push(node);
    });
    // Some may end others meanwhile.
    for (const node of living) node.live(seconds, this.camera);
    showCanvas.draw(this);
  }

  findPart(): Box | null {
    // The renderer leaves the matrices alone because automatic updates are off, so this call must
    // come before anything reads `matrixWorld`.
    this.scene.updateMatrixWorld();
    const { camera } = this;
    const place = new Vector3();
    const point = new Point();
    let [left, top, right, bottom] = [Infinity, Infinity, -Infinity, -Infinity];
    this.scene.traverseVisible(({ userData, matrixWorld }: Object3D) => {
      // Meshes, bones and particle systems carry a reach, noted when they were made or loaded;
      // other nodes add nothing to the box.
      if (!userData.reach) return;
      const { x, y } = camera.toStage(place.setFromMatrixPosition(matrixWorld), point);
      // From the node's units to the stage's: a reach of 1.5 at a world scale of 2, with 40 stage
      // units for one of the scene, gives 120 to each side. It is a radius about the node, so
      // turning the node doesn't change it.
      const reach = userData.reach * matrixWorld.getMaxScaleOnAxis() * camera.scaleOnStage;
      left = Math.min(left, x - reach);
      right = Math.max(right, x + reach);
      top = Math.min(top, y - reach);
      bottom = Math.max(bottom, y + reach);
    });
    // Still the starting infinities: nothing visible has a reach, so there is nothing to draw.
    if (left > right) return null;
    const { width, height } = engine.stage;
    const [x, partWidth] = steps(left, right, width);
    const [y, partHeight] = steps(top, bottom, height);
    return { x, y, width: partWidth, height: partHeight };
  }

  cameraFor(part: Box): ReturnType<ShowCamera['lookAtPart']> {
    return this.camera.lookAtPart(part);
  }

  expose(picture: Bitmap, place: Box, part: Box): void {
    const { graphics } = this.picture;
    const former = this.drawn?.texture;
    if (!this.drawn) this.drawn = graphics.drawTexture(new Texture(picture, place));
    else if (former?.bitmap !== picture || !isSame(former, place)) {
      // A new texture is needed just when the bitmap or the place in it has changed; otherwise
      // moving the command is enough.
      graphics.setTexture(this.drawn, new Texture(picture, place));
    }
    // `part` is in stage units, while the picture node stands at the model's point: a part at 96
    // with `posx` 200 is drawn at -104. The command is changed directly, so `changed` has to tell
    // the graphics.
    Object.assign(this.drawn, { x: part.x - this.posx, y: part.y - this.posy, width: part.width, height: part.height });
    graphics.changed();
  }

  cover(): void {
    if (!this.drawn) return;
    this.picture.graphics.clear();
    // The command went with the cleared graphics, so the next `expose` has to make a new one.
    this.drawn = null;
  }
}

const isSame = (texture: Texture, { x, y, width, height }: Box) =>
  texture.x === x && texture.y === y && texture.partWidth === width && texture.partHeight === height;

/** Start and length in whole steps. Nobody sees more than the stage: of what is larger, the middle counts. */
function steps(start: number, end: number, most: number): [start: number, length: number] {
  // From 100 to 245 with 1000 allowed, nothing is spare and the result is 96 and 160, which covers
  // up to 256. From -300 to 1300 with 800 allowed, 400 is cut at each end, giving 96 and 816:
  // rounding may go a little beyond the limit. Rounding the start down and the length up keeps
  // both edges inside, below zero too.
  const spare = Math.max(0, end - start - most) / 2;
  const first = Math.floor((start + spare) / partStep) * partStep;
  return [first, Math.ceil((end - spare - first) / partStep) * partStep];
}
