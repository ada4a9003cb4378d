import { ConfigManager } from '#core/config/ConfigManager';
import type { p_bingfu, p_casting_info, p_zhentu_info } from '#core/net/sharedRecords';
import { CastingSoulDataCenter } from '#modules/gear/castingSoul/CastingSoulDataCenter';
import { FamilySymbolDataCenter } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import { SymbolInfoVo } from '#modules/gear/familySymbol/SymbolInfoVo';
import { ZhenTuDataCenter } from '#modules/heroes/zhenTu/ZhenTuDataCenter';
import { ZhenTuVo } from '#modules/heroes/zhenTu/ZhenTuVo';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import type { SymbolPair } from './view/PowerCompareSymbolItem.ts';
import type { ValuePair } from './view/PowerCompareValueItem.ts';
import type { ChartPair } from './view/PowerCompareZhenTuItem.ts';

/** Compares all attributes that at least one of the players has. */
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

/** What both players have of a collection, entry by entry, and what it gives them together. */
interface Collections<Pair> {
  readonly entries: readonly Pair[];
  readonly values: readonly ValuePair[];
}

export function compareCharts(infos: readonly p_zhentu_info[]): Collections<ChartPair> {
  const charts = ZhenTuDataCenter.instance;
  const others = infos.map((info) => new ZhenTuVo(info));
  const chapters = [...ConfigManager.cfg_zhentuCache.keys()].sort((a, b) => a - b);
  const total = { name: '拥有阵图值', mine: `${charts.sumZhenTuValue}`, other: `${sumOf(others)}` };
  return {
    entries: chapters.map((chapter) => ({
      mine: charts.getSingleinfo(chapter) ?? ZhenTuVo.empty(chapter),
      other: others.find((chart) => chart.chapter === chapter) ?? ZhenTuVo.empty(chapter),
    })),
    values: [total, ...compareAttributes(charts.getMySumAttr(), ZhenTuDataCenter.getSumAttr(infos))],
  };
}

const sumOf = (charts: readonly ZhenTuVo[]) => charts.reduce((sum, { ownValue }) => sum + ownValue, 0);

/** Compares the legion weapons. Their values are what the talents of the weapons give to all heroes. */
export function compareSymbols(infos: readonly p_bingfu[]): Collections<SymbolPair> {
  const own = FamilySymbolDataCenter.instance.symbolInfoMap;
  const others = new Map(infos.flatMap((info) => symbolOf(info) ?? []).map((symbol) => [symbol.kind_id, symbol]));
  const kinds = [...ConfigManager.cfg_bingfuCache.keys()].sort((a, b) => a - b);
  const talents = (symbols: Iterable<SymbolInfoVo>) =>
    FightAttrMgr.instance.GetSumFightAttr([...symbols].flatMap((symbol) => symbol.talentsAt(symbol.star)));
  return {
    entries: kinds.map((kind) => ({ mine: own.get(kind), other: others.get(kind) })),
    values: compareAttributes(talents(own.values()), talents(others.values())),
  };
}

function symbolOf(info: p_bingfu): SymbolInfoVo | null {
  const row = ConfigManager.cfg_bingfuCache.get(info.kind_id);
  if (!row) return null;
  const symbol = new SymbolInfoVo(row);
  symbol.setInfo(info);
  return symbol;
}
