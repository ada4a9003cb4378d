import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { HeroSoulStrengthDialog2UI } from '#res/heroSoul/HeroSoulStrengthDialog2UI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { HeroSoulDataCenter } from '../HeroSoulDataCenter.ts';
import { HeroSoulSubLvUpView } from '../view/HeroSoulSubLvUpView.ts';
import { HeroSoulSubStarUpView } from '../view/HeroSoulSubStarUpView.ts';
import { HeroSoulSubXilianView2 } from '../view/HeroSoulSubXilianView2.ts';
import type { ShownSoul } from '../view/soulPage.ts';

const { TAB_LEVEL_UP, TAB_LEVEL_STAR, TAB_XI_LIAN } = HeroSoulDataCenter;
const { HERO_SOUL } = PanelEventConstants;

/** A war soul with its level, its star and its skill. */
export class HeroSoulStrengthDialog2 extends HeroSoulStrengthDialog2UI {
  private shown!: ShownSoul;
  private tabs!: UITab<TabPageWItem>;
  /** The skill that the player has been asked about here. */
  private offeredSkill = 0;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, this.viewBox, ({ name }) => {
      this.titleTxt.text = name;
    });
    this.tabs.SetTabSize(180, 60);
    this.tabs.SetSpace(8);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG, this, ({ newSkillId }) => {
      this.offeredSkill = newSkillId;
    });
  }

  override onOpen(shown: ShownSoul): void {
    this.shown = shown;
    this.tabs.array = [
      systemTab(HERO_SOUL, TAB_LEVEL_UP, '战魂升级', { page: HeroSoulSubLvUpView, data: shown }),
      systemTab(HERO_SOUL, TAB_LEVEL_STAR, '战魂升星', { page: HeroSoulSubStarUpView, data: shown }),
      systemTab(HERO_SOUL, TAB_XI_LIAN, '战魂洗炼', { page: HeroSoulSubXilianView2, data: shown }),
    ];
    this.tabs.selectedIndex = Math.max(0, this.calls.indexOf(true));
    this.Refresh();
  }

  private get isOwn(): boolean {
    return this.shown[1].isMyHeroAndShowOperateBtn ?? false;
  }

  /** Whether the player can give his soul a level, and whether he can give it a star. */
  private get calls(): readonly boolean[] {
    const { instance: souls } = HeroSoulDataCenter;
    const soul = souls.renewed(this.shown[0]);
    return [souls.isHeroSoulCanLvUp(soul), souls.isHeroSoulCanStarUp(soul)].map((canRise) => this.isOwn && canRise);
  }

  protected override Refresh(): void {
    for (const [place, isRed] of this.calls.entries()) this.SetRedPoint(this.tabs.itemList[place], isRed, 156, 0);
    if (this.isOwn) this.callLater(this.offerDrawn);
  }

  /**
   * Offers a drawn skill that the player has paid for and neither taken nor left: the page was loaded anew, the line
   * was cut, or a fight has begun before he could choose.
   */
  private offerDrawn(): void {
    const { instance: souls } = HeroSoulDataCenter;
    const currEquipVo = souls.renewed(this.shown[0]);
    const drawn = souls.drawnFor(currEquipVo);
    const isNew = drawn?.skill_id !== this.offeredSkill;
    this.offeredSkill = drawn?.skill_id ?? 0;
    if (!drawn || !isNew) return;
    const { skill_id: newSkillId, type } = drawn;
    this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG, { currEquipVo, newSkillId, type });
  }
}
