import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { LineUpDialog, question } from '#modules/heroes/lineUp/LineUpDialog';
import type { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { SocketCommand } from '#modules/SocketCommand';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import type { Savable } from '#ui/dialogs/unsaved';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroActDataCenter } from '../HeroActDataCenter.ts';
import type { HeroActHeroLineUpVO } from '../HeroActHeroLineUpVO.ts';
import type { HeroActPassVO } from '../HeroActPassVO.ts';
import { HeroActLineUpHeroSelectView } from '../view/HeroActLineUpHeroSelectView.ts';

/** Arranges the six heroes for the bosses. They are lent by the activity. */
export class HeroActLineUpDialog extends LineUpDialog {
  protected override initData(): void {
    super.initData({ lineUpType: GameConst.MATCH_TYPE_HERO_ACT_PASS });
  }

  protected override initUI(): void {
    super.initUI();
    this.btnWeapon.label = '战 魂';
    this.btnWeapon.visible = true;
    this.equip1.visible = this.gains.visible = false;
  }

  private get bosses(): HeroActPassVO {
    return HeroActDataCenter.instance.heroActPassVO;
  }

  protected override get startingLineUp(): readonly number[] {
    return this.bosses.lineUpTypeIds;
  }

  protected override createHeroSelect(): LineUpHeroSelectView {
    return new HeroActLineUpHeroSelectView(this.draft);
  }

  protected override findHero(heroId: number): p_hero | null {
    return this.bosses.lentHeroes.find(({ hero_id }) => hero_id === heroId) ?? null;
  }

  /** Opens the skills of war souls, which are saved with the line-up. */
  protected override openWeapons(): void {
    const line_up = this.souls;
    HeroActDataCenter.instance.dealDefaultHeroSoulByList(line_up);
    if (line_up.length === 0) TipsUtil.showTips('未上阵武将！');
    else this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_HERO_SOUL_SETTING_DIALOG, { line_up });
  }

  /** The skills of the heroes in the line-up. */
  private get souls(): HeroActHeroLineUpVO[] {
    return HeroActDataCenter.instance.getHeroActLineUpVoByList(this.draft.fielded);
  }

  /**
   * Whether the editor differs from what the server has. A save that was lost with the line is sent later, while the
   * editor still stands there.
   */
  protected override get isChanged(): boolean {
    return !this.draft.equals(this.bosses.lineUpTypeIds) || this.souls.some((soul) => soul.isChanged);
  }

  protected override changeTo(heroIds: number[]): Savable {
    const { bosses } = this;
    const save = () => {
      bosses.undoSouls(heroIds);
      HeroActDataCenter.instance.saveLineUp(heroIds);
    };
    return { question, save, undo: () => bosses.undoSouls() };
  }

  /** Undoes the chosen souls that weren't sent: whoever leaves without saving has given them up. */
  protected override onClose(): void {
    super.onClose();
    if (this.isViewBuilt && !this.change) this.bosses.undoSouls(this.isSent ? this.draft.fielded : []);
  }

  protected override get leastHeroes(): number {
    return placeCount;
  }

  protected override get answer(): number {
    return SocketCommand.HERO_ACT_LINEUP;
  }

  protected override onClickBtnOk(): void {
    awaitAnswer(this, this.answer, () => this.close(), { work: () => this.draft.heroIds });
    this.isSent = HeroActDataCenter.instance.saveLineUp(this.draft.heroIds);
  }
}
