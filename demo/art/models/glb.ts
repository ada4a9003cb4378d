import type { AnimationClip, Object3D } from 'three';
import { GLTFExporter } from 'three/addons/exporters/GLTFExporter.js';

/** What the exporter asks of a page. */
class BlobReader {
  result: ArrayBuffer | null = null;
  onloadend = () => {};

  async readAsArrayBuffer(blob: Blob): Promise<void> {
    this.result = await blob.arrayBuffer();
    this.onloadend();
  }
}

/** A 3D node tree with its animations, as one file. */
export async function glbOf(tree: Object3D, animations: AnimationClip[] = []): Promise<Uint8Array> {
  Object.assign(globalThis, { FileReader: BlobReader });
  const file = await new GLTFExporter().parseAsync(tree, { binary: true, animations });
  return new Uint8Array(file as ArrayBuffer);
}
