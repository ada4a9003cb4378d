/*
 * Draws one race as a card and sends taps on it elsewhere as events. UpdateItem stores the card,
 * then fills pictures, first prize, leader, lock and opening time from the config tables and from
 * TopsActDataCenter. A loop of one second redraws the opening time alone, so the rest changes when
 * UpdateItem runs again. The lock must be set before the opening time, which reads it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { openInfoOf } from '#modules/people/role/openInfoOf';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { TopsActivityRoleItemUI } from '#res/topsActivity/TopsActivityRoleItemUI';
import { ImageUtil } from '#ui/controls/ImageUtil';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RaceStatus, TopsActDataCenter } from '../TopsActDataCenter.ts';

export interface RaceCard {
  readonly index: number;
  readonly act_type: number;
}

/** The day of the server on which the first race begins. */
const firstDay = 2;

/** A race: who leads, what the first place brings, and when it opens. */
export class TopsActivityRoleItem extends TopsActivityRoleItemUI {
  private card!: RaceCard | null;
  /**
   * 0 while the race has no leader; a tap on the hero passes on whatever stands here.
   */
  private leaderId!: number;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.listBox, 'center', GoodsItem, 0.66);
    // Ticks from the start, even before a card has come, which is why countDown returns early
    // without one.
    this.timer.loop(1000, this, this.countDown);
    this.Clean();
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.card) this.dispatchEvent(ModuleCommand.TOPS_ACTIVITY_ITEM_CLICK, this.card);
    });
    this.addOnClick(this, this.linkBtn, () => {
      const race = ConfigManager.cfg_tops_activityCache.get(this.card?.act_type ?? 0);
      if (race) this.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, race.rank_key);
    });
    this.addOnClick(this, this.hero, () => openInfoOf(this.leaderId));
  }

  UpdateItem({ data: card }: UIListItemData<RaceCard>): void {
    this.card = card;
    const { act_type } = card;
    this.goodsIcon.skin = `${UrlConfig.TOPS_ACTIVITY_UI_URL}icon_${act_type}.png`;
    this.titleIcon.skin = `topsActivity/act_tips_${act_type}.png`;
    // A row for places 1 to 3 counts as well as one for place 1 alone, since the filter looks at
    // from_rank only.
    const places = ConfigManager.cfg_tops_activity_rewardsCache.get(act_type) ?? [];
    // Without their numbers, which the list below tells.
    this.rewards.array = places
      .filter(({ from_rank }) => from_rank === 1)
      .flatMap((row) => GoodsVO.parseRewards(row))
      .map(({ typeId }) => GoodsVO.GetVoByTypeId(typeId));
    this.showLeader();
    this.showLock();
    this.countDown();
  }

  /**
   * Tells two empty cases apart: a race without profiles shows that the place is still free, while
   * a race that the server hasn't told of shows no name at all.
   */
  private showLeader(): void {
    const race = TopsActDataCenter.ins.getInfo(this.card!.act_type);
    const leader = race?.top_profiles[0];
    this.leaderId = leader?.role_id ?? 0;
    this.head.visible = leader !== undefined;
    if (leader) this.head.UpdateRoleProfile(leader);
    this.roleNameTxt.text = leader?.role_name ?? (race ? '虚位以待' : '');
    CommonPrefixItem.showFor(this.roleNameTxt, leader);
  }

  /** Greys a race unless it is the one that runs now. */
  private showLock(): void {
    // A current race that is over keeps its flame but is greyed and stamped. A race with no data
    // yet is greyed without a lock, because nothing tells whether it is still ahead.
    const { act_type } = this.card!;
    const { ins: races } = TopsActDataCenter;
    const race = races.getInfo(act_type);
    const isCurrent = act_type === races.cur_act_type;
    this.huoicon.visible = isCurrent;
    this.imgFetched.visible = race?.act_status === RaceStatus.Over;
    this.lock.visible = race !== undefined && races.isAhead(race);
    ImageUtil.setGrayMask(this.bg, !isCurrent || race?.act_status === RaceStatus.Over);
  }

  private countDown(): void {
    if (!this.card) return;
    // For index 3 this gives day 5, and the time left runs to the end of day 4. With 30 hours left
    // the card names the day, with 5 hours left it counts down, and at 0 it says that the race
    // opens soon, as long as the lock still shows.
    const opening = this.card.index + firstDay;
    const left = secondsUntil(DateUtil.getEndTimeByOpenServerDay(opening - 1));
    if (left > secondsPerDay) this.openTxt.text = `第${StringUtil.numberToCN(opening)}天开放`;
    else if (left > 0) this.openTxt.text = `${DateUtil.GetHMS(left)}后开放`;
    else this.openTxt.text = this.lock.visible ? '即将开启' : '';
  }

  Clean(): void {
    this.card = null;
    this.leaderId = 0;
    this.lock.visible = this.imgFetched.visible = this.huoicon.visible = false;
    this.openTxt.text = '';
  }
}
