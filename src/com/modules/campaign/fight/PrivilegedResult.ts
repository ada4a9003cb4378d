import { GlobalConfig } from '#core/GlobalConfig';
import type { p_item } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import type { Box } from '#engine/ui/Box';
import { Dialog } from '#engine/ui/Dialog';
import type { RichText } from '#engine/ui/RichText';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForeverPrivilegeDataCenter } from '#modules/shop/foreverPrivilege/ForeverPrivilegeDataCenter';
import { ForeverPrivilegeEffect } from '#modules/shop/foreverPrivilege/ForeverPrivilegeEffect';
import { privilegedReward } from '#modules/shop/foreverPrivilege/privilegedReward';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { reviewed } from './resultButtons.ts';

type ResultScreen = BaseDialog & { readonly rewardBox: Box; readonly showPrivilege: RichText };

/** Where the badge of the privilege stands on the screen. */
const badge = { x: 90, y: 335 };

/** Rewards in the result of a fight, with the bonus of a privilege. Without the privilege, the bonus is put aside. */
export class PrivilegedResult {
  private readonly screen: ResultScreen;
  private readonly type: number;
  private isPuttingAside = false;

  constructor(screen: ResultScreen, type: number) {
    this.screen = screen;
    this.type = type;
  }

  show(rewards: readonly p_item[]): void {
    const { rewardBox, showPrivilege } = this.screen;
    UIHTMLDiv.SetUIHTMLDiv(showPrivilege, 22, textColor.goodOnNight, 8, 'center');
    const list = rewardBox.addChild(new CommonRewardList());
    list.size(rewardBox.width, rewardBox.height);
    const won = GoodsVO.GetPItemToVos(rewards);
    list.setData(won, ForeverPrivilegeDataCenter.instance.getListShowParamete(this.type));
    this.tellOfPrivilege(won);
  }

  private tellOfPrivilege(won: readonly GoodsVO[]): void {
    const raised = GlobalConfig.showRecharge ? privilegedReward(this.type, won) : null;
    if (!raised) return;
    const { privilege, goods } = raised;
    const bonus = `【${goods.name}x${privilege.bonusOf(goods.num)}】`;
    this.isPuttingAside = !privilege.isActivate;
    this.screen.showPrivilege.innerHTML = privilege.isActivate
      ? `特权提升获得：${bonus}(已激活)`
      : `${bonus}已存入【${privilege.cfg.name}】<br/>${ColorUtil.GetColorHtml('【激活后可领取】', textColor.badOnNight)}`;
  }

  /**
   * Lets the bonus that is put aside fly to its badge, and closes the screen then. If the player has chosen something else,
   * it closes at once.
   */
  beforeClosing(closeType: string | undefined, close: () => void): void {
    const isFlying = this.isPuttingAside && closeType !== reviewed && closeType !== Dialog.CANCEL;
    this.isPuttingAside = false;
    if (!isFlying) {
      close();
      return;
    }
    const { x, y, width, height } = this.screen.rewardBox;
    const rewards = { x: x + width / 2, y: y + height / 2 };
    ForeverPrivilegeEffect.newInstance(this.screen, rewards, badge, this.type, this, close);
  }
}
