/*
 * Shows the three troops of a squad as one row of numbered places, and lets the player edit a
 * troop in another dialog or drag heroes about. Opening asks the server for the squad, and its
 * answer comes back through load. Changes gather in local copies until they are saved, and each
 * one ends in showTroops, which redraws everything and shares the troops with the line-up editor.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StringUtil } from '#core/util/StringUtil';
import type { Label } from '#engine/ui/Label';
import { MatchTeamDialogUI } from '#res/match/MatchTeamDialogUI';
import { numberedParts } from '#ui/numberedParts';
import { TipsUtil } from '#ui/TipsUtil';
import type { HeroHeadItem } from '#widgets/HeroHeadItem';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { CardSwap } from '../../lineUp/CardSwap.ts';
import { placeCount } from '../../lineUp/LineUpDraft.ts';
import { CheckLineUpListInitialHero } from '../../lineUp/readiness.ts';
import { MatchDataCenter } from '../MatchDataCenter.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_MATCH_LINEUP_DIALOG: number;
  }
}

const troopCount = 3;
/**
 * Places run on through all troops: place placeCount + 2 belongs to troop 1, where the remainder
 * makes it place 2.
 */
const troopOf = (place: number) => Math.floor(place / placeCount);

/** A squad: troops of one, two and three heroes, who change their places within a troop or with one of another. */
export class MatchTeamDialog extends MatchTeamDialogUI {
  private matchType!: number;
  /** Copies: what isn't saved is forgotten. */
  private troops!: number[][];
  private isEdited!: boolean;
  private heads!: HeroHeadItem[];
  private swap!: CardSwap<HeroHeadItem>;

  protected override initData(): void {
    this.panelBgURL = 'res/ui/training/team_bg.jpg';
    this.troops = [];
    this.isEdited = false;
  }

  protected override initUI(): void {
    this.heads = numberedParts<HeroHeadItem>(this, 'hero', troopCount * placeCount);
    this.swap = new CardSwap({
      places: numberedParts(this, 'place', troopCount * placeCount),
      cards: this.heads,
      mark: this.mark,
      // Empty places can't be dragged, so a move starts from a hero.
      canDrag: ({ data }) => data !== null,
      onSwap: (from, to) => this.move(from, to),
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SQUAD_LINEUP, this, this.onEdited);
  }

  protected override addClick(): void {
    for (const [index, button] of [this.btn0, this.btn1, this.btn2].entries()) {
      this.addOnClick(this, button, () => this.edit(index));
    }
    this.addOnClick(this, this.saveBtn, this.save);
    this.addOnClick(this, this.backBtn, this.leave);
  }

  override onOpen(matchType: number): void {
    this.matchType = matchType;
    this.showTroops();
    MatchDataCenter.instance.m_squad_lineup_get_tos(matchType);
  }

  /** The server has told of a squad. */
  load(matchType: number): void {
    // An answer for another match is ignored, and so is one that arrives after a change, as it
    // would wipe out what the player has done.
    if (matchType !== this.matchType || this.isEdited) return;
    const known = MatchDataCenter.instance.getSquadLineup(matchType) ?? [];
    // Each troop is filled up with 0 to placeCount, so that every place can be read and written by
    // its index. The new arrays also keep moves from altering the squad in MatchDataCenter.
    this.troops = known.map((troop) => Array.from({ length: placeCount }, (_, place) => troop[place] ?? 0));
    this.showTroops();
  }

  private showTroops(): void {
    const { troops } = this;
    const { instance: heroes } = HeroDataCenter;
    // The same array, not a copy: the line-up editor reads its starting troop from here. It is
    // handed over at each redraw because load puts a new array in its place.
    MatchDataCenter.instance.troops = troops;
    for (const [place, head] of this.heads.entries()) {
      // Missing troops and empty places both come out as 0, and a head without a hero stays
      // cleaned.
      const hero = heroes.getHero(troops[troopOf(place)]?.[place % placeCount] ?? 0);
      head.Clean();
      if (hero) head.SetInfo(hero);
    }
    this.swap.settle();
    for (const [index, label] of numberedParts<Label>(this, 'power', troopCount).entries()) {
      label.text = StringUtil.powerFormat(heroes.teamHeroPower(troops[index] ?? []));
    }
  }

  // ---- changes ----

  private edit(troopIndex: number): void {
    // Until the squad has come there is nothing to edit, and the button does nothing.
    if (this.troops.length > 0) TipsUtil.openHeroLineUpDialog(this.matchType, null, troopIndex);
  }

  private onEdited(edited: { matchType: number; teamIndex: number; heroids: number[] }): void {
    if (edited.matchType !== this.matchType) return;
    // Copied, so that later moves don't write into the list that came with the event.
    this.troops[edited.teamIndex] = [...edited.heroids];
    this.isEdited = true;
    this.showTroops();
  }

  /** All troops keep their sizes. */
  private move(from: number, to: number): void {
    const [source, target] = [this.troops[troopOf(from)], this.troops[troopOf(to)]];
    // Read before the place is overwritten. If hero 7 is dropped on hero 9 of another troop, 7
    // takes that place and 9 goes back to where 7 stood.
    const other = target?.[to % placeCount] ?? 0;
    // Dropping a hero on an empty place of another troop would make one troop smaller and the
    // other larger. Within a troop it is merely a move, and is allowed.
    if (source !== target && other === 0) {
      TipsUtil.showTips('跨队伍时，目标位不能为空!!!');
    } else if (source && target) {
      target[to % placeCount] = source[from % placeCount]!;
      source[from % placeCount] = other;
      this.isEdited = true;
    }
    // Also after a refused move, so that the dragged card returns to its place.
    this.showTroops();
  }

  // ---- the end ----

  private save(): void {
    const [first, second, third] = this.troops;
    if (!first || !second || !third) return;
    // The requests wait inside the callback, so nothing is sent and the dialog stays open until
    // the check calls it.
    CheckLineUpListInitialHero([...first, ...second, ...third], () => {
      const { instance: matches } = MatchDataCenter;
      matches.m_squad_lineup_set_tos(this.matchType, first, second, third);
      // While info is null the comparison is with undefined, so the player doesn't count as new.
      const isNew = matches.info?.is_sign === false && !matches.isOpenMatch;
      if (this.matchType === GameConst.MATCH_TYPE_ARENA_MATCH && isNew) matches.m_arena_match_sign_tos();
      // The server may have refused it.
      matches.m_squad_lineup_get_tos(this.matchType);
      this.close();
    });
  }

  private leave(): void {
    const close = () => this.close();
    if (this.isEdited) TipsUtil.showDialog(this, '返回将不保存本次阵容调整，是否返回?', '', close);
    else close();
  }
}
