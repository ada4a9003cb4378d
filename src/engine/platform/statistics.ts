/*
 * Shows a label on the stage that rewrites itself every second from the engine's clock and the
 * lists of live nodes and resources. At most one panel exists at a time: a second show changes
 * nothing.
 */
import { live } from '../core/live.ts';
import { engine } from '../Engine.ts';
import { Bitmap } from '../resource/Bitmap.ts';
import { liveResources } from '../resource/Resource.ts';
import { Label } from '../ui/Label.ts';

const aboveEverything = Number.MAX_SAFE_INTEGER;

/** Figures about the running client, shown over the stage for developers. */
class StatisticsPanel extends Label {
  private framesBefore = engine.clock.frame;

  constructor() {
    super();
    this.zOrder = aboveEverything;
    this.color = '#00ff7f';
    this.fontSize = 18;
    this.stroke = 2;
    this.timer.loop(1000, this, this.refresh);
    this.refresh();
  }

  private refresh(): void {
    const { frame } = engine.clock;
    // A second lies between two refreshes, so the frames since the last one are the rate. The
    // first refresh, from the constructor, reads 0.
    this.text = `${frame - this.framesBefore} fps, ${live.nodes} nodes, ${Math.round(pictureBytes() / 2 ** 20)} MB pictures`;
    this.framesBefore = frame;
  }
}

function pictureBytes(): number {
  let bytes = 0;
  // Four bytes a pixel: 1024 by 1024 counts as 4 MB.
  for (const resource of liveResources) if (resource instanceof Bitmap) bytes += resource.width * resource.height * 4;
  return bytes;
}

let panel: StatisticsPanel | null = null;

export const statistics = {
  show(): void {
    panel ??= engine.stage.addChild(new StatisticsPanel());
  },

  hide(): void {
    panel?.destroy();
    panel = null;
  },
};
