import type { cfg_world_city } from '#core/config/tables/campaign';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { HandEff } from '#modules/start/guide/HandEff';
import { ScriptDialogManager } from '#modules/start/plot/ScriptDialogManager';
import { CampaignCitySignsUI } from '#res/worldScene/CampaignCitySignsUI';
import { TiledCityItem } from '#world/TiledCityItem';
import { TiledMapVo } from '#world/TiledMapVo';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';

/** Colours of names: nobody's, the enemy's, the player's. */
const Side = { None: 0, Enemy: 1, Own: 2 } as const;
const capital = 4;
const cloudScales = { usual: 1.5, capital: 2.4 };
const clouds = 8;
const liftMs = 300;
/** The type of scripts that introduce a chapter's first fight, and how long the map needs to close before. */
const challengeScript = 3;
const scriptDelayMs = 1000;

const campaign = () => GuaJiDataCenter.instance;

/** Stands over a city of the campaign: whose it is, the cloud over a closed one, and the fight for the next. */
export class GuajiCityItem extends TiledCityItem<cfg_world_city> {
  private signs!: CampaignCitySignsUI;

  protected override initUI(): void {
    super.initUI();
    this.signs = this.addChild(new CampaignCitySignsUI());
    const { yun } = this.signs;
    yun.skin = `worldMap/yun${1 + Math.floor(Math.random() * clouds)}.png`;
    yun.scale(this.cfg.type === capital ? cloudScales.capital : cloudScales.usual);
    this.updateYun();
    // While a city is being opened, its fight is offered only when the hero has arrived.
    const isOpening = GuideConst.isOpenWarCity || campaign().isNeedNewChapter;
    if (this.isFought && !isOpening) this.showFightIng();
  }

  protected override addClick(): void {
    super.addClick();
    this.addOnClick(this, this.signs.btn, this.fight);
  }

  private get isUnlocked(): boolean {
    return campaign().isUnShowMiwu(this.cfg.group);
  }

  private get isFought(): boolean {
    return campaign().isFoughtFor(this.cfg.id);
  }

  /** Shows the button for the fight, if the player fights for this city. */
  protected override onTap(): void {
    // Nothing can be chosen while a city is being opened.
    if (GuideConst.isOpenWarCity || !this.isUnlocked) return;
    TiledMapVo.now?.choose(this.cfg.id);
    // The hero still marches there: the button appears when he has arrived.
    if (this.signs.imgIng.visible) this.signs.btn.visible = true;
  }

  // ---- whose it is ----

  /** The cloud lies there as long as the city is closed. */
  updateYun(): void {
    const { isUnlocked, isFought } = this;
    this.signs.yun.visible = !isUnlocked;
    this.boxName.visible = isUnlocked;
    this.imgQizi.visible = isUnlocked && !isFought;
    this.side = isFought ? Side.Enemy : Side.Own;
  }

  /** The player's flag goes up over a city that has fallen. */
  playOwnEff(): void {
    const { imgQizi, boxName } = this;
    const flag = this.ShowEffect('flag', boxName, false, imgQizi.x + imgQizi.width / 2, imgQizi.y - 40);
    flag.once(ModuleCommand.NOLOOP_END, this, () => {
      this.cleanEffect();
      this.signs.imgIng.visible = false;
      imgQizi.visible = true;
      this.side = Side.Own;
    });
  }

  /** The wind takes the cloud away. */
  playHideAnimation(): void {
    const { yun } = this.signs;
    const way = Math.random() < 0.5 ? -1 : 1;
    const onComplete = () => this.updateYun();
    Tween.to(yun, { x: (way * yun.width) / 2, alpha: 0 }, liftMs, { ease: ease.quadOut, onComplete });
  }

  // ---- the fight for it ----

  showFightIng(): void {
    const { imgIng, dots } = this.signs;
    imgIng.visible = true;
    this.ShowEffect('loadingEff', dots, true);
    this.ShowEffect('jian', this.effectTop, true);
  }

  /** Newcomers are shown where to tap. */
  showFightButton(): void {
    const { btn } = this.signs;
    btn.visible = true;
    this.lightButton(btn, true);
    if (this.cfg.is_finger) HandEff.addEff(btn);
  }

  private fight(): void {
    const script = ScriptDialogManager.getCfgScriptDialog(challengeScript, campaign().curChapter);
    // The script opens after the map has closed, so the timer can't belong to the map.
    if (script) engine.timer.once(scriptDelayMs, ScriptDialogManager, openScript, [script.script_id]);
    this.dispatchEvent(ModuleCommand.CLOSE_GUA_JI_WROLD_MAP_DIALOG);
    // The fight starts from the idle screen, but the player may have come to the map from another tab.
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  }
}

const openScript = (id: number) => void ScriptDialogManager.openScriptDialog(id);
