/*
 * Converts a skeleton document into the lists that the engine works with, replacing most
 * references by name with indices. The steps share two things: `names`, where bones, slots,
 * constraints and attachments are registered for later lookups, and `rest`, one list of starting
 * numbers to which bones, slots and constraints append. The order of the steps therefore matters
 * twice, for finding names and for the positions in `rest`.
 */
import { AnimationReader } from './AnimationReader.ts';
import { type DocumentNames, ikNumbers, readColor, transformNumbers } from './documentValues.ts';
import { readSkins } from './readAttachments.ts';
import type { BoneData, ConstraintData, SkeletonData, SlotData } from './SkeletonData.ts';
import type {
  DocumentBone,
  DocumentIk,
  DocumentPath,
  DocumentSlot,
  DocumentTransform,
  SkeletonDocument,
} from './SkeletonDocument.ts';

const sections = new Set(['skeleton', 'bones', 'slots', 'ik', 'transform', 'path', 'skins', 'events', 'animations']);

/**
 * Reads a skeleton document. What it doesn't know or can't connect is left out with a line in the log that names it,
 * and the rest of the skeleton works.
 */
export function readDocument(document: SkeletonDocument, url: string): SkeletonData {
  // A document that is null or undefined ends here too. The other sections may be absent and then
  // count as empty.
  if (!Array.isArray(document?.bones)) throw new TypeError(`Skeleton ${url}: no bones`);
  const names: DocumentNames = {
    bones: new Map(),
    slots: new Map(),
    constraints: new Map(),
    attachments: new Map(),
    warn: (message) => console.warn(`Skeleton ${url}: ${message}`),
  };
  for (const name of Object.keys(document)) if (!sections.has(name)) names.warn(`unknown section "${name}"`);

  // Bones come first with seven numbers each, so bone 2 begins at 14. The slots' colors follow,
  // then the constraints' numbers; another order of the next three lines would move them all.
  const rest: number[] = [];
  const bones = document.bones.map((bone, index) => readBone(bone, index, names, rest));
  const slots = (document.slots ?? []).map((slot, index) => readSlot(slot, index, names, rest));
  const constraints = readConstraints(document, names, rest);
  const { skins, attachments } = readSkins(document.skins ?? {}, names);
  // One reader serves all animations, and its `curves` are copied after the last one has been
  // read.
  const reader = new AnimationReader(names, { rest, attachments, events: document.events ?? {} });
  const animations = Object.entries(document.animations ?? {}).map(([name, animation]) => reader.read(name, animation));
  return {
    bones,
    slots,
    constraints,
    attachments,
    skins,
    animations,
    rest: new Float32Array(rest),
    curves: new Float32Array(reader.curves),
  };
}

function readBone(bone: DocumentBone, index: number, names: DocumentNames, rest: number[]): BoneData {
  // No parent given means a root, -1. A parent is found only if it stands earlier in the list, so
  // parents have lower indices than their children; an unknown one gives a warning and makes the
  // bone a root.
  const parent = bone.parent === undefined ? -1 : names.bones.get(bone.parent);
  if (parent === undefined) names.warn(`bone "${bone.name}" has no parent "${bone.parent}" before it`);
  names.bones.set(bone.name, index);
  const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, shearX = 0, shearY = 0 } = bone;
  // This order is the layout by which a bone's numbers are addressed, and a transform constraint's
  // `offset` follows it too.
  rest.push(x, y, rotation, scaleX, scaleY, shearX, shearY);
  return { name: bone.name, parent: parent ?? -1, length: bone.length ?? 0, inherit: bone.transform ?? 'normal' };
}

const blendModes: Record<string, SlotData['blendMode']> = { additive: 'add', multiply: 'multiply', screen: 'screen' };

