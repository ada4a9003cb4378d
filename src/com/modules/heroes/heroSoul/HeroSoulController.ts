import { BaseController } from '#core/BaseController';
import { goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { SkillItemVo } from '../skill/SkillItemVo.ts';
import type { HeroSoulXilianVo } from './dialog/HeroSoulSkillXilianResultDialog.ts';
import { EHeroSoulOptionType, HeroSoulDataCenter } from './HeroSoulDataCenter.ts';
import { type HeroSoulEquipVO, lastingSlot } from './HeroSoulEquipVO.ts';
import { type HeroSoulSkillVO, SkillSource } from './HeroSoulSkillVO.ts';
import { type m_hero_soul2_info_toc, m_hero_soul2_op_toc } from './heroSoulMessages.ts';

const {
  HeroSoulSkillDetailTipDialog,
  HeroSoulSkillPreviewDialog,
  HeroSoulSkillXilianResultDialog,
  HeroSoulSlotUnlockDialog,
  HeroSoulStrengthDialog2,
} = lateDialogs(() => import('./dialogs.ts'));

const successes: Readonly<Record<number, string>> = {
  [EHeroSoulOptionType.upLv]: '战魂升级成功',
  [EHeroSoulOptionType.upStar]: '战魂升星成功',
  [EHeroSoulOptionType.xilian]: '战魂洗炼成功',
};

/** Keeps the war souls as the server tells them. Every screen of them looks anew after `HERO_SOUL_OPERATE_SUCC`. */
export class HeroSoulController extends BaseController {
  /**
   * The answer about a new star that has brought a skill. The skill is offered when the next message has brought the
   * soul with this star, as it stands beside it.
   */
  private offered: m_hero_soul2_op_toc | null = null;

  protected override initModuleListeners(): void {
    this.registerDialog(HeroSoulStrengthDialog2, ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG);
    this.registerDialog(HeroSoulSkillPreviewDialog, ModuleCommand.OPEN_HERO_SOUL_SKILL_PREVIEW_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_HERO_SOUL_SLOT_UNLOCK_DIALOG, this, this.unlock);
    this.addEventListener(ModuleCommand.OPEN_HERO_SOUL_SKILL_DETAIL_DIALOG, this, this.explain);
    this.addEventListener(ModuleCommand.OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG, this, this.offer);
    this.addEventListener(ModuleCommand.OPEN_HERO_SOUL_HERO_ALL_ATTR_DIALOG, this, this.showAttributes);
    this.addEventListener(ModuleCommand.OPEN_HERO_SOUL_DIALOG, this, () =>
      TipsUtil.OpenHeroInfoDialog(null, 0, HeroDataCenter.TAB_FIGHT_SOUL),
    );
    // Souls in the bag have no screen of their own: all that can be done with them is done on the hero's page.
    for (const event of [ModuleCommand.REQUEST_HERO_SOUL_LOAD, ModuleCommand.REQUEST_HERO_SOUL_JUE_XING]) {
      this.addEventListener(event, this, () => SystemAccess.gotoSystemPanelById(PanelEventConstants.HERO_SOUL));
    }
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_SOUL2_INFO, this.onSouls);
    this.addSocketListener(SocketCommand.HERO_SOUL2_OP, this.onDone);
  }

  override reset(): void {
    this.offered = null;
  }

  // ---- what the server says ----

  /** Also sent when nobody has asked for anything: screens get an empty answer then. */
  private onSouls({ hero_souls }: m_hero_soul2_info_toc): void {
    HeroSoulDataCenter.instance.updateSoulInfo(hero_souls);
    this.dispatchEvent(ModuleCommand.HERO_SOUL_OPERATE_SUCC, new m_hero_soul2_op_toc());
    const { offered } = this;
    this.offered = null;
    if (offered) this.offerSkill(offered, SkillSource.star);
  }

  private onDone(answer: m_hero_soul2_op_toc): void {
    const { op_type } = answer;
    const source = sourceOfOffer(answer);
    if (source && !doings.isAnswer) {
      this.keepForLater(answer, source);
      return;
    }
    if (op_type === EHeroSoulOptionType.xilianConfirm) HeroSoulDataCenter.instance.endDrawn();
    const success = op_type === EHeroSoulOptionType.unlock ? this.unlockText(answer) : successes[op_type];
    if (success) TipsUtil.showTips(success);
    if (source === SkillSource.star) this.offered = answer;
    if (source === SkillSource.washing) this.offerSkill(answer, source);
    this.dispatchEvent(ModuleCommand.HERO_SOUL_OPERATE_SUCC, answer);
  }

  /** The player has gone elsewhere since he has drawn the skill: the screen of the soul will offer it to him. */
  private keepForLater({ hero_id, slot, temp_skill_id: skill_id }: m_hero_soul2_op_toc, type: number): void {
    HeroSoulDataCenter.instance.keepDrawn({ hero_id, slot, skill_id, type }, false);
    this.dispatchEvent(ModuleCommand.HERO_SOUL_OPERATE_SUCC, new m_hero_soul2_op_toc());
  }

  private unlockText({ hero_id, slot }: m_hero_soul2_op_toc): string {
    const place = HeroSoulDataCenter.instance.getMyHeroSoulVoBySlotIndex(hero_id, slot);
    return `成功解锁战魂${ColorUtil.GetColorHtml(place?.cfgHeroSoul?.name ?? '', ColorUtil.TOTAL_GREEN)}`;
  }

  /** Lets the player take or leave a skill that was drawn. The hero may be gone by now. */
  private offerSkill({ hero_id, slot, temp_skill_id: skill_id }: m_hero_soul2_op_toc, type: number): void {
    const { instance: souls } = HeroSoulDataCenter;
    const currEquipVo = souls.getMyHeroSoulVoBySlotIndex(hero_id, slot);
    if (!currEquipVo) return;
    souls.keepDrawn({ hero_id, slot, skill_id, type }, true);
    this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG, { currEquipVo, newSkillId: skill_id, type });
  }

  // ---- screens ----

  /** Each washing shows its skill in the place of the one before. */
  private offer(skill: HeroSoulXilianVo): void {
    this.showLatest(HeroSoulSkillXilianResultDialog, skill);
  }

  /**
   * Unlocks a place for a soul. If it costs chips, the player chooses them; if it costs items, he only confirms; if it
   * costs nothing, he isn't asked.
   */
  private unlock(place: HeroSoulEquipVO): void {
    const { instance: souls } = HeroSoulDataCenter;
    const row = place.cfgHeroSoul;
    if (!row) return;
    const cost = goodsCell(row.unlock_cost_1);
    const pay = () => souls.m_hero_soul2_op_tos(EHeroSoulOptionType.unlock, place);
    if (souls.chipNeedOf(row).num > 0) {
      this.openDialog(HeroSoulSlotUnlockDialog, place);
    } else if (cost) {
      const { name } = GoodsVO.GetVoByTypeId(cost.typeId);
      TipsUtil.showDialog(this, `解锁需要${cost.num}${name},是否继续?`, '解锁消耗', pay);
    } else {
      pay();
    }
  }

  private explain({ skillId: skill_id, skillLevel: skill_level }: HeroSoulSkillVO): void {
    this.openDialog(HeroSoulSkillDetailTipDialog, new SkillItemVo({ skill_id, skill_level }));
  }

  private showAttributes({ hero_id }: { readonly hero_id: number }): void {
    const attributes = HeroSoulDataCenter.instance.computeAttrsByHeroId(hero_id);
    TipsUtil.showCommonAttrTips([...attributes.values()], '战魂属性');
  }
}

/** Where the skill comes from that an answer offers; null if it offers none. The first soul keeps its own. */
function sourceOfOffer({ op_type, slot, temp_skill_id }: m_hero_soul2_op_toc): number | null {
  if (temp_skill_id <= 0) return null;
  if (op_type === EHeroSoulOptionType.xilian) return SkillSource.washing;
  return op_type === EHeroSoulOptionType.upStar && slot !== lastingSlot ? SkillSource.star : null;
}
