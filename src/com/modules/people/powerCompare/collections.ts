import { ConfigManager } from '#core/config/ConfigManager';
import type { p_bingfu, p_casting_info, p_zhentu_info } from '#core/net/sharedRecords';
import { CastingSoulDataCenter } from '#modules/gear/castingSoul/CastingSoulDataCenter';
import { FamilySymbolDataCenter, gemSlots } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import { SymbolInfoVo } from '#modules/gear/familySymbol/SymbolInfoVo';
import { skillRow } from '#modules/heroes/zhenTu/chartRows';
import { ZhenTuDataCenter } from '#modules/heroes/zhenTu/ZhenTuDataCenter';
import { ZhenTuVo } from '#modules/heroes/zhenTu/ZhenTuVo';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { ValuePair } from './view/PowerCompareValueItem.ts';

/** Attributes that either of them has. */
function compareAttributes(mine: readonly FightAttrVO[], other: readonly FightAttrVO[]): ValuePair[] {
  const codes = new Map([...mine, ...other].map((attribute) => [attribute.code, attribute]));
  const valueIn = (list: readonly FightAttrVO[], code: number) =>
    `+${list.find((attribute) => attribute.code === code)?.valString ?? 0}`;
  return [...codes.values()]
    .sort((a, b) => a.sort - b.sort)
    .map(({ code, name }) => ({ name, mine: valueIn(mine, code), other: valueIn(other, code) }));
}

export const compareSouls = (infos: readonly p_casting_info[]): ValuePair[] =>
  compareAttributes(CastingSoulDataCenter.instance.GetAllAttr(), CastingSoulDataCenter.instance.GetPvoListAttr(infos));

/** Chapter by chapter with their skills, then what the charts give together. */
export function compareCharts(infos: readonly p_zhentu_info[]): ValuePair[] {
  const charts = ZhenTuDataCenter.instance;
  const chapters = [...ConfigManager.cfg_zhentuCache.keys()].sort((a, b) => a - b);
  const rows = chapters.flatMap((chapter) => {
    const info = infos.find((one) => one.chapter === chapter);
    const other = info ? new ZhenTuVo(info) : ZhenTuVo.empty(chapter);
    const mine = charts.getSingleinfo(chapter) ?? ZhenTuVo.empty(chapter);
    const value = ({ ownValue, sumValue }: ZhenTuVo) => `${ownValue}/${sumValue}`;
    const skills = mine.skillList.map(({ key, val }) => ({
      name: skillRow(key, 0)?.name ?? '',
      mine: `${val}阶`,
      other: `${other.skillOf(key).val}阶`,
    }));
    return [{ name: `第${chapter}章阵图值`, mine: value(mine), other: value(other) }, ...skills];
  });
  return [...rows, ...compareAttributes(charts.getMySumAttr(), ZhenTuDataCenter.getSumAttr(infos))];
}

/** Weapon by weapon, then what their talents give all heroes. What the other player has is open, whatever one's own level. */
export function compareSymbols(infos: readonly p_bingfu[]): ValuePair[] {
  const own = FamilySymbolDataCenter.instance.symbolInfoMap;
  const others = new Map(infos.flatMap((info) => symbolOf(info) ?? []).map((symbol) => [symbol.kind_id, symbol]));
  const kinds = [...ConfigManager.cfg_bingfuCache.values()].sort((a, b) => a.kind_id - b.kind_id);
  const rows = kinds.flatMap(({ kind_id, name }) => {
    const [mine, other] = [own.get(kind_id), others.get(kind_id)];
    return [
      { name, mine: growthOf(mine), other: growthOf(other) },
      { name: `${name}宝石`, mine: gemsOf(mine), other: gemsOf(other) },
    ];
  });
  const talents = (symbols: Iterable<SymbolInfoVo>) =>
    FightAttrMgr.instance.GetSumFightAttr([...symbols].flatMap((symbol) => symbol.talentsAt(symbol.star)));
  return [...rows, ...compareAttributes(talents(own.values()), talents(others.values()))];
}

function symbolOf(info: p_bingfu): SymbolInfoVo | null {
  const row = ConfigManager.cfg_bingfuCache.get(info.kind_id);
  if (!row) return null;
  const symbol = new SymbolInfoVo(row);
  symbol.setInfo(info);
  return symbol;
}

const growthOf = (symbol?: SymbolInfoVo) => (symbol ? `${symbol.stage}阶${symbol.star}星` : '未开启');
const gemsOf = (symbol?: SymbolInfoVo) => `${symbol?.load_stones.length ?? 0}/${gemSlots.length}`;
