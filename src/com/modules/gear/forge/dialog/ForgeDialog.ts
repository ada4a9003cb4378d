import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_goods } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { ease } from '#engine/core/ease';
import { Handler } from '#engine/core/Handler';
import { Tween } from '#engine/core/Tween';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeDialogUI } from '#res/forge/ForgeDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import type { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { inPlaces } from '#ui/lists/inPlaces';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPage, TabPageClass } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../../equip/EquipDataCenter.ts';
import type { m_equip_reinforce_toc } from '../../equip/equipMessages.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { gainsOf } from '../gains.ts';
import { EquipGoodsListItem } from '../view/EquipGoodsListItem.ts';
import { ForgeCarveView } from '../view/ForgeCarveView.ts';
import { ForgeEnchantView } from '../view/ForgeEnchantView.ts';
import { ForgeRefineView } from '../view/ForgeRefineView.ts';
import { ForgeStarView } from '../view/ForgeStarView.ts';
import { ForgeStrongView } from '../view/ForgeStrongView.ts';
import { isAtLastLevel } from '../view/LevelForging.ts';

const { TYPE_FORGE, TYPE_REFINE, TYPE_CARVE, TYPE_STAR, TYPE_ENCHANT } = ForgeDataCenter;

/** Where the forge begins. If all of this is left out, it begins with the work that waits, or is left. */
export interface ForgeParam {
  /** The kind of forging. */
  readonly child_id?: number;
  readonly hero_id?: number;
  /** The piece to choose; one that no hero wears is shown alone. */
  readonly goodsVO?: GoodsVO;
}

/** A page of the dialog: what can be done to a piece of what a hero wears. */
export interface ForgePage extends TabPage {
  /** The mark of a piece that can't rise any further. */
  readonly maxLvIcon: Image;
  readonly pieceBox: Box;
  readonly stoneBox: Box;
  readonly pieceImg: Image;
  setData(worn: HeroEquipVo, piece: GoodsVO | null): void;
}

const pages: readonly [type: number, page: TabPageClass][] = [
  [TYPE_FORGE, ForgeStrongView],
  [TYPE_REFINE, ForgeRefineView],
  [TYPE_CARVE, ForgeCarveView],
  [TYPE_STAR, ForgeStarView],
  [TYPE_ENCHANT, ForgeEnchantView],
];

/** The kinds of forging that only some pieces can get. */
const conditions: Readonly<Record<number, { isMet(typeId: number): boolean; text: string }>> = {
  [TYPE_CARVE]: {
    isMet: (typeId) => ForgeDataCenter.instance.isEquipCarve(typeId),
    text: '只有橙色以上品质装备才可刻印',
  },
  [TYPE_STAR]: {
    isMet: (typeId) => ForgeDataCenter.instance.isEquipStar(typeId),
    text: '只有红色以上品质装备才可升星',
  },
  [TYPE_ENCHANT]: {
    isMet: (typeId) => ForgeDataCenter.instance.isEquipEnchant(typeId),
    text: '只有金色以上品质装备才可附魔',
  },
};

/** Whether a piece can get a kind of forging. If not, the player is told why. */
function accepts(type: number, { typeId }: GoodsVO, isTold = true): boolean {
  const condition = conditions[type];
  const isMet = !condition || condition.isMet(typeId);
  if (!isMet && isTold) TipsUtil.showTips(condition.text);
  return isMet;
}

/** The first piece that can get a kind of forging. */
const pieceFor = (type: number, pieces: readonly GoodsVO[]) => pieces.find((piece) => accepts(type, piece, false));

/** Whether the tab for a kind of forging has a red point. The page for enchanting has one of its own. */
const isRed = (type: number, { goods }: GoodsVO) =>
  type !== TYPE_ENCHANT && EquipDataCenter.instance.isForgeRedPoint(type, goods) > 0;

/** How clearly the tabs for kinds show that the chosen piece can't get: what it needs now stands out beside them. */
const notYetAlpha = 0.5;

/** The kinds of forging whose pages compare a level with the next one. */
const comparing: ReadonlySet<number> = new Set([TYPE_FORGE, TYPE_REFINE, TYPE_ENCHANT]);

