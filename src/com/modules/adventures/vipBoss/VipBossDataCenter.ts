import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { fightHooks } from '#modules/campaign/fight/fightHooks';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { type m_vip_boss_info_toc, m_vip_boss_info_tos } from './vipBossMessages.ts';

/** The first boss is fought from the idle screen, the second one from the trials. */
export const EVipBossType = { VIP_BOSS_TYPE_1: 1, VIP_BOSS_TYPE_2: 2 } as const;

const { VIP_BOSS_7, VIP_BOSS_10 } = PanelEventConstants;
const iconOf = (kind: number) => (kind === EVipBossType.VIP_BOSS_TYPE_1 ? VIP_BOSS_7 : VIP_BOSS_10);

/** Bosses for players of a certain VIP level. Each can be beaten once a day, for some days. */
export class VipBossDataCenter {
  static readonly news = [ModuleCommand.VIP_BOSS_UPDATE_INFO];

  static get instance(): VipBossDataCenter {
    return perRole(VipBossDataCenter);
  }

  /** The kind of boss that was fought last. After the fight, the player goes back to where he is fought from. */
  currVipBossType = 0;
  private readonly infos = new Map<number, m_vip_boss_info_toc>();

  getInfo(kind: number): m_vip_boss_info_toc | undefined {
    return this.infos.get(kind);
  }

  setInfo(info: m_vip_boss_info_toc): void {
    this.infos.set(info.type, info);
  }

  /** Whether the boss is offered to this player today. */
  checkHasConfig(kind: number): boolean {
    const row = ConfigManager.getCfgVipBossByType(kind);
    const hasDays = (this.getInfo(kind)?.remain_days ?? 0) > 0;
    return (
      hasDays &&
      row !== undefined &&
      roleState.vipLevel >= row.vip_level &&
      MenuDataCenter.instance.isIconOpen(iconOf(kind))
    );
  }

  /** Whether the boss's last day is over. Then his screens close. */
  hasLeft(kind: number): boolean {
    const info = this.getInfo(kind);
    return info !== undefined && (info.remain_days <= 0 || !ConfigManager.getCfgVipBossByType(kind));
  }

  readonly m_vip_boss_info_tos = request(m_vip_boss_info_tos, 'type');

  /** Asks for both bosses, also when they haven't been offered before. */
  askForToday(): void {
    for (const kind of Object.values(EVipBossType)) {
      if (ConfigManager.getCfgVipBossByType(kind)) this.m_vip_boss_info_tos(kind);
    }
  }

  fight(kind: number): void {
    // If the player goes back to a fight that he has left, `currVipBossType` stays that of this fight.
    if (LayerManager.rebackFight(GameConst.MATCH_TYPE_VIP_BOSS)) return;
    this.currVipBossType = kind;
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_VIP_BOSS, 0, {
      target_arg: kind,
      finishevent: ModuleCommand.OPEN_VIP_BOSS_RESULT_DIALOG,
    });
  }
}

fightHooks.isVipBossOfTrials = () => VipBossDataCenter.instance.currVipBossType === EVipBossType.VIP_BOSS_TYPE_2;
