/*
 * Turns the animations of a skeleton document into flat timelines: key times in milliseconds
 * beside packed values and, where values are blended, a curve id for each key. One call of read
 * handles one animation; the helpers append to the animation that it has set, so they depend on
 * its having started. Bones, slots, constraints and meshes are found by name, and a timeline for
 * an unknown one is warned of and skipped. Curves gather across all calls, so the ids in an
 * animation make sense only with the curves of the same reader.
 */
import { Curve } from './curves.ts';
import { attachmentKey, type DocumentNames, ikNumbers, readColor, transformNumbers } from './documentValues.ts';
import {
  type AnimationData,
  type AttachmentData,
  Bone,
  boneSize,
  colorSize,
  type DeformTimeline,
  pointNumbers,
} from './SkeletonData.ts';
import type {
  DocumentAnimation,
  DocumentBoneTimelines,
  DocumentDeformKey,
  DocumentKey,
  DocumentOrderKey,
  DocumentPathTimelines,
  DocumentSlotTimelines,
  SkeletonDocument,
} from './SkeletonDocument.ts';

/** What animations are read against. */
interface Surroundings {
  /**
   * The resting values of the bones, boneSize numbers for each, in the order of the bone numbers.
   */
  rest: readonly number[];
  attachments: readonly AttachmentData[];
  events: NonNullable<SkeletonDocument['events']>;
}

/**
 * A key without a time counts as 0; a time of 0.5 becomes 500.
 */
const timesOf = (keys: readonly { time?: number }[]) => Float32Array.from(keys, (key) => (key.time ?? 0) * 1000);

/** Reads the animations of one document and collects the curves that they use. */
export class AnimationReader {
  /** The handles of all curves; equal ones are kept once. */
  readonly curves: number[] = [];
  /**
   * From the four handle numbers, joined as text, to the id that was given to them.
   */
  private readonly curveIds = new Map<string, number>();
  private readonly names: DocumentNames;
  private readonly around: Surroundings;
  private animation!: AnimationData;

  constructor(names: DocumentNames, around: Surroundings) {
    this.names = names;
    this.around = around;
  }

  read(name: string, source: DocumentAnimation): AnimationData {
    const { names } = this;
    // Whatever isn't taken out by name here ends up in the warning below, so a newly supported key
    // has to be added to this list. The draw order is accepted in two spellings.
    const { bones, slots, ik, transform, paths, deform, drawOrder, draworder, events, ...unknown } = source;
    this.animation = { name, duration: 0, numbers: [], attachments: [], deforms: [], order: null, events: [] };
    this.each('bone', bones, (bone) => names.bones.get(bone), this.readBone);
    this.each('slot', slots, (slot) => names.slots.get(slot), this.readSlot);
    // The kind is part of the lookup name, so an ik and a transform constraint may share a name
    // without being mixed up.
    this.each('constraint', ik, (one) => names.constraints.get(`ik ${one}`)?.at, this.readIk);
    this.each('constraint', transform, (one) => names.constraints.get(`transform ${one}`)?.at, this.readTransform);
    this.each('constraint', paths, (one) => names.constraints.get(`path ${one}`)?.at, this.readPath);
    this.readDeforms(deform ?? {});
    this.readOrder(drawOrder ?? draworder ?? []);
    this.readEvents(events ?? []);
    this.warnOf(unknown);
    // Has to come after all the readers, since it looks for the last key in what they have
    // collected.
    this.animation.duration = lastTime(this.animation);
    return this.animation;
  }

  /** Goes through timelines that lie under the name of what they move. */
  private each<T>(
    kind: string,
    timelines: Record<string, T> | undefined,
    find: (name: string) => number | undefined,
    read: (this: AnimationReader, found: number, timelines: T) => void,
  ): void {
    for (const [name, ofOne] of Object.entries(timelines ?? {})) {
      const found = find(name);
      // The readers are handed over as bare methods, so this has to be passed on by call.
      if (found === undefined) this.warn(`moves an unknown ${kind} "${name}"`);
      else read.call(this, found, ofOne);
    }
  }

  private warn(message: string): void {
    this.names.warn(`animation "${this.animation.name}" ${message}`);
  }

