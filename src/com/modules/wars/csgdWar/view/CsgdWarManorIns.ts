/*
 * Sums up a legion's land in one war and leads to the dialogs about it. onParameter has to run
 * first, because it sets the war state and the small map that Refresh draws from. onOpen sends its
 * requests and then calls Refresh at once, so what is already known shows before the answers come.
 * Refresh also sets isRipe, which decides what the details button says and what collect does.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CsgdWarManorInsUI } from '#res/csgdwar/CsgdWarManorInsUI';
import { isTold } from '#ui/dialogs/questions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { collectYield, showGrown } from '../../war/cityRewards.ts';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { WarLandView } from '../../war/WarLandView.ts';
import { showHosting } from '../../wars/hostingHint.ts';
import { WarState } from '../../wars/WarState.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';

/** What the legion holds in a war between servers: the land in small, and what has grown in the cities. */
export class CsgdWarManorIns extends CsgdWarManorInsUI {
  private war!: WarState;
  private land!: WarLandView;
  /** Whether the yield of a city can be taken. */
  private isRipe!: boolean;

  onParameter(warType: number): void {
    const { landBox } = this;
    this.war = WarState.of(warType);
    this.land = landBox.addChild(new WarLandView(warType, landBox.height));
    this.land.fill(landBox);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.detailsBtn, this.collect);
    this.addOnClick(this, this.cityBtn, () => this.dispatchEvent(command.OPEN_CROSSREALM_WAR_FIGHT_TIPS_DIALOG));
    this.addOnClick(this, this.tuoguanBtn, () => this.dispatchEvent(command.OPEN_CSGD_WAR_AUTO));
    this.addOnClick(this, this.helpBtn, () => this.dispatchEvent(command.OPEN_CSGD_WAR_HELP_DIALOG));
  }

  override onOpen(): void {
    const { warType } = this.war.type;
    CsgdWarDataCenter.instance.m_csm_war_family_city_tos(warType);
    // The legion's cities are asked for at each opening, the list of cities just while the war's
    // state isn't known yet.
    if (!this.war.isKnown) WarDataCenter.instance.m_wars_city_sm_list_tos_req(warType);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { familyCities, type } = this.war;
    const { warType, panelEvent, cityGroups, RED_DAILY_GIFT } = type;
    const isRed = (redId: number) => RedPointMgr.ins.getRedNum(panelEvent, redId) > 0;
    // A city in the list with a capture_time of 0 isn't counted as taken.
    const taken = familyCities.filter(({ capture_time }) => capture_time > 0);
    this.land.update();
    // Without a taken city the text stays blank unless isTold holds; then it says 0.
    this.numTxt.text = taken.length > 0 || isTold(this) ? `已占领 ${taken.length} 座城池` : '';
    showHosting(this.tuoguanBtn, warType);
    // Pairs by position: the first counter shows cityGroups[0], the second cityGroups[1], so the
    // war type has to have both groups.
    [this.manorItem1, this.manorItem2].forEach((counter, index) => {
      const group = cityGroups[index];
      const held = this.war.countGroup(group);
      counter.setCityNum(held, type.mostCitiesOf(group), group.picture, warType, group.name);
    });
    this.isRipe = showGrown(this, warType);
    this.detailsBtn.label = this.isRipe ? '一键领取' : '领地详情';
    this.SetRedPoint(this.detailsBtn, isRed(CsgdWarDataCenter.RED_CITY));
    this.SetRedPoint(this.helpBtn, isRed(RED_DAILY_GIFT));
  }

  private collect(): void {
    const { warType: war_type } = this.war.type;
    // Uses the flag from the last Refresh, so the tap does what the label promised.
    if (this.isRipe) collectYield(war_type);
    else this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, { war_type });
  }
}
