import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { fightHooks } from '#modules/campaign/fight/fightHooks';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { FamilyZhenBingDialogUI } from '#res/family/FamilyZhenBingDialogUI';
import type { m_wars_conscription_op_toc } from '../../wars/warsMessages.ts';
import { warsEvent } from '../../wars/warsNews.ts';
import { WarDataCenter } from '../WarDataCenter.ts';

const rules = 148;
/** The window's height for members, who don't see the leader's setting. */
const forMembers = 290;
const asks = 0;
const saves = 1;

/** Settings of a war: whether the player's teams follow calls, and whether his deputies may order an attack. */
export class FamilyZhenBingDialog extends FamilyZhenBingDialogUI {
  private warType: number = GameConst.MATCH_TYPE_WAR;
  /** The settings as the server knows them; null before it has answered. */
  private settings: m_wars_conscription_op_toc | null = null;

  protected override initUI(): void {
    this.html.innerHTML = ConfigManager.cfg_game_descCache.get(rules)?.desc ?? '';
    this.selectBox.disabled = this.goatk.disabled = true;
  }

  override onOpen({ war_type }: { readonly war_type?: number }): void {
    this.warType = war_type || GameConst.MATCH_TYPE_WAR;
    const isBetweenServers = fightHooks.isCrossServerWar(this.warType);
    this.titleTxt.text = isBetweenServers ? '军团集结' : '集结设置';
    this.goatk.visible = !isBetweenServers && FamilyDataCenter.instance.isOwner;
    if (!this.goatk.visible) this.fitHeight(forMembers);
    this.addEventListener(warsEvent(this.warType, 'M_WARS_CONSCRIPTION_INFO'), this, this.showSettings);
    WarDataCenter.instance.m_wars_conscription_op_tos_req(this.warType, asks, false, false);
  }

  private get isEdited(): boolean {
    const { settings, selectBox, goatk } = this;
    return settings !== null && (settings.is_auto !== selectBox.selected || settings.is_authorize !== goatk.selected);
  }

  /** The server also repeats the settings after a cut line and on a new day: what the player has changed by then stays. */
  private showSettings(settings: m_wars_conscription_op_toc): void {
    const { isEdited } = this;
    this.settings = settings;
    this.selectBox.disabled = this.goatk.disabled = false;
    if (isEdited) return;
    this.selectBox.selected = settings.is_auto;
    this.goatk.selected = settings.is_authorize;
  }

  protected override onClose(): void {
    const { isEdited, selectBox, goatk, warType } = this;
    if (!isEdited) return;
    WarDataCenter.instance.m_wars_conscription_op_tos_req(warType, saves, selectBox.selected, goatk.selected);
  }
}
