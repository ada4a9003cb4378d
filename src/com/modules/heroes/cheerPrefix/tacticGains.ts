import { numberList } from '#core/config/cells';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { CheerPrefixSkillVo, TacticRow } from './CheerPrefixSkillVo.ts';
import type { TacticGain } from './view/CheerPrefixSkillAttrItem.ts';

/** The heroes whom a tactic makes stronger, by the kind that its row names. */
const targets: Readonly<Record<number, (param: number) => string>> = {
  1: () => '全体',
  2: (nation) => StringUtil.getNationTxt(nation),
  3: (job) => StringUtil.getJobTxt(job),
  4: () => '前排',
  5: () => '后排',
};

function targetOf({ attr_type }: TacticRow): string {
  const [kind = 0, param = 0] = numberList(attr_type);
  return `${targets[kind]?.(param) ?? ''}武将`;
}

/** The attributes of this level and the next one. What one of them lacks counts 0. */
export function gainsOf({ cfg, nextcfg }: CheerPrefixSkillVo): TacticGain[] {
  const now = FightAttrMgr.instance.parseAttrVo(cfg);
  const next = FightAttrMgr.instance.parseAttrVo(nextcfg);
  const codes = new Set([...now, ...next].map(({ code }) => code));
  return [...codes].map((code) => {
    const before = now.find((attribute) => attribute.code === code);
    const after = next.find((attribute) => attribute.code === code);
    return {
      name: `${targetOf(cfg)}${(before ?? after)!.name}`,
      now: before?.valString ?? '0',
      next: nextcfg ? (after?.valString ?? '0') : '',
    };
  });
}
