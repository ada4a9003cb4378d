import { OrthographicCamera, Vector3 } from 'three';
import { engine } from '#engine/Engine';
import type { Point } from '#engine/geom/Point';
import type { Box } from './ShowCanvas.ts';

const nearest = 0.1;
const farthest = 1000;

/** Looks at the whole stage. What is near is as large as what is far. */
export class ShowCamera extends OrthographicCamera {
  private _verticalSize = 5;
  /** A copy of this camera that looks at a part of the stage only. */
  private readonly lens = new OrthographicCamera();

  constructor() {
    super(-1, 1, 1, -1, nearest, farthest);
    this.fit();
  }

  /** How much of the world the stage is high. */
  get orthographicVerticalSize(): number {
    return this._verticalSize;
  }

  set orthographicVerticalSize(value: number) {
    this._verticalSize = value;
    this.fit();
  }

  /** Units of the stage for one of the world. */
  get scaleOnStage(): number {
    return engine.stage.height / this._verticalSize;
  }

  /** The stage may have another shape by now. */
  fit(): void {
    const { width, height } = engine.stage;
    this.top = this._verticalSize / 2;
    this.right = (this.top * width) / height;
    this.left = -this.right;
    this.bottom = -this.top;
    this.updateProjectionMatrix();
    this.updateMatrixWorld();
  }

  /** What it shows at a point of the stage, in the middle between near and far. */
  worldPoint(x: number, y: number): Vector3 {
    const { width, height } = engine.stage;
    this.updateMatrixWorld();
    return new Vector3((2 * x) / width - 1, 1 - (2 * y) / height, 0).unproject(this);
  }

  /** Where a point of the world is seen; the given one becomes useless. */
  toStage(place: Vector3, result: Point): Point {
    const { width, height } = engine.stage;
    place.project(this);
    return result.setTo(((place.x + 1) * width) / 2, ((1 - place.y) * height) / 2);
  }

  lookAtPart({ x, y, width, height }: Box): OrthographicCamera {
    const { lens } = this;
    lens.copy(this, false);
    lens.setViewOffset(engine.stage.width, engine.stage.height, x, y, width, height);
    return lens;
  }
}
