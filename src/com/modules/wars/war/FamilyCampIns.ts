/*
 * Lists the rallies of the legion in one war and keeps the list fresh. The view asks for it on
 * opening, every five seconds while visible, and after events that may have changed it; the answer
 * comes back as an event and is drawn by show. The war type ties these together: requests carry
 * it, and events of other wars are ignored.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FamilyCampInsUI } from '#res/family/FamilyCampInsUI';
import { UIList } from '#ui/lists/UIList';
import type { m_wars_family_camp_sm_toc } from '../wars/warsMessages.ts';
import { followCities } from './followCities.ts';
import { WarAssembleItem } from './view/WarAssembleItem.ts';
import { WarDataCenter } from './WarDataCenter.ts';

const rules = 63;
const askAgainMs = 5000;

/** The rallies of the legion in one war. */
export class FamilyCampIns extends FamilyCampInsUI {
  private warType!: number;
  private rallies!: UIList<WarAssembleItem>;

  protected override initData(): void {
    // Holds until a tab hands over another type; null or 0 in onParameter leaves it as it is.
    this.warType = GameConst.MATCH_TYPE_WAR;
  }

  /** The tab hands over the type of the war. */
  onParameter(warType: number | null): void {
    if (warType) this.warType = warType;
  }

  protected override initUI(): void {
    this.rallies = UIList.SetUIList(this, this.list, WarAssembleItem);
    this.rallies.SetSpace(0, 8);
    this.descTxt.innerHTML = ConfigManager.cfg_game_descCache.get(rules)?.desc ?? '';
    this.empty.UpdateInfo('军团长目前未发起任何集结令');
    // Hidden until the first answer, so that an unanswered request doesn't look like an empty
    // camp.
    this.empty.visible = false;
    // The server doesn't tell by itself of armies that come to the camp.
    this.timer.loop(askAgainMs, this, () => {
      // The loop runs on while the view is hidden, but sends nothing then.
      if (this.visible) this.ask();
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WARS_CAMP_SM_LIST, this, this.show);
    // Shared by all the triggers below; each passes an object with the war it concerns, and only
    // the war on display leads to a new request.
    const askAgain = ({ war_type }: { war_type: number }) => {
      if (war_type === this.warType) this.ask();
    };
    this.addEventListener(ModuleCommand.M_WAR_OPERATE_TOC, this, askAgain);
    // The list changes when armies have set out.
    this.addEventListener(ModuleCommand.M_WAR_DEPLOY, this, askAgain);
    // Reads the rows at the moment of the call, so it answers for the latest list; before the
    // first one there is nothing to match.
    const isListed = (cityId: number) => [...this.rallies.array.values()].some(({ data }) => data.city_id === cityId);
    followCities(this, isListed, askAgain);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.setBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_ZHEN_BING_DIALOG, { war_type: this.warType }),
    );
  }

  override onOpen(): void {
    this.ask();
  }

  private ask(): void {
    WarDataCenter.instance.m_wars_family_camp_sm_tos(this.warType);
  }

  private show({ war_type, list }: m_wars_family_camp_sm_toc): void {
    // An answer for the war shown earlier may arrive after the type has changed, and would put its
    // rallies under the wrong war.
    if (war_type !== this.warType) return;
    this.rallies.parameter = war_type;
    this.rallies.array = list;
    this.empty.visible = list.length === 0;
  }
}
