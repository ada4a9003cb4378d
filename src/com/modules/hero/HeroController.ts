/*
 * Takes the server's answers about heroes and their equipment, writes them to HeroDataCenter or
 * ForgeDataCenter and then tells the rest of the game by events. Where a handler does both, the
 * store is written first, so a listener that reads it at once finds the new state. Two events are
 * put off by a timer instead of going out with the answer.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { engine } from '#engine/Engine';
import { TipsUtil } from '#ui/TipsUtil';
import type { m_equip_auto_load_toc, m_equip_auto_unload_toc } from '../equip/equipMessages.ts';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import { SocketCommand } from '../SocketCommand.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import type {
  m_hero_list_toc,
  m_hero_recycle_toc,
  m_hero_update_fight_toc,
  m_hero_update_list_toc,
} from './heroMessages.ts';

/**
 * The update_type that can bring up the gain dialog.
 */
const newHeroes = 1;
/** Fight values come for many heroes at once: screens hear of them together. */
const refreshDelay = 100;
/** Lets the fight values arrive before red points are counted. */
const equipChangeDelay = 200;

/** Keeps the player's heroes as the server tells them. */
export class HeroController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_LIST, this.onHeroes);
    this.addSocketListener(SocketCommand.HERO_UPDATE_LIST, this.onChanges);
    this.addSocketListener(SocketCommand.HERO_UPDATE_FIGHT, this.onFight);
    this.addSocketListener(SocketCommand.HERO_RECYCLE, this.onReborn);
    this.addSocketListener(SocketCommand.EQUIP_AUTO_LOAD, this.onDressed);
    this.addSocketListener(SocketCommand.EQUIP_AUTO_UNLOAD, this.onUndressed);
  }

  private onHeroes(answer: m_hero_list_toc): void {
    HeroDataCenter.instance.setHeroInfo(answer);
    this.dispatchEvent(ModuleCommand.REFRESH_HERO_LIST);
  }

  private onChanges({ update_type, is_show_win, hero_list }: m_hero_update_list_toc): void {
    HeroDataCenter.instance.updateHeroList(update_type, hero_list);
    const [first] = hero_list;
    // One dialog at most for each answer: if three heroes came, the first is shown. An empty list
    // leaves first undefined and shows nothing.
    if (update_type === newHeroes && is_show_win && first) TipsUtil.showHeroGainDialog(first.type_id);
  }

  private onFight(answer: m_hero_update_fight_toc): void {
    HeroDataCenter.instance.updateHeroFight(answer);
    // Hands over the method itself, so caller and function are the same for each answer and a
    // burst can end in one event. A closure made here would be a new function every time.
    engine.timer.once(refreshDelay, this, this.tellOfFights);
  }

  private tellOfFights(): void {
    this.dispatchEvent(ModuleCommand.REFRESH_HERO_INFO);
  }

  /**
   * An id of 0 removes nobody, yet the tip and both events still follow. A hero who does go is
   * deleted before the events, so listeners no longer find him.
   */
  private onReborn({ hero_id }: m_hero_recycle_toc): void {
    TipsUtil.showTips('武将重生成功!');
    if (hero_id > 0) HeroDataCenter.instance.delHero(hero_id);
    this.dispatchEvent(ModuleCommand.CLOSE_EQUIP_RETURN_DIALOG);
    this.dispatchEvent(ModuleCommand.HERO_RECYCLE);
  }

  /**
   * Sends no event of its own, unlike onUndressed.
   */
  private onDressed({ hero_id, load_equips, unload_equips }: m_equip_auto_load_toc): void {
    ForgeDataCenter.instance.RefreshAutoLoadEquipInfo(hero_id, load_equips, unload_equips);
  }

  private onUndressed({ hero_id, unload_equips }: m_equip_auto_unload_toc): void {
    ForgeDataCenter.instance.RefreshAutoUnLoadEquipInfo(hero_id, unload_equips);
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_KARMA);
    // A new function for each answer: two answers 50 ms apart give two events, each 200 ms after
    // its own answer.
    const tell = () => this.dispatchEvent(ModuleCommand.HERO_EQUIP_CHANGE_UPDATE);
    engine.timer.once(equipChangeDelay, this, tell, null, false);
  }
}
