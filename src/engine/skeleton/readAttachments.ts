/*
 * Flattens the skins of a document into one list of attachments, to which the skins' entries refer
 * by index. The names of bones and slots have to be registered in `names` beforehand, since slots,
 * clipping ends and weighted points are checked against them. A second pass then ties linked
 * meshes to their sources, when the whole list is known.
 */
import { attachmentKey, type DocumentNames, readColor } from './documentValues.ts';
import type { AttachmentData, MeshData, Points, SkinData } from './SkeletonData.ts';
import type { DocumentAttachment, SkeletonDocument } from './SkeletonDocument.ts';

type DocumentSkins = NonNullable<SkeletonDocument['skins']>;

export function readSkins(document: DocumentSkins, names: DocumentNames) {
  const attachments: AttachmentData[] = [];
  const skins: SkinData[] = Object.keys(document).map((name) => ({ name, entries: [] }));
  // Linked meshes wait here with the key of their source, because the source may come later in the
  // document than the mesh that uses it.
  const linked: [MeshData, source: string][] = [];
  for (const { skin, skinIndex, slot, name, attachment } of attachmentsOf(document)) {
    const slotIndex = names.slots.get(slot);
    const data = slotIndex === undefined ? null : readAttachment(name, attachment, names);
    if (slotIndex === undefined) names.warn(`attachment "${name}" lies in an unknown slot "${slot}"`);
    if (slotIndex === undefined || !data) continue;
    // The source is looked up in the linked mesh's own slot, and in the skin "default" if none is
    // given.
    if (attachment.type === 'linkedmesh') {
      linked.push([data as MeshData, attachmentKey(attachment.skin ?? 'default', slot, attachment.parent ?? '')]);
    }
    // The list's length is the index that the attachment is about to get, so the push has to come
    // last.
    names.attachments.set(attachmentKey(skin, slot, name), attachments.length);
    skins[skinIndex].entries.push({ slot: slotIndex, name, attachment: attachments.length });
    attachments.push(data);
  }
  for (const [mesh, source] of linked) {
    const index = names.attachments.get(source) ?? -1;
    const found = attachments[index];
    // A source must have uvs of its own, so `source` leads straight to a net and no chain has to
    // be followed. A mesh whose source isn't found stays in the list with -1.
    if (found?.kind === 'mesh' && found.uvs.length > 0) mesh.source = index;
    else names.warn(`mesh "${mesh.picture}" is linked to an unknown mesh`);
  }
  return { skins, attachments };
}

function* attachmentsOf(document: DocumentSkins) {
  // The outer `entries()` numbers the skins in the order of `Object.keys`, so `skinIndex` fits the
  // `skins` list built by `readSkins`.
  for (const [skinIndex, [skin, slots]] of Object.entries(document).entries()) {
    for (const [slot, ofSlot] of Object.entries(slots)) {
      for (const [name, attachment] of Object.entries(ofSlot)) yield { skin, skinIndex, slot, name, attachment };
    }
  }
}

function readAttachment(name: string, attachment: DocumentAttachment, names: DocumentNames): AttachmentData | null {
  const picture = attachment.path ?? attachment.name ?? name;
  const color = readColor(attachment.color);
  switch (attachment.type ?? 'region') {
    case 'region': {
      const { x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1, width = 0, height = 0 } = attachment;
      return { kind: 'region', picture, color, place: [x, y, rotation, scaleX, scaleY], width, height };
    }
    case 'mesh':
    case 'linkedmesh': {
      const { uvs = [], triangles = [], vertices = [], deform = true } = attachment;
      const net = { uvs: new Float32Array(uvs), triangles: new Uint16Array(triangles) };
      // A mesh states no point count; it follows from the uvs, two for a point.
      const points = readPoints(vertices, uvs.length / 2, names);
      return { kind: 'mesh', picture, color, source: -1, sharesDeform: deform, ...net, points };
    }
    case 'path': {
      const { closed = false, constantSpeed = true, lengths = [], vertices = [], vertexCount = 0 } = attachment;
      const points = readPoints(vertices, vertexCount, names);
      return { kind: 'path', closed, constantSpeed, lengths: new Float32Array(lengths), points };
    }
    case 'clipping': {
      const { end = '', vertices = [], vertexCount = 0 } = attachment;
      return {
        kind: 'clipping',
        endSlot: names.slots.get(end) ?? -1,
        points: readPoints(vertices, vertexCount, names),
      };
    }
    case 'boundingbox':
    case 'point':
      return null; // shapes for game code, nothing to draw
    default:
      names.warn(`attachment "${name}" is of an unknown type "${attachment.type}"`);
      return null;
  }
}

/** Two numbers a point mean that all hang on one bone; else each point names its bones. */
function readPoints(vertices: number[], count: number, names: DocumentNames): Points {
  // The length tells the two forms apart: four points on one bone take 8 numbers, while four
  // weighted points with one pull each take 20.
  if (vertices.length === count * 2) return { bones: new Uint16Array(), values: new Float32Array(vertices) };
  const bones: number[] = [];
  const values: number[] = [];
  let at = 0;
  while (at < vertices.length) {
    // A weighted point is a count, then bone, x, y and weight for each pull. From 1, 3, 10, 20, 1
    // come the bones 1, 3 and the values 10, 20, 1.
    const pulls = vertices[at++];
    bones.push(pulls);
    for (let i = 0; i < pulls; i++, at += 4) {
      const bone = vertices[at];
      // Unlike an unknown slot or type, this ends the reading of the whole document.
      if (bone >= names.bones.size) throw new RangeError(`a point hangs on bone ${bone} of ${names.bones.size}`);
      bones.push(bone);
      values.push(vertices[at + 1], vertices[at + 2], vertices[at + 3]);
    }
  }
  return { bones: new Uint16Array(bones), values: new Float32Array(values) };
}
