import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import type { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { DataCenter } from '#modules/start/login/DataCenter';
import { KingWarSceneDialogUI } from '#res/worldScene/KingWarSceneDialogUI';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { returnToTab } from '#ui/dialogs/mainPlace';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { landFiles } from '../../wars/landFiles.ts';
import { WarScreen } from '../../wars/WarScreen.ts';
import { KingWarData } from '../KingWarData.ts';
import { KingWarState } from '../KingWarState.ts';
import { awaitedRound, countdownText, isPreparing, totalRounds } from '../rounds.ts';

const { ROUND_START, END } = KingWarState;
/** The help page that explains how somebody becomes emperor. */
const helpPage = 116;
/** The place of the firework, below the notice of the winner. */
const firework = { x: 268, y: 300 };
const gold = (text: string) => ColorUtil.GetColorHtml(HtmlUtil.escape(text), textColor.marked);

/** The gates of the capital, for which the strongest legions fight in rounds. Whoever holds it in the end is emperor. */
export class KingWarSceneDialog extends KingWarSceneDialogUI {
  static override readonly wideLayout: WideLayout = { isPlace: true };
  private screen!: WarScreen;

  protected override initData(): void {
    this.resName = landFiles(GameConst.MATCH_TYPE_KING_WAR);
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.screen = new WarScreen(this, GameConst.MATCH_TYPE_KING_WAR);
    this.helpBtn.visible = this.liangGiftBtn.visible = GlobalConfig.showRecharge;
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    const opens = (button: Button, event: keyof typeof ModuleCommand) =>
      this.addOnClick(this, button, () => this.dispatchEvent(event));
    opens(this.scoreRewardBtn, command.OPEN_KING_WAR_SCORE_AWARD_DIALOG);
    opens(this.rankBtn, command.OPEN_KING_WAR_RANK_DIALOG);
    opens(this.kinginfobtn, command.OPEN_KING_WAR_DOOR_DIALOG);
    opens(this.goBtn, command.OPEN_FAMILY_PALACE_DIALOG);
    opens(this.liangGiftBtn, command.OPEN_SHOP_GRAIN_DIALOG);
    this.addOnClick(this, this.helpBtn, () => this.dispatchEvent(command.OPEN_HELP_DIALOG, helpPage));
    this.addOnClick(this, this.topGuanBtn, this.openHosting);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.KING_WAR_MOVE_TO_CITY, this, this.showCity);
    this.addEventListener(ModuleCommand.KING_MATCH_STATUS, this, this.askForLegions);
  }

  override onOpen(param: { city_id?: number } | null = null): void {
    // The player may come back from a fight that has earned him a reward.
    KingWarData.instance.m_king_match_info_tos_req();
    this.askForLegions();
    this.screen.open(param?.city_id);
    this.Refresh();
  }

  /** Asks which legions take part: the preliminaries decide it, and each round may change it. */
  private askForLegions(): void {
    WarDataCenter.instance.m_war_family_list_tos_req(GameConst.MATCH_TYPE_KING_WAR);
  }

  /** Shows a city with what can be done there. */
  showCity(cityId: number): void {
    this.screen.showCity(cityId);
  }

  protected override Refresh(): void {
    const { status, king_family } = KingWarData.instance;
    this.SetRedPoint(this.scoreRewardBtn, KingWarData.instance.hasReward);
    this.endTips.visible = status === END && Boolean(king_family?.family_id);
    if (this.endTips.visible) this.celebrate();
    if (king_family) {
      const { family_name, owner_name } = king_family;
      this.endDescHtml.innerHTML = `恭喜 ${gold(family_name)} 军团成为本届禁卫军团<br/>军团长 ${gold(owner_name)} 登基为帝`;
    }
    this.screen.refresh();
    this.showTime();
  }

  /** A firework behind the names of the winner. */
  private celebrate(): void {
    const effect = EffectUtil.ShowEffect('firework', this.endTips, true, firework.x, firework.y).scale(2);
    this.endTips.setChildIndex(effect, 0);
  }

  private showTime(): void {
    const { status } = KingWarData.instance;
    const countdown = countdownText(KingWarData.instance);
    const round = `第(${awaitedRound(KingWarData.instance)}/${totalRounds()})轮${isPreparing(status) ? '备战中' : ''}`;
    this.timeTxt.text = countdown ? `${status === END ? '皇城争夺' : round}　${countdown}` : '未开始';
  }

  private openHosting(): void {
    if (KingWarData.instance.status !== ROUND_START) TipsUtil.showTips('本轮还未开始');
    else if (SystemAccess.isSysOpen(PanelEventConstants.KING_WAR)) {
      this.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_DIALOG, true);
    }
  }

  /** Leads players with teams back to the map of the national war, and all others to the main screen. */
  override close(type?: string): void {
    super.close(type);
    if (type !== Dialog.CLOSE) return;
    if (DataCenter.myFamilyId > 0 && WarDataCenter.instance.my_teams.length > 0) {
      this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT);
    } else returnToTab();
  }
}
