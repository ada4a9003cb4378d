/*
 * Shows the group that is configured for the current platform, and lets the player activate the
 * reward with a code and then fetch it. Opening looks up the group, asks for the player's state
 * and draws what is already known of it. That state lives in PaymentDataCenter, not here: drawing
 * and sending both read it anew. One button serves both steps, and its label and whether it can be
 * pressed follow from the two status fields.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import type { m_daily_ad_code_info_toc } from '#modules/shop/payment/paymentMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { DailyAdCodeDialogUI } from '#res/qq/DailyAdCodeDialogUI';
import { keepText } from '#ui/dialogs/keepText';
import { GameUtil } from '#ui/GameUtil';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';

const activated = 1;
/** The figure that presents the group. */
const hostess = '10000070';

/**
 * Activation is looked at first, so the reward's status counts for members alone. With
 * activate_status 1 and a taken reward the label is 次日重置, and canSend is false.
 */
const buttonLabel = ({ activate_status, reward_status }: m_daily_ad_code_info_toc) => {
  if (activate_status !== activated) return '立即激活';
  if (reward_status === MissionStatus.Ready) return '领 取';
  return reward_status === MissionStatus.Taken ? '次日重置' : '未激活';
};

/** Whether the button does something: for players who aren't members yet, and for members whose reward waits. */
const canSend = ({ activate_status, reward_status }: m_daily_ad_code_info_toc) =>
  activate_status !== activated || reward_status === MissionStatus.Ready;

/** The players' group of the platform, and the daily reward for its members. */
export class DailyAdCodeDialog extends DailyAdCodeDialogUI {
  private rewards!: UIList<GoodsItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.rewards = UIList.SetUIList(this, this.rewardBox, GoodsItem);
    this.rewards.SetSpace(12);
    this.rewards.isBoxCenter = true;
    keepText(this.codeInput);
    // Both stay hidden until Refresh finds the player's state; until then emptyTips stands in
    // their place.
    this.infoBox.visible = this.modelBox.visible = false;
    const { modelBox } = this;
    const place = { px: modelBox.width / 2, py: modelBox.height, scale: 0.88 };
    GameUtil.createAndShowT8AnimationGrp(hostess, ESkeletonType.MODEL_LIHUI, modelBox, place);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, this.send);
  }

  /**
   * Without a group for this platform the dialog closes again before it asks for anything.
   */
  override onOpen(): void {
    const group = ConfigManager.cfg_qq_groupCache.get(GlobalConfig.PlatName);
    if (!group) {
      TipsUtil.showTips('未配置本平台');
      this.close();
      return;
    }
    this.groupTxt.text = group.group_name;
    // An empty qr_code is passed on as it is, so no path to a nameless picture is built.
    this.codeImg.skin = group.qr_code && `${UrlConfig.DAILY_AD_CODE}${group.qr_code}.png`;
    PaymentDataCenter.instance.m_daily_ad_code_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { dailyAdCodeInfo: info } = PaymentDataCenter.instance;
    this.emptyTips.visible = !info;
    if (!info) return;
    const isActivated = info.activate_status === activated;
    this.infoBox.visible = this.modelBox.visible = true;
    this.rewards.array = GoodsVO.GetPItemToVos(info.rewards);
    this.activatedImg.visible = isActivated;
    this.activateBox.visible = !isActivated;
    // Members fetch their reward through the same request, which would otherwise carry the old
    // code along.
    if (isActivated) this.codeInput.text = '';
    this.btnGet.label = buttonLabel(info);
    this.btnGet.disabled = !canSend(info);
    this.SetRedPoint(this.btnGet, info.reward_status === MissionStatus.Ready);
  }

  /**
   * Activating and fetching are the same request; for members the code in it is normally empty.
   * Blanks around a pasted code are cut off, so "三国 " goes out as "三国".
   */
  private send(): void {
    const { dailyAdCodeInfo: info } = PaymentDataCenter.instance;
    if (!info) return;
    if (canSend(info)) PaymentDataCenter.instance.m_daily_ad_code_fetch_tos(this.codeInput.text.trim());
    else TipsUtil.showTips('不可领取');
  }
}
