/*
 * Shows what buying one tier's deluxe edition brings, and sends the purchase. Opening looks up the
 * tier and its edition; if either is missing, it reports the numbers and closes. Otherwise the
 * tier's buy_list is turned into goods for two lists, one for the whole and one for what is ready.
 * The buy button later sends the type and level stored on opening.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { SentryUtils } from '#core/log/SentryUtils';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SocketCommand } from '#modules/SocketCommand';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareWarMakesBuyDialogUI } from '#res/welfare/WelfareWarMakesBuyDialogUI';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { editionOf, WarMakesDataCenter } from '../WarMakesDataCenter.ts';

export interface MakesTier {
  readonly type: number;
  readonly level: number;
}

/** Sells the deluxe edition of a tier. Above stand all rewards that it adds, below those that can be taken at once. */
export class WelfareWarMakesBuyDialog extends WelfareWarMakesBuyDialogUI {
  private tier!: MakesTier;
  private sum!: UIGoodsListViewH;
  private atOnce!: UIGoodsListViewH;

  protected override initUI(): void {
    this.sum = UIGoodsListViewH.setListView(this, this.sumList, 'center');
    this.atOnce = UIGoodsListViewH.setListView(this, this.singleList, 'center');
  }

  protected override addClick(): void {
    // The handler is bound once and reads the tier at the time of the tap, so it follows the
    // latest opening.
    this.addOnClick(this, this.btnBuy, () => {
      closeWhenDone(this, SocketCommand.FULI_TOKEN_BUY);
      WarMakesDataCenter.instance.m_fuli_token_buy_tos(this.tier.type, this.tier.level);
    });
  }

  override onOpen(wanted: MakesTier): void {
    this.tier = wanted;
    const { type, level } = wanted;
    const tier = WarMakesDataCenter.instance.getTier(type, level);
    const edition = editionOf(type, level);
    // Both are needed below: the tier for the reward lists, the edition for name, price and gold.
    // Returning here keeps the rest from reading a missing one.
    if (!tier || !edition) {
      const place = `type = ${type}, level = ${level}`;
      SentryUtils.sendWarningMsg(`WelfareWarMakesBuyDialog ${place}`);
      TipsUtil.showTips(`数据错误。 ${place}`);
      this.close();
      return;
    }
    // Type 1, level 2 and key 7 look up "1_2_7". A key without a row adds nothing to either list.
    const listed = tier.buy_list.flatMap(({ key, val }) => {
      const row = ConfigManager.cfg_fuli_tokenCache.get(`${type}_${level}_${key}`);
      return row ? [{ goods: GoodsVO.parseRewards(row, 'buy_reward_'), isReady: val === MissionStatus.Ready }] : [];
    });
    const now = listed.filter(({ isReady }) => isReady).flatMap(({ goods }) => goods);
    // The gold comes from the edition, not from buy_list, so it is added separately to the lower
    // list. That list gets it even when no reward is ready.
    const gold = GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, edition.gold);
    this.posterImg.skin = UrlConfig.getResUIUrl('welfare', `war_${type}_bg4.png`);
    this.titleTxt.text = `豪华版${edition.name}·${level}阶`;
    this.btnBuy.label = `${edition.price}元购买`;
    this.sum.array = GoodsVO.GetSumGoodsVo(listed.flatMap(({ goods }) => goods));
    this.atOnce.array = GoodsVO.GetSumGoodsVo([...now, gold]);
  }
}
