import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { loader } from '#engine/io/Loader';
import type { GuaJiPanelUI } from '#res/guaJi/GuaJiPanelUI';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { LiveAnimations } from '#ui/animation/LiveAnimations';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { AutoPass, GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { PushingWork } from '../guaJiMessages.ts';

const leastSeconds = 60;
const jump = { height: 10, ms: 200 };
const openMs = 800;
const levelMark = 'level';
const heapFromFoot = 42;
const closedBox = 'guaJiBox_normal';
const fileOf = (effect: string) => LiveAnimations.getAnimationUrl(LiveAnimations.EFFECT_TYPE, effect);

/** The box that fills while the heroes are on their way. A tap opens it and claims what is inside. */
export class IncomeBox {
  private readonly screen: GuaJiPanelUI;
  private readonly time: UIProgressBar;
  private readonly closed: CCAnimation;
  private levelEffect: CCAnimation | null = null;
  private isOpening = false;

  constructor(screen: GuaJiPanelUI) {
    this.screen = screen;
    this.time = UIProgressBar.SetUIProgressBar(screen, screen.timeProgressUI);
    this.closed = screen.ShowEffectCenter(closedBox, screen.effBox, true);
    screen.timer.loop(1000, this, this.update);
    // If the screen closes while the box is opening, the rewards are taken all the same.
    screen.once(EventType.CLOSE, this, () => this.isOpening && askForIncome(screen));
    this.update();
  }

  /** Loads the box as it looks now, before the player opens the idle screen for the first time. */
  static preload(): void {
    const { guaJiTime, max_duration } = GuaJiDataCenter.instance;
    const heap = GuaJiDataCenter.getGuajiBoxEffName(Math.min(guaJiTime, max_duration));
    loader.load([closedBox, heap].flatMap((effect) => (effect ? fileOf(effect) : [])));
  }

  update(): void {
    const { instance: campaign } = GuaJiDataCenter;
    const seconds = Math.max(0, Math.min(campaign.guaJiTime, campaign.max_duration));
    this.time.SetValue(seconds, campaign.max_duration);
    // Written with words, as it would look like a time of day with a colon.
    this.time.SetValueTxt(DateUtil.GetHM(seconds, '{0}时{1}分'));
    this.showLevel(GuaJiDataCenter.getGuajiBoxEffName(seconds));
    endAutoPass();
  }

  /** Shows the heap in front of the box, which grows with the time. */
  private showLevel(name: string | undefined): void {
    const { screen, levelEffect: shown } = this;
    if (shown) shown.visible = name !== undefined;
    if (!name || shown?.ccname === name) return;
    const { effBox } = screen;
    const [x, y] = [effBox.width / 2, effBox.height - heapFromFoot];
    this.levelEffect = screen.ShowEffect(name, effBox, true, x, y, undefined, levelMark);
  }

  claim(): void {
    const { instance: campaign } = GuaJiDataCenter;
    const isGuided = this.screen.guideTar !== null;
    if (isGuided || !campaign.checkTravelScore(campaign.rewardedSeconds, this, this.open)) this.open();
  }

  private open(): void {
    const { effBox, timer } = this.screen;
    const { y } = effBox;
    this.isOpening = true;
    const land = () => Tween.to(effBox, { y, scaleY: 1 }, jump.ms);
    Tween.to(effBox, { y: y - jump.height, scaleY: 1.3 }, jump.ms, { ease: ease.elasticOut, onComplete: land });
    timer.once(2 * jump.ms, this, this.showOpen);
    timer.once(2 * jump.ms + openMs, this, this.fetch);
  }

  private showOpen(): void {
    this.closed.visible = false;
    this.screen.ShowEffectCenter('guaJiBox_open', this.screen.effBox);
  }

  private fetch(): void {
    this.isOpening = false;
    this.closed.visible = true;
    this.screen.effBox.getChildByName('guaJiBox_open')?.destroy();
    askForIncome(this.screen);
  }
}

function askForIncome({ guideTar }: GuaJiPanelUI): void {
  const { instance: campaign } = GuaJiDataCenter;
  const isWorthIt = guideTar !== null || campaign.guaJiTime >= leastSeconds;
  if (isWorthIt) campaign.m_hanging_reward_tos();
  else TipsUtil.showTips('需要累积一定时间才能领取哦~');
}

/** Tells the server once that automatic pushing has reached its last pass. */
function endAutoPass(): void {
  const { instance: campaign, isAutoPassEnd, auto_pass_val: reached } = GuaJiDataCenter;
  if (isAutoPassEnd || campaign.auto_pass_status !== AutoPass.Running || reached < campaign.auto_end_pass) return;
  GuaJiDataCenter.isAutoPassEnd = true;
  campaign.m_main_battle_auto_pass_tos(PushingWork.EndAtGoal);
}
