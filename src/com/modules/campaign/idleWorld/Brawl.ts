import { Sprite } from '#engine/display/Sprite';
import { loadShows } from '#ui/loadShows';
import type { Effect3D } from '#ui/model3d/Effect3D';

const size = 0.7;

/** The dust that hides whoever is struck. */
export class Brawl extends Sprite {
  private effect: Effect3D | null = null;
  private isPreparing = false;

  constructor() {
    super();
    this.visible = false;
    this.prepare();
  }

  /** The script may get lost on its way: each fight asks for it again. */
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

  /** One that shows already stays where it is. */
  showAt(x: number, y: number): void {
    if (this.visible) return;
    this.pos(x, y).visible = true;
    this.prepare();
    this.effect?.play();
    // What got lost on its way comes with a later fight.
    if (this.effect && !this.effect.ready) this.effect.startCreate();
  }

  hide(): void {
    this.visible = false;
    this.effect?.pause();
  }
}
