/*
 * Draws one place from its record and the state in the data centre, and lets that same state
 * decide what a tap does. The column hands in the record and the shared drag through show. State,
 * hero and gain are worked out from the seat on each read, so nothing derived is stored. A press
 * on the head goes to the drag, while a tap opens a dialog or asks to unlock.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { HeroTemple2ShareItemUI } from '#res/heroTemple2/HeroTemple2ShareItemUI';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { EHeroTempleGridState, HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import { p_temple_grid } from '../heroTemple2Messages.ts';
import type { TempleDrag } from './TempleDrag.ts';

const { LOCK, OPEN, LOADED } = EHeroTempleGridState;

/** A place beside a main hero: locked, free, or with the hero who shares what he has. */
export class HeroTemple2ShareItem extends HeroTemple2ShareItemUI {
  seat!: p_temple_grid;
  private drag!: TempleDrag | null;

  protected override initData(): void {
    this.seat = new p_temple_grid();
    this.drag = null;
  }

  protected override initUI(): void {
    this.head.mouseEnabled = false;
    // No drag is known until show has run, hence the null check.
    this.head.on(EventType.MOUSE_DOWN, this, (event: StageEvent) => this.drag?.press(this, event));
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  get hero(): p_hero | null {
    return HeroDataCenter.instance.getHero(this.seat.hero_id);
  }

  show(place: p_temple_grid, drag: TempleDrag): void {
    const { instance: temple } = HeroTemple2DataCenter;
    this.seat = place;
    this.drag = drag;
    // These getters read the seat, so the new place must be stored before them.
    const { state, hero } = this;
    // Only a head that shows a hero takes the mouse, so an empty place can't start a drag.
    this.head.visible = this.head.mouseEnabled = state === LOADED && hero !== null;
    if (hero && this.head.visible) this.head.SetInfo(hero);
    this.imgAdd.visible = state === OPEN;
    this.gainTxt.text = this.gain;
    this.imgLock.visible = state === LOCK;
    // A locked place keeps its colour when it can be opened now.
    this.gray = state === LOCK && !temple.checkCanUnlockShareHero(place, false);
    // The place is asked about its opening only once it shows as open, so a row without a main
    // hero doesn't reach takeOpened.
    if (state === OPEN && temple.takeOpened(place)) this.ShowEffectCenter('unlock', this);
  }

  /** Without a main hero, all places of a row are as good as locked. */
  private get state(): number {
    const { instance: temple } = HeroTemple2DataCenter;
    return temple.hasMainHero(this.seat.row_id) ? temple.getShareGridState(this.seat) : LOCK;
  }

  /** The level that the hero had before and has here, or that a hero would have at a free place. */
  private get gain(): string {
    const { state, hero, seat } = this;
    // A hero who came with level 12 and now shares level 80 reads Lv.12→80.
    if (state === LOADED && hero) return `Lv.${seat.old_level}→${hero.level}`;
    return state === OPEN ? `Lv.${HeroTemple2DataCenter.instance.levelOfRow(seat.row_id)}` : '';
  }

  private onTap(): void {
    const { instance: temple } = HeroTemple2DataCenter;
    const { state, seat } = this;
    // The seat goes along, so the dialog knows its place. For a locked one, the check also tells
    // the player what is missing, such as the main hero.
    if (state === LOADED) this.dispatchEvent(ModuleCommand.OPEN_HERO_TEMPLE2_UN_LOAD_HERO_DIALOG, seat);
    else if (state === OPEN) this.dispatchEvent(ModuleCommand.OPEN_HERO_TEMPLE2_SELECT_HERO_DIALOG, seat);
    else if (temple.checkCanUnlockShareHero(seat)) temple.sendOpenGrid(seat);
  }
}
