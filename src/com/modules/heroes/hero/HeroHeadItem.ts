/*
 * Draws a hero's head from a hero record, a profile that wraps one, or the config row of a type.
 * SetInfo keeps the record as given for the tap, unwraps it and hands picture, frame and nation to
 * showHead; level and stars follow only for a hero record. UpdateItem serves lists and applies
 * their wishes after SetInfo, as these read the hero that it stores. Star list and name label are
 * created when first needed and then reused, while Clean turns the head back into an empty slot.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import type { EventName } from '#core/EventData';
import { p_hero, p_hero_profile } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { Label } from '#engine/ui/Label';
import { HeroStarLevelItem } from '#modules/items/stars/HeroStarLevelItem';
import { HeroHeadItemUI } from '#res/hero/HeroHeadItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from './HeroDataCenter.ts';

type Hero = p_hero | ConfigManager.cfg_hero_base;

/** How a list wants its heads. */
interface HeroHeadLook {
  isShowName?: boolean;
  /** Types with their highest stars, and grey where the player lacks the hero. */
  isShowStarMax?: boolean;
  /** Raised with the hero when its head is tapped. */
  itemClickEvent?: EventName;
}

const emptySlot = `${UrlConfig.COMMON_PATH}itemBg_hero.png`;

/** The head of a hero: the player's with level and stars, or that of a type. */
export class HeroHeadItem extends HeroHeadItemUI {
  /** The record that the head was last filled with. */
  data!: Hero | p_hero_profile | null;
  /**
   * The hero behind `data`: the same object, or the `hero_info` of a profile.
   */
  heroInfo!: Hero | null;
  private clickEvent!: EventName | null;
  private stars?: UIList<HeroStarLevelItem>;
  private nameTxt?: Label;

  protected override initData(clickEvent: EventName | null = null): void {
    this.clickEvent = clickEvent;
    this.data = null;
    this.heroInfo = null;
  }

  protected override initUI(): void {
    this.Clean();
  }

  protected override addClick(): void {
    if (this.clickEvent !== null) this.addOnClick(this, this, this.onHeadClick);
  }

  UpdateItem({ data, parameter }: UIListItemData<Hero | p_hero_profile | null, HeroHeadLook | null>): void {
    if (!data) {
      this.Clean();
      return;
    }
    this.SetInfo(data);
    if (parameter?.isShowName && this.heroInfo) this.setName(this.heroInfo.type_id);
    // SetInfo has hidden the stars if the entry is a type, so this has to come later to bring them
    // back.
    if (parameter?.isShowStarMax && this.heroInfo) this.showBest(this.heroInfo.type_id);
    if (parameter?.itemClickEvent) this.setClickEvent(parameter.itemClickEvent);
  }

  SetInfo(value: Hero | p_hero_profile): void {
    const hero = value instanceof p_hero_profile ? value.hero_info : value;
    // A tap reports this value, so listeners get the whole profile where a profile was given, not
    // the hero inside it.
    this.data = value;
    this.heroInfo = hero;
    const type = hero instanceof p_hero ? ConfigManager.cfg_hero_baseCache.get(hero.type_id) : hero;
    this.showHead(type, HeroDataCenter.getColorByHeroOrCfgHero(hero));
    // A config row has no current level or stars. Both are hidden, or a reused head would still
    // show those of the hero before.
    if (!(hero instanceof p_hero)) {
      this.setLevelTxt(false);
      this.starList.visible = false;
      return;
    }
    this.setLevelTxt(true, hero.level);
    this.levelTxt.color = HeroDataCenter.checkIsInTemple(hero) ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_WHITE;
    this.SetStarLevel(hero.star);
  }

  /** A type of hero, in another colour than its own where one is given. */
  setInfoByCfg(type: ConfigManager.cfg_hero_base | undefined, color = 0): void {
    // A colour of 0 counts as not given: a type of colour 5 gets `itemBg5.png` with 0, but
    // `itemBg3.png` with 3.
    if (type) this.showHead(type, color || type.color);
  }

  /** A monster that looks like a hero. */
  setInfoByMonsterId(typeId: number): void {
    const monster = ConfigManager.cfg_monsterCache.get(typeId);
    if (!monster) return;
    this.setInfoByCfg(ConfigManager.cfg_hero_baseCache.get(monster.hero_id));
    this.setLevelTxt(true, monster.level);
  }

  private showHead(type: ConfigManager.cfg_hero_base | undefined, color: number): void {
    this.headImg.skin = UrlConfig.getHeroHeadByCfg(type);
    this.bg.skin = `${UrlConfig.COMMON_PATH}itemBg${color}.png`;
    if (type) this.setFooterIcon(type.nation);
  }

  setFooterIcon(nation: number): void {
    this.nationImg.visible = true;
    this.nationImg.skin = `${UrlConfig.COMMON_PATH}nation_${nation}.png`;
  }

  setLevelTxt(visible: boolean, level: number | string = ''): void {
    this.levelTxt.text = String(level);
    this.levelTxt.visible = visible;
    // The plate needs a text to stand behind: it stays hidden for the default empty string, but a
    // level of 0 is shown. Its width is taken after the text is set, so a text 30 wide gets a
    // plate of 42.
    this.imgLvBg.visible = visible && level !== '';
    this.imgLvBg.width = this.levelTxt.width + 12;
  }

  SetStarLevel(level = 0): void {
    this.starList.visible = true;
    this.stars ??= this.createStars();
    this.stars.parameter = { level };
    this.stars.array = numbersFrom(1, HeroDataCenter.getAwakenLevel(level));
  }

  private showBest(typeId: number): void {
    // A type without a row gives undefined here, which SetStarLevel turns into level 0.
    this.SetStarLevel(ConfigManager.cfg_hero_baseCache.get(typeId)?.max_star);
    this.gray = HeroDataCenter.instance.getHeroByTypeId(typeId) === null;
  }

  private createStars(): UIList<HeroStarLevelItem> {
    const stars = UIList.SetUIList(this, this.starList, HeroStarLevelItem);
    this.starList.mouseEnabled = false;
    stars.SetRepeat(7, 1);
    stars.SetSpace(-7, 0);
    stars.isBoxCenter = true;
    return stars;
  }

  /** Shows the hero's name below the head. */
  setName(heroTypeId: number): void {
    const type = ConfigManager.cfg_hero_baseCache.get(heroTypeId);
    if (!type) return;
    this.nameTxt ??= this.addChild(createNameLabel());
    this.nameTxt.text = type.name;
  }

  /** Shows an empty place. */
  Clean(): void {
    this.data = null;
    this.heroInfo = null;
    this.headImg.skin = '';
    this.bg.skin = emptySlot;
    this.nationImg.visible = false;
    this.setLevelTxt(false);
    this.starList.visible = false;
    if (this.nameTxt) this.nameTxt.text = '';
  }

  setClickEvent(event: EventName): void {
    // The handler is attached with the first event only. Later calls merely swap the name, which
    // onHeadClick reads at the time of the tap.
    if (this.clickEvent === null) this.addOnClick(this, this, this.onHeadClick);
    this.clickEvent = event;
  }

  private onHeadClick(): void {
    // An emptied head still has its handler, so the check of `data` is what keeps an empty slot
    // silent.
    if (this.data && this.clickEvent !== null) this.dispatchEvent(this.clickEvent, this.data);
  }
}

function createNameLabel(): Label {
  const label = new Label();
  label.fontSize = 20;
  label.bold = true;
  label.color = ColorUtil.FONT_NORAML;
  label.centerX = 0;
  label.top = 100;
  return label;
}
