import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LotterySubNationViewUI } from '#res/lottery/LotterySubNationViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { daysToCamp, nations } from '../camps.ts';
import { offerOf, pityOfCamp } from '../drawTerms.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { LotteryNationItem } from './LotteryNationItem.ts';
import { RoundRow } from './RoundRow.ts';

/** The heroes whose figures stand for the nations, by their numbers. */
const leaders = [0, 150101, 220101, 350101, 430101];
const firstNation = 2;
/** Stands for no kind of draw: the view of the wishes hides then. */
const noCamp = -1;

/** The camps: the player chooses a nation, and draws its heroes. */
export class LotterySubNationView extends LotterySubNationViewUI {
  private row!: RoundRow<LotteryNationItem, number>;
  private figure!: T8AnimationGrp;
  /** The camps whose wishes were asked for. */
  private asked!: Set<number>;

  protected override initData(): void {
    this.asked = new Set();
  }

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.roleImg2, 0, 0, 0.7);
    this.ShowEffectCenter('jiangjunfu', this.campLight, true).scale(2);
    this.row = new RoundRow(this.boxHeros, LotteryNationItem, { spaceX: -46, minScale: 0.6 }, this.onNation.bind(this));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CHANGE_DAY, this, this.onNewDay);
  }

  /** On a new day, another camp may have opened. */
  private onNewDay(): void {
    const { current } = this.row;
    this.row.show(nations, current);
    this.onNation(nations[current]);
  }

  onParameter(): void {
    const chosen = LotteryDataCenter.instance.chosenNation || firstNation;
    const kind = LotteryDataCenter.kindOfNation(chosen);
    this.offer.setVo(offerOf(kind));
    this.row.show(nations, nations.indexOf(chosen));
  }

  /** Shows the nation that has come to the middle. While its camp is closed, draws stay with the one chosen before. */
  private onNation(nation: number): void {
    const days = daysToCamp(nation);
    this.bobyBox.visible = days === 0;
    this.descTxt.text = Number.isFinite(days) ? `${days}天后开放` : '该将军府暂未开放';
    this.descTxt.visible = days > 0;
    this.links.show(LotteryDataCenter.kindOfNation(nation));
    GameUtil.getHeroSkinByTypeId2(leaders[nation], this.figure);
    if (days > 0) {
      this.wishes.show(noCamp);
      return;
    }
    LotteryDataCenter.instance.chooseNation(nation);
    this.showCamp(nation);
  }

  /** The server tells of a camp's wishes when it is asked. */
  private askForWishes(kind: number): void {
    const isKnown = LotteryDataCenter.instance.getWishHeroList2(kind).some(({ key }) => key > 0);
    if (isKnown || this.asked.has(kind)) return;
    this.asked.add(kind);
    LotteryDataCenter.instance.m_lottery_wish_info_tos(kind);
  }

  private showCamp(nation: number): void {
    const kind = LotteryDataCenter.kindOfNation(nation);
    this.draws.show(kind, pityOfCamp);
    this.wishes.show(kind);
    this.offer.setVo(offerOf(kind));
    this.askForWishes(kind);
  }
}
