import {
  type BufferGeometry,
  type Camera,
  Euler,
  InstancedMesh,
  type Material,
  Matrix4,
  Quaternion,
  Vector3,
} from 'three';

/** The least and the most: each particle takes something in between. */
type Range = readonly [least: number, most: number];

/** Stands in a model file beside the mesh that is thrown. Times are seconds, angles degrees. */
export interface ParticleDescription {
  /** Thrown in each round, one after the other within its first `births` seconds. */
  count: number;
  births: number;
  duration: number;
  looping: boolean;
  life: Range;
  size: Range;
  /** The size over the life, in even steps. */
  growth: readonly number[];
  /** Born on a level disc, they fly outwards and up. */
  radius: Range;
  speed: Range;
  lift: Range;
  gravity: number;
  /** A turn of its own in each second. */
  spin: Range;
  /** Flat shapes always show their face. */
  facesCamera: boolean;
}

const place = new Vector3();
const turn = new Quaternion();
const spin = new Quaternion();
const angles = new Euler();
const size = new Vector3();
const matrix = new Matrix4();
const forward = new Vector3(0, 0, 1);

/**
 * Throws copies of a mesh. Where each of them is follows from the time alone, so that a system keeps nothing but its clock
 * and always looks the same.
 */
export class ParticleSystem extends InstancedMesh {
  readonly description: ParticleDescription;
  simulationSpeed = 1;
  isPlaying = false;
  /** How many of the thrown particles are still there. */
  aliveCount = 0;
  private time = 0;
  private lastRound: number;

  constructor(geometry: BufferGeometry, material: Material, description: ParticleDescription) {
    super(geometry, material, description.count);
    this.description = description;
    this.lastRound = description.looping ? Number.POSITIVE_INFINITY : 0;
    this.frustumCulled = false;
    this.count = 0;
    this.userData.reach = reachOf(description, geometry);
  }

  /** The copy has thrown nothing yet. */
  override clone(recursive?: boolean): this {
    const copy = new ParticleSystem(this.geometry, this.material as Material, this.description).copy(this, recursive);
    copy.looping = this.looping;
    copy.stop();
    return copy as this;
  }

  get duration(): number {
    return this.description.duration;
  }

  get looping(): boolean {
    return this.lastRound === Number.POSITIVE_INFINITY;
  }

  /** Without it, the present round is the last one. */
  set looping(value: boolean) {
    if (value === this.looping) return;
    this.lastRound = value ? Number.POSITIVE_INFINITY : Math.floor(this.time / this.duration);
  }

  get isAlive(): boolean {
    return this.aliveCount > 0 || this.time < (this.lastRound + 1) * this.duration;
  }

  play(): void {
    // One that has ended begins anew.
    if (!this.isAlive) this.stop();
    this.isPlaying = true;
  }

  pause(): void {
    this.isPlaying = false;
  }

  stop(): void {
    this.isPlaying = false;
    if (!this.looping) this.lastRound = 0;
    this.time = 0;
    this.aliveCount = 0;
    this.count = 0;
  }

  live(seconds: number, camera: Camera): void {
    if (!this.isPlaying) return;
    this.time += seconds * this.simulationSpeed;
    if (this.description.facesCamera) this.faceCamera(camera);
    let count = 0;
    for (let slot = 0; slot < this.description.count; slot++) if (this.put(slot, count)) count++;
    this.aliveCount = count;
    this.count = count;
    this.instanceMatrix.needsUpdate = true;
    if (!this.isAlive) this.isPlaying = false;
  }

  private faceCamera(camera: Camera): void {
    this.parent!.getWorldQuaternion(turn).invert();
    this.quaternion.copy(turn.multiply(camera.getWorldQuaternion(spin)));
  }

  /** Returns whether the newest particle of a slot is still there. */
  private put(slot: number, index: number): boolean {
    const { count, births, duration, life, growth, radius, speed, lift, gravity, facesCamera } = this.description;
    const since = this.time - (slot / count) * births;
    const round = Math.min(Math.floor(since / duration), this.lastRound);
    if (round < 0) return false;
    const dice = (number: number, [least, most]: Range) => least + share(slot, round, number) * (most - least);
    const age = since - round * duration;
    const part = age / dice(0, life);
    if (part >= 1) return false;
    const way = share(slot, round, 1) * 2 * Math.PI;
    const distance = dice(2, radius) + dice(3, speed) * age;
    place.set(Math.cos(way) * distance, dice(4, lift) * age - (gravity * age * age) / 2, Math.sin(way) * distance);
    const turned = dice(5, this.description.spin);
    const angle = turned === 0 ? 0 : (turned * age * Math.PI) / 180 + way;
    if (facesCamera) {
      place.applyQuaternion(turn.copy(this.quaternion).invert());
      // Nothing may hide them: they are only drawn there, not larger.
      place.z++;
      spin.setFromAxisAngle(forward, angle);
    } else spin.setFromEuler(angles.set(angle / 2, angle, 0));
    size.setScalar(dice(6, this.description.size) * between(growth, part));
    this.setMatrixAt(index, matrix.compose(place, spin, size));
    return true;
  }
}

/** From 0 to 1, always the same for the same particle. */
function share(slot: number, round: number, number: number): number {
  let value = Math.imul(slot * 8191 + round * 131 + number + 1, 0x9e3779b1);
  value = Math.imul(value ^ (value >>> 15), 0x85ebca6b);
  value = Math.imul(value ^ (value >>> 13), 0xc2b2ae35);
  return ((value ^ (value >>> 16)) >>> 0) / 2 ** 32;
}

function between(steps: readonly number[], part: number): number {
  const at = part * (steps.length - 1);
  const index = Math.floor(at);
  return steps[index] + (steps[index + 1] - steps[index]) * (at - index);
}

function reachOf({ radius, speed, lift, life, size, growth }: ParticleDescription, geometry: BufferGeometry): number {
  geometry.computeBoundingSphere();
  const flight = Math.hypot(speed[1], Math.max(lift[1], 0)) * life[1];
  return radius[1] + flight + size[1] * Math.max(...growth) * geometry.boundingSphere!.radius;
}
