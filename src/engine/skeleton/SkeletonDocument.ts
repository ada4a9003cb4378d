import type { InheritMode, PathData } from './SkeletonData.ts';

/**
 * A skeleton as text, in the published JSON format of version 3.7: what skeleton editors export and what the content
 * build writes. Whatever is left out has its usual value. Times are seconds, angles degrees against the clock.
 */
export interface SkeletonDocument {
  skeleton?: { spine?: string; hash?: string; width?: number; height?: number; images?: string; audio?: string };
  bones: DocumentBone[];
  slots?: DocumentSlot[];
  ik?: DocumentIk[];
  transform?: DocumentTransform[];
  path?: DocumentPath[];
  /** Attachments by skin, slot and name. */
  skins?: Record<string, Record<string, Record<string, DocumentAttachment>>>;
  events?: Record<string, { int?: number; float?: number; string?: string }>;
  animations?: Record<string, DocumentAnimation>;
}

export interface DocumentBone {
  name: string;
  parent?: string;
  length?: number;
  transform?: InheritMode;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  shearX?: number;
  shearY?: number;
}

export interface DocumentSlot {
  name: string;
  bone: string;
  attachment?: string | null;
  /** "rrggbbaa" */
  color?: string;
  blend?: 'normal' | 'additive' | 'multiply' | 'screen';
}

interface DocumentConstraint {
  name: string;
  order?: number;
  bones: string[];
  /** A bone; for paths a slot. */
  target: string;
}

export interface DocumentIk extends DocumentConstraint {
  mix?: number;
  bendPositive?: boolean;
  compress?: boolean;
  stretch?: boolean;
  uniform?: boolean;
}

export interface DocumentTransform extends DocumentConstraint {
  local?: boolean;
  relative?: boolean;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  shearY?: number;
  rotateMix?: number;
  translateMix?: number;
  scaleMix?: number;
  shearMix?: number;
}

export interface DocumentPath extends DocumentConstraint {
  positionMode?: PathData['positionMode'];
  spacingMode?: PathData['spacingMode'];
  rotateMode?: PathData['rotateMode'];
  rotation?: number;
  position?: number;
  spacing?: number;
  rotateMix?: number;
  translateMix?: number;
}

/** Which of the fields count depends on the type. */
export interface DocumentAttachment {
  type?: 'region' | 'mesh' | 'linkedmesh' | 'path' | 'clipping' | 'boundingbox' | 'point';
  /** The picture, where it isn't called like the attachment. */
  path?: string;
  name?: string;
  color?: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
  width?: number;
  height?: number;
  uvs?: number[];
  triangles?: number[];
  /** x, y of each point; or for each point a count and then bone, x, y, weight of each pull. */
  vertices?: number[];
  vertexCount?: number;
  hull?: number;
  edges?: number[];
  skin?: string;
  parent?: string;
  deform?: boolean;
  closed?: boolean;
  constantSpeed?: boolean;
  lengths?: number[];
  end?: string;
}

export interface DocumentKey {
  time?: number;
  /** Two handles, or a jump at the next key. */
  curve?: number[] | 'stepped';
}

export interface DocumentAnimation {
  bones?: Record<string, DocumentBoneTimelines>;
  slots?: Record<string, DocumentSlotTimelines>;
  ik?: Record<string, (DocumentKey & Pick<DocumentIk, 'mix' | 'bendPositive' | 'compress' | 'stretch'>)[]>;
  transform?: Record<
    string,
    (DocumentKey & Pick<DocumentTransform, 'rotateMix' | 'translateMix' | 'scaleMix' | 'shearMix'>)[]
  >;
  paths?: Record<string, DocumentPathTimelines>;
  /** By skin, slot and attachment. */
  deform?: Record<string, Record<string, Record<string, DocumentDeformKey[]>>>;
  drawOrder?: DocumentOrderKey[];
  draworder?: DocumentOrderKey[];
  events?: { time?: number; name: string; int?: number; float?: number; string?: string }[];
}

type PointKey = DocumentKey & { x?: number; y?: number };

export interface DocumentBoneTimelines {
  rotate?: (DocumentKey & { angle?: number })[];
  translate?: PointKey[];
  scale?: PointKey[];
  shear?: PointKey[];
}

export interface DocumentSlotTimelines {
  attachment?: { time?: number; name: string | null }[];
  color?: (DocumentKey & { color: string })[];
  twoColor?: (DocumentKey & { light: string; dark: string })[];
}

export interface DocumentPathTimelines {
  position?: (DocumentKey & { position?: number })[];
  spacing?: (DocumentKey & { spacing?: number })[];
  mix?: (DocumentKey & { rotateMix?: number; translateMix?: number })[];
}

export interface DocumentDeformKey extends DocumentKey {
  /** How many numbers at the start are left as they are. */
  offset?: number;
  vertices?: number[];
}

export interface DocumentOrderKey {
  time?: number;
  /** How far slots move towards the front. */
  offsets?: { slot: string; offset: number }[];
}
