import { convexParts } from './convexParts.ts';

/** Corners x, y, x, y …, the place of each on the sheet, and three corners for each triangle. */
export interface Net {
  vertices: Float32Array;
  uvs: Float32Array;
  indices: Uint16Array;
}

/** Numbers of a corner while it is being cut: x, y, u, v. */
const cornerSize = 4;

/** Cuts triangles down to a polygon of any form. Its buffers stay, so that cutting at every frame makes no garbage. */
export class Clipper {
  /** The polygon as convex parts, each turning the same way round. */
  private parts: readonly number[][] = [];
  /** Corners of the piece that is being cut, and where the next cut writes them. */
  private piece: number[] = [];
  private spare: number[] = [];
  private size = 0;
  private readonly corners: number[] = [];
  private cornersEnd = 0;
  private readonly triangles: number[] = [];
  private trianglesEnd = 0;

  /** @param polygon corners x, y, x, y … */
  setShape(polygon: readonly number[]): void {
    this.parts = convexParts(polygon);
  }

  /** Writes what is left of the triangles into `result`, whose arrays grow when they are too short. */
  cut(net: Net, result: Net): void {
    this.cornersEnd = 0;
    this.trianglesEnd = 0;
    for (let triangle = 0; triangle < net.indices.length; triangle += 3) {
      for (const part of this.parts) {
        this.takeTriangle(net, triangle);
        for (let i = 0; i < part.length && this.size > 0; i += 2) {
          const next = (i + 2) % part.length;
          this.cutAlong(part[i], part[i + 1], part[next], part[next + 1]);
        }
        this.keepPiece();
      }
    }
    this.store(result);
  }

  private takeTriangle({ vertices, uvs, indices }: Net, triangle: number): void {
    this.size = 0;
    for (let i = 0; i < 3; i++) {
      const at = indices[triangle + i] * 2;
      this.piece[this.size++] = vertices[at];
      this.piece[this.size++] = vertices[at + 1];
      this.piece[this.size++] = uvs[at];
      this.piece[this.size++] = uvs[at + 1];
    }
  }

  /** Keeps what lies on the inner side of a line. */
  private cutAlong(fromX: number, fromY: number, toX: number, toY: number): void {
    const { piece, spare, size } = this;
    const sideOf = (at: number) => (toX - fromX) * (piece[at + 1] - fromY) - (toY - fromY) * (piece[at] - fromX);
    let kept = 0;
    let before = size - cornerSize;
    for (let at = 0; at < size; before = at, at += cornerSize) {
      const side = sideOf(at);
      const sideBefore = sideOf(before);
      if (side >= 0 !== sideBefore >= 0) {
        const share = sideBefore / (sideBefore - side);
        for (let i = 0; i < cornerSize; i++) {
          spare[kept++] = piece[before + i] + (piece[at + i] - piece[before + i]) * share;
        }
      }
      if (side >= 0) for (let i = 0; i < cornerSize; i++) spare[kept++] = piece[at + i];
    }
    this.piece = spare;
    this.spare = piece;
    this.size = kept;
  }

  /** What is left is convex: triangles from its first corner fill it. */
  private keepPiece(): void {
    const first = this.cornersEnd / cornerSize;
    for (let i = 0; i < this.size; i++) this.corners[this.cornersEnd++] = this.piece[i];
    for (let corner = 2; corner < this.size / cornerSize; corner++) {
      this.triangles[this.trianglesEnd++] = first;
      this.triangles[this.trianglesEnd++] = first + corner - 1;
      this.triangles[this.trianglesEnd++] = first + corner;
    }
  }

  private store(result: Net): void {
    const count = this.cornersEnd / cornerSize;
    if (result.vertices.length < count * 2) {
      // With room to spare, as the number changes from frame to frame.
      result.vertices = new Float32Array(count * 4);
      result.uvs = new Float32Array(count * 4);
    }
    if (result.indices.length < this.trianglesEnd) result.indices = new Uint16Array(this.trianglesEnd * 2);
    for (let corner = 0; corner < count; corner++) {
      const at = corner * cornerSize;
      result.vertices[corner * 2] = this.corners[at];
      result.vertices[corner * 2 + 1] = this.corners[at + 1];
      result.uvs[corner * 2] = this.corners[at + 2];
      result.uvs[corner * 2 + 1] = this.corners[at + 3];
    }
    for (let i = 0; i < this.trianglesEnd; i++) result.indices[i] = this.triangles[i];
    // Triangles without an area stand for those that this frame doesn't need.
    result.indices.fill(0, this.trianglesEnd);
  }
}
