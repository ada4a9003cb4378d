import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import type { m_world_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { PrivilegedResult } from '#modules/campaign/fight/PrivilegedResult';
import { addButtonsOf, leaveFight, reviewed } from '#modules/campaign/fight/resultButtons';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { RandomBossSuccessDialogUI } from '#res/randomBoss/RandomBossSuccessDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { waitFor } from '#ui/dialogs/comingUp/results';

const matchType = GameConst.MATCH_TYPE_WORLD_BOSS;

/** The result of an attack on the world boss: the damage and the rewards. */
export class RandomBossSuccessDialog extends RandomBossSuccessDialogUI {
  private rewards = new PrivilegedResult(this, ForeverPrivilegeVo.FOREVER_PRIVILEG_BARBARIAN);

  protected override initData(): void {
    this.resName = [UrlConfig.FIGHT_RES, UrlConfig.FIGHT_SUCC_RES];
    waitFor(this);
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    // A single attack never kills the world boss, so the title says "defended" instead of "won".
    this.fightSuccTopIns.titleImg.skin = 'fightsucc/title_defended.png';
    UIHTMLDiv.SetUIHTMLDiv(this.winInfo, 22, '#ffcb68', 8, 'center');
  }

  protected override addClick(): void {
    addButtonsOf(matchType, this);
  }

  override onOpen({ last_hurt, acc_hurt, rewards }: m_world_boss_fight_result_toc): void {
    const sum = acc_hurt > 0 ? `总计造成伤害：${acc_hurt}<br/>` : '';
    this.winInfo.innerHTML = `本次造成伤害：${last_hurt}<br/>${sum}`;
    this.fightSuccTopIns.setMvpHeroInfo(matchType);
    this.rewards.show(rewards);
  }

  override close(type?: string): void {
    this.rewards.beforeClosing(type, () => super.close(type));
  }

  /** Leads back from the fight, but not when the player looks at it once more: then he stays on its stage. */
  protected override onClosed(type?: string): void {
    if (type !== reviewed) leaveFight(matchType, type);
  }
}
