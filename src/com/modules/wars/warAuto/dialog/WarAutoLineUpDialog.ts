import { ItemConst } from '#core/constants/ItemConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { roleState, secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { textColor } from '#core/util/palette';
import { StringUtil } from '#core/util/StringUtil';
import { Handler } from '#engine/core/Handler';
import type { Component } from '#engine/ui/Component';
import { Label } from '#engine/ui/Label';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDialog, type LineUpTask, question } from '#modules/heroes/lineUp/LineUpDialog';
import type { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { CommonXiaoHaoItem } from '#modules/items/goods/CommonXiaoHaoItem';
import { SocketCommand } from '#modules/SocketCommand';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { leaveAsking, type Savable } from '#ui/dialogs/unsaved';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { tellIfAway } from '../../wars/editTeam.ts';
import { WarState } from '../../wars/WarState.ts';
import { mostTeams } from '../../wars/WarTeams.ts';
import { LineUpWarAutoSelectView } from '../view/LineUpWarAutoSelectView.ts';

export interface WarTeamTask extends LineUpTask {
  /** The war to which the teams belong. */
  readonly warType: number;
}

/** The editor for the player's teams in a war, with a tab for each. It hands the heroes to whoever has opened it. */
export class WarAutoLineUpDialog extends LineUpDialog {
  declare protected task: WarTeamTask;
  private tabs!: UITab<TabPageWItem>;
  /** The heroes that the player has saved here, by line-up, to show them again if the server refuses them. */
  private readonly arranged = new Map<number, readonly number[]>();
  /** The forage that a march of the team costs, in wars that cost forage. */
  private forage: CommonXiaoHaoItem | null = null;
  /** In other wars, the team's stamina, and when its heroes can be changed again. */
  private stateTxt: Label | null = null;

  protected override initUI(): void {
    super.initUI();
    this.btnOk.label = '确 定';
    const { isFed, isCrossServer } = this.war.type;
    if (isFed) this.forage = this.showBetweenButtons(new CommonXiaoHaoItem());
    if (!isCrossServer) return;
    this.stateTxt = this.showBetweenButtons(new Label());
    Object.assign(this.stateTxt, { fontSize: 22, bold: true, color: textColor.onPaper, align: 'center', leading: 4 });
    this.timer.loop(1000, this, this.showState);
  }

  private showBetweenButtons<View extends Component>(view: View): View {
    return Object.assign(this.actionBox.addChild(view), { centerX: 0, centerY: 0 });
  }

  private get war(): WarState {
    return WarState.of(this.task.warType);
  }

  protected get firstLineUp(): number {
    return this.war.type.Linetype;
  }

  protected get teamCount(): number {
    return this.war.teams.list.length;
  }

  // ---- from team to team ----

  protected override get leadsOn(): boolean {
    return true;
  }

  protected override fillTypes(): void {
    this.tabs = UITab.SetUITab(this, this.typeBox, TabPageWItem, null, this.onTeam, false);
    this.tabs.SetTabSize(108, 56);
    this.tabs.SetSpace(4);
    this.tabs.checkSelectHandler = new Handler(null, ({ data }: UITabData<number>) => this.isOpen(data));
    this.showTabs();
  }

  /** A tab for each team, and one behind them that founds a new team. */
  private showTabs(): void {
    const { teamCount: length } = this;
    this.tabs.array = Array.from({ length: Math.min(mostTeams, length + 1) }, (_, place) =>
      UITab.GetItemData(place, place < length ? `队伍${StringUtil.numberToCN(place + 1)}` : '＋新队', place),
    );
    this.showTab();
  }

  private showTab(): void {
    this.tabs.SetIndex(Math.min(this.teamCount, this.lineUpType - this.firstLineUp));
  }

  /** A new team that was saved on the way to another one gets its tab. */
  protected override Refresh(): void {
    super.Refresh();
    if (this.tabs.array.size !== Math.min(mostTeams, this.teamCount + 1)) this.showTabs();
  }

  private isOpen(place: number): boolean {
    const lineUpType = this.firstLineUp + place;
    if (lineUpType === this.lineUpType) return true;
    const level = WarDataCenter.instance.warAutoTeam(place + 1);
    if (level > roleState.myLevel) {
      TipsUtil.showTips(`${level}级解锁`);
      return false;
    }
    const { teams } = this.war;
    return !tellIfAway(teams.find(teams.typeToTeamId.get(lineUpType) ?? 0));
  }

  private onTeam({ data: place }: UITabData<number>): void {
    const lineUpType = this.firstLineUp + place;
    if (lineUpType === this.lineUpType) return;
    // The tab stays at the present team until the player has decided whether to save it.
    this.showTab();
    leaveAsking(this, this.unsaved, () => this.turnTo(lineUpType));
  }

  private turnTo(lineUpType: number): void {
    const { nation, task } = this;
    this.task = { ...task, lineUpType };
    this.heroSelectView?.destroy();
    this.heroSelectView = null;
    this.nation = nation;
    this.onOpen();
    const arranged = this.arranged.get(lineUpType);
    if (arranged) {
      this.draft.set(arranged);
      this.Refresh();
    }
    this.showTab();
  }

  // ---- its heroes ----

  /** A new team begins without heroes. Only for the very first one the player's best heroes are proposed. */
  protected override get startingLineUp(): readonly number[] {
    const { teams, type } = this.war;
    const isFirst = teams.list.length === 0 && this.lineUpType === type.Linetype;
    const best = isFirst ? HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT) : [];
    return best.filter((heroId) => heroId > 0).length < placeCount ? this.savedLineUp : best;
  }

  protected get picker(): typeof LineUpWarAutoSelectView {
    return LineUpWarAutoSelectView;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    const heroes = new this.picker(this.draft);
    heroes.arrange(this.war, this.lineUpType);
    return heroes;
  }

  protected override showLineUp(): void {
    super.showLineUp();
    this.forage?.setData(ItemConst.COST_FORAGE, WarDataCenter.instance.forageXiaoHao(this.draft.fielded));
    this.showState();
  }

  private showState(): void {
    if (!this.stateTxt) return;
    const { teams } = this.war;
    const left = secondsUntil(teams.lineup_cd_time);
    const isKnown = Boolean(teams.typeToTeamId.get(this.lineUpType));
    const stamina = `体力 ${teams.staminaOf({ hero_list: this.draft.fielded })}`;
    this.stateTxt.text = isKnown && left > 0 ? `${stamina}\n冷却 ${DateUtil.GetMS(left)}` : stamina;
  }

  protected override get leastHeroes(): number {
    return placeCount;
  }

  protected override get answer(): number {
    return SocketCommand.WARS_TEAM_OP;
  }

  /** Saves the team. The editor closes only with the server's answer to this, not with other news of the teams. */
  protected override confirm(): void {
    const { draft } = this;
    const isKnown = draft.equals(this.savedLineUp);
    this.isSent = !isKnown;
    this.changeTo([...draft.heroIds]).save();
    if (isKnown) this.close();
    else closeWhenDone(this, this.answer, undefined, () => draft.equals(this.savedLineUp));
  }

  protected override changeTo(heroIds: number[]): Savable {
    const { lineUpType, callback } = this.task;
    const save = () => {
      this.arranged.set(lineUpType, heroIds);
      callback?.runWith([lineUpType, heroIds]);
    };
    return { question, save };
  }

  protected override onSaved(): void {
    this.close();
  }
}
