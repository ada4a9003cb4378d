/*
 * Builds the rows that set the player's values beside another player's, for casting souls and for
 * charts. The player's side is read from the data centers, the other's is worked out from the
 * infos passed in. Both comparisons end in compareAttributes, which lines up two attribute lists
 * by code.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { p_casting_info, p_zhentu_info } from '#core/net/sharedRecords';
import { CastingSoulDataCenter } from '../castingSoul/CastingSoulDataCenter.ts';
import type { FightAttrVO } from '../hero/FightAttrVO.ts';
import { skillRow } from '../zhenTu/chartRows.ts';
import { ZhenTuDataCenter } from '../zhenTu/ZhenTuDataCenter.ts';
import { ZhenTuVo } from '../zhenTu/ZhenTuVo.ts';
import type { ValuePair } from './view/PowerCompareValueItem.ts';

/** Attributes that either of them has. */
function compareAttributes(mine: readonly FightAttrVO[], other: readonly FightAttrVO[]): ValuePair[] {
  // One entry for a code that both have; the later one, the other player's, wins. This is
  // harmless, as just its name, code and sort are used, while values are looked up again in both
  // lists.
  const codes = new Map([...mine, ...other].map((attribute) => [attribute.code, attribute]));
  // A side without the attribute shows +0, so 50 against nothing reads "+50" and "+0".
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
  // Chapters come from the config, so one that neither player has begun still gets its row, filled
  // from empty charts. Map keys keep insertion order, hence the sort by number.
  const chapters = [...ConfigManager.cfg_zhentuCache.keys()].sort((a, b) => a - b);
  const rows = chapters.flatMap((chapter) => {
    const info = infos.find((one) => one.chapter === chapter);
    const other = info ? new ZhenTuVo(info) : ZhenTuVo.empty(chapter);
    const mine = charts.getSingleinfo(chapter) ?? ZhenTuVo.empty(chapter);
    const value = ({ ownValue, sumValue }: ZhenTuVo) => `${ownValue}/${sumValue}`;
    // The player's own chart sets which skills are listed and in what order; the other's stage is
    // looked up by the same key.
    const skills = mine.skillList.map(({ key, val }) => ({
      name: skillRow(key, 0)?.name ?? '',
      mine: `${val}阶`,
      other: `${other.skillOf(key).val}阶`,
    }));
    return [{ name: `第${chapter}章阵图值`, mine: value(mine), other: value(other) }, ...skills];
  });
  return [...rows, ...compareAttributes(charts.getMySumAttr(), ZhenTuDataCenter.getSumAttr(infos))];
}
