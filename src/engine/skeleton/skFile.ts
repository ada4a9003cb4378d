/*
 * Describes the binary form of a skeleton with its atlas and writes and reads it. Small codecs are
 * combined into larger ones up to `file`, and the same description serves both directions, so a
 * field added here is written and read alike. A signature goes ahead of the content and is checked
 * before anything else is read.
 */
import { ByteBuffer } from '../io/ByteBuffer.ts';
import { count, flag, float, floats, int, list, nullable, oneOf, record, text, variants, words } from './codec.ts';
import {
  type AnimationData,
  type AttachmentData,
  type ConstraintData,
  inheritModes,
  type Points,
  positionModes,
  rotateModes,
  type SkeletonData,
  slotBlendModes,
  spacingModes,
} from './SkeletonData.ts';
import type { AtlasRegion, AtlasSheet, SkeletonAtlas } from './skeletonAtlas.ts';

/** What a ".sk" file holds. Its sheets lie beside it. */
export interface SkFile {
  data: SkeletonData;
  atlas: SkeletonAtlas;
}

const signature = 0x534b3031; // "SK01": to be raised when the form changes

const points = record<Points>({ bones: words, values: floats });
/**
 * The fields common to the three kinds of constraint. This and `timeline` are plain objects rather
 * than records, so that they can be spread into the records below.
 */
const constraint = { name: text, bones: list(count), target: count, at: count };
const timeline = { times: floats, curves: words, values: floats };

/**
 * `numbers` and `deforms` share the timeline fields and differ in what they address: a position
 * `at`, or a slot with an attachment.
 */
const animation = record<AnimationData>({
  name: text,
  duration: float,
  numbers: list(record({ at: count, ...timeline })),
  attachments: list(record({ slot: count, times: floats, names: list(nullable(text)) })),
  deforms: list(record({ slot: count, attachment: count, ...timeline })),
  order: nullable(record({ times: floats, orders: list(words) })),
  events: list(record({ time: float, name: text, int, float, string: text })),
});

/**
 * The keys under `variants` are the values of `kind`, which the records beneath them don't list. A
 * root bone's `parent`, an unlinked mesh's `source` and a clipping without a known end slot hold
 * -1, so their codec has to carry that beside the indices.
 */
const skeleton = record<SkeletonData>({
  bones: list(record({ name: text, parent: count, length: float, inherit: oneOf(inheritModes) })),
  slots: list(record({ name: text, bone: count, attachment: nullable(text), blendMode: oneOf(slotBlendModes) })),
  constraints: list(
    variants<ConstraintData>({
      ik: record({ ...constraint, uniform: flag }),
      transform: record({ ...constraint, local: flag, relative: flag, offset: list(float) }),
      path: record({
        ...constraint,
        positionMode: oneOf(positionModes),
        spacingMode: oneOf(spacingModes),
        rotateMode: oneOf(rotateModes),
        rotation: float,
      }),
    }),
  ),
  attachments: list(
    variants<AttachmentData>({
      region: record({ picture: text, color: list(float), place: list(float), width: float, height: float }),
      mesh: record({
        picture: text,
        color: list(float),
        source: count,
        sharesDeform: flag,
        uvs: floats,
        triangles: words,
        points,
      }),
      path: record({ closed: flag, constantSpeed: flag, lengths: floats, points }),
      clipping: record({ endSlot: count, points }),
    }),
  ),
  skins: list(record({ name: text, entries: list(record({ slot: count, name: text, attachment: count })) })),
  animations: list(animation),
  rest: floats,
  curves: floats,
});

/**
 * A region's `sheet` is an index into `sheets`, so the order of that list must be kept.
 */
const atlas = record<SkeletonAtlas>({
  sheets: list(record<AtlasSheet>({ picture: text, width: count, height: count })),
  regions: list(
    record<AtlasRegion>({
      name: text,
      sheet: count,
      x: count,
      y: count,
      width: count,
      height: count,
      rotated: flag,
      fullWidth: count,
      fullHeight: count,
      left: count,
      top: count,
    }),
  ),
});

const file = record<SkFile>({ data: skeleton, atlas });

export function writeSkFile(content: SkFile): Uint8Array<ArrayBuffer> {
  const target = new ByteBuffer();
  target.writeUint32(signature);
  file.write(target, content);
  // `slice` gives the caller an array with a buffer of its own, exactly as long as the content.
  return target.toBytes().slice();
}

export function readSkFile(bytes: ArrayBuffer | Uint8Array<ArrayBuffer>): SkFile {
  const source = new ByteBuffer(bytes);
  // Reading the signature also moves past it, so `file.read` begins at the content. Bytes of
  // another form fail here instead of being taken for fields.
  if (source.readUint32() !== signature) throw new TypeError('not a skeleton file of this version');
  return file.read(source);
}
