import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { WarCityTipItemUI } from '#res/war/WarCityTipItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { tellIfGreaterWar } from '../../wars/obstacles.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import { isOver, type WarFightHelpVO } from '../WarFightHelpVO.ts';
import type { p_war_fight_help } from '../warMessages.ts';

const { TYPE_ATTACK, TYPE_DEFEND, TYPE_NONE } = WarCodes;
const { TYPE_CITY_WAR } = WarDataCenter;
/** The sub id under which opening rules know the defence of cities. */
const defence = 6;
const settleMs = 700;
/** The pictures that say what the player's teams do there. */
const Sign = { Attacking: 1, Defending: 2, Marching: 3, Fallen: 4 } as const;

/** A city that is fought for, or an order of the legion. */
export class WarCityTipItem extends WarCityTipItemUI {
  private entry!: WarFightHelpVO | null;
  /** When this row got another city. A tap right after that was meant for the former one. */
  private replacedAt!: number;

  protected override initData(): void {
    this.entry = null;
    this.replacedAt = -settleMs;
  }

  protected override initUI(): void {
    this.timer.loop(1000, this, this.showText);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.lineupBtn, this.join);
  }

  UpdateItem({ data: entry }: UIListItemData<WarFightHelpVO>): void {
    const { fight, side, isJoined } = entry;
    const [reward] = fight?.rewards.slice(-1) ?? [];
    if (this.entry && this.entry.cfg !== entry.cfg) this.replacedAt = engine.clock.now();
    this.entry = entry;
    this.titleTxt.text = entry.title;
    this.flagBox.visible = fight !== null;
    this.flagIcon.skin = `worldMap/flag_bg${WarState.of(GameConst.MATCH_TYPE_WAR).sideOf(fight?.family_id ?? 0)}.png`;
    this.flagTxt.text = entry.flag;
    this.headImg.skin = entry.headIcon;
    this.myStatusIcon.visible = isJoined;
    this.goods.visible = reward !== undefined;
    if (reward) this.goods.SetGoodsVoData(GoodsVO.GetVoByTypeId(reward));
    this.lineupBtn.label = side === TYPE_ATTACK ? '进 攻' : side === TYPE_DEFEND ? '防 守' : '查 看';
    this.showText();
  }

  private showText(): void {
    const { fight, notice, cfg, side, isFallen, arrival = 0 } = this.entry ?? {};
    const isMarching = secondsUntil(arrival) > 0;
    const standing = side === TYPE_ATTACK ? Sign.Attacking : Sign.Defending;
    this.myStatusIcon.skin = `war/my_status_${isMarching ? Sign.Marching : isFallen ? Sign.Fallen : standing}.png`;
    if (fight) this.html.innerHTML = textOf(fight, isMarching ? arrival : 0, cfg!.name);
    else if (notice) this.html.innerHTML = HtmlUtil.escape(notice.content);
  }

  /** Sends the player to the fight. Capitals are attacked by the whole legion, so its leaders go to the map instead. */
  private join(event: StageEvent): void {
    if (engine.clock.now() < this.replacedAt + settleMs) {
      event.stopPropagation();
      return;
    }
    const { side, cfg } = this.entry!;
    const isForAll = cfg.type >= GameConst.WARS_CITY_TYPE_DU && FamilyDataCenter.instance.isSecOwner;
    if (side === TYPE_NONE || isForAll) {
      this.dispatchEvent(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, cfg.id);
    } else if (SystemAccess.isSysOpen(PanelEventConstants.WAR, side === TYPE_DEFEND ? defence : TYPE_CITY_WAR)) {
      event.stopPropagation();
      // While the war for the throne is fought, no team can be sent.
      if (tellIfGreaterWar(GameConst.MATCH_TYPE_WAR)) return;
      this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: side, city_id: cfg.id });
    }
  }
}

/** Who attacks, and when. While a team of the player marches there, the time of its arrival instead. */
function textOf(fight: p_war_fight_help, arrival: number, city: string): string {
  const left = secondsUntil(fight.time);
  const green = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN_2);
  const name = HtmlUtil.escape(fight.family_name);
  const now = isOver(fight) ? '免战中...' : '交战中...';
  if (arrival > 0) return `[${name}]<br/>我军${green(DateUtil.GetHMS(secondsUntil(arrival)))}后到达${green(city)}`;
  const what = left > 0 ? `将于${green(DateUtil.GetHMS(left))}后进攻${green(city)}` : now;
  return `[${name}]<br/>${what}`;
}
