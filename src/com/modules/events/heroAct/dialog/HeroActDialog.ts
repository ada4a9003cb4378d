/*
 * Shows one hero at a time, chosen by the activity's config and the nation the player has picked,
 * with buttons that lead to the draw, the bosses, the boxes and the two shops. The state of its
 * own is the picked nation: a click on a nation button changes it and calls Refresh, which redraws
 * the hero, the lit nation and the marks. All else is read afresh from HeroActDataCenter, which
 * onOpen also asks for new data. A timer rewrites the time text each second, apart from Refresh.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { PanelLink } from '#core/EventData';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { HeroFigure } from '#modules/heroes/hero/HeroFigure';
import { HeroActDialogUI } from '#res/heroAct/HeroActDialogUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { fillScreen, growWithScreen } from '../fullScreen.ts';
import { HeroActDataCenter, HeroActShopType } from '../HeroActDataCenter.ts';
import { markParts } from '../markParts.ts';

const { HERO_ACT_LOTTERY, HERO_ACT_BOX, HERO_ACT_PASS } = ActSubType;

const firstNation = 1;

/** Whom the activity is about, or its hero of a nation: a picture by its name, or a hero by his number. */
function heroOn(show: ConfigManager.cfg_hero_act_hero_show, nation: number): string {
  // A single hero stands for all nations and wins over the four others. Otherwise nations count
  // from 1 and the array from 0, so nation 2 takes index 1, which is hero_img_2.
  const { single_hero_img, hero_img_1, hero_img_2, hero_img_3, hero_img_4 } = show;
  return String(single_hero_img || [hero_img_1, hero_img_2, hero_img_3, hero_img_4][nation - 1]);
}

const pictureOf = (name: string) => UrlConfig.getResUIUrl('hero_act', `${name}.png`);

/** The hub of the hero activity: whom it is about, how long it lasts, and what there is to do. */
export class HeroActDialog extends HeroActDialogUI {
  private selectNation = firstNation;
  private figure!: HeroFigure;

  /**
   * Names the files for the first nation's hero, as no button can have been clicked yet. Without a
   * config row nothing is named, and Refresh skips the same parts.
   */
  protected override initData(): void {
    fillScreen(this);
    const show = HeroActDataCenter.instance.getCfgShow();
    if (!show) return;
    this.panelBgURL = UrlConfig.getResUIUrl('hero_act', `${show.bg}.jpg`);
    const name = heroOn(show, this.selectNation);
    // A name like "12" is a hero's number and leads to his files. A name with letters gives NaN,
    // which is not above 0, and so leads to a picture.
    this.resName = Number(name) > 0 ? filesOfHero(Number(name)) : pictureOf(name);
  }

  protected override initUI(): void {
    this.figure = new HeroFigure(this.heroImg);
    growWithScreen(this, this.heroBox, 1.25);
    // The activity may end while the player looks at it.
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addClick(): void {
    const center = HeroActDataCenter.instance;
    this.addOnClick(this, this.btnLottery, () => this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG));
    // Battle and box go through a check in the data center, which takes the command by its name.
    // The draw above is opened without it.
    this.addOnClick(this, this.btnBattle, () => center.openWhileBossesAreHere('OPEN_HERO_ACT_PASS_LIST_DIALOG'));
    this.addOnClick(this, this.btnBox, () => center.openWhileBossesAreHere('OPEN_HERO_ACT_BOX_DIALOG'));
    this.addOnClick(this, this.btnGift, () => center.openHeroActShop(HeroActShopType.PAYMENT_SHOP));
    this.addOnClick(this, this.btnTreasure, () => center.openHeroActShop(HeroActShopType.NORMAL_SHOP));
    for (const [index, button] of this.nationButtons.entries()) {
      this.addOnClick(this, button, () => {
        // Buttons count from 0 and nations from 1, as heroOn and the lights in Refresh expect.
        this.selectNation = index + 1;
        this.Refresh();
      });
    }
  }

  private get nationButtons() {
    return [this.btnNation1, this.btnNation2, this.btnNation3, this.btnNation4];
  }

  /** A link may lead on into the shop, where the tokens for the draw are sold. */
  override onOpen(link: Partial<PanelLink> | null): void {
    const center = HeroActDataCenter.instance;
    center.askFor(HERO_ACT_PASS);
    center.askFor(HERO_ACT_LOTTERY);
    // Draws what the client already knows, without waiting for the two answers asked for above.
    this.Refresh();
    if (link?.child_id === HeroActDataCenter.TYPE_SUB_RED_ID_PAYMENT_SHOP)
      center.openHeroActShop(HeroActShopType.PAYMENT_SHOP);
  }

  protected override Refresh(): void {
    const show = HeroActDataCenter.instance.getCfgShow();
    if (show) {
      this.setBgimgSkin(UrlConfig.getResUIUrl('hero_act', `${show.bg}.jpg`));
      this.imgTitle.skin = UrlConfig.getResUIUrl('hero_act', `${show.act_title_img}.png`);
      // With a single hero there is no nation to choose between.
      this.nationBox.visible = !show.single_hero_img;
      this.showHero(heroOn(show, this.selectNation));
      const lights = [this.imgNation1, this.imgNation2, this.imgNation3, this.imgNation4];
      for (const [index, light] of lights.entries()) light.visible = index + 1 === this.selectNation;
    }
    // Stands outside the condition, as the time comes from the pass data and not from the config
    // row.
    this.showTime();
    markParts(this, [
      [HERO_ACT_LOTTERY, this.btnLottery],
      [HeroActDataCenter.TYPE_SUB_RED_ID_PAYMENT_SHOP, this.btnGift],
      [HERO_ACT_BOX, this.btnBox],
      [HERO_ACT_PASS, this.btnBattle],
    ]);
  }

  private showHero(name: string): void {
    // The name of a picture gives NaN, which becomes 0. Figure and picture are both set on each
    // call, so that changing from a nation with a figure to one with a picture leaves nothing of
    // the former behind.
    const typeId = Number(name) || 0;
    this.figure.show(typeId);
    this.heroPicture.skin = typeId > 0 ? '' : pictureOf(name);
  }

  private showTime(): void {
    const { start_time, end_time } = HeroActDataCenter.instance.heroActPassVO;
    // The server counts in seconds, the formatter gets milliseconds.
    const dayOf = (time: number) => DateUtil.GetMDHM(time * 1000);
    // The last second still belongs to the activity: with an end_time of 1000 the span is shown at
    // 1000, and the end from 1001 on.
    const isOver = end_time < roleState.serverTimeSeconds;
    this.txtTime.text = isOver ? '已结束' : `活动时间：${dayOf(start_time)} ~ ${dayOf(end_time)}`;
  }
}
