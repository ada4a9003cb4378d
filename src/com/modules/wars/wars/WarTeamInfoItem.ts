import { roleState, secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { textColor } from '#core/util/palette';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { WarTeamInfoItemUI } from '#res/war/WarTeamInfoItemUI';
import { isTold } from '#ui/dialogs/questions';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { arrivalOf } from './arrivals.ts';
import { CityOrders } from './CityOrders.ts';
import { battleOf } from './cityOfTeam.ts';
import { recallTeam } from './teamOrders.ts';
import type { WarCityVO } from './WarCityVO.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { noTeam, restOf, strongestOf } from './WarTeams.ts';
import { warsHooks } from './warsHooks.ts';
import type { p_war_my_team } from './warsMessages.ts';
import { warTraits } from './warTraits.ts';

const { WAR_TEAM_STATUS_DEAD, WAR_TEAM_STATUS_FML_CAMP, WAR_TEAM_STATUS_WALK } = WarCodes;

interface TeamLook {
  war_type: number;
  /** The ids of the chosen teams, in lists where several can be chosen. */
  ticked?: ReadonlySet<number>;
  /** On paper, texts have no outline. */
  isOnPaper?: boolean;
  /** Whether the list of teams has come. By default, that is what the screen waits for. */
  isKnown?: boolean;
  /** Hides what the team does, as the screen shows something else in this place. */
  isQuiet?: boolean;
}

/** One of the player's teams: its strongest hero, what it does, and how long it has to march or rest. */
export class WarTeamInfoItem extends WarTeamInfoItemUI {
  private team!: p_war_my_team | null;
  private look!: TeamLook | null;

  protected override initData(): void {
    this.team = null;
    this.look = null;
  }

  protected override initUI(): void {
    // As often as the map, whose armies count down to the same moment.
    this.timer.loop(250, this, this.showState);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.cheHuibtn, () => recallTeam(this.look!.war_type, this.team!));
    this.addOnClick(this, this.watchBtn, () => {
      const { battle } = this;
      if (battle) new CityOrders(battle).watch();
    });
  }

  UpdateItem({ index, data: given, parameter }: UIListItemData<p_war_my_team, TeamLook>, isSelect = false): void {
    const data = given === noTeam ? null : given;
    const level = WarDataCenter.instance.warAutoTeam(index + 1);
    const isLocked = roleState.myLevel < level;
    const hero = strongestOf(data?.hero_list ?? []);
    this.team = data;
    this.look = parameter;
    if (parameter.isOnPaper) Object.assign(this.descTxt, { stroke: 0, color: textColor.onPaper });
    this.heroBg.skin = `common/itemBg${hero ? HeroDataCenter.getColorByHeroOrCfgHero(hero) : 0}.png`;
    this.headImg.skin = hero ? UrlConfig.getHeroHead(hero.type_id) : '';
    this.lockIcon.visible = !data && isLocked;
    const isFree = !data && !isLocked && (parameter.isKnown ?? isTold(this));
    this.btnAdd.visible = isFree;
    this.isSelect = isSelect;
    this.showState();
    if (!data) this.descTxt.innerHTML = isLocked ? `${level}级解锁` : isFree ? '编组' : '';
  }

  private get battle(): WarCityVO | undefined {
    const { team, look } = this;
    return team && look ? battleOf(team, look.war_type) : undefined;
  }

  private showState(): void {
    const { team, look, markBg, markTxt, cheHuibtn, descTxt } = this;
    markTxt.text = team ? markOf(team, look!.war_type) : '';
    markBg.visible = markTxt.text !== '';
    this.watchBtn.visible = this.battle !== undefined;
    cheHuibtn.visible = team?.status === WAR_TEAM_STATUS_FML_CAMP;
    descTxt.visible = !cheHuibtn.visible && !(team && look?.isQuiet);
    if (!team) return;
    const state = revivalsLeft(team, look) || WarDataCenter.instance.troopsStatusDesc(team, look?.war_type);
    descTxt.innerHTML = look?.isOnPaper ? state : ColorUtil.lighten(state);
  }

  set isSelect(value: boolean) {
    const { team, look } = this;
    this.selectItem.visible = team !== null && (look?.ticked?.has(team.team_id) ?? value);
  }
}

/** How often a fallen team can still be revived, in lists where the player chooses whom to revive; else empty. */
function revivalsLeft({ status, cur_revive_times }: p_war_my_team, look: TeamLook | null): string {
  if (!look?.ticked || status !== WAR_TEAM_STATUS_DEAD) return '';
  const left = WarState.of(look.war_type).teams.max_revive_times - cur_revive_times;
  return left > 0 ? `可复活${ColorUtil.GetColorHtml(left, ColorUtil.FONT_GREEN)}次` : '已达上限';
}

/** The text over a team's head. “复活” offers a revival, but not in a campaign or while the server leads the teams. */
function markOf(team: p_war_my_team, warType: number): string {
  // Below this text lies the button that calls the team back.
  if (team.status === WAR_TEAM_STATUS_FML_CAMP) return '军团大营';
  if (team.status === WAR_TEAM_STATUS_WALK) return marchOf(team, warType);
  if (team.status !== WAR_TEAM_STATUS_DEAD) return restOf(team);
  return warTraits(warType).isCampaign || warsHooks.isHosted(warType) ? '阵 亡' : '复 活';
}

/** How long a team still marches; empty if the server hasn't told. */
function marchOf(team: p_war_my_team, warType: number): string {
  const left = secondsUntil(arrivalOf(team, warType));
  return left > 0 ? DateUtil.GetMS(left) : '';
}
