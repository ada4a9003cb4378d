import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { Dialog } from '#engine/ui/Dialog';
import { addButtonsOf, leaveFight, reviewed } from '#modules/campaign/fight/resultButtons';
import { HeroActFightSuccDialogUI } from '#res/heroAct/HeroActFightSuccDialogUI';
import { waitFor } from '#ui/dialogs/comingUp/results';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import type { m_hero_act_fight_result_toc } from '../heroActMessages.ts';

const { MATCH_TYPE_HERO_ACT_PASS } = GameConst;

/** How much a fight has hurt the boss, compared with the best one before. */
export class HeroActFightSuccDialog extends HeroActFightSuccDialogUI {
  protected override initData(): void {
    this.resName = [UrlConfig.FIGHT_SUCC_RES, UrlConfig.HERO_ACT_RES];
    waitFor(this);
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    this.SuperzOrder(LayerManager.DIALOG_ZORDE_99994);
    // What counts is the damage: the boss still stands there.
    this.fightSuccTopIns.titleImg.skin = 'fightsucc/title_over.png';
    this.fightSuccTopIns.setMvpHeroInfo(MATCH_TYPE_HERO_ACT_PASS);
  }

  protected override addClick(): void {
    addButtonsOf(MATCH_TYPE_HERO_ACT_PASS, this);
  }

  override onOpen({ hurt, last_hurt }: m_hero_act_fight_result_toc): void {
    const gain = hurt - last_hurt;
    const arrow = HtmlUtil.GetHtmlImg('common/img_11.png', 20, 30);
    const more = gain > 0 ? ColorUtil.GetColorHtml(`（${gain}${arrow}）`, ColorUtil.TOTAL_GREEN) : '';
    this.htmlHurt.innerHTML = `本次伤害：${hurt}${more}`;
  }

  /** Leaves the fight, unless the player watches it again: then the result is kept until he has seen it. */
  protected override onClosed(type?: string): void {
    if (type === reviewed) return;
    const center = HeroActDataCenter.instance;
    const { curHeroActPassParam: pass } = center;
    leaveFight(MATCH_TYPE_HERO_ACT_PASS, type);
    center.fightResult = null;
    if (pass && type !== Dialog.CANCEL) TipsUtil.onceOpenUI(ModuleCommand.OPEN_HERO_ACT_PASS_DIALOG, pass);
  }
}
