/*
 * Turns a mount into the sections of its tip: attributes, level, star and, if it has skill slots,
 * skills. One level, worked out at the start, feeds both the attribute sum and the level text.
 * Buttons are made only when the caller wants them, and what they check when built is checked once
 * more on a press. Nothing here filters out empty sections.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideDataCenter } from '../../ride/RideDataCenter.ts';
import { GoodsTipRideStarItem } from '../view/GoodsTipRideStarItem.ts';
import { attributeLine, linesOf, type SectionButton, type TipSection } from './section.ts';

const { TYPE_UPDATE_LEVEL, TYPE_UPDATE_STAR } = RideDataCenter;

/** What there is to say about a mount. One that was never trained has level 1. */
export function rideSections(vo: GoodsVO, hasButtons: boolean): TipSection[] {
  const rides = RideDataCenter.instance;
  // The same value picks the table row and is printed, so a strength of 0 reads the row of level 1
  // and shows 1级.
  const level = Math.max(1, vo.strength);
  const button = (label: string, type: number, isRed: boolean) =>
    hasButtons ? trainingButton(vo, label, type, isRed) : undefined;
  return [
    { title: '坐骑属性', columns: attributesOf(vo, level).map(attributeLine) },
    {
      title: '等级',
      text: `${level}级`,
      button: button('升 级', TYPE_UPDATE_LEVEL, rides.CheckIsCanLevelUp(vo)),
    },
    {
      title: '坐骑星级',
      // Given as a function, so no display object is made until the section is drawn.
      extra: () => new GoodsTipRideStarItem().setData(vo, hasButtons),
      button: button('升 星', TYPE_UPDATE_STAR, rides.CheckIsCanStarUp(vo)),
    },
    ...(vo.ride_slots.length > 0 ? [{ title: '坐骑技能', text: linesOf(skillLines(vo)) || '无技能' }] : []),
  ];
}

/** What the mount's star and its level within the star give together. */
function attributesOf({ typeId, star }: GoodsVO, level: number) {
  const rows = [ConfigManager.getRideStar(typeId, star), ConfigManager.getRideUpdate(typeId, star, level)];
  // The attributes of both rows go into one list before the sum, so that the star's share and the
  // level's are added up, not listed apart.
  const all = rows.flatMap((row) => FightAttrMgr.instance.parseAttrVo(row));
  return FightAttrMgr.instance.GetSumFightAttr(all).sort(ItemConst.SortAttr);
}

function skillLines({ ride_slots }: GoodsVO): string[] {
  return ride_slots.flatMap(({ skill_id, skill_lv }) => {
    const skill = ConfigManager.cfg_skillCache.get(skill_id);
    const [row] = SkillDataCenter.ins.GetCfgSkillLevel2Arr(skill_id, skill_lv);
    // A slot without a skill row or a level row yields an empty array, which flatMap drops. If
    // that leaves no lines, the joined text is empty and 无技能 takes its place.
    return skill && row ? [ColorUtil.GetColorHtml(`【${skill.name}】`, ColorUtil.FONT_ORANGE) + row.skill_desc] : [];
  });
}

/** Leads to a page of the mounts' training, which brings the tip back when the player leaves it. */
function trainingButton(vo: GoodsVO, label: string, type: number, isRed: boolean): SectionButton {
  const isOpen = (isTold: boolean) => SystemAccess.isSysOpen(PanelEventConstants.RIDE_FORGE, type, isTold);
  const press = () => {
    // A press asks afresh, as isGray keeps the answer from when the section was built.
    if (!isOpen(true)) return;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_RIDE_DIALOG, { goods: vo, type, isShowTips: true });
    DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GOOD_TIPS);
  };
  return { label, isRed, isGray: !isOpen(false), press };
}
