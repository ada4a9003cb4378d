import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells, numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { hasAll } from '#modules/items/bag/canPay';
import type { m_ride_tujian_active_toc, m_ride_tujian_info_toc } from './rideMessages.ts';

type LevelRow = ConfigManager.cfg_ride_tujian_level;
type StarRow = ConfigManager.cfg_ride_tujian_star;

/**
 * The mounts' collection book. Its rows form chains, of which the player activates one row after the other; the highest
 * one counts, and has everything that those before it gave. Part of `RideDataCenter`.
 */
export abstract class RideTuJian {
  // Kinds of chains, as the server numbers them: a group of mounts reaches a level, or one type reaches a star.
  static readonly TYPE_TUJIAN_LEVEL = 1;
  static readonly TYPE_TUJIAN_STAR = 2;

  /** The highest activated row of each chain that has one, by kind. */
  readonly tujian_list = new Map<number, readonly number[]>();
  /** The highest level and star that each type of mount has ever reached. */
  readonly tujian_level_info_list = new Map<number, number>();
  readonly tujian_star_info_list = new Map<number, number>();

  // ---- what the server says ----

  SetTuJianInfo({ tujian_list, level_list, star_list }: m_ride_tujian_info_toc): void {
    this.tujian_list.clear();
    for (const { tujian_type, tujian_ids } of tujian_list) this.tujian_list.set(tujian_type, tujian_ids);
    for (const { key, val } of level_list) this.tujian_level_info_list.set(key, val);
    for (const { key, val } of star_list) this.tujian_star_info_list.set(key, val);
  }

  UpdateTuJianInfo({ tujian_type, update_info }: m_ride_tujian_active_toc): void {
    this.tujian_list.set(tujian_type, update_info.tujian_ids);
  }

  // ---- what is activated ----

  /** How far the player has got in a chain: that of a group, or for stars of a type of mount. */
  getTuJianGourpActiveId(kind: number, group: number): number {
    return reached(kind, group, this.tujian_list.get(kind));
  }

  GetTuJianIsActive(kind: number, rowId: number, group: number): boolean {
    return this.GetPoweComapreTuJianIsActive(kind, rowId, group, this.tujian_list.get(kind));
  }

  /** Whether a row is activated in another player's book. */
  GetPoweComapreTuJianIsActive(kind: number, rowId: number, group: number, activated?: readonly number[]): boolean {
    const row = rowOf(kind, rowId);
    return row !== undefined && row.sort_index <= reached(kind, group, activated);
  }

  /** How many rows of a kind are activated, those included that lie below the highest ones. */
  GetRideTuJianActiveNum(kind: number): number {
    const highest = this.tujian_list.get(kind) ?? [];
    return highest.reduce((sum, id) => sum + (rowOf(kind, id)?.sort_index ?? 0), 0);
  }

  // ---- what it gives ----

  GetRideTuJianActiveAttr(): FightAttrVO[] {
    return sumOf([...this.tujian_list].flatMap(([kind, ids]) => attributesOf(kind, ids)));
  }

  // ---- what comes next; `activated` is how far the player has got in the row's chain ----

  CheckTuJianStar(activated: number, { sort_index, ride_id, star }: StarRow): boolean {
    return sort_index === activated + 1 && (this.tujian_star_info_list.get(ride_id) ?? 0) >= star;
  }

  CheckTuJianStarTab(typeId: number): boolean {
    const activated = this.getTuJianGourpActiveId(RideTuJian.TYPE_TUJIAN_STAR, typeId);
    const next = inOrder(ConfigManager.cfg_ride_tujian_starCache.get(typeId))[activated];
    return next !== undefined && this.CheckTuJianStar(activated, next);
  }

  CheckTuJianLevel(activated: number, row: LevelRow): boolean {
    const hasReached = (typeId: number) => (this.tujian_level_info_list.get(typeId) ?? 0) >= row.level;
    return row.sort_index === activated + 1 && numberList(row.ride_list).every(hasReached) && hasAll(costsOfStep(row));
  }

  /** Whether the next level of some group can be activated. */
  CheckTuJianLevelSum(): boolean {
    return [...ConfigManager.cfg_ride_tujian_levelCache].some(([group, rows]) => {
      const activated = this.getTuJianGourpActiveId(RideTuJian.TYPE_TUJIAN_LEVEL, group);
      const next = inOrder(rows)[activated];
      return next !== undefined && this.CheckTuJianLevel(activated, next);
    });
  }
}

/** What a step costs. Items that the client doesn't know cost nothing. */
export const costsOfStep = (row: LevelRow) =>
  goodsCells(row, 'cost_').filter(({ typeId }) => ConfigManager.cfg_itemCache.has(typeId));

const isOfLevels = (kind: number) => kind === RideTuJian.TYPE_TUJIAN_LEVEL;

export function rowOf(kind: number, id: number): LevelRow | StarRow | undefined {
  if (isOfLevels(kind)) return ConfigManager.cfg_ride_tujian_levelSingleCache.get(id);
  return ConfigManager.cfg_ride_tujian_starSingleCache.get(id);
}

/** The row before this one in its chain. */
export function rowBefore(row: LevelRow | StarRow): LevelRow | StarRow | undefined {
  const chain: readonly (LevelRow | StarRow)[] =
    ('tujian_group' in row
      ? ConfigManager.cfg_ride_tujian_levelCache.get(row.tujian_group)
      : ConfigManager.cfg_ride_tujian_starCache.get(row.ride_id)) ?? [];
  return chain.find(({ sort_index }) => sort_index === row.sort_index - 1);
}

/** The place of the highest activated row in its chain, which counts from 1; 0 before the first one. */
function reached(kind: number, group: number, activated: readonly number[] = []): number {
  const chains = isOfLevels(kind) ? ConfigManager.cfg_ride_tujian_levelCache : ConfigManager.cfg_ride_tujian_starCache;
  const rows: readonly (LevelRow | StarRow)[] = chains.get(group) ?? [];
  return rows.find(({ tujian_id }) => activated.includes(tujian_id))?.sort_index ?? 0;
}

const inOrder = <Row extends { readonly sort_index: number }>(rows: readonly Row[] = []): Row[] =>
  [...rows].sort((a, b) => a.sort_index - b.sort_index);

const attributesOf = (kind: number, ids: readonly number[] = []) =>
  ids.flatMap((id) => FightAttrMgr.instance.parseAttrVo(rowOf(kind, id)));

const sumOf = (attributes: readonly FightAttrVO[]) =>
  FightAttrMgr.instance.GetSumFightAttr(attributes).sort(ItemConst.SortAttr);
