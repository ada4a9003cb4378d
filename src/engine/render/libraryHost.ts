import { DOMAdapter } from 'pixi.js';
import { host } from '../platform/host.ts';

/** Older contexts, told by what they lack: mini-game hosts don't have the classes of a page. */
class OldContext {
  static [Symbol.hasInstance](context: object): boolean {
    return !('createVertexArray' in context);
  }
}

/** Lets the library ask our host for what it would ask a page for: mini-game hosts have none. */
export function useHostInLibrary(): void {
  DOMAdapter.set({
    ...DOMAdapter.get(),
    createCanvas: (width = 1, height = 1) => host.adapter.createCanvas(width, height)!,
    getWebGLRenderingContext: () => OldContext as unknown as typeof WebGLRenderingContext,
    getNavigator: () => ({ userAgent: host.userAgent, gpu: null }),
  });
}
