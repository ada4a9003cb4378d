/*
 * Shows one soul at a time as a ring of nine slots with its attributes, skill and price, and sends
 * the request to cast the next slot. Choosing a tab leads to showSoul, which lays out the ring and
 * calls Refresh; Refresh draws everything from the data centre. After a cast, flareUp puts the
 * former state into before, so that the ring lags behind for the length of the flare while the
 * price is already the new one. endFlare then drops it and draws the real state.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf, goodsCells, numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_casting_info } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import { SkillItem } from '#modules/heroes/skill/SkillItem';
import { HeroLevelUpdateItem } from '#modules/items/attributes/HeroLevelUpdateItem';
import { SocketCommand } from '#modules/SocketCommand';
import { CastingSoulDialogUI } from '#res/castingSoul/CastingSoulDialogUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { CastingSoulDataCenter } from '../CastingSoulDataCenter.ts';
import type { m_casting_soul_upgrade_toc } from '../castingSoulMessages.ts';
import type { CastingSoulSlotItem } from '../view/CastingSoulSlotItem.ts';

type Soul = ConfigManager.cfg_casting_soul_open;

const { CASTING_SOUL } = PanelEventConstants;
/** The new slot flares up before it shows as cast. */
const flareMs = 600;

/** Souls, and the ring of slots that the chosen one is being cast on. */
export class CastingSoulDialog extends CastingSoulDialogUI {
  private soul: Soul | null = null;
  /** The ring as it was before the slot that flares up was cast: it shows so until the flare has ended. */
  private before: p_casting_info | null = null;
  private souls!: UITab<TabPageWItem>;
  private attributes!: UIList<HeroLevelUpdateItem>;
  /** The skill in the middle of the ring, which the stage will bring. */
  private coming!: SkillItem;
  private own!: SkillItem;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('castingSoul', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    // The skills, the list and the cost have to be ready before a tab is chosen below, because
    // showSoul draws into them.
    this.coming = this.skillIn(this.slotItem9.skillBox);
    this.own = this.skillIn(this.skillBox);
    this.attributes = UIList.SetUIList(this, this.attrList, HeroLevelUpdateItem);
    this.costItem.isNotShowTips = true;
    this.costItem.payAt(this.activeBtn);
    this.souls = UITab.SetUITab(this, this.soulTabList, TabPageWItem, null, ({ data }) => this.showSoul(data), false);
    this.souls.SetTabSize(140, 60);
    this.souls.SetSpace(8);
    this.souls.array = [...ConfigManager.cfg_casting_soul_openCache.values()].map((soul) =>
      systemTab(CASTING_SOUL, soul.soul_id, soul.name, { data: soul }),
    );
    // Set after the array, since the index refers to the tabs in it.
    this.souls.selectedIndex = this.souls.callingIndex;
  }

