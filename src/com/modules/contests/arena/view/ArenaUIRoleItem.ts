import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SentryUtils } from '#core/log/SentryUtils';
import { roleState } from '#core/roleState';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { StringUtil } from '#core/util/StringUtil';
import { Tween } from '#engine/core/Tween';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { showPrivilege } from '#modules/shop/payment/showPrivilege';
import { VipPrivileges } from '#modules/shop/payment/VipPrivileges';
import { ArenaUIRoleItemUI } from '#res/arena/ArenaUIRoleItemUI';
import { GameUtil } from '#ui/GameUtil';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';
import type { p_arena_role } from '../arenaMessages.ts';

const nameColor = { own: '#9ad8ff', other: '#ffffff' };
/** From the third place on, all have the same badge. */
const lastBadge = 3;
const pulse = { from: 0.4, to: 0.38, ms: 1000 };
const rise = { smokeMs: 2500, endMs: 4000, fallMs: 500, from: 10 };
const bubbleX = { left: 246, right: -48 };
/** The button for sweeps lies at the outer edge, as speech bubbles need the middle of the screen. */
const sweepX = { left: 0, right: 238 };
/**
 * Where a speech bubble ends: beside the head, or in the first pair below the champion's name, which stands between
 * them. `around` is the space around the text.
 */
const bubble = { bottom: 116, belowChampion: 180, around: 38 };

/** An opponent on the ladder. His figure is made when he can first be seen. */
export class ArenaUIRoleItem extends ArenaUIRoleItemUI {
  data!: p_arena_role;
  index!: number;
  private hasFigure!: boolean;
  private isRising!: boolean;

  protected override initData(): void {
    this.index = 0;
    this.hasFigure = this.isRising = false;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ARENA_SHOW_3D, this, this.showFigure);
  }

  get isMine(): boolean {
    return this.data.role_id === roleState.myRoleID;
  }

  /** Whether the opponent stands on the right side of his pair. */
  private get standsRight(): boolean {
    return this.index > 0 && this.index % 2 === 0;
  }

  setData(data: p_arena_role, index: number): void {
    this.data = data;
    this.index = index;
    this.btnSweep5.x = this.standsRight ? sweepX.right : sweepX.left;
    this.roleNameTxt.text = data.role_name;
    this.roleNameTxt.color = this.isMine ? nameColor.own : nameColor.other;
    CommonPrefixItem.newInstance(this.roleNameTxt, { prefix: 0, qqvipId: data.qq_vip });
    this.rankTxt.text = String(data.rank);
    this.rankBg.skin = `arena/a_role_pank_${Math.min(data.rank, lastBadge)}.png`;
    this.drawAnew();
    this.headImg.visible = !this.isMine;
    this.beat(pulse.from);
  }

  /**
   * Draws what depends on the player. Only opponents below him have the button for sweeps. His own rank may come after
   * the list of opponents.
   */
  protected override Refresh(): void {
    const { rank, defencePower } = ArenaDataCenter.instance;
    // The list has the player's power at the time when it was made.
    const power = this.isMine ? defencePower : this.data.power;
    this.powerTxt.text = `战力：${StringUtil.powerFormat(power)}`;
    const isBelow = rank > 0 && this.data.rank > rank;
    this.btnSweep5.visible = isBelow && roleState.myLevel >= MiscConst.arena_sweep5_open_lv;
    showPrivilege(this.btnSweep5, VipPrivileges.ARENA_SWEEP_5);
  }

  private beat(scale: number): void {
    this.headImg.scale(scale);
    const next = scale === pulse.from ? pulse.to : pulse.from;
    Tween.to(this.headImg, { scaleX: next, scaleY: next }, pulse.ms, { onComplete: () => this.beat(next) });
  }

  // ---- the figure ----

  /** Shows or hides the figure. Name and rank always stay. */
  setVisible(shown: boolean): void {
    this.roleImg.visible = shown && !this.isRising;
  }

  private showFigure(): void {
    if (!this.roleImg.visible || this.hasFigure) return;
    this.hasFigure = true;
    this.defaultrole.visible = false;
    const { appearance } = this.data;
    const look = ConfigManager.cfg_profileCache.get(appearance);
    if (!look) {
      SentryUtils.sendWarningMsg(`ArenaUIRoleItem setRole3d currentData == null, appearance = ${appearance}`);
      return;
    }
    const figure = GameUtil.createT8AnimationGrpEmpty(this.roleImg, this.roleImg.width / 2, this.roleImg.height);
    GameUtil.getHeroSkinByTypeId2(look.need_hero_fashion || look.need_hero_id, figure, ESkeletonType.MODEL_ACTION);
  }

  /** Lets the player's figure come out of a cloud of dust, as he has risen. */
  showYanchen(): void {
    this.isRising = true;
    this.setVisible(false);
    this.ShowEffectCB('yanchen', this.effectBox, true);
    this.timer.once(rise.smokeMs, this, this.comeOut);
    this.timer.once(rise.endMs, this, () => {
      this.shenliIcon.visible = false;
    });
  }

  private comeOut(): void {
    this.effectBox.destroyChildren();
    this.isRising = false;
    this.setVisible(true);
    this.shenliIcon.visible = true;
    Tween.from(this.shenliIcon, { y: rise.from }, rise.fallMs);
    this.showFigure();
  }

  // ---- what he says ----

  setDialog(shown: boolean): void {
    const line = shown ? ArrayUtil.anyOf(ConfigManager.modelDialog(PanelEventConstants.ARENA_COMMON)) : undefined;
    this.duiHuaBox.visible = line !== undefined;
    // The bubble lies above the neighbours.
    this.zOrder = shown ? 1 : 0;
    if (!line) return;
    // The bubble lies between the two of a pair, and hides no face.
    const { standsRight } = this;
    this.duiHuaBox.x = standsRight ? bubbleX.right : bubbleX.left;
    this.duiHua.scaleX = standsRight ? -1 : 1;
    this.desc.text = line.desc;
    this.duiHuaBox.height = this.desc.textHeight + bubble.around;
    const isBesideChampion = this.index === 1 || this.index === 2;
    this.duiHuaBox.y = (isBesideChampion ? bubble.belowChampion : bubble.bottom) - this.duiHuaBox.height;
  }
}