  private warnOf(unknown: object): void {
    for (const name of Object.keys(unknown)) this.warn(`has unknown keys "${name}"`);
  }

  private readBone(bone: number, { rotate, translate, scale, shear, ...unknown }: DocumentBoneTimelines): void {
    const at = bone * boneSize;
    const rest = (number: number) => this.around.rest[at + number];
    // Holds the unwrapped angle of the previous key, so the keys must be read in order. With 170
    // and then -170 the second becomes -170 + 360 = 190, a turn of 20 degrees instead of 340.
    let before = 0;
    this.addNumbers(at + Bone.Rotation, rotate, ({ angle = 0 }) => {
      // From key to key a bone turns the shorter way round.
      before = angle - 360 * Math.round((angle - before) / 360);
      return [rest(Bone.Rotation) + before];
    });
    // Keys are relative to the rest pose, but the timeline stores finished values: translation and
    // shear are added to the rest, scale is multiplied with it. Hence a missing number is 0 here
    // and 1 for scale.
    this.addNumbers(at + Bone.X, translate, ({ x = 0, y = 0 }) => [rest(Bone.X) + x, rest(Bone.Y) + y]);
    this.addNumbers(at + Bone.ScaleX, scale, ({ x = 1, y = 1 }) => [rest(Bone.ScaleX) * x, rest(Bone.ScaleY) * y]);
    this.addNumbers(at + Bone.ShearX, shear, ({ x = 0, y = 0 }) => [rest(Bone.ShearX) + x, rest(Bone.ShearY) + y]);
    this.warnOf(unknown);
  }

  private readSlot(slot: number, { attachment, color, twoColor, ...unknown }: DocumentSlotTimelines): void {
    // Colours lie behind the numbers of all bones in the same numbering, colorSize for each slot.
    const colorAt = this.names.bones.size * boneSize + slot * colorSize;
    this.addNumbers(colorAt, color, (key) => readColor(key.color));
    // The dark half of a tint would need a shader of its own; the light one carries the look.
    this.addNumbers(colorAt, twoColor, (key) => readColor(key.light));
    if (attachment) {
      // A key without a name is kept as null, so that names and times stay the same length.
      const names = attachment.map(({ name }) => name ?? null);
      this.animation.attachments.push({ slot, times: timesOf(attachment), names });
    }
    this.warnOf(unknown);
  }

  private readIk(at: number, keys: NonNullable<DocumentAnimation['ik']>[string]): void {
    // The first ik number gets a timeline of its own because it is blended by the key's curve,
    // while those after it must jump.
    this.addNumbers(at, keys, (key) => ikNumbers(key).slice(0, 1));
    // The side to which a limb bends has nothing in between.
    const jumps = keys.map((key) => ({ ...key, curve: 'stepped' as const }));
    this.addNumbers(at + 1, jumps, (key) => ikNumbers(key).slice(1));
  }

  private readTransform(at: number, keys: NonNullable<DocumentAnimation['transform']>[string]): void {
    this.addNumbers(at, keys, transformNumbers);
  }

  private readPath(at: number, { position, spacing, mix, ...unknown }: DocumentPathTimelines): void {
    this.addNumbers(at, position, (key) => [key.position ?? 0]);
    this.addNumbers(at + 1, spacing, (key) => [key.spacing ?? 0]);
    // Both mixes share one timeline that starts at the third number, behind position and spacing.
    this.addNumbers(at + 2, mix, ({ rotateMix = 1, translateMix = 1 }) => [rotateMix, translateMix]);
    this.warnOf(unknown);
  }

  private addNumbers<Key extends DocumentKey>(
    at: number,
    keys: readonly Key[] | undefined,
    read: (key: Key) => number[],
  ): void {
    if (!keys?.length) return;
    // The values of all keys stand in one row, so read must return equally many for each key; two
    // keys of x and y give x, y, x, y.
    const values = new Float32Array(keys.flatMap(read));
    this.animation.numbers.push({ at, times: timesOf(keys), values, curves: this.curvesOf(keys) });
  }

