import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GameUtil } from '#core/GameUtil';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { RedPointMgr } from '#ui/RedPointMgr';
import { TipsUtil } from '#ui/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { DataCenter } from '../login/DataCenter.ts';
import { TaxDataCenter } from '../tax/TaxDataCenter.ts';
import type { p_war_my_team } from '../wars/warsMessages.ts';

const heroesNeeded = 6;
/** The sub id of the war's red point for forage that can be collected. */
const forageRedId = 30;

/** The national war. */
export class WarDataCenter {
  static get instance(): WarDataCenter {
    return perRole(WarDataCenter);
  }

  // What a team does. Opening rules know the whole war as the sub id 0.
  static readonly TYPE_NONE = 0;
  static readonly TYPE_ATTACK = 1;

  my_teams: p_war_my_team[] = [];
  /** When the army before the player's city retreats, in server seconds. */
  robotEndTime = 0;

  /** Whether the player may enter the war; tells what is missing. */
  checkWar(): boolean {
    if (!GameUtil.isSysOpen(PanelEventConstants.WAR)) return false;
    if (DataCenter.myFamilyId <= 0) {
      TipsUtil.showTips('加入军团,才能参加国战');
      return false;
    }
    if (HeroDataCenter.instance.hero_list.length < heroesNeeded) {
      const text = '您的武将不足&nbsp;{0}&nbsp;人，不能参加国战的进攻和防守，<br/>请尽快获得新武将！';
      askFor(text, heroesNeeded, '前往抽卡', ModuleCommand.OPEN_LOTTERY_DIALOG);
      return false;
    }
    if (this.my_teams.length === 0) {
      const text = '至少拥有&nbsp;{0}&nbsp;支国战部队才能参加国战，请前往组建队伍';
      askFor(text, 1, '前往布阵', ModuleCommand.OPEN_WAR_AUTO_LINE_UP_DIALOG);
      return false;
    }
    return true;
  }

  /** Armies eat forage: the war tells when some can be collected. */
  forageRedPoint(): void {
    const isWaiting = TaxDataCenter.instance.checkRed(GameConst.ITEM_TYPE_FORAGE);
    RedPointMgr.ins.SetRedData(PanelEventConstants.WAR, forageRedId, isWaiting ? 1 : 0);
  }
}

/** Tells how many are missing, and leads to where they come from. */
function askFor(text: string, count: number, okName: string, event: ModuleCommand): void {
  const content = StringUtil.Format(text, ColorUtil.GetColorHtml(count, ColorUtil.FONT_GREEN_2));
  TipsUtil.showDialog(null, content, '提示', () => DispatchManager.dispatchEvent(event), { okName });
}
