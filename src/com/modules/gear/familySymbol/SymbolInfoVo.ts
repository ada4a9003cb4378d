import { ConfigManager } from '#core/config/ConfigManager';
import { p_bingfu, type p_kv, type p_stone } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { GoodsVO } from '#modules/items/goods/GoodsVO';

/** What the star of a weapon waits for: its attributes, the next star, or nothing any more. */
export const BreedStatus = { Charging: 1, ReadyForStar: 2, Complete: 3 } as const;

/** The kinds of rows in the table for charging and stars. */
export const BreedType = { Charge: 1, Star: 2 } as const;

export interface ShiftAttribute {
  /** The attribute's code, plus 10000 for each group of heroes that it can be for. */
  readonly key: number;
  /** The row of the roll that has brought the attribute; undefined if rolls don't bring it any more. */
  readonly row: ConfigManager.cfg_bingfu_shift | undefined;
  readonly attribute: FightAttrVO;
}

const perTarget = 10_000;

const attributes = FightAttrMgr.instance;

/** An attribute that rolls have given a weapon, as the server names it: by a key like that of `ShiftAttribute`. */
type RolledValue = Pick<p_kv, 'key' | 'val'>;

export const attributeOf = ({ key, val }: RolledValue): FightAttrVO | null =>
  attributes.getAttrVO(key % perTarget, val);

/** The heroes for whom an attribute is, in words. */
export const targetOf = ({ key }: Pick<RolledValue, 'key'>) => StringUtil.getHeroPosTxt(Math.floor(key / perTarget));

/** A legion weapon: what the server says of it, and what the tables make of that. It lasts from one full list to the next. */
export class SymbolInfoVo {
  readonly cfg: ConfigManager.cfg_bingfu;
  private info: p_bingfu;

  constructor(cfg: ConfigManager.cfg_bingfu) {
    this.cfg = cfg;
    this.info = new p_bingfu({ kind_id: cfg.kind_id });
  }

  setInfo(info: p_bingfu): void {
    this.info = info;
  }

  get kind_id(): number {
    return this.cfg.kind_id;
  }

  get stage(): number {
    return this.info.stage;
  }

  get star(): number {
    return this.info.star;
  }

  get breedAttrs(): readonly p_kv[] {
    return this.info.breed_attrs;
  }

  get load_stones(): readonly p_stone[] {
    return this.info.load_stones;
  }

  // ---- stage ----

  get stageRow(): ConfigManager.cfg_bingfu_stage | undefined {
    return this.stageAt(this.stage);
  }

  /** The row of the next stage; undefined at the highest one. */
  get nextStageRow(): ConfigManager.cfg_bingfu_stage | undefined {
    return this.stageAt(this.stage + 1);
  }

  private stageAt(stage: number) {
    return ConfigManager.cfg_bingfu_stageCache.get(this.kind_id)?.get(stage);
  }

  // ---- charge and star ----

  breedRow(type: number, star = this.star): ConfigManager.cfg_bingfu_breed | undefined {
    return ConfigManager.cfg_bingfu_breedCache.get(type)?.get(star);
  }

  /** How far each attribute can be charged at a star. */
  capsAt(star: number): FightAttrVO[] {
    return attributes.parseAttrVo(this.breedRow(BreedType.Star, star));
  }

  charged(code: number): number {
    return this.breedAttrs.find(({ key }) => key === code)?.val ?? 0;
  }

  get breedStatus(): number {
    const isShort = this.capsAt(this.star).some(({ code, val }) => this.charged(code) < val);
    if (isShort) return BreedStatus.Charging;
    const top = Math.max(0, ...(ConfigManager.cfg_bingfu_breedCache.get(BreedType.Star)?.keys() ?? []));
    return this.star >= top ? BreedStatus.Complete : BreedStatus.ReadyForStar;
  }

  get talents(): ConfigManager.cfg_bingfu_talent[] {
    return [...(ConfigManager.cfg_bingfu_talentCache.get(this.kind_id)?.values() ?? [])].sort((a, b) => a.id - b.id);
  }

  /** What its talents give all heroes at a star. */
  talentsAt(star: number): FightAttrVO[] {
    const open = this.talents.filter((talent) => talent.star <= star);
    return attributes.GetSumFightAttr(open.flatMap((talent) => attributes.parseAttrVo(talent)));
  }

  // ---- gems ----

  GetStonesVo(slot: number): p_stone | undefined {
    return this.load_stones.find(({ kind }) => kind === slot);
  }

  stones(slot: number): GoodsVO | null {
    const stone = this.GetStonesVo(slot);
    return stone ? GoodsVO.GetVoByPStone(stone) : null;
  }

  get stoneAttr(): FightAttrVO[] {
    const items = this.load_stones.map((stone) => GoodsVO.GetVoByPStone(stone).item);
    return items.flatMap((item) => attributes.parseAttrVo(item, 'ft_attr_'));
  }

  // ---- shift ----

  /** What rolls have given the weapon. The values are the server's: the tables may have changed since the roll. */
  get shiftAttributes(): ShiftAttribute[] {
    return this.info.shift_attrs.flatMap(({ key, val, three }) => {
      const attribute = attributeOf({ key, val });
      return attribute ? { key, attribute, row: ConfigManager.cfg_bingfu_shiftCache.get(three) } : [];
    });
  }
}

/** What a roll can bring, by the id of its row. */
export function shiftAttribute(rowId: number): ShiftAttribute | null {
  const row = ConfigManager.cfg_bingfu_shiftCache.get(rowId);
  const attribute = row && attributes.getAttrVO(row.attr_type, row.attr_value);
  return row && attribute ? { key: perTarget * row.attr_class + row.attr_type, row, attribute } : null;
}

/** What of a roll the weapon hasn't got as good already. */
export function betterOnes(held: readonly ShiftAttribute[], rolled: readonly ShiftAttribute[]): ShiftAttribute[] {
  const isHeld = ({ key, attribute }: ShiftAttribute) =>
    held.some((one) => one.key === key && one.attribute.val >= attribute.val);
  return rolled.filter((one) => !isHeld(one));
}