  private skillIn(box: typeof this.skillBox): SkillItem {
    const skill = box.addChild(new SkillItem());
    skill.isOnlyShowSimpleLevelDesc = true;
    return skill;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.activeBtn, () => {
      const { soul } = this;
      const souls = CastingSoulDataCenter.instance;
      // Called with isTold true, so a refused tap tells the player the reason and nothing is sent.
      if (soul && souls.isCanActive(soul.soul_id, true)) souls.m_casting_soul_upgrade_tos(soul.soul_id);
    });
    this.addOnClick(this, this.totalAttrBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_CASTING_SOUL_ALL_ATTR_DIALOG);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(SocketCommand.CASTING_SOUL_UPGRADE, this, this.flareUp);
  }

  // ---- the chosen soul ----

  private get slotItems(): CastingSoulSlotItem[] {
    // The order matters: the place in this array is the index of the slot within its stage.
    const { slotItem1, slotItem2, slotItem3, slotItem4, slotItem5, slotItem6, slotItem7, slotItem8, slotItem9 } = this;
    return [slotItem1, slotItem2, slotItem3, slotItem4, slotItem5, slotItem6, slotItem7, slotItem8, slotItem9];
  }

  private get lines() {
    const { line1, line2, line3, line4, line5, line6, line7, line8 } = this;
    return [line1, line2, line3, line4, line5, line6, line7, line8];
  }

  private showSoul(soul: Soul): void {
    this.soul = soul;
    // A flare belongs to the soul it began on; kept, it would make Refresh draw that soul's ring
    // under the new one.
    this.before = null;
    this.layOut(soul);
    this.Refresh();
  }

  private layOut({ soul_id, name }: Soul): void {
    const layout = ConfigManager.cfg_casting_soul_layoutCache.get(soul_id);
    this.soulLabel.text = `${name}属性`;
    // Without a layout the slots and lines stay where they are; the label has its new name
    // already.
    if (!layout) return;
    this.xianBgImg.skin = UrlConfig.getResUIUrl('castingSoul', `${layout.bg_res}.png`);
    cellsOf(layout, 'slot_pos_').forEach((cell, place) => {
      // Numbers that a cell lacks count as 0.
      const [x = 0, y = 0] = numberList(cell);
      this.slotItems[place]?.pos(x, y);
    });
    cellsOf(layout, 'line_pos_').forEach((cell, place) => {
      const [x = 0, y = 0, width = 0, height = 0, rotation = 0] = numberList(cell);
      // A layout with more cells than there are lines is cut off here, as the optional call does
      // for the slots above.
      const line = this.lines[place];
      if (line) Object.assign(line, { x, y, width, height, rotation });
    });
  }

  protected override Refresh(): void {
    const { soul } = this;
    if (!soul) return;
    const cast = CastingSoulDataCenter.instance.getCastingInfo(soul.soul_id);
    // Two states from here on: info is what the ring shows, cast is what the server has confirmed.
    // They differ only during a flare.
    const info = this.before ?? cast;
    const slots = CastingSoulDataCenter.slotsOf(info);
    // The price is that of the next slot, also while the one before still flares up: the player may cast on at once.
    const next = CastingSoulDataCenter.slotsOf(cast)[cast.slot];
    this.slotItems.forEach((item, place) => {
      // With slot 7, places 0 to 6 are passed as cast and place 7 as the next. A full ring has no
      // next place, since slot 9 lies past the last index.
      item.show(slots[place], place < info.slot, place === info.slot);
    });
    this.lines.forEach((line, place) => {
      // There is one line fewer than slots: three cast slots show line1 to line3, and the eighth
      // shows the last line.
      line.visible = place < info.slot && place < slots.length;
    });
    this.stageTxt.text = `第${StringUtil.numberToCN(info.stage)}阶`;
    // Nothing is next once the last ring is full; the label for the highest level then takes the
    // place of the button's box.
    this.activeBox.visible = next !== undefined;
    this.maxLvLabel.visible = !next;
    this.nextTxt.text = next ? `下一星位：${next.solt_name}` : '';
    this.showCost(next);
    this.showAttributes(info);
    this.showSkill(soul, info);
    this.showRedPoint();
  }

  private showCost(next: ConfigManager.cfg_casting_soul | undefined): void {
    // Without a next slot there is no cost, and the item is hidden rather than left with an old
    // price.
    const [cost] = next ? goodsCells(next, 'cost_') : [];
    this.costItem.visible = cost !== undefined;
    if (cost) this.costItem.setData(cost.typeId, cost.num);
  }

  private showAttributes(info: p_casting_info): void {
    const souls = CastingSoulDataCenter.instance;
    const next = souls.getAttrByPvo(info, true);
    this.attributes.parameter = info.soul_id;
    this.attributes.array = souls.getAttrByPvo(info).map((currentCfg, place) => {
      // Both lists start from the same attributes, so equal places mean the same attribute. One
      // that the next slot doesn't raise gets no nextCfg; on the last full ring that holds for all
      // of them.
      const isGrowing = next[place]?.val !== currentCfg.val;
      return { currentCfg, nextCfg: isGrowing ? next[place] : undefined, isMax: false };
    });
  }

  private showSkill({ skill_id }: Soul, info: p_casting_info): void {
    const level = CastingSoulDataCenter.instance.skillLevelOf(info);
    // Eight lines stand for eight slots cast, so the skill in the middle lights up when just the
    // ninth slot is left, or none.
    const isNearlyFull = info.slot >= this.lines.length;
    // The ring of stage 1 leads to skill level 1, that of stage 2 to level 2; a stage of 0 would
    // still ask for level 1.
    this.coming.skillLevel = Math.max(1, info.stage);
    this.coming.setDataById(skill_id);
    this.coming.gray = !isNearlyFull;
    this.SetLight('jinengbiankuang', this.slotItem9.skillBox, isNearlyFull);
    // A skill that isn't active yet has level 0. It is shown and described as level 1, but grey.
    this.own.skillLevel = Math.max(1, level);
    this.own.setDataById(skill_id);
    this.own.gray = level === 0;
    this.lvtxt.text = level > 0 ? `${level}级` : '未激活';
    const row = SkillDataCenter.ins.GetCfgSkillLevelFirstCfg(skill_id, Math.max(1, level));
    this.skillcontent.innerHTML = ColorUtil.ReplaceAttrHtml(row?.skill_desc ?? '');
  }

  private showRedPoint(): void {
    const isRed = this.soul !== null && CastingSoulDataCenter.instance.isCanActive(this.soul.soul_id, false);
    this.lightButton(this.activeBtn, isRed);
    // The point sits 20 pixels in from the right edge, whatever the width of the button.
    this.SetRedPoint(this.activeBtn, isRed, this.activeBtn.width - 20, 0);
  }

  /**
   * Lets the slot flare up that was just cast, unless the player looks at another soul by now. If he casts on
   * meanwhile, the former slot shows as cast.
   */
  private flareUp(answer: m_casting_soul_upgrade_toc): void {
    if (answer.soul_id !== this.soul?.soul_id) return;
    this.before = ringBefore(answer);
    this.Refresh();
    // The number of slots cast before is also the index of the slot that has just been cast.
    const slot = this.slotItems[this.before.slot];
    if (slot) this.ShowEffectCenter('zq_shengji1', slot);
    // Refresh has already drawn the old ring, so the slot stays uncast beneath the effect until
    // the time is up.
    this.timer.once(flareMs, this, this.endFlare);
  }

  private endFlare(): void {
    this.before = null;
    this.Refresh();
  }
}

/** The ring before the last cast. The slot that was cast may have been the last one of its stage. */
function ringBefore({ soul_id, new_stage, new_slot }: m_casting_soul_upgrade_toc): p_casting_info {
  // A new_slot of 0 means that the cast closed a ring. Stage 2 with slot 0 becomes stage 1 with 9
  // cast, so 8 before; stage 1 with slot 8 simply becomes stage 1 with 7.
  const stage = new_slot > 0 ? new_stage : new_stage - 1;
  const cast = new_slot || CastingSoulDataCenter.slotsOf({ soul_id, stage }).length;
  return new p_casting_info({ soul_id, stage, slot: cast - 1 });
}
