/*
 * Fills one row in a list of wars and answers its taps. UpdateItem keeps the WarTypeVO it gets in
 * war and draws banner, state, times, rewards and red points from it, together with the state held
 * by CsgdWarDataCenter. The tap handlers and isAvailable read the same field, so they act on the
 * war that the row showed last and need UpdateItem to have run first.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { DataCenter } from '#modules/start/login/DataCenter';
import { CrossrealmwarLobbyItemUI } from '#res/csgdwar/CrossrealmwarLobbyItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { beginsAt, endsAt, type WarTypeVO } from '../../wars/WarTypeVO.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { CsgdWarPhase } from '../CsgdWarState.ts';

const wars = () => CsgdWarDataCenter.instance;
/** Shown for a war that hasn't begun or lacks servers. */
const notOpen = '未开启';
const fought = '激战中';
/**
 * Phases without an entry here, such as the one for too few servers, fall back in UpdateItem to a
 * text chosen by whether the war has started.
 */
const states: Readonly<Record<number, string>> = {
  [CsgdWarPhase.Running]: fought,
  [CsgdWarPhase.Truce]: '休战中',
  [CsgdWarPhase.Night]: '夜战中',
};

export const bannerOf = (warType: number) => UrlConfig.getResUIUrl('crossbase', `lobbyItem_bg_${warType}.png`);

/** A war between servers: a tap leads to its land. */
export class CrossrealmwarLobbyItem extends CrossrealmwarLobbyItemUI {
  private war!: WarTypeVO;
  private goods!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'right', GoodsItem, 0.8);
    this.goods.SetSpace(10);
  }

  protected override addClick(): void {
    const { CLOSE_CROSSREALM_WAR_LOBBY_DIALOG } = ModuleCommand;
    this.addOnClick(this, this.bgImg, () =>
      this.whenOpen(() => wars().OpenCsgdWar(this.war.warType, CLOSE_CROSSREALM_WAR_LOBBY_DIALOG)),
    );
    this.addOnClick(this, this.helpBtn, () =>
      this.whenOpen(() => this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_HELP_DIALOG, this.war)),
    );
    this.addOnClick(this, this.rankBtn, () =>
      this.whenOpen(() =>
        this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_RANK_DIALOG, { index: 0, is_last: true, vo: this.war }),
      ),
    );
  }

  /** Before a merge of servers no new war begins; one that goes on can still be entered. */
  private get isAvailable(): boolean {
    // With mergeTime at 0 a war that hasn't started is still available; with a positive mergeTime
    // it has to have started.
    return wars().getIsStart(this.war.warType) || DataCenter.instance.mergeTime <= 0;
  }

  /**
   * Decides at the moment of the tap, not when the row was drawn, so a war that has closed since
   * then brings its tip instead of opening.
   */
  private whenOpen(go: () => void): void {
    if (this.isAvailable) go();
    else TipsUtil.showTips(this.war.war_merge_close_tip);
  }

  UpdateItem({ data: war }: UIListItemData<WarTypeVO>): void {
    this.war = war;
    this.bgImg.skin = bannerOf(war.warType);
    const usual = wars().getIsStart(war.warType) ? fought : notOpen;
    this.stateTxt.text = states[wars().getWarState(war.warType)] ?? usual;
    this.timeTxt.text = `${beginsAt(war.war_start_time)}-${endsAt(war.war_truce_time)}`;
    this.daysTxt.text = war.open_tips;
    const rewards = GoodsVO.GetGoodsVoArr(war.war_preview_reward);
    if (rewards.length > 0) this.goods.array = rewards;
    this.gray = !this.isAvailable;
    // The goods stop taking the mouse, but the greyed row keeps its handlers, so a tap on it can
    // still bring the tip from whenOpen.
    this.goodsBox.mouseEnabled = this.isAvailable;
    // The help button follows the daily gift alone, while the row asks about the whole panel
    // event.
    this.SetRedPoint(this.helpBtn, RedPointMgr.ins.getRedNum(war.panelEvent, war.RED_DAILY_GIFT) > 0);
    this.SetRedPoint(this, RedPointMgr.ins.IsCheckRedPoint(war.panelEvent));
  }
}
