/*
 * Connects the server's messages about red packets with the data center, the dialogs and the
 * floating packet. Each handler first changes the data, then refreshes the floating packet or
 * sends an event, so whoever listens reads the new state. Packets and the player's own bonuses
 * have an event each. Losing the legion closes the dialogs and clears the data; a completed bonus
 * also gets a dialog of its own, at once or when the player is free.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import type { p_kv3 } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { isPlayerFree } from '#core/sight';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { floatBy } from '#ui/dialogs/comingUp/whenFree';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { whenDue } from '#ui/whenDue';
import { askInLegion } from '../family/askInLegion.ts';
import { FamilyRedPackDialog } from './dialog/FamilyRedPackDialog.ts';
import { FamilyRedPackOpenDialog } from './dialog/FamilyRedPackOpenDialog.ts';
import { FamilyRedPackOpenListDialog } from './dialog/FamilyRedPackOpenListDialog.ts';
import { FamilyRedPackDataCenter } from './FamilyRedPackDataCenter.ts';
import type {
  m_family_hongbao_fetch_toc,
  m_family_hongbao_fetch_update_toc,
  m_family_hongbao_info_toc,
  m_family_hongbao_info_update_toc,
  m_family_hongbao_mission_info_toc,
  m_family_hongbao_mission_send_toc,
  m_family_hongbao_mission_update_toc,
} from './familyRedPackMessages.ts';
import { FamilyRedMissionCompleteTipsDialog } from './view/FamilyRedMissionCompleteTipsDialog.ts';
import { FloatingRedPack } from './view/FloatingRedPack.ts';

const packets = () => FamilyRedPackDataCenter.instance;

/** Keeps the red packets of the legion as the server tells them, and opens their dialogs. */
export class FamilyRedPackController extends BaseController {
  private readonly floating = new FloatingRedPack();
  /**
   * Turns true at the first map and stays so; until then, celebrate shows nothing.
   */
  private isInGame = false;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FamilyRedPackOpenDialog, command.OPEN_FAMILY_REDPACK_OPEN_DIALOG);
    this.addEventListener(command.OPEN_FAMILY_REDPACK_DIALOG, this, this.openPackets);
    this.addEventListener(command.CLOSE_FAMILY_REDPACK_DIALOG, this, () => this.closeDialog(FamilyRedPackDialog));
    this.addEventListener(command.OPEN_FAMILY_REDPACK_OPEN_LIST_DIALOG, this, this.openShares);
    this.addEventListener(command.FAMILY_REDPACK_FETCH_TIMEOUT, this, () => {
      // The data is brought up to date before the others are told, or they would draw the packet
      // that has just run out.
      packets().checkTimek();
      this.tellPackets();
    });
    this.addEventListener(command.ON_QUIT_FAMILY, this, () => {
      // The dialogs go before the data is cleared, so none of them is left to show packets of a
      // legion that the player has quit.
      this.closeDialogs();
      packets().leaveLegion();
      this.tellPackets();
    });
    // Handed over as a function, so that the red point and the floating packet can both ask for
    // the current ends instead of keeping those of the start.
    const ends = () => packets().ends;
    keepCounted(this, () => packets().updateRed(), ends);
    whenDue(this, ends, () => this.floating.refresh());
    this.addEventListener(command.CLOSE_LAST_OPEN_MAIN, this, () => this.floating.refresh());
    // Only the player's own packets have to be asked for: the server sends those of other members by itself.
    askInLegion(this, () => {
      // Nothing is asked for as long as the red packets aren't open to the player.
      if (SystemAccess.isOpen(PanelEventConstants.FAMILY_RED_PACK)) packets().m_family_hongbao_mission_info_tos();
    });
    this.addEventListener(command.FIRST_MAP_ENTER, this, () => {
      this.isInGame = true;
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_HONGBAO_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.FAMILY_HONGBAO_INFO_UPDATE, this.onKind);
    this.addSocketListener(SocketCommand.FAMILY_HONGBAO_FETCH, this.onGrabbed);
    this.addSocketListener(SocketCommand.FAMILY_HONGBAO_FETCH_UPDATE, this.onPacket);
    this.addSocketListener(SocketCommand.FAMILY_HONGBAO_MISSION_INFO, this.onBonuses);
    this.addSocketListener(SocketCommand.FAMILY_HONGBAO_MISSION_SEND, this.onBonusSent);
    this.addSocketListener(SocketCommand.FAMILY_HONGBAO_MISSION_UPDATE, this.onBonus);
  }

  // ---- dialogs ----

  private openPackets(param: unknown): void {
    // Without a legion the player gets a hint and the legion dialog instead of the packets.
    if (DataCenter.myFamilyId <= 0) {
      TipsUtil.showTips('加入军团后可使用红包');
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_DIALOG);
    } else if (GlobalConfig.showRecharge) {
      // With recharging switched off, a member's call opens nothing.
      this.openDialog(FamilyRedPackDialog, param);
    }
  }

  /** Shows who has got how much of a packet. If the dialog is open for another one, it turns to this. */
  private openShares(id: number): void {
    this.showLatest(FamilyRedPackOpenListDialog, id);
  }

  // ---- what the server says ----

  private tellPackets(isNews = false): void {
    // isNews is true for a full list and for a changed packet from the server; a timeout, the
    // player's own grab and quitting leave it false.
    this.floating.refresh(isNews);
    this.dispatchEvent(ModuleCommand.FAMILY_REDPACK_FETCH_UPDATE);
  }

  /**
   * Sends another event than tellPackets, so that listeners can tell the player's bonuses from the
   * packets of the legion.
   */
  private tellBonuses(): void {
    this.floating.refresh();
    this.dispatchEvent(ModuleCommand.FAMILY_REDPACK_MISSION_FETCH_UPDATE);
  }

  private onInfo(info: m_family_hongbao_info_toc): void {
    packets().setInfo(info);
    this.tellPackets(true);
    this.dispatchEvent(ModuleCommand.FAMILY_REDPACK_INFO);
  }

  private onKind({ update_info }: m_family_hongbao_info_update_toc): void {
    // Before the full list has come there may be nothing to put the record into; it is then left
    // out, but the event still goes out.
    packets().infoList?.set(update_info.type, update_info);
    this.dispatchEvent(ModuleCommand.FAMILY_REDPACK_UPDATE, update_info.type);
  }

  private onGrabbed({ id, fetch_times, max_times, daily_gold }: m_family_hongbao_fetch_toc): void {
    // Two of the counters have other names in the data center than in the message, so they are
    // mapped here one by one.
    Object.assign(packets(), { fetchTimes: fetch_times, maxTimes: max_times, daily_gold });
    this.tellPackets();
    // Comes last, so the list of shares opens for the grabbed packet when the counters are already
    // new.
    this.dispatchEvent(ModuleCommand.OPEN_FAMILY_REDPACK_OPEN_LIST_DIALOG, id);
  }

  private onPacket({ update_fetch }: m_family_hongbao_fetch_update_toc): void {
    packets().updateFetch(update_fetch);
    this.tellPackets(true);
  }

  private onBonuses({ list }: m_family_hongbao_mission_info_toc): void {
    // The message carries the whole list, so it replaces the former one; single changes come
    // through onBonus.
    packets().mission_info_List = list;
    this.tellBonuses();
  }

  private onBonusSent({ id }: m_family_hongbao_mission_send_toc): void {
    // A bonus that was sent no longer waits, so it leaves the list before the floating packet is
    // refreshed.
    packets().deleteMissionFetch(id);
    TipsUtil.showTips('红包发送成功');
    this.tellBonuses();
  }

  private onBonus({ info }: m_family_hongbao_mission_update_toc): void {
    packets().updateMissionFetch(info);
    this.tellBonuses();
    // Follows the update, so the data already holds the bonus when its dialog appears.
    this.celebrate(info);
  }

  private celebrate(bonus: p_kv3): void {
    const isOpen = packets().isShown && SystemAccess.isOpen(PanelEventConstants.FAMILY_RED_PACK);
    // Kept as a function, since the dialog may have to wait: it is created only when it is really
    // shown.
    const show = () => new FamilyRedMissionCompleteTipsDialog().init(bonus);
    // Left out altogether, not put off, if the player isn't on a map yet or the packets are hidden
    // or not open to him.
    if (!this.isInGame || !isOpen) return;
    // Not now if the player is busy: it would cover the result of a fight, for instance.
    if (isPlayerFree()) show();
    else floatBy(this, show);
  }
}