  private curvesOf(keys: readonly DocumentKey[]): Uint16Array {
    return Uint16Array.from(keys, ({ curve }) => {
      if (curve === 'stepped') return Curve.Stepped;
      if (!curve) return Curve.Linear;
      const name = curve.join();
      let id = this.curveIds.get(name);
      if (id === undefined) {
        // The id is taken before the handles are pushed: with none stored it is Curve.First, with
        // four numbers stored Curve.First + 1. This holds only while each curve has exactly four
        // numbers.
        id = this.curves.length / 4 + Curve.First;
        this.curveIds.set(name, id);
        this.curves.push(...curve);
      }
      return id;
    });
  }

  private readDeforms(skins: NonNullable<DocumentAnimation['deform']>): void {
    for (const [skin, slots] of Object.entries(skins)) {
      for (const [slot, ofSlot] of Object.entries(slots)) {
        for (const [name, keys] of Object.entries(ofSlot)) {
          const attachment = this.names.attachments.get(attachmentKey(skin, slot, name));
          if (attachment === undefined) this.warn(`bends an unknown mesh "${name}"`);
          else this.animation.deforms.push(this.readDeform(this.names.slots.get(slot)!, attachment, keys));
        }
      }
    }
  }

  private readDeform(slot: number, attachment: number, keys: DocumentDeformKey[]): DeformTimeline {
    // How many numbers one key takes up in the values.
    const size = pointNumbers(this.around.attachments, attachment);
    const values = new Float32Array(size * keys.length);
    keys.forEach(({ offset = 0, vertices = [] }, index) => {
      // A key lists only a run of numbers, and those around it stay 0. With size 8 and offset 2,
      // three numbers of the second key go to places 10 to 12. The cut keeps a long run out of the
      // next key's share.
      values.set(vertices.slice(0, size - offset), index * size + offset);
    });
    return { slot, attachment, times: timesOf(keys), curves: this.curvesOf(keys), values };
  }

  private readOrder(keys: DocumentOrderKey[]): void {
    if (keys.length === 0) return;
    const orders = keys.map(({ offsets = [] }) => {
      // An unknown slot becomes -1, which orderOf passes over.
      const moves = offsets.map(({ slot, offset }) => ({ slot: this.names.slots.get(slot) ?? -1, offset }));
      return orderOf(moves, this.names.slots.size);
    });
    this.animation.order = { times: timesOf(keys), orders };
  }

  private readEvents(events: NonNullable<DocumentAnimation['events']>): void {
    this.animation.events = events.map(({ time = 0, ...event }) => {
      // The key's own values win, then those that the document gives for the event, then zero or
      // empty text. Only undefined falls through, so a 0 set in the key holds.
      const usual = { int: 0, float: 0, string: '', ...this.around.events[event.name] };
      const { name, int = usual.int, float = usual.float, string = usual.string } = event;
      return { time: time * 1000, name, int, float, string };
    });
  }
}

/** Slots by drawing order when some have moved: those take their new places, the others fill the gaps in turn. */
function orderOf(moves: readonly { slot: number; offset: number }[], count: number): Uint16Array {
  // A key without moves gives an empty list, not the written-out order.
  if (moves.length === 0) return new Uint16Array();
  // The index is the place in the drawing order, the value the slot. Of four slots, moving slot 0
  // by 2 puts it at place 2, and the others fill up to 1, 2, 0, 3.
  const order: (number | undefined)[] = new Array(count).fill(undefined);
  const moved = new Set<number>();
  for (const { slot, offset } of moves) {
    const place = slot + offset;
    // A move that leads outside the list is dropped, and its slot is placed among the others.
    if (slot < 0 || place < 0 || place >= count) continue;
    order[place] = slot;
    moved.add(slot);
  }
  const others = Array.from({ length: count }, (_, slot) => slot).filter((slot) => !moved.has(slot));
  return Uint16Array.from(order, (slot) => slot ?? others.shift() ?? 0);
}

function lastTime({ numbers, attachments, deforms, order, events }: AnimationData): number {
  const timelines: { times: Float32Array }[] = [...numbers, ...attachments, ...deforms, ...(order ? [order] : [])];
  // Only the last key is looked at, so keys must be in order of time. Events are all compared, and
  // an animation without any keys lasts 0.
  const ends = timelines.map(({ times }) => times.at(-1) ?? 0);
  return Math.max(0, ...ends, ...events.map(({ time }) => time));
}
