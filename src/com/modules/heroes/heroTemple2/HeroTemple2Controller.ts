/*
 * Connects the temple of heroes with the server and the screens. Answers are first stored in
 * HeroTemple2DataCenter and then announced by UPDATE_HERO_TEMPLE2_GRID_LIST, so listeners that
 * read the data center find the new state. A hero loaded into a shared place also queues a pop-up,
 * which comes back as an event and ends in celebrate().
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { UrlConfig } from '#core/UrlConfig';
import { type GrowthSide, GrowthSuccessDialog, GrowthTitle } from '#modules/items/common/GrowthSuccessDialog';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { EHeroTempleOperateType, HeroTemple2DataCenter } from './HeroTemple2DataCenter.ts';
import type {
  m_temple_info_toc,
  m_temple_load_toc,
  m_temple_operate_toc,
  p_temple_grid,
} from './heroTemple2Messages.ts';

/**
 * The import stands inside a function, so this module doesn't load the dialogs until lateDialogs
 * calls it.
 */
const { HeroTemple2Dialog, HeroTemple2SelectMainHeroDialog, HeroTemple2LoadSelectDialog, HeroTemple2UnLoadTipDialog } =
  lateDialogs(() => import('./dialogs.ts'));

const { UNLOCK_GRID, LOAD_MAIN_HERO, LOAD_SHARE_HERO, UNLOAD_SHARE_HERO } = EHeroTempleOperateType;
/**
 * Keyed by the op_type of the answer. Both kinds of loading share one text.
 */
const successes: Readonly<Record<number, string>> = {
  [UNLOCK_GRID]: '解锁成功',
  [LOAD_MAIN_HERO]: '装载武将成功',
  [LOAD_SHARE_HERO]: '装载武将成功',
  [UNLOAD_SHARE_HERO]: '卸载武将成功',
};

/** Keeps the temple of heroes as the server tells it, and opens its screens. */
export class HeroTemple2Controller extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(HeroTemple2Dialog, ModuleCommand.OPEN_HERO_TEMPLE2_DIALOG);
    this.registerDialog(HeroTemple2SelectMainHeroDialog, ModuleCommand.OPEN_HERO_TEMPLE2_SELECT_MAIN_HERO_DIALOG);
    this.registerDialog(HeroTemple2LoadSelectDialog, ModuleCommand.OPEN_HERO_TEMPLE2_SELECT_HERO_DIALOG);
    this.registerDialog(HeroTemple2UnLoadTipDialog, ModuleCommand.OPEN_HERO_TEMPLE2_UN_LOAD_HERO_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_HERO_TEMPLE2_LOAD_HERO_SUCCESS_DIALOG, this, this.celebrate);
    // The reply arrives separately, as TEMPLE_INFO in onTemple.
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => HeroTemple2DataCenter.instance.m_temple_info_tos());
    keepCounted(this, () => HeroTemple2DataCenter.instance.updateRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.TEMPLE_INFO, this.onTemple);
    this.addSocketListener(SocketCommand.TEMPLE_OPERATE, this.onDone);
    this.addSocketListener(SocketCommand.TEMPLE_LOAD, this.onLoaded);
  }

  private onTemple(answer: m_temple_info_toc): void {
    // Replaces everything stored before, so a place that the answer leaves out counts as empty
    // afterwards.
    HeroTemple2DataCenter.instance.setInfo(answer);
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_TEMPLE2_GRID_LIST);
  }

  private onDone({ op_type, row_id, grid_id }: m_temple_operate_toc): void {
    const success = successes[op_type];
    // The record's type promises a text for any number, but an op_type that isn't listed yields
    // undefined and passes without a tip.
    if (success) TipsUtil.showTips(success);
    // The other operations change no stored place here; a loaded shared hero comes with
    // TEMPLE_LOAD instead.
    if (op_type !== UNLOCK_GRID) return;
    // The count of open places never falls: with 2 open, an answer for column 3 raises it to 3,
    // and a late answer for column 2 leaves it there. The place is also remembered until
    // takeOpened() asks for it.
    HeroTemple2DataCenter.instance.onOpenShareGridSucc(row_id, grid_id);
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_TEMPLE2_GRID_LIST);
  }

  private onLoaded({ load_grid }: m_temple_load_toc): void {
    HeroTemple2DataCenter.instance.setShareGridInfo(load_grid);
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_TEMPLE2_GRID_LIST);
    // The grid travels along as the payload that celebrate() takes apart. It is stored before
    // this, whenever the turn of the pop-up comes.
    PopUpWindows.showInTurn(ModuleCommand.OPEN_HERO_TEMPLE2_LOAD_HERO_SUCCESS_DIALOG, load_grid);
  }

  /** Shows what a hero who has come into the temple shares from now on. */
  private celebrate({ hero_id, row_id, old_level, new_level, old_stage, new_stage }: p_temple_grid): void {
    const { instance: heroes } = HeroDataCenter;
    // Looked up when the pop-up is shown, so it names the main hero of that moment. Rows run from
    // 1 to 5, and any other row_id finds nothing.
    const main = HeroTemple2DataCenter.instance.rows.find((row) => row.row_id === row_id);
    // Each gap falls back to 0: no main place gives hero 0, and a hero that isn't found gives type
    // 0.
    const typeOf = (heroId = 0) => ConfigManager.cfg_hero_baseCache.get(heroes.getHero(heroId)?.type_id ?? 0);
    const type = typeOf(hero_id);
    const mainType = typeOf(main?.hero_id);
    // Both are needed: the hero's own type for the heads, the main hero's for the name in the last
    // three rows. Without either, no dialog opens.
    if (!type || !mainType) {
      PopUpWindows.clearPopUpWindows();
      return;
    }
    // Level and stage come from the answer, not from the hero's stored data: old_level 40 and
    // new_level 100 give 40级 and 100级. For equipment, mount and war soul only the owner changes,
    // from himself to the main hero.
    this.openDialog(GrowthSuccessDialog, {
      title: GrowthTitle.LevelUp,
      // Both columns show the same hero, as he was and as he is.
      before: headOf(type),
      after: headOf(type),
      rows: [
        { name: '等级', before: `${old_level}级`, after: `${new_level}级` },
        {
          name: '进阶',
          before: HeroDataCenter.stageText(old_stage),
          after: HeroDataCenter.stageText(new_stage),
        },
        ...['装备', '坐骑', '战魂'].map((name) => ({ name, before: '自己的', after: `${mainType.name}的` })),
      ],
    });
  }
}

/**
 * Can stand below the class because celebrate() runs only after the whole module has been
 * evaluated.
 */
const headOf = (hero: ConfigManager.cfg_hero_base): GrowthSide => ({
  icon: UrlConfig.getHeroHeadByCfg(hero),
  quality: hero.color,
  name: hero.name,
});
