import type { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Component } from '#engine/ui/Component';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { TrialDifficalDialogUI } from '#res/trial/TrialDifficalDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { onReturnTo } from '#ui/dialogs/onReturnTo';
import { UIList } from '#ui/lists/UIList';
import { conditionLine, conditionsOf, isLifted, suppressionText } from '../suppression.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import type { m_climb_tower_power_toc } from '../trialMessages.ts';
import { TrialDifficultItem } from '../view/TrialDifficultItem.ts';

/** The setting that remembers whether the player watches his fights. */
const settingKey = 'isPassFight';
/** The height of the part about the enemy's formation, which most passes don't have. */
const suppressionHeight = 124;

/** The three difficulties at which the boss of a pass can be fought. */
export class TrialDifficultDialg extends TrialDifficalDialogUI {
  private data!: ConfigManager.cfg_climb_tower;
  /** The enemy's power at each difficulty; empty until the server has answered. */
  private powers: readonly number[] = [];
  /** The parts at the upper edge, with their usual distance from it. */
  private head!: ReadonlyMap<Component, number>;
  private cards!: UIList<TrialDifficultItem>;

  protected override initUI(): void {
    const head = [this.bg, this.titleTxt, this.closeBtn];
    this.head = new Map(head.map((part) => [part, part.top ?? 0]));
    const { buffTxt1, buffConditionTxt1, buffConditionTxt2 } = this;
    for (const text of [buffTxt1, buffConditionTxt1, buffConditionTxt2]) {
      UIHTMLDiv.SetUIHTMLDiv(text, 20, ColorUtil.FONT_NORAML, 10);
      text.on(EventType.LINK, this, this.improve);
    }
    this.cards = UIList.SetUIList(this, this.listBox, TrialDifficultItem);
    this.cards.SetSpace(12, 0);
  }

  protected override addEvent(): void {
    // The player may come back from where the formation's hold is lifted: asks how far he is now.
    onReturnTo(this, () => TrialDataCenter.instance.m_climb_tower_info_tos());
  }

  protected override addClick(): void {
    this.addOnClick(this, this.historyBtn, () => {
      GuaJiDataCenter.instance.m_recommend_lineup_info_tos(GameConst.MATCH_TYPE_CLIMB_TOWER, this.data.pass);
    });
    this.addOnClick(this, this.boxPass, this.switchWatching);
  }

  override onOpen(row: ConfigManager.cfg_climb_tower): void {
    this.data = row;
    this.titleTxt.text = `第${row.pass}关`;
    this.showWatching();
    this.Refresh();
    TrialDataCenter.instance.m_climb_tower_power_tos(row.pass);
  }

  UpdatePower({ pass_power }: m_climb_tower_power_toc): void {
    this.powers = pass_power;
    this.Refresh();
  }

  protected override Refresh(): void {
    if (!this.data) return;
    this.showSuppression();
    this.cards.AddOtherParamete('data', this.data);
    this.cards.AddOtherParamete('isMeet', isLifted(conditionsOf(this.data)));
    this.cards.array = this.powers;
  }

  // ---- the enemy's formation ----

  private showSuppression(): void {
    const conditions = conditionsOf(this.data);
    this.suppressionBox.visible = conditions.length > 0;
    // Without a formation the frame begins lower. The cards stay in the same place on all passes, where the player has
    // just tapped.
    const lowered = conditions.length > 0 ? 0 : suppressionHeight;
    for (const [part, top] of this.head) part.top = top + lowered;
    if (conditions.length === 0) return;
    this.buffTxt1.innerHTML = suppressionText(this.data, !isLifted(conditions));
    const [first = '', second = ''] = conditions.map((condition) => conditionLine(condition, true));
    this.buffConditionTxt1.innerHTML = first;
    this.buffConditionTxt2.innerHTML = second;
  }

  private improve(link: string): void {
    SystemAccess.gotoSystemPanel(link.replace('event:', ''));
  }

  // ---- fights that nobody watches ----

  private showWatching(): void {
    const { instance: trial } = TrialDataCenter;
    const { instance: settings } = SettingDataCenter;
    const isOffered = (trial.info?.history_max_pass ?? 0) >= MiscConst.trial_choose_pass_open_guan;
    this.boxPass.visible = isOffered;
    this.boxTips.visible = isOffered && !settings.hasVal(settingKey);
    if (!isOffered) return;
    if (this.boxTips.visible) {
      this.boxTips.scale(0.01);
      Tween.to(this.boxTips, { scaleX: 1, scaleY: 1 }, 1000, { ease: ease.elasticOut });
    }
    trial.isPassFight ||= settings.isSelect(settingKey, false);
    this.checkPass.selected = trial.isPassFight;
  }

  private switchWatching(): void {
    const { instance: trial } = TrialDataCenter;
    trial.isPassFight = !trial.isPassFight;
    this.boxTips.visible = false;
    this.checkPass.selected = trial.isPassFight;
    SettingDataCenter.instance.m_role_setting_tos(settingKey, trial.isPassFight ? 1 : 0);
  }
}
