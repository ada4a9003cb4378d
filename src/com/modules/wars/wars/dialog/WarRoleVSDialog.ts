/*
 * Shows two opposing armies flying in from above and below, followed by a mark, and lets the
 * player watch their fight. `onOpen` stores the pair and fills the two panels; `watch` later reads
 * the stored pair for the fight request and its names, then closes the dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { WarRoleVSDialogUI } from '#res/war/WarRoleVSDialogUI';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarCodes } from '../WarCodes.ts';
import { warCityRow } from '../WarTypeVO.ts';
import type { p_war_march } from '../warsMessages.ts';

const battleMap = 3_010_001;
const flight = { above: 640, below: 1280, ms: 700 };
const mark = { delay: 600, ms: 500, scale: 3 };
const shape = ease.backOutBy(0.8);

/** Two armies that fight each other. One can watch it. */
export class WarRoleVSDialog extends WarRoleVSDialogUI {
  private armies: readonly p_war_march[] = [];

  protected override initData(): void {
    this.resName = UrlConfig.WAR_FIGHT_RES;
  }

  protected override initUI(): void {
    const { upperArmy, lowerArmy, vsImg } = this;
    Tween.from(upperArmy, { y: upperArmy.y - flight.above }, flight.ms, { ease: shape });
    Tween.from(lowerArmy, { y: lowerArmy.y + flight.below }, flight.ms, { ease: shape });
    vsImg.visible = false;
    // The mark starts at 600 ms, while the 700 ms flights are still ending, and settles at about
    // 1100 ms. Until it starts it is hidden, or it would stand there at full size before its own
    // entry.
    this.timer.once(mark.delay, this, () => {
      vsImg.visible = true;
      Tween.from(vsImg, { alpha: 0, scaleX: mark.scale, scaleY: mark.scale }, mark.ms, { ease: shape });
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.lockBtn, this.watch);
  }

  override onOpen(armies: [left: p_war_march, right: p_war_march]): void {
    this.armies = armies;
    // The side picks the panel, not the place in the pair: whatever isn't `SIDE_ATTACK` goes to
    // `lowerArmy`.
    for (const army of armies) (army.side === WarCodes.SIDE_ATTACK ? this.upperArmy : this.lowerArmy).setArmy(army);
  }

  private watch(): void {
    const { cityWar, cityId } = WarDataCenter.instance;
    const map = ConfigManager.cfg_pvp_mapCache.get(battleMap);
    const attacker = this.armies.find(({ side }) => side === WarCodes.SIDE_ATTACK);
    // Without a row for the map no fight is requested, yet the dialog still closes.
    if (map) {
      FightDataCenter.instance.m_fight_start_tos(cityWar, cityId, {
        ...this.namesOver(warCityRow(cityWar, cityId)?.name ?? map.name),
        scenename: map.scenename,
        finishevent: ModuleCommand.FIGHT_CONTEST_DATA,
        target_arg: attacker?.troop_id ?? 0,
      });
    }
    this.close();
  }

  /** The names that the fight shows for both sides. If the player himself fights, his enemy is named after the place. */
  private namesOver(place: string): { targetname: string; leftname: string } {
    const own = this.armies.find(({ actor_id }) => actor_id === roleState.myRoleID);
    if (own) {
      const isDefending = own.side === WarCodes.SIDE_DEFEND;
      return isDefending ? { targetname: roleState.myRoleName, leftname: place } : { targetname: place, leftname: '' };
    }
    // Here the order of the pair counts, not the side: the first army gives `leftname`, even if it
    // defends.
    const [left, right] = this.armies;
    return { targetname: right.actor_name, leftname: left.actor_name };
  }
}
