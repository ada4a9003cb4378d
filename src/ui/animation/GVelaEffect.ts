/*
 * Asks the loader for an atlas and, once it comes, plays its pictures in the order of its frame
 * map.
 */
import { UrlConfig } from '#core/UrlConfig';
import { FrameAnimation } from '#engine/animation/FrameAnimation';
import { Handler } from '#engine/core/Handler';
import { LoadType, loader } from '#engine/io/Loader';
import type { Atlas } from '#engine/resource/atlases';

/** An effect that shows all pictures of an atlas, one after the other. */
export class GVelaEffect extends FrameAnimation {
  override interval = 60;

  showEffect(effName: string, subDir = '', isLoop = true): void {
    // Kept for `onAtlasLoaded`, which starts the playing and isn't handed the flag.
    this.isLoop = isLoop;
    const url = UrlConfig.get_effect_vela_way_url(effName, subDir);
    loader.load(url, Handler.create(this, this.onAtlasLoaded), null, LoadType.ATLAS);
  }

  private onAtlasLoaded(atlas: Atlas | null): void {
    // The effect may have been destroyed while the atlas was loading.
    if (this.destroyed || !atlas) return;
    this.setPictures('', [...atlas.frames.values()]);
    this.play(0, this.isLoop);
  }
}
