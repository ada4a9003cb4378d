/*
 * Lets the player turn a row of nations and shows the camp of the one in the middle, or when it
 * will open. A tap on a nation merely moves the row; the row then reports through `onNation`,
 * which alone stores the choice and fills the parts for draws, links and wishes.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LotterySubNationViewUI } from '#res/lottery/LotterySubNationViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { daysToCamp, nations } from '../camps.ts';
import { pityOfCamp } from '../drawTerms.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { LotteryNationItem } from './LotteryNationItem.ts';
import { RoundRow } from './RoundRow.ts';

/** Who stands for each nation. */
const leaders = [0, 150101, 220101, 350101, 430101];
/**
 * Stands in until a nation has been chosen, as `chosenNation` is falsy then.
 */
const firstNation = 2;

/** The camps: the player chooses a nation, and draws its heroes. */
export class LotterySubNationView extends LotterySubNationViewUI {
  private row!: RoundRow<LotteryNationItem, number>;
  private figure!: T8AnimationGrp;

  protected override initUI(): void {
    // Created empty and once; `showCamp` puts the leader of each nation into this same figure.
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.roleImg2, 0, 0, 0.7);
    this.row = new RoundRow(this.boxHeros, LotteryNationItem, { spaceX: -46, minScale: 0.6 }, this.onNation.bind(this));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.LOTTERY_NATION_ITEM_CLICK, this, (nation: number) => {
      this.row.goTo(nations.indexOf(nation));
    });
  }

  onParameter(): void {
    const chosen = LotteryDataCenter.instance.chosenNation || firstNation;
    this.row.show(nations, nations.indexOf(chosen));
  }

  /** Another nation has come to the middle. The camp chosen before stays while the new one is closed. */
  private onNation(nation: number): void {
    // 0 means open. With 3 the text says '3天后开放'; an infinite number means that no opening day is
    // known, and gets the other text.
    const days = daysToCamp(nation);
    this.bobyBox.visible = days === 0;
    this.descTxt.text = Number.isFinite(days) ? `${days}天后开放` : '该将军府暂未开放';
    this.descTxt.visible = days > 0;
    if (days > 0) return;
    // Stored before `showCamp`, so that the parts filled there already find the new nation.
    LotteryDataCenter.instance.chooseNation(nation);
    this.showCamp(nation);
  }

  private showCamp(nation: number): void {
    const kind = LotteryDataCenter.kindOfNation(nation);
    this.draws.show(kind, pityOfCamp);
    this.links.show(kind);
    this.wishes.show(kind);
    // The list is indexed by the nation's number, so nation 2 gets 220101; the 0 in front fills
    // the unused place.
    GameUtil.getHeroSkinByTypeId2(leaders[nation]!, this.figure);
    LotteryDataCenter.instance.checkRedPointByType(kind);
    this.dispatchEvent(ModuleCommand.UPDATE_LOTTERY_NATION_SELECT, kind);
  }
}
