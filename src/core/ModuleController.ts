import type { BaseController } from './BaseController.ts';
import { forgetRole } from './perRole.ts';

export type ControllerClass = new () => BaseController;

/** Makes every feature's controller, once, and keeps them. */
export class ModuleController {
  static readonly instanceCache: BaseController[] = [];

  static register(type: ControllerClass): void {
    ModuleController.instanceCache.push(new type());
  }

  /** In this order the controllers hear the events and messages that several listen to. */
  static init(types: readonly ControllerClass[]): void {
    for (const type of types) ModuleController.register(type);
  }

  /** Forgets what all features know of the role; see `forgetRole` for when that happens. */
  static reset(): void {
    for (const controller of ModuleController.instanceCache) controller.reset();
    forgetRole();
  }
}
