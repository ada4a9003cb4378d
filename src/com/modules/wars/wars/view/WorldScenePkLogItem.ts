import { ModuleCommand } from '#core/constants/ModuleCommand';
import { onceHeard } from '#core/net/onceHeard';
import type { p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { MatchDataCenter } from '#modules/contests/match/MatchDataCenter';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WorldScenePkLogItemUI } from '#res/worldScene/WorldScenePkLogItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WorldSceneDataCenter } from '../WorldSceneDataCenter.ts';
import type { p_wars_pk_log } from '../warsMessages.ts';

/** Results of the server with which the left side has won. With all others the right side has. */
const leftWon: readonly number[] = [1, 3];

const sealOf = (isWon: boolean) => `arena/${isWon ? 'arena_shen' : 'arena_bai'}.png`;
/** How far the seals of victory and defeat stand from the middle. */
const besideMiddle = 40;

interface Duel {
  log: p_wars_pk_log;
  warType: number;
  /** The role from whose side the duel is seen. A duel in the chat is seen as by the player who has shown it. */
  viewer: number;
}

/** A duel of two armies in a war. It can be seen again, and shown to others in the chat. */
export class WorldScenePkLogItem extends WorldScenePkLogItemUI {
  private duel!: Duel | null;

  protected override initData(): void {
    this.duel = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.playBtn, this.replay);
    this.addOnClick(this, this.shareBtn, this.chooseChannel);
    this.addOnClick(this, this.btnWorld, () => this.share(ChatDataCenter.WORLD));
    this.addOnClick(this, this.btnFamily, () => this.share(ChatDataCenter.FAMILY));
    this.addOnClick(this, this.leftHead, () => this.openInfo(this.duel?.log.left_profile));
    this.addOnClick(this, this.rightHead, () => this.openInfo(this.duel?.log.right_profile));
  }

  protected override addEvent(): void {
    engine.stage.on(EventType.MOUSE_DOWN, this, this.hideChannels);
  }

  UpdateItem({ data: log, parameter: warType }: UIListItemData<p_wars_pk_log, number>): void {
    this.setSingleData({ log, warType, viewer: roleState.myRoleID });
  }

  setSingleData(duel: Duel, canShare = true): void {
    const { log, warType } = duel;
    this.duel = duel;
    this.timeTxt.text = DateUtil.GetYMDHNS(log.log_time * 1000, DateUtil.TYPE_YMD_TYPE_1);
    this.cityTxt.text = WorldSceneDataCenter.instance.getCityNameByWarType(warType, log.city_id);
    this.showSides(log);
    this.showResult(log);
    this.shareBox.visible = false;
    this.shareBtn.visible = canShare;
    this.shareBtn.gray = !isAmongPlayers(log);
    if (!canShare) this.playBtn.centerX = 0;
  }

  private showSides({ left_profile: left, right_profile: right }: p_wars_pk_log): void {
    for (const [side, profile] of [
      ['left', left],
      ['right', right],
    ] as const) {
      this[`${side}Head`].UpdateRoleProfile(profile);
      this[`${side}Name`].text = profile.role_name;
      CommonPrefixItem.newInstance(this[`${side}Name`], { prefix: 0, qqvipId: profile.qq_vip });
      this[`${side}Power`].text = StringUtil.powerFormat(profile.power);
      this[`${side}Family`].text = `军团：${profile.family_name || '无'}`;
    }
  }

  /** Shows who has won, from the player's side. If he had no part in the duel, from the left one. */
  private showResult({ right_profile: right, win_result }: p_wars_pk_log): void {
    const isOnRight = right.role_id === roleState.myRoleID;
    const isWon = leftWon.includes(win_result) !== isOnRight;
    const { icon, rivalIcon } = this;
    icon.skin = sealOf(isWon);
    rivalIcon.skin = sealOf(!isWon);
    icon.centerX = isOnRight ? besideMiddle : -besideMiddle;
    rivalIcon.centerX = -icon.centerX;
  }

  private openInfo(profile?: p_role_profile): void {
    if (profile?.role_id) TipsUtil.openRoleOtherInfo(profile.role_id, profile.server_key);
    else TipsUtil.showTips('只能查看玩家信息');
  }

  private replay(): void {
    if (!this.duel) return;
    const { log, warType, viewer } = this.duel;
    MatchDataCenter.instance.replay(log.log_id, warType, viewer);
  }

  // ---- showing it to others ----

  private chooseChannel(): void {
    if (this.shareBtn.gray) TipsUtil.showTips('只能分享玩家之间战斗记录');
    else this.shareBox.visible = true;
  }

  private hideChannels(): void {
    const { mouseX, mouseY, width, height } = this.shareBox;
    if (mouseX < 0 || mouseY < 0 || mouseX > width || mouseY > height) this.shareBox.visible = false;
  }

  private share(channel: number): void {
    this.shareBox.visible = false;
    if (!this.duel) return;
    if (channel === ChatDataCenter.FAMILY && DataCenter.myFamilyId === 0) {
      TipsUtil.showTips('请先加入军团');
      return;
    }
    const { log, warType } = this.duel;
    if (!WorldSceneDataCenter.instance.sendSharePkLog(channel, warType, log.log_id)) return;
    onceHeard(() => {
      TipsUtil.showTips('分享成功');
      this.dispatchEvent(ModuleCommand.OPEN_CHAT_DIALOG, channel);
    }, this);
  }

  override destroy(destroyChild = true): void {
    engine.stage.off(EventType.MOUSE_DOWN, this, this.hideChannels);
    super.destroy(destroyChild);
  }
}

/** Whether both armies belong to players, and not to guards or hordes, which have no role. */
export const isAmongPlayers = ({ left_profile: left, right_profile: right }: p_wars_pk_log) =>
  left.role_id > 0 && right.role_id > 0;
