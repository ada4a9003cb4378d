/*
 * Lets the player pick a hero through the separate choice dialog, shows how many chips he has of
 * it and what they yield, and asks the server for the exchange after a confirmation. The picked
 * hero comes back as a HERO_CHOOSE event, and null stands for an empty choice. Yield and
 * confirmation both count in whole lots of hero_immolate_trans_rate.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { never } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { onceHeard } from '#core/net/onceHeard';
import type { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroImmolateDialogUI } from '#res/hero/HeroImmolateDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroDebrisDataCenter } from '../HeroDebrisDataCenter.ts';
import { HeroPickerView } from '../HeroPickerView.ts';
import { HeroChoiceItem } from '../view/HeroChoiceItem.ts';
import type { HeroWish } from './HeroChooseDialog.ts';

/** Exchanges the chips of a hero for some of rarer heroes. The hero itself stays. */
export class HeroImmolateDialog extends HeroImmolateDialogUI {
  /**
   * Null while nothing is chosen; the button and the chip display are then hidden.
   */
  private hero: p_hero | null = null;
  private card?: HeroChoiceItem;

  protected override initData(): void {
    this.resName = [UrlConfig.HERO_INHERIT_RES, UrlConfig.HERO_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    const preview = this.previewBox.addChild(new HeroPickerView());
    preview.nationBox.visible = false;
    const heroes = rareHeroes();
    // Starts at the middle hero: of 7 heroes, floor(3.5) gives index 3, the fourth. With no heroes
    // the id is undefined.
    preview.show(heroes, heroes[Math.floor(heroes.length / 2)]?.hero_id);
    const rate = `每${MiscConst.hero_immolate_trans_rate}个红将碎片转化为1个随机金将碎片`;
    this.rateTxt.text = this.showchangenum.text = rate;
    this.itemGoods.clickEnable = this.changeGoods.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.choosebtn, this.openChoice);
    this.addOnClick(this, this.emptyCard, this.openChoice);
    this.addOnClick(this, this.heroSpr, this.openChoice);
    this.addOnClick(this, this.rebirthBtn, this.askToSacrifice);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_CHOOSE, this, this.showHero);
  }

  override onOpen(): void {
    this.showHero(null);
  }

  private openChoice(): void {
    const [color, star] = MiscConst.hero_immolate_trans_limit;
    const wish: HeroWish = {
      panelTips: `只能选择${star}星红将进行献祭`,
      panelTips2: `（选择的${star}星红将不会被消耗）`,
      emptyTips: '暂无可转化金将碎片的武将',
      // Star and colour must match the limit exactly, so a hero above the required star is refused
      // too.
      filterHandler: ({ hero, cfg }) => hero.star === star && cfg.color === color,
    };
    this.dispatchEvent(ModuleCommand.OPEN_HERO_CHOOSE_DIALOG, wish);
  }

  private showHero(hero: p_hero | null): void {
    this.hero = hero;
    this.drawAnew();
  }

  protected override Refresh(): void {
    const { hero } = this;
    this.choosehero.visible = hero === null;
    this.chooseshow.visible = this.rebirthBtn.visible = hero !== null;
    if (!hero) return;
    // Created at the first choice and reused for later ones, so cards do not pile up in heroSpr.
    this.card ??= this.heroSpr.addChild(new HeroChoiceItem());
    this.card.setDataSource(hero, 0, null);
    this.showChips(hero);
  }

  private showChips(hero: p_hero): void {
    const chips = HeroDebrisDataCenter.instance.getHasDebrisNumByHero(hero);
    // If the rate were 10, 25 chips would yield 2, and the odd 5 would add nothing.
    const gain = Math.floor(chips / MiscConst.hero_immolate_trans_rate);
    this.itemGoods.SetItemData(ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.hero_chip_id ?? 0, chips);
    this.changeGoods.SetItemData(MiscConst.hero_immolate_trans_list[0] ?? 0, gain);
    // A yield of zero is shown as no number at all.
    this.changeGoods.SetGoodsNumStr(gain || '');
    this.havenum.text = `当前拥有${chips}个碎片`;
  }

  /**
   * Both the hero and the amount are fixed when the question is asked, so that the answer is
   * checked against what the player was told.
   */
  private askToSacrifice(): void {
    const { hero } = this;
    if (!hero) return;
    const name = ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? '';
    const taken = chipsTaken(hero);
    const sacrifice = () => {
      // All chips go, also those that have come since the question.
      if (chipsTaken(hero) !== taken) {
        // Asks again with the new amount. If the rate were 10 and the question named 20 chips,
        // growing from 25 to 28 would still go through, while 31 would bring a new question about
        // 30.
        this.askToSacrifice();
        return;
      }
      // The new chips come into the bag with a message of their own.
      HeroDataCenter.instance.m_hero_immolate_tos(hero.hero_id);
      // The choice is cleared only if it is still the hero that was sacrificed.
      onceHeard(() => {
        // The player may have chosen the next one meanwhile.
        if (this.hero === hero) this.showHero(null);
      }, this);
    };
    if (taken > 0) TipsUtil.showDialog(this, `是否献祭${name}的${taken}个碎片？`, '提示', sacrifice);
    // With too few chips, no question is asked: the server tells the player.
    else sacrifice();
  }
}

/**
 * The owned chips rounded down to a multiple of the rate: at a rate of 10, 25 gives 20 and 9 gives
 * 0. Zero is the case that skips the question.
 */
function chipsTaken(hero: p_hero): number {
  const chips = HeroDebrisDataCenter.instance.getHasDebrisNumByHero(hero);
  return chips - (chips % MiscConst.hero_immolate_trans_rate);
}

/** The heroes whose chips the player may get, each as he looks at his highest level. */
function rareHeroes(): p_hero[] {
  // Filtering first yields a new array, so the sort leaves the shared baseCfgHeroArr in its order.
  // Heroes whose open_day is never are left out of the preview.
  return HeroDataCenter.baseCfgHeroArr
    .filter(({ color, open_day }) => color === ColorUtil.QUALITY_GOLD && open_day !== never)
    .sort((a, b) => a.type_id - b.type_id)
    .map(({ type_id }) => HeroDataCenter.instance.getFullLevelHero(type_id));
}
