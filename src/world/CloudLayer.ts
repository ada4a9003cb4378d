import { entryOf } from '#engine/core/entryOf';
import type { Point } from '#engine/geom/Point';
import type { Rectangle } from '#engine/geom/Rectangle';
import { MapLayer } from '#engine/map/MapLayer';
import type { TileLayer } from '#engine/map/TileLayer';
import { Image } from '#engine/ui/Image';
import { randomBetween } from './randomBetween.ts';

/** Each of these cells of the land has a cloud of its own, which reaches far into the next ones. */
const cell = { width: 400, height: 450 };
const pictures = 8;

/** Clouds over land that takes no part. They end where its tiles do. */
export class CloudLayer extends MapLayer {
  private readonly tiles: TileLayer;
  private readonly clouds = new Map<string, Image>();

  constructor(tiles: TileLayer) {
    super();
    this.tiles = tiles;
    this.mask = tiles;
    // Until the map's window has a size, nothing is drawn: a mask without extent can't be used.
    this.visible = false;
  }

  override show(seen: Rectangle): void {
    this.tiles.show(seen);
    super.show(seen);
  }

  override redraw(): void {
    this.tiles.redraw();
    super.redraw();
  }

  protected draw(area: Rectangle): void {
    for (const cloud of this.clouds.values()) cloud.visible = false;
    for (const place of this.tiles.placesIn(area)) this.cloudAt(place).visible = true;
    // A mask costs time also where it hides nothing.
    this.visible = [...this.clouds.values()].some(({ visible }) => visible);
  }

  private cloudAt({ x, y }: Point): Image {
    const [column, row] = [Math.floor(x / cell.width), Math.floor(y / cell.height)];
    const key = `${column}_${row}`;
    return entryOf(this.clouds, key, () => this.addChild(createCloud(column * cell.width, row * cell.height)));
  }

  override destroy(destroyChild = true): void {
    this.tiles.destroy();
    super.destroy(destroyChild);
  }
}

function createCloud(left: number, top: number): Image {
  const cloud = new Image(`worldMap/yun${Math.ceil(randomBetween(0, pictures))}.png`);
  const [wide, high] = [randomBetween(4, 6), randomBetween(5, 7)];
  cloud.scale(wide, high);
  return cloud.pos(left - wide * randomBetween(20, 40), top - high * randomBetween(20, 40));
}
