import { buildScene } from '../scene/buildScene.ts';
import type { SceneDescription } from '../scene/description.ts';
import { Box } from './Box.ts';

/**
 * A control whose children come from a scene. They exist when the constructor returns, so that whoever makes a view
 * can use them at once; fields of subclasses are not set yet while they are made.
 */
export class View extends Box {
  private _isViewBuilt = false;

  constructor(buildNow = true) {
    super();
    if (buildNow) this.buildView();
  }

  get isViewBuilt(): boolean {
    return this._isViewBuilt;
  }

  /** Makes the children, once. */
  buildView(): void {
    if (this._isViewBuilt) return;
    this._isViewBuilt = true;
    this.createChildren();
  }

  /** To be filled by screens: `this.createView(scene)`. */
  protected createChildren(): void {}

  /** Takes size, children and named members from a scene. */
  createView(scene: SceneDescription): void {
    buildScene(this, scene);
  }
}
