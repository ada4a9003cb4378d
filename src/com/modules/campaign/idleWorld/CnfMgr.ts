import { UrlConfig } from '#core/UrlConfig';
import { type GuidePoint, GuideWays } from './GuideWays.ts';

/** The texts of the configurations by their names. */
export type ConfigurationGroup = Readonly<Record<string, string>>;

const usualMap = 8001;
/** The `format` of maps with PNG pictures; all others have JPG ones. */
const png = 1;

interface CityRow {
  readonly res_id: number;
  readonly width: number;
  readonly height: number;
  /** The endless map that takes the place of this one when a single hero walks on it; 0 for none. */
  readonly big_city_id: number;
  readonly circle_map: boolean;
  readonly circle_offset_y: number;
  readonly format: number;
}

interface MapRecord {
  readonly guidepoint_list: readonly GuidePoint[];
  readonly guidepath_list: readonly { readonly id1: number; readonly id2: number }[];
}

/** A map of the idle world. */
export interface IdleMap {
  readonly id: number;
  readonly width: number;
  readonly height: number;
  /** The id of the endless map that belongs to this one; 0 for none. */
  readonly endlessId: number;
  /** Whether the map repeats itself: in the east it goes on with its own western edge. */
  readonly isEndless: boolean;
  /** How much lower each repetition of an endless map lies than the one to its west, in pixels. */
  readonly repeatY: number;
  readonly ways: GuideWays;
  /** The addresses at which a picture may be found. */
  urls(name: string): readonly string[];
}

/** Gives the rows of a table their column names. In short tables the rows are lists, and `tblkeys` has the names. */
function withNames(table: Record<string, unknown>): Record<string, unknown> {
  const { tblkeys: names, tblkeyidxs: _places, tblids: _ids, ...rows } = table;
  if (!Array.isArray(names)) return table;
  const rowOf = (values: readonly unknown[]) => Object.fromEntries(names.map((name, index) => [name, values[index]]));
  return Object.fromEntries(Object.entries(rows).map(([id, values]) => [id, rowOf(values as unknown[])]));
}

/** The idle world's own configurations, by name. Each is parsed when it is first asked for. */
export class CnfMgr {
  /** The configurations as they have come: texts, or objects. */
  private readonly raw: Map<string, unknown>;
  private readonly parsed = new Map<string, unknown>();

  constructor(texts: ConfigurationGroup) {
    this.raw = new Map(Object.entries(texts));
  }

  /** Adds a configuration. If the name is already taken, the first one stays. */
  registerConfig(name: string, config: string | object | null): void {
    if (!config) console.warn('CnfMgr_registerConfig config invalid', name);
    else if (this.raw.has(name)) console.warn('CnfMgr_registerConfig config already exist', name);
    else this.raw.set(name, config);
  }

  /** Removes a configuration. Once parsed, it can still be read. */
  unregisterConfig(name: string): void {
    this.raw.delete(name);
  }

  getConfig<Value>(name: string): Value | null {
    const config = this.raw.get(name);
    if (!this.parsed.has(name) && config) {
      this.parsed.set(name, withNames(typeof config === 'string' ? JSON.parse(config) : config));
    }
    return (this.parsed.get(name) as Value | undefined) ?? null;
  }

  /** The ids of a table's rows, from the lowest. */
  getCnfIds(table: object): number[] {
    return Object.keys(table)
      .map(Number)
      .filter(Number.isInteger)
      .sort((one, other) => one - other);
  }

  /** A map with everything that belongs to it. One without ways to walk on is replaced by the usual map. */
  getMap(id: number): IdleMap | null {
    const city = this.getConfig<Record<number, CityRow>>('city')?.[id];
    const record = this.getConfig<MapRecord>(`map_${id}`);
    if (!city || !record?.guidepoint_list.length) return id === usualMap ? null : this.getMap(usualMap);
    const { res_id, width, height, circle_map: isEndless, big_city_id: endlessId, format } = city;
    const repeatY = isEndless ? city.circle_offset_y : 0;
    const ways = new GuideWays(record.guidepoint_list, record.guidepath_list);
    const version = this.getConfig<Record<number, string>>('mapver')?.[res_id];
    // Some content servers have a folder for each version of a map.
    const folders = version ? [`${res_id}_v_${version}`, `${res_id}`] : [`${res_id}`];
    const ending = format === png ? '.png' : '.jpg';
    const urls = (name: string) => folders.map((folder) => `${UrlConfig.T8RES_URL}map/${folder}/${name}${ending}`);
    return { id, width, height, isEndless, repeatY, endlessId, ways, urls };
  }

  /** An endless map: the given one itself, the one that belongs to it, or any other. */
  endlessFor(map: IdleMap): IdleMap | null {
    const ids = this.getCnfIds(this.getConfig<Record<number, CityRow>>('city') ?? {});
    const maps = [map.id, map.endlessId, ...ids].map((id) => this.getMap(id));
    return maps.find((other) => other?.isEndless) ?? null;
  }
}
