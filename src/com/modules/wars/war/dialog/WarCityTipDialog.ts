import type { cfg_wars_city } from '#core/config/tables/war';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { ColorUtil } from '#core/util/ColorUtil';
import { HandEff } from '#modules/start/guide/HandEff';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarCityTipDialogUI } from '#res/war/WarCityTipDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { hintAtHosting, runDots, showHosting } from '../../wars/hostingHint.ts';
import { askForFirstTeam } from '../../wars/teamOrders.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { freeStates } from '../../wars/WarTeams.ts';
import type { p_war_my_team } from '../../wars/warsMessages.ts';
import { FightNews, fightChoices } from '../FightNews.ts';
import { loadLandSoon } from '../loadLandSoon.ts';
import { WarCityTipItem } from '../view/WarCityTipItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import { hasBegun, isOver, WarFightHelpVO } from '../WarFightHelpVO.ts';
import type { m_war_fight_help_toc } from '../warMessages.ts';

const { WAR_ENEMY_ATTACK } = PanelEventConstants;
const { TYPE_DEFEND } = WarCodes;
const green = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN_2);

/** The cities where the player's legion attacks or is attacked, and its orders. */
export class WarCityTipDialog extends WarCityTipDialogUI {
  /** Until the present list has come, those entries of the last one that aren't over. */
  private entries = WarFightHelpVO.listOf(FightNews.instance.help).filter(({ fight }) => !fight || !isOver(fight));
  /** Whether the present list has come. */
  private isListKnown = false;
  private rows!: UIList<WarCityTipItem>;

  protected override initData(): void {
    // The poster takes a good part of the window: without it, the list would seem to hang in the air.
    this.resName = [UrlConfig.WAR_RES, UrlConfig.WORLD_MAP_RES, UrlConfig.getResUIUrl('events', 'framed_legions.png')];
  }

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.list, WarCityTipItem, this.showCity, false);
    this.rows.SetSpace(0, 8);
    this.emptyTips.UpdateInfo('当前没有发生大型战役');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => {
      if (this.isEngaged) this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_DIALOG);
      else if (WarDataCenter.isCityWarOpen) this.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
      else this.offerHelp();
    });
    this.addOnClick(this, this.cbox, () => {
      fightChoices.hidesPaths = this.cbox.selected;
      this.dispatchEvent(ModuleCommand.HIDE_WAR_PATH);
    });
    this.addOnClick(this, this.selectBox, () => {
      fightChoices.isListUnwanted = this.selectBox.selected;
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.WAR_FIGHT_HELP_TOC, this, this.setData);
    // After the player has sent a team somewhere, that city comes first in the list.
    this.addEventListener(ModuleCommand.WAR_ROLE_TEAM_UPDATE, this, this.ask);
  }

  override onOpen(): void {
    this.cbox.selected = fightChoices.hidesPaths;
    this.selectBox.selected = fightChoices.isListUnwanted;
    loadLandSoon(this);
    this.Refresh();
    // Cities with teams of the player come first, so these have to be known.
    WarDataCenter.instance.m_wars_team_info_tos_req(GameConst.MATCH_TYPE_WAR);
    this.ask();
  }

  private ask(): void {
    WarDataCenter.instance.m_war_fight_help_tos_req();
  }

  private setData(help: m_war_fight_help_toc): void {
    this.isListKnown = true;
    FightNews.instance.markRead();
    this.entries = inTheirPlaces(this.entries, WarFightHelpVO.listOf(help));
    if (this.entries.length === 0) MenuDataCenter.instance.delTipsIcon(WAR_ENEMY_ATTACK);
    this.drawAnew();
  }

  private get isEngaged(): boolean {
    return this.entries.some(({ isJoined }) => isJoined);
  }

  protected override Refresh(): void {
    this.rows.array = this.entries;
    this.emptyTips.visible = this.entries.length === 0;
    this.btnGo.disabled = !this.isListKnown;
    showHosting(this.btnGo, GameConst.MATCH_TYPE_WAR);
    const leadsToHosting = !this.isEngaged && WarDataCenter.isCityWarOpen;
    if (leadsToHosting && this.entries.length > 0) hintAtHosting(this.btnGo, GameConst.MATCH_TYPE_WAR);
    else HandEff.removeEff(this.btnGo);
    if (leadsToHosting) return;
    this.btnGo.label = this.isEngaged ? '我的部队' : '协助防守';
    runDots(this.btnGo, false);
  }

  /** For the days before legions fight each other: sends a free team of the player to defend one of the cities. */
  private offerHelp(): void {
    const war = WarDataCenter.instance;
    const targets = this.entries.filter(({ side }) => side === TYPE_DEFEND);
    const target = ArrayUtil.anyOf(targets);
    const team = war.my_teams.find(({ status }) => freeStates.includes(status));
    if (!target) TipsUtil.showTips('没有可参与的城战');
    else if (war.my_teams.length === 0) askForFirstTeam(GameConst.MATCH_TYPE_WAR);
    else if (!team) TipsUtil.showTips('没有可派遣的部队');
    else this.sendHelp(team, target.cfg);
  }

  private sendHelp({ team_id, hero_list }: p_war_my_team, { id, name }: cfg_wars_city): void {
    const war = WarDataCenter.instance;
    const forage = war.forageXiaoHao(hero_list);
    if (forage > DataCenter.forage) {
      TipsUtil.showTips('粮草不足');
      this.dispatchEvent(ModuleCommand.OPEN_TAX_FORAGE_DIALOG);
      return;
    }
    const text = `派遣队伍前往防守${green(name)}，本次派遣消耗${green(forage)}粮草，是否派遣？`;
    TipsUtil.showDialog(this, text, '', () => war.m_wars_operate_tos_req(TYPE_DEFEND, id, { team_id }));
  }

  private showCity({ data }: UIListItemData<WarFightHelpVO>): void {
    if (!WarDataCenter.instance.checkWar()) return;
    this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, data.cfg.id);
  }

  /** Marches cost forage, so the top of the screen shows how much the player has. */
  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_FORAGE;
  }
}

/**
 * Keeps every listed city in its place, even when its fight is over or he would come too late, and adds new ones at the
 * end: nothing moves away from the player's finger. Only cities to which he has sent a team come to the top.
 */
function inTheirPlaces(before: readonly WarFightHelpVO[], now: readonly WarFightHelpVO[]): WarFightHelpVO[] {
  const isSame = (one: WarFightHelpVO) => (other: WarFightHelpVO) =>
    one.cfg === other.cfg && (one.notice === null) === (other.notice === null);
  const left = [...now];
  const kept = before.flatMap((one) => {
    const place = left.findIndex(isSame(one));
    // A city may be attacked by several legions: each entry is matched only once.
    if (place >= 0) return left.splice(place, 1);
    if (!one.fight || !hasBegun(one.fight)) return [];
    one.isMissed = true;
    return one;
  });
  const all = [...kept, ...left];
  return [...all.filter(({ isJoined }) => isJoined), ...all.filter(({ isJoined }) => !isJoined)];
}
