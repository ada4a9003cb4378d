import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { Image } from '#engine/ui/Image';

const meetMs = 600;
const stayMs = 600;
const clearMs = 250;
/** The smoke is larger than the stage, so that its ragged edge can't be seen. */
const reach = 1.5;

/** Covers the stage with smoke from two corners while one scene takes the place of another. */
export class SceneOverAnimation {
  private static banks: readonly Image[] = [];

  static get picture(): string {
    return UrlConfig.getResUIUrl('worldMap', 'smoke.png');
  }

  static get isShown(): boolean {
    return SceneOverAnimation.banks.length > 0;
  }

  /** Covers the stage. Then `onCovered` runs, which has to call `Next`. Without it the smoke clears by itself. */
  static Show(onCovered: () => void = SceneOverAnimation.Stay): void {
    if (SceneOverAnimation.isShown) return;
    const first = createBank(-1);
    const second = createBank(1);
    SceneOverAnimation.banks = [first, second];
    first.on(EventType.MOUSE_DOWN, null, () => {});
    Tween.to(first, { x: engine.stage.width / 2, y: engine.stage.height / 2 }, meetMs);
    Tween.to(second, { x: engine.stage.width / 2, y: engine.stage.height / 2 }, meetMs, { onComplete: onCovered });
  }

  private static Stay(): void {
    engine.timer.once(stayMs, SceneOverAnimation, SceneOverAnimation.Next);
  }

  /** Lets the smoke clear and then runs `onClear`, which isn't called if there is no smoke. */
  static Next(onClear: () => void = () => {}): void {
    const [first, second] = SceneOverAnimation.release();
    if (!first || !second) return;
    Tween.to(first, { alpha: 0 }, clearMs, { onComplete: () => first.destroy() });
    const onComplete = () => {
      second.destroy();
      onClear();
    };
    Tween.to(second, { alpha: 0 }, clearMs, { onComplete });
  }

  /** Takes the smoke away at once, and goes on. */
  static Close(onClosed: () => void): void {
    for (const bank of SceneOverAnimation.release()) bank.destroy();
    onClosed();
  }

  /** Forgets the present smoke and its timers, as the next scene may start smoke of its own. */
  private static release(): readonly Image[] {
    const { banks } = SceneOverAnimation;
    SceneOverAnimation.banks = [];
    engine.timer.clear(SceneOverAnimation, SceneOverAnimation.Next);
    for (const bank of banks) Tween.clearAll(bank);
    return banks;
  }
}

function createBank(side: number): Image {
  const { width, height } = engine.stage;
  const bank = new Image(SceneOverAnimation.picture);
  bank
    .anchor(0.5)
    .size(reach * width, reach * height)
    .pos(width / 2 + side * reach * width, height / 2 + side * reach * height);
  bank.rotation = side > 0 ? 180 : 0;
  bank.zOrder = LayerManager.STAGE_ZORDE_999999;
  return engine.stage.addChild(bank);
}