function readSlot(slot: DocumentSlot, index: number, names: DocumentNames, rest: number[]): SlotData {
  const bone = names.bones.get(slot.bone);
  // The slot stays, on bone 0, because leaving it out would shift the indices of the slots after
  // it.
  if (bone === undefined) names.warn(`slot "${slot.name}" hangs on an unknown bone "${slot.bone}"`);
  names.slots.set(slot.name, index);
  rest.push(...readColor(slot.color));
  return {
    name: slot.name,
    bone: bone ?? 0,
    attachment: slot.attachment ?? null,
    blendMode: blendModes[slot.blend ?? ''] ?? 'normal',
  };
}

/**
 * A constraint before it is accepted. Its numbers are kept apart, as their position in `rest` is
 * known only after sorting and checking.
 */
interface FoundConstraint {
  order?: number;
  data: ConstraintData;
  numbers: number[];
}

function readConstraints(document: SkeletonDocument, names: DocumentNames, rest: number[]): ConstraintData[] {
  const found: FoundConstraint[] = [
    ...(document.ik ?? []).map((one) => readIk(one, names)),
    ...(document.transform ?? []).map((one) => readTransform(one, names)),
    ...(document.path ?? []).map((one) => readPath(one, names)),
  ];
  // The sort is stable: with equal or absent orders, ik comes before transform and transform
  // before path.
  found.sort((one, other) => (one.order ?? 0) - (other.order ?? 0));

  const constraints: ConstraintData[] = [];
  for (const { data, numbers } of found) {
    // The readers below mark a name that they can't find with -1. Skipping happens before the
    // push, so a dropped constraint leaves no gap in `rest`.
    if ([...data.bones, data.target].includes(-1)) {
      names.warn(`constraint "${data.name}" is left out: it names an unknown bone or slot`);
      continue;
    }
    // Taken before the push, so `at` points to the first number. With two bones and no slots the
    // first constraint gets 14; if it is a path with its four numbers, the next gets 18.
    data.at = rest.length;
    rest.push(...numbers);
    constraints.push(data);
    // The kind is part of the key, so an ik and a path constraint may share a name.
    names.constraints.set(`${data.kind} ${data.name}`, data);
  }
  return constraints;
}

const bonesOf = ({ bones }: { bones: string[] }, names: DocumentNames) =>
  bones.map((bone) => names.bones.get(bone) ?? -1);

function readIk(ik: DocumentIk, names: DocumentNames): FoundConstraint {
  const { name, order, uniform = false } = ik;
  const target = names.bones.get(ik.target) ?? -1;
  return {
    order,
    data: { kind: 'ik', name, bones: bonesOf(ik, names), target, at: 0, uniform },
    numbers: ikNumbers(ik),
  };
}

function readTransform(constraint: DocumentTransform, names: DocumentNames): FoundConstraint {
  const { name, order, local = false, relative = false } = constraint;
  const { x = 0, y = 0, rotation = 0, scaleX = 0, scaleY = 0, shearY = 0 } = constraint;
  const target = names.bones.get(constraint.target) ?? -1;
  // Laid out like a bone's numbers; the fixed 0 fills the place of shearX.
  const offset = [x, y, rotation, scaleX, scaleY, 0, shearY];
  return {
    order,
    data: { kind: 'transform', name, bones: bonesOf(constraint, names), target, at: 0, local, relative, offset },
    numbers: transformNumbers(constraint),
  };
}

function readPath(path: DocumentPath, names: DocumentNames): FoundConstraint {
  const { name, order, positionMode = 'percent', spacingMode = 'length', rotateMode = 'tangent' } = path;
  const { rotation = 0, position = 0, spacing = 0, rotateMix = 1, translateMix = 1 } = path;
  // A path constraint's target is a slot, unlike the bones that the other two kinds aim at.
  const target = names.slots.get(path.target) ?? -1;
  const modes = { positionMode, spacingMode, rotateMode };
  // `followPath` reads the four numbers by position from `at` on, so their order is fixed.
  // `rotation` stays in the data, outside `rest`.
  return {
    order,
    data: { kind: 'path', name, bones: bonesOf(path, names), target, at: 0, rotation, ...modes },
    numbers: [position, spacing, rotateMix, translateMix],
  };
}
