import type { Texture } from '../resource/Texture.ts';
import { radians } from './bones.ts';
import { cutNet, type MeshNet, type Part } from './cutNet.ts';
import type { MeshData, Points, RegionData, SkeletonData } from './SkeletonData.ts';
import type { AtlasRegion, SkeletonAtlas } from './skeletonAtlas.ts';

/** An attachment that is drawn: triangles with their place on a sheet. */
export interface SkinPiece {
  sheet: Texture;
  /** Places on the sheet, from 0 to 1. */
  uvs: Float32Array;
  triangles: Uint16Array;
  points: Points;
  color: readonly number[];
}

const onOneBone = new Uint16Array();
const quad = Uint16Array.of(0, 1, 2, 0, 2, 3);

/**
 * Finds the picture of each attachment. One that is missing is named in the log and not drawn.
 * @param sheets the atlas' sheets
 */
export function makeSkinPieces(
  { attachments, animations }: SkeletonData,
  atlas: SkeletonAtlas,
  sheets: readonly Texture[],
  url: string,
): (SkinPiece | null)[] {
  const regions = new Map(atlas.regions.map((region) => [region.name, region]));
  const missing = new Set<string>();
  const bent = new Set(animations.flatMap(({ deforms }) => deforms.map(({ attachment }) => attachment)));
  const pieces = attachments.map((attachment, index) => {
    if (attachment.kind !== 'region' && attachment.kind !== 'mesh') return null;
    const region = regions.get(attachment.picture);
    if (!region) missing.add(attachment.picture);
    const sheet = region && sheets[region.sheet];
    if (!sheet) return null;
    const place = placeOn(region, atlas.sheets[region.sheet]);
    if (attachment.kind === 'region') return regionPiece(attachment, region, sheet, place);
    const source = attachment.source < 0 ? index : attachment.source;
    const net = attachments[source] as MeshData;
    // Keys bend the points as they are in the file.
    return meshPiece(attachment, bent.has(source) ? net : cutNet(net, keptPart(region)), region, sheet, place);
  });
  if (missing.size > 0) console.warn(`Skeleton ${url}: no picture for ${[...missing].join(', ')}`);
  return pieces;
}

type Place = (x: number, y: number) => [u: number, v: number];

/** Where a pixel of the uncut picture lies on its sheet. */
function placeOn(region: AtlasRegion, sheet: { width: number; height: number }): Place {
  return (x, y) => {
    const [across, down] = [x - region.left, y - region.top];
    return region.rotated
      ? [(region.x + down) / sheet.width, (region.y + region.width - across) / sheet.height]
      : [(region.x + across) / sheet.width, (region.y + down) / sheet.height];
  };
}

/** A rectangle, smaller by the empty edges that the atlas has cut off. */
function regionPiece(data: RegionData, region: AtlasRegion, sheet: Texture, place: Place): SkinPiece {
  const [x, y, rotation, scaleX, scaleY] = data.place as [number, number, number, number, number];
  const [cos, sin] = [Math.cos(rotation * radians), Math.sin(rotation * radians)];
  const [left, top, right, bottom] = [region.left, region.top, region.left + region.width, region.top + region.height];
  const corners: [number, number][] = [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
  ];
  const values = corners.flatMap(([pixelX, pixelY]) => {
    const across = (pixelX / region.fullWidth - 0.5) * data.width * scaleX;
    const up = (0.5 - pixelY / region.fullHeight) * data.height * scaleY;
    return [x + across * cos - up * sin, y + across * sin + up * cos];
  });
  const uvs = corners.flatMap(([pixelX, pixelY]) => place(pixelX, pixelY));
  const points = { bones: onOneBone, values: new Float32Array(values) };
  return { sheet, uvs: new Float32Array(uvs), triangles: quad, points, color: data.color };
}

/** What the atlas has kept of a picture. */
function keptPart({ left, top, width, height, fullWidth, fullHeight }: AtlasRegion): Part {
  return {
    left: left / fullWidth,
    top: top / fullHeight,
    right: (left + width) / fullWidth,
    bottom: (top + height) / fullHeight,
  };
}

function meshPiece(data: MeshData, net: MeshNet, region: AtlasRegion, sheet: Texture, place: Place): SkinPiece {
  const { uvs: shares, triangles, points } = net;
  const uvs = new Float32Array(shares.length);
  for (let i = 0; i < uvs.length; i += 2) {
    uvs.set(place(shares[i] * region.fullWidth, shares[i + 1] * region.fullHeight), i);
  }
  return { sheet, uvs, triangles, points, color: data.color };
}
