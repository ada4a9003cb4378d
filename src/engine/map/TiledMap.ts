import { Sprite } from '../display/Sprite.ts';
import { Rectangle } from '../geom/Rectangle.ts';
import { IsoGrid } from './IsoGrid.ts';
import { MapLayer } from './MapLayer.ts';
import { PlaceLayer } from './PlaceLayer.ts';
import { SceneryLayer } from './SceneryLayer.ts';
import type { TiledFile, TiledLayer } from './TiledFile.ts';
import { TileLayer } from './TileLayer.ts';
import type { TileSheets } from './TileSheets.ts';

/**
 * An isometric map, seen through a window as large as the node. Everything on it hangs in `land`, in the map's pixels and
 * in drawing order: the layers of the map's file, by their names, and whatever is put between or above them. So nothing
 * has to be moved when the window is. Only what stands on it takes the pointer, not the land and its layers.
 */
export class TiledMap extends Sprite {
  readonly grid: IsoGrid;
  readonly land: Sprite;
  /** The part of the map that the window shows. */
  readonly seen = new Rectangle();
  readonly sheets: TileSheets;
  private middleX = 0;
  private middleY = 0;
  private _zoom = 1;

  /** Layers named in `placeLayers` hold nodes that the game deals with; all others are only seen. */
  constructor({ width, height, tilewidth, tileheight, layers }: TiledFile, sheets: TileSheets, placeLayers: string[]) {
    super();
    this.grid = new IsoGrid(width, height, tilewidth, tileheight);
    this.sheets = sheets;
    this.land = this.addChild(new Sprite());
    this.land.size(this.grid.width, this.grid.height);
    this.mouseThrough = true;
    this.land.mouseThrough = true;
    for (const layer of layers) {
      if (!layer.visible) continue;
      const child = this.land.addChild(this.build(layer, placeLayers));
      child.name = layer.name;
      child.mouseThrough = true;
    }
  }

  private build({ name, data, objects = [] }: TiledLayer, placeLayers: string[]): MapLayer {
    const { grid, sheets } = this;
    if (data) return new TileLayer(grid, sheets, (x, y) => data[y * grid.columns + x]);
    return new (placeLayers.includes(name) ? PlaceLayer : SceneryLayer)(grid, sheets, objects);
  }

  /** Puts a layer on the map: below another, or on top of all. */
  put<Node extends Sprite>(node: Node, below = ''): Node {
    node.mouseThrough = true;
    const layer = below ? this.land.getChildByName(below) : null;
    this.land.addChildAt(node, layer ? this.land.getChildIndex(layer) : this.land.numChildren);
    if (node instanceof MapLayer) node.show(this.seen);
    return node;
  }

  // ---- the window ----

  /** Pixels of the screen for each of the map. */
  get zoom(): number {
    return this._zoom;
  }

  /** Brings a point of the map into the middle of the window. */
  look(x: number, y: number, zoom = this._zoom): void {
    this.middleX = x;
    this.middleY = y;
    this._zoom = zoom;
    this.follow();
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    this.follow();
  }

  private follow(): void {
    const { width, height, land, seen, middleX, middleY, zoom } = this;
    land.scale(zoom).pos(width / 2 - middleX * zoom, height / 2 - middleY * zoom);
    seen.setTo(middleX - width / zoom / 2, middleY - height / zoom / 2, width / zoom, height / zoom);
    for (const layer of land.children) if (layer instanceof MapLayer) layer.show(seen);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChild);
    this.sheets.release();
  }
}
