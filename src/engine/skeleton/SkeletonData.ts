/**
 * What a skeleton file holds, as plain data: both file formats are read into it, and every figure of a file shares
 * it. Others refer to bones, slots and attachments by their index. Times are milliseconds, angles degrees, y upwards.
 */
export interface SkeletonData {
  bones: BoneData[];
  slots: SlotData[];
  /** In the order in which they work. */
  constraints: ConstraintData[];
  attachments: AttachmentData[];
  skins: SkinData[];
  animations: AnimationData[];
  /**
   * Everything that is a number and can move, at rest: `boneSize` numbers for each bone, a colour for each slot, four
   * numbers for each constraint. Animations write over a copy of it.
   */
  rest: Float32Array;
  /** Four numbers for each curve that some key uses: its two handles. */
  curves: Float32Array;
}

/** Where a bone's numbers lie among its own. */
export const Bone = { X: 0, Y: 1, Rotation: 2, ScaleX: 3, ScaleY: 4, ShearX: 5, ShearY: 6 } as const;
export const boneSize = 7;
/** Red, green, blue, opacity, each from 0 to 1. */
export const colorSize = 4;

/** What a bone takes over from its parent besides the place. */
export const inheritModes = [
  'normal',
  'onlyTranslation',
  'noRotationOrReflection',
  'noScale',
  'noScaleOrReflection',
] as const;
export type InheritMode = (typeof inheritModes)[number];

export interface BoneData {
  name: string;
  /** Stands before its children in the list; -1 for none. */
  parent: number;
  length: number;
  inherit: InheritMode;
}

export const slotBlendModes = ['normal', 'add', 'multiply', 'screen'] as const;

/** A place in the drawing order that shows one attachment at a time. */
export interface SlotData {
  name: string;
  bone: number;
  /** What it shows at rest. */
  attachment: string | null;
  blendMode: (typeof slotBlendModes)[number];
}

export type ConstraintData = IkData | TransformData | PathData;

interface ConstraintBase {
  name: string;
  bones: number[];
  /** A bone; for paths the slot that shows the path. */
  target: number;
  /** Where its four numbers lie in `rest`. */
  at: number;
}

/** Turns one or two bones so that the last one's tip reaches the target. Numbers: mix, bend, compress, stretch. */
export interface IkData extends ConstraintBase {
  kind: 'ik';
  uniform: boolean;
}

/** Bones follow another one. Numbers: how much of its turn, place, scale and shear they take over. */
export interface TransformData extends ConstraintBase {
  kind: 'transform';
  local: boolean;
  /** Adds to what the bones do instead of replacing it. */
  relative: boolean;
  /** Added to the target's own numbers, in the order of a bone's. */
  offset: number[];
}

export const positionModes = ['fixed', 'percent'] as const;
export const spacingModes = ['length', 'fixed', 'percent'] as const;
export const rotateModes = ['tangent', 'chain', 'chainScale'] as const;

/** Lays bones along a path. Numbers: position, spacing, how much they turn and how much they move. */
export interface PathData extends ConstraintBase {
  kind: 'path';
  positionMode: (typeof positionModes)[number];
  spacingMode: (typeof spacingModes)[number];
  rotateMode: (typeof rotateModes)[number];
  rotation: number;
}

export type AttachmentData = RegionData | MeshData | PathShapeData | ClippingData;

/** A picture of fixed form. */
export interface RegionData {
  kind: 'region';
  picture: string;
  color: number[];
  /** In the order of a bone's numbers; regions don't shear. */
  place: number[];
  width: number;
  height: number;
}

/** A picture on a net of points. */
export interface MeshData {
  kind: 'mesh';
  picture: string;
  color: number[];
  /** The mesh whose net it uses, -1 for its own. */
  source: number;
  /** Bends with the keys made for its source. */
  sharesDeform: boolean;
  uvs: Float32Array;
  triangles: Uint16Array;
  points: Points;
}

/** The line that a path constraint follows: curves from point to point, each with a handle on both sides. */
export interface PathShapeData {
  kind: 'path';
  closed: boolean;
  constantSpeed: boolean;
  /** How far each curve's end is from the start, at rest. */
  lengths: Float32Array;
  points: Points;
}

/** Hides what reaches out of it, from its own slot to the end slot. */
interface ClippingData {
  kind: 'clipping';
  endSlot: number;
  points: Points;
}

/** Points that hang on the slot's bone or on several bones each. */
export interface Points {
  /** For each point the count of its bones and the bones; empty when all hang on the slot's. */
  bones: Uint16Array;
  /** x, y of each point; with bones x, y, weight of each pull. */
  values: Float32Array;
}

/** How many numbers a key needs to shift all points of a mesh or path; a linked mesh has those of its source. */
export function pointNumbers(attachments: readonly AttachmentData[], index: number): number {
  const attachment = attachments[index];
  if (attachment.kind === 'region') return 0;
  if (attachment.kind === 'mesh' && attachment.source >= 0) return pointNumbers(attachments, attachment.source);
  const { bones, values } = attachment.points;
  return bones.length > 0 ? (values.length / 3) * 2 : values.length;
}

export interface SkinData {
  name: string;
  entries: SkinEntry[];
}

interface SkinEntry {
  slot: number;
  name: string;
  attachment: number;
}

export interface AnimationData {
  name: string;
  duration: number;
  numbers: NumberTimeline[];
  attachments: AttachmentTimeline[];
  deforms: DeformTimeline[];
  /** Drawing orders as lists of slots; an empty one is that of rest. */
  order: { times: Float32Array; orders: Uint16Array[] } | null;
  events: SkeletonEvent[];
}

/** Moves numbers that lie side by side. */
export interface NumberTimeline {
  /** The first of them. */
  at: number;
  times: Float32Array;
  /** The numbers of one key after those of the other. */
  values: Float32Array;
  /** How each key goes over into the next one: see `curves.ts`. */
  curves: Uint16Array;
}

interface AttachmentTimeline {
  slot: number;
  times: Float32Array;
  names: (string | null)[];
}

/** Shifts the points of a mesh or path. */
export interface DeformTimeline {
  slot: number;
  attachment: number;
  times: Float32Array;
  curves: Uint16Array;
  /** x and y for each point or pull, key after key. */
  values: Float32Array;
}

export interface SkeletonEvent {
  time: number;
  name: string;
  int: number;
  float: number;
  string: string;
}
