import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LotteryGainItemUI } from '#res/lottery/LotteryGainItemUI';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import type { LotteryGainVO } from '../LotteryGainVO.ts';
import { LotteryGainHeroItem } from './LotteryGainHeroItem.ts';

/** The light on a card by the hero's `rare_type`. */
const lights = ['', 'card_n', 'card_r', 'card_sr', 'card_ssr'];
const lightScale = 0.72;
/** A hero keeps the player waiting. */
const heroDelayMs = 1400;
const foldMs = 300;

/** One result of a draw: a card that lies face down until it is turned. */
export class LotteryGainItem extends LotteryGainItemUI {
  gainVO!: LotteryGainVO | null;
  /** Whether the card has been turned. */
  playEnd!: boolean;
  private heroCard?: LotteryGainHeroItem;
  private chart?: GoodsItem;
  private light!: string;

  protected override initData(): void {
    this.gainVO = null;
    this.playEnd = false;
    this.light = '';
  }

  get isHero(): boolean {
    return this.gainVO?.isHero ?? false;
  }

  /** Shows what was drawn. With `hiddenAllAni`, the card lies face up at once, and has no light. */
  showGain(gain: LotteryGainVO, hiddenAllAni = false): void {
    this.reset();
    this.gainVO = gain;
    const hero = ConfigManager.cfg_hero_baseCache.get(gain.type_id);
    if (gain.isHero) this.showHero(hero, gain.isHasHero, hiddenAllAni);
    else this.showItem(gain);
    this.openBg.visible = !hiddenAllAni;
    this.boby.scaleX = hiddenAllAni ? 1 : 0;
    this.playEnd = hiddenAllAni;
  }

  private showHero(hero: ConfigManager.cfg_hero_base | undefined, isRepeat: boolean, isCalm: boolean): void {
    if (!hero) return;
    this.showHeroCard(hero);
    this.txtDesc.visible = isRepeat;
    if (isRepeat) this.numTxt2.text = `X${hero.compose_chip_num}`;
    this.setLight(isCalm ? '' : (lights[hero.rare_type] ?? ''));
  }

  private showItem({ type_id, num }: LotteryGainVO): void {
    this.setLight('');
    this.numTxt2.text = `X${num}`;
    const heroOfChip = ConfigManager.cfg_hero_base_chipIdCache.get(type_id);
    const goods = GoodsVO.GetVoByTypeId(type_id, num);
    if (heroOfChip) this.showHeroCard(heroOfChip);
    else this.showGoods(goods);
    // For a hero whom the player has already, the server may send as many chips as make a hero.
    const isWhole = heroOfChip?.compose_chip_num === num;
    this.txtDesc.visible = isWhole && HeroDataCenter.instance.getHeroByTypeId(heroOfChip.type_id) !== null;
    // The mark tells that this is only a part of something.
    this.debrisIcon.visible = goods.isZhenTu || goods.isComposeDebris || heroOfChip !== undefined;
    this.debrisIcon.skin = `lottery/${goods.isZhenTu ? 'jian_hun' : 'shui_pian'}.png`;
  }

  private showHeroCard(hero: ConfigManager.cfg_hero_base): void {
    this.heroCard ??= this.heroBox.addChild(new LotteryGainHeroItem());
    this.heroCard.setSimpleInfoByCfg(hero, hero.init_star);
    this.heroBox.visible = true;
  }

  private showGoods(goods: GoodsVO): void {
    this.goodItem.visible = true;
    this.txtName.text = goods.name;
    this.txtName.color = ColorUtil.qualityOnPicture(goods.color);
    this.infoBg.skin = `${UrlConfig.COMMON_PATH}hero_info_${goods.color}.png`;
    this.colorBg.skin = `${UrlConfig.COMMON_PATH}hero_${goods.color}.png`;
    this.icon.visible = !goods.isZhenTu;
    this.icon.skin = goods.skin;
    this.zhenTu.visible = goods.isZhenTu;
    if (!goods.isZhenTu) return;
    this.chart ??= this.zhenTu.addChild(GoodsItem.create());
    this.chart.SetGoodsVoData(goods);
  }

  /** Puts a light on the face of the card, and one under its back. */
  private setLight(name: string): void {
    if (name === this.light) return;
    this.effectBox.destroyChildren();
    this.openBg.destroyChildren();
    this.light = name;
    if (!name) return;
    for (const side of [this.effectBox, this.openBg]) this.ShowEffectCenter(name, side, true).scale(lightScale);
  }

  // ---- turning ----

  turn(): void {
    if (this.playEnd) return;
    GameSoundManager.instance.musicIdPlay(MusicUtil.GOODS);
    if (!this.isHero) {
      this.playEffect();
      return;
    }
    this.dispatchEvent(ModuleCommand.SHOW_UI_SHOUYINTUPO, this);
    this.timer.once(heroDelayMs, this, this.playEffect);
  }

  private playEffect(): void {
    this.playEnd = true;
    this.white2.alpha = 1;
    Tween.to(this.openBg, { scaleX: 0 }, foldMs);
    Tween.to(this.boby, { scaleX: 1 }, foldMs, { delay: foldMs });
    Tween.to(this.white2, { alpha: 0 }, foldMs + 100, { delay: foldMs });
  }

  /** Turns the card at once if it hasn't been turned yet. */
  skipAnimation(): void {
    this.timer.clear(this, this.playEffect);
    if (!this.playEnd) this.playEffect();
  }

  reset(): void {
    this.timer.clear(this, this.playEffect);
    for (const part of [this.openBg, this.boby, this.white2]) Tween.clearAll(part);
    this.openBg.scaleX = 1;
    this.white2.alpha = 0;
    this.numTxt2.text = '';
    for (const part of [this.heroBox, this.goodItem, this.zhenTu, this.debrisIcon, this.txtDesc]) part.visible = false;
    this.playEnd = false;
  }
}