/** From the lower edge of a page up to where the costs of the next level begin. */
const costsHeight = 240;
const pageMargin = 16;

/** The least scale at which the chosen piece is shown. */
const smallestPiece = 0.6;
const largestPiece = 1.5;

const cellSize = 96;
const cellSpace = 12;

/**
 * How long after the hammer the gains are told: at once, or as the pop-up of a greater master goes. They are there before
 * it has gone, so that the role's power waits for them.
 */
const gainsDelay = { usual: 100, afterMaster: 1400 };

const sounds: Readonly<Record<number, number>> = {
  [TYPE_FORGE]: MusicUtil.FORGE,
  [TYPE_REFINE]: MusicUtil.REFINE,
  [TYPE_STAR]: MusicUtil.REFINE,
};

/** Works on what heroes wear, hero by hero and piece by piece, or on a single piece of the bag. */
export class ForgeDialog extends ForgeDialogUI {
  private pieces!: UIList<EquipGoodsListItem>;
  private tabs!: UITab<TabPageWItem>;
  /** Everybody whose pieces can be worked on, the strongest first. */
  private heroEquip: readonly HeroEquipVo[] = [];
  private currentHeroEquip: HeroEquipVo | null = null;
  /** The piece that the player works on. */
  private piece: GoodsVO | null = null;
  /** What the last piece of work has brought, until it is told. */
  private gains: FlyFontVo | null = null;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg.jpg`;
  }

  protected override initUI(): void {
    this.pieces = UIList.SetUIList(this, this.equiplIst, EquipGoodsListItem, this.onPiece, false);
    this.pieces.SetSpace(cellSpace);
    this.pieces.checkSelectHandler = new Handler(this, ({ data }: UIListItemData<GoodsVO>) => accepts(this.type, data));
    this.tabs = UITab.SetUITab(this, this.p_tab, TabPageWItem, this.viewBox, this.showPage, false);
    this.tabs.SetTabSize(128, 60);
    this.tabs.SetSpace(5);
    this.tabs.array = pages.map(([type, page]) =>
      systemTab(PanelEventConstants.FORGE, type, ForgeDataCenter.instance.nameOf(type), { page }),
    );
  }

  protected override addClick(): void {
    this.addOnClick(this, this.backBtn, () => this.turn(-1));
    this.addOnClick(this, this.nestBtn, () => this.turn(1));
    this.addOnClick(this, this.head, this.openHero);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.EQUIP_REINFORCE_SUCC_TIPS, this, this.celebrate);
    this.addEventListener(ModuleCommand.UPDATE_FORGE_INFO, this, this.onForged);
    this.addEventListener(ModuleCommand.FORGE_FLY_EFFECT, this, this.flyToMaster);
  }

  /** Runs also while the dialog is open: another screen may send the player to another piece. */
  override onOpen(param: ForgeParam | null): void {
    const { child_id, hero_id = 0, goodsVO = null } = startOf(param);
    this.piece = goodsVO;
    this.showHeroes(hero_id, child_id);
    this.tabs.selectedIndex = this.tabs.getIdToIndex(child_id);
  }

  get pageParam(): ForgeParam {
    const { type: child_id, currentHeroEquip, piece } = this;
    return { child_id, hero_id: currentHeroEquip?.hero_id ?? 0, ...(piece && { goodsVO: piece }) };
  }

  // ---- heroes and their pieces ----

  protected override Refresh(): void {
    this.showHeroes(this.currentHeroEquip?.hero_id ?? 0);
    this.showPage();
  }

  private onForged(): void {
    const wasFinished = this.page?.maxLvIcon.visible ?? false;
    this.Refresh();
    const { maxLvIcon: mark } = this.page ?? {};
    if (mark?.visible && !wasFinished) stamp(mark);
  }

  /**
   * Shows everybody whose pieces can be worked on. Where no hero is named, it begins with one who has a piece for this
   * kind of forging. Whoever overtakes another by his better pieces keeps his place, so that nobody is turned to twice.
   */
  private showHeroes(heroId: number, type = this.type): void {
    const worked = this.piece && heroId <= 0 ? [onlyWith(this.piece)] : wearers();
    this.heroEquip = inPlaces(this.heroEquip, worked, ({ hero_id }) => hero_id);
    const named = this.heroEquip.find(({ hero_id }) => hero_id === heroId);
    this.showHero(
      named ?? this.heroEquip.find(({ equipList }) => pieceFor(type, equipList)) ?? this.heroEquip[0] ?? null,
      type,
    );
  }

  private showHero(worn: HeroEquipVo | null, type = this.type): void {
    const hero = HeroDataCenter.instance.getHero(worn?.hero_id ?? 0);
    this.currentHeroEquip = worn;
    this.head.visible = hero !== null;
    if (hero) this.head.SetInfo(hero);
    this.backBtn.disabled = this.heroPlace <= 0;
    this.nestBtn.disabled = this.heroPlace >= this.heroEquip.length - 1;

    const pieces = worn?.equipList ?? [];
    if (pieces.length === 0) TipsUtil.showTips('请先穿戴装备');
    // If another piece has taken the place of the chosen one, that is chosen now.
    const inItsPlace = pieces.filter(({ kind }) => kind === this.piece?.kind);
    const same = pieces.find(({ oid }) => oid === this.piece?.oid);
    const chosen = same ?? pieceFor(type, inItsPlace) ?? pieceFor(type, pieces) ?? pieces[0];
    this.piece = chosen ?? null;
    this.pieces.array = pieces;
    this.pieces.SetIndex(chosen ? pieces.indexOf(chosen) : 0);
  }

  private get heroPlace(): number {
    return this.heroEquip.findIndex(({ hero_id }) => hero_id === this.currentHeroEquip?.hero_id);
  }

  private turn(by: number): void {
    const worn = this.heroEquip[this.heroPlace + by];
    if (!worn) return;
    this.piece = null;
    this.showHero(worn);
    this.showPage();
  }

  private onPiece({ data }: UIListItemData<GoodsVO | null>): void {
    GameSoundManager.instance.musicIdPlay(MusicUtil.FORGE_SELECT);
    this.piece = data;
    this.showPage();
  }

  private openHero(): void {
    const hero = HeroDataCenter.instance.getHero(this.currentHeroEquip?.hero_id ?? 0);
    if (hero) TipsUtil.OpenHeroInfoDialog(hero, hero.type_id);
  }

  // ---- the page ----

  /** The kind of forging. */
  private get type(): number {
    return this.tabs.selectData.childId;
  }

  private get page(): ForgePage | null {
    return this.tabs.curBaseView as ForgePage | null;
  }

  private showPage(): void {
    const { currentHeroEquip, piece, type } = this;
    if (piece && !accepts(type, piece)) {
      this.tabs.selectedIndex = 0;
      return;
    }
    this.topIns.setTitle(`装备${ForgeDataCenter.instance.nameOf(type)}`);
    this.viewBox.visible = piece !== null;
    this.emptyTxt.visible = piece === null;
    if (currentHeroEquip) this.page?.setData(currentHeroEquip, piece);
    this.showPiece(type);
    this.tabs.itemList.forEach((view, place) => {
      const [kind] = pages[place];
      view.SetRedPoint(view, piece !== null && isRed(kind, piece));
      view.alpha = piece === null || accepts(kind, piece, false) ? 1 : notYetAlpha;
    });
  }

  /**
   * Places the chosen piece. A finished one takes the room of its costs; others stand above them, where the screen is
   * high enough.
   */
  private showPiece(type: number): void {
    const { page, piece } = this;
    if (!page) return;
    const { pieceBox, stoneBox, maxLvIcon } = page;
    const isAboveCosts = comparing.has(type) && !maxLvIcon.visible;
    if (comparing.has(type)) pieceBox.bottom = isAboveCosts ? costsHeight : pageMargin;
    const scale = Math.min(pieceBox.height / stoneBox.height, largestPiece);
    pieceBox.visible = piece !== null && (maxLvIcon.visible || (isAboveCosts && scale >= smallestPiece));
    stoneBox.scale(scale, scale);
    if (piece && pieceBox.visible) page.pieceImg.skin = `${UrlConfig.GOODS_RES_URL}big/${piece.item.icon}.png`;
  }

  // ---- success ----

  /** Shows what a success has brought. The pieces still have their former levels now, so that both can be compared. */
  private celebrate(answer: m_equip_reinforce_toc): void {
    const { reinforce_type: type, reinforce_goods } = answer;
    this.strike(reinforce_goods);
    if (type === TYPE_CARVE) {
      PopUpWindows.showInTurn(ModuleCommand.OPEN_FORGE_CARVE_TIPS_DIALOG, answer);
      return;
    }
    const sound = sounds[type];
    if (sound) GameSoundManager.instance.musicIdPlay(sound);
    this.gains = gainsOf(answer, this.currentHeroEquip?.equipList ?? []);
    this.timer.once(gainsDelay.usual, this, this.tellGains);
  }

  /**
   * Strikes with the hammer on the piece, or amid all of them if several were forged. The player may look at another
   * hero's pieces by now.
   */
  private strike(forged: readonly p_goods[]): void {
    const { cuiZhiEffectBox: anvil } = this;
    const place = this.currentHeroEquip?.equipList.findIndex(({ oid }) => oid === forged[0]?.id) ?? -1;
    if (place < 0) return;
    const offset = forged.length > 1 ? 0 : (place - 1.5) * (cellSize + cellSpace);
    this.ShowEffectCenter('forge_qianghua', anvil, false, offset).scale(2);
    if (this.page?.pieceBox.visible && forged.some(({ id }) => id === this.piece?.oid)) this.strikeShown(this.page);
  }

  /** The piece that the player looks at flares up under the hammer, too. */
  private strikeShown({ pieceImg }: ForgePage): void {
    this.ShowEffectCenter('forge_qianghua', pieceImg).scale(2);
    TweenUtil.toScaleAndRevert(pieceImg, 1.2, 100, 0);
  }

  private tellGains(): void {
    if (this.gains) FlyTexts.showFlyAttr(this.gains);
    this.gains = null;
  }

  /** A light goes up to the title of the master who has become a greater one. */
  private flyToMaster(): void {
    const { flyEffect: light, tarPos: title } = this;
    this.timer.once(gainsDelay.afterMaster, this, this.tellGains);
    this.ShowEffectCenter('equip_guangdian', light, true);
    Tween.clearAll(light);
    light.pos(360, 560);
    light.visible = true;
    const onComplete = () => {
      light.visible = false;
    };
    Tween.to(light, { x: title.x, y: title.y }, 700, { onComplete });
  }
}

/** Where to begin. Links that name no kind of forging write 0. */
function startOf(param: ForgeParam | null): ForgeParam & { child_id: number } {
  const { child_id, hero_id, goodsVO } = param ?? {};
  const work = child_id || hero_id || goodsVO ? null : (EquipDataCenter.instance.waitingForge ?? unfinished());
  return work ?? { ...param, child_id: child_id || TYPE_FORGE };
}

/** What the strongest hero's gear still lacks, though the player can't pay for it now. */
function unfinished(): typeof EquipDataCenter.instance.waitingForge {
  const [worn] = wearers();
  for (const child_id of worn ? [TYPE_FORGE, TYPE_REFINE] : []) {
    const goodsVO = worn.equipList.find((piece) => !isAtLastLevel(child_id, piece));
    if (goodsVO) return { child_id, hero_id: worn.hero_id, goodsVO };
  }
  return null;
}

/** Lets the mark of the last level come down onto the piece. */
function stamp(mark: Image): void {
  Tween.clearAll(mark);
  mark.scale(10);
  Tween.to(mark, { scaleX: 1, scaleY: 1 }, 450, { ease: ease.backOut });
}

function wearers(): HeroEquipVo[] {
  const powerOf = ({ hero_id }: HeroEquipVo) => HeroDataCenter.instance.getHero(hero_id)?.power ?? -1;
  return [...HeroEquipManager.instance.equipHeroMap.values()]
    .filter(({ isHasEquip }) => isHasEquip)
    .sort((a, b) => powerOf(b) - powerOf(a));
}

/** A piece of the bag, as if a hero without a name wore it. */
function onlyWith({ oid, goods }: GoodsVO): HeroEquipVo {
  const worn = new HeroEquipVo(0);
  worn.updateAllEquip([GoodsManager.instance.getGoodsById(oid)?.goods ?? goods]);
  return worn;
}
