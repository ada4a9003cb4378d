import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ForgeLevels } from '#modules/items/goods/ForgeLevels';
import { SocketCommand } from '#modules/SocketCommand';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import type { HeroInfoDialogUI } from '#res/heroInfo/HeroInfoDialogUI';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { gearHooks } from '../gearHooks.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroEquipItem } from '../HeroEquipItem.ts';
import { HeroEquipManager } from '../HeroEquipManager.ts';
import { placesOf } from '../placesOf.ts';

/** Between the two columns of places stands the hero. */
const figureRoom = 484;

/** What a hero wears, on both sides of its figure, and the buttons that put all of it on or off at once. */
export class HeroOutfit {
  private readonly screen: HeroInfoDialogUI;
  private readonly places: UIList<HeroEquipItem>;
  private hero: p_hero | null = null;

  constructor(screen: HeroInfoDialogUI) {
    this.screen = screen;
    this.places = UIList.SetUIList(this, screen.equipBox, HeroEquipItem);
    this.places.SetSpace(figureRoom, 14);
    screen.addOnClick(this, screen.onekeyLoadBtn, this.loadBest);
    screen.addOnClick(this, screen.oneKeyUnLoadBtn, this.unloadAll);
    screen.addOnClick(this, screen.masterBtn, this.openMasters);
  }

  show(hero: p_hero): void {
    this.hero = hero;
    const places = placesOf(hero);
    this.places.array = places;
    this.showButtons(
      hero,
      places.some(({ equip }) => equip !== null),
    );
  }

  private showButtons(hero: p_hero, isDressed: boolean): void {
    const { onekeyLoadBtn, oneKeyUnLoadBtn } = this.screen;
    const isInTemple = HeroDataCenter.checkIsInTemple(hero);
    const isBetter = !isInTemple && HeroDataCenter.instance.CheckIsCanOneKey(hero);
    this.screen.SetRedPoint(onekeyLoadBtn, isBetter);
    onekeyLoadBtn.gray = !isBetter;
    onekeyLoadBtn.visible = !isInTemple && (isBetter || !isDressed);
    oneKeyUnLoadBtn.visible = !isInTemple && !onekeyLoadBtn.visible;
  }

  /** What the hero gains by equipment that is forged evenly. */
  private openMasters(): void {
    const worn = HeroEquipManager.instance.getHeroEquipVo(this.hero?.temple_hero_id || (this.hero?.hero_id ?? 0));
    if (worn?.isHasEquip) {
      this.screen.dispatchEvent(ModuleCommand.OPEN_FORGE_SUIT_DIALOG, [worn, ForgeLevels.TYPE_FORGE]);
    } else {
      TipsUtil.showTips('该武将没有装备');
    }
  }

  // ---- all at once ----

  private loadBest(): void {
    const { hero } = this;
    if (!hero) return;
    if (!HeroDataCenter.instance.CheckIsCanOneKey(hero)) {
      TipsUtil.showTips('暂无可穿戴的装备');
      this.tellOfTooGood(hero);
      return;
    }
    const mount = gearHooks.mounts.GetBestRideInBag(hero);
    const load = () => {
      // Only the answer shows which places have stayed empty. Nothing is said if the player has turned to another hero
      // by then.
      awaitAnswer(this.screen, SocketCommand.EQUIP_AUTO_LOAD, () => this.tellOfTooGood(hero), {
        work: () => [this.hero?.hero_id],
      });
      HeroDataCenter.instance.m_equip_auto_load_tos(hero.hero_id);
    };
    gearHooks.mounts.confirmRiding(mount, hero, () => changeWithWarning(hero, load));
  }

  private unloadAll(): void {
    const { hero } = this;
    if (hero) changeWithWarning(hero, () => HeroDataCenter.instance.m_equip_auto_unload_tos(hero.hero_id));
  }

  /** Tells the player if the bag has something for an empty place, but the hero's level is too low for it. */
  private tellOfTooGood(hero: p_hero): void {
    if (GuideMgr.ins.curGuideId > 0) return;
    const isFree = (kind: number) => HeroEquipManager.instance.getHeroEquipbyKind(hero.hero_id, kind) === null;
    const pieces = GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP);
    if (pieces.some(({ kind, item }) => item.min_hero_lv > hero.level && isFree(kind))) {
      this.screen.dispatchEvent(ModuleCommand.OPEN_EQUIP_NOT_UP_LOAD_DIALOG, hero);
    }
  }
}

/** Changes what a hero wears. If one of his skills depends on it, the player is asked first. */
function changeWithWarning({ hero_id }: p_hero, change: () => void): void {
  if (!SkillDataCenter.ins.checkSkillLvChangeWhenEquipUnload(hero_id, change)) change();
}
