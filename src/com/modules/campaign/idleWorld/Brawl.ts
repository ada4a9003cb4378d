import { Sprite } from '#engine/display/Sprite';
import { loadShows } from '#ui/loadShows';
import type { Effect3D } from '#ui/model3d/Effect3D';

const size = 0.7;

/** A cloud of dust over an enemy who is being struck. */
export class Brawl extends Sprite {
  private effect: Effect3D | null = null;
  private isPreparing = false;

  constructor() {
    super();
    this.visible = false;
    this.prepare();
  }

  /** Loads the script for 3D effects and the effect itself. If that fails, the next fight tries again. */
  private async prepare(): Promise<void> {
    if (this.effect || this.isPreparing) return;
    this.isPreparing = true;
    const shows = await loadShows();
    this.isPreparing = false;
    if (!shows || this.destroyed) return;
    const { Show3D, Effect3D, EFFECT_PATH_3D } = shows;
    const show = new Show3D(this, 0, 0, 0, 0);
    this.effect = Effect3D.create(`${EFFECT_PATH_3D}dadou.lh`, true, 0);
    this.effect.loop = true;
    show.addEffect(this.effect);
    show.scaleActor(size);
  }

  /** Shows the dust. If it is already visible, it stays where it is. */
  showAt(x: number, y: number): void {
    if (this.visible) return;
    this.pos(x, y).visible = true;
    this.prepare();
    this.effect?.play();
    // If the effect's files couldn't be loaded, a later fight tries again.
    if (this.effect && !this.effect.ready) this.effect.startCreate();
  }

  hide(): void {
    this.visible = false;
    this.effect?.pause();
  }
}
