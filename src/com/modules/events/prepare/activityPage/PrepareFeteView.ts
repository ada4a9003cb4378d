/*
 * Draws the altar and lets players offer wine. A refresh reads what PrepareDataCenter holds: the
 * ranks and the two offer buttons come first, as they can do without the altar, and the rest waits
 * until the altar is known. A changed score leads to a request for the ranks, and their list is
 * read from FamilyRankDataCenter. Taps raise commands that open the dialogs, except that a grey
 * offer button shows a tip on where to find the wine.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { StringUtil } from '#core/util/StringUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { ease } from '#engine/core/ease';
import type { Button } from '#engine/ui/Button';
import type { Label } from '#engine/ui/Label';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { FamilyRankDataCenter } from '#modules/legion/familyRankActivity/FamilyRankDataCenter';
import { medalOf, medals } from '#modules/people/rank/places';
import { PrepareFeteViewUI } from '#res/prepare/PrepareFeteViewUI';
import { fillFromBelow } from '#ui/controls/fillFromBelow';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { PreparePage } from '../PreparePage.ts';
import { PrepareRankItem } from '../view/PrepareRankItem.ts';

const { TYPE_PREPARE_LOW_SACRIFICE: low, TYPE_PREPARE_SENIOR_SACRIFICE: senior, wines } = PrepareDataCenter;
const rankKey = RankKeys.RANK_KEY_LIMIT_SACRIFICE;

/** The altar: wine for a score of one's own and for that of the whole server, which lets it rise. */
export class PrepareFeteView extends PreparePage(PrepareFeteViewUI) {
  static readonly subTypes = [ActSubType.PREPARE_SACRIFICE];
  private ranks!: UIList<PrepareRankItem>;
  /** The player's score when the ranks were last asked for. */
  private rankedScore!: number;

  protected override initUI(): void {
    this.ranks = UIList.SetUIList(this, this.boxRank, PrepareRankItem);
    this.ranks.SetSpace(0, 4);
    TweenUtil.onUpDown(this.imgStone, 20, 1000, ease.sineInOut);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.boxQiu, () => this.dispatchEvent(ModuleCommand.OPEN_PREPARE_FETE_GLOBAL_DIALOG));
    this.addOnClick(this, this.btnReward, () => this.dispatchEvent(ModuleCommand.OPEN_PREPARE_SELF_REWARD_DIALOG));
    this.addOnClick(this, this.btnLow, () => this.askToOffer(low, this.btnLow));
    this.addOnClick(this, this.btnSenior, () => this.askToOffer(senior, this.btnSenior));
  }

  override onOpen(): void {
    // No real score such as 8 equals -1, so the first refresh that knows the altar asks for the
    // ranks anew after each opening. It is set before the base opens, in case that refreshes the
    // page.
    this.rankedScore = -1;
    super.onOpen();
  }

  protected override Refresh(): void {
    super.Refresh();
    this.showRanks();
    this.showOffer(this.btnLow, this.txtCost1, low);
    this.showOffer(this.btnSenior, this.txtCost2, senior);
    const { instance: prepare } = PrepareDataCenter;
    // Until the altar is known, the score, the marks and the stone keep the look they have.
    if (!prepare.altar) return;
    this.askForRanks(prepare.altar.self_score);
    this.showAltar();
    this.txtScore.text = `我的贡献 ${prepare.altar.self_score}`;
    this.txtMyScore.text = String(prepare.altar.self_score);
    this.markButton(this.btnReward, prepare.checkSelfRedPoint());
    this.SetRedPoint(this.boxQiu, prepare.checkQiuRedPoint(), this.boxQiu.width - 34, 4);
    this.showDrops();
  }

  /** Asks for the ranks when the score has changed: each sacrifice may raise the player. */
  private askForRanks(score: number): void {
    if (score === this.rankedScore) return;
    // Noted before the request goes out, so that another refresh with the same score doesn't ask
    // again. If the score goes from 8 to 10, one more request follows.
    this.rankedScore = score;
    this.dispatchEvent(ModuleCommand.REQUEST_FAMILY_RANKING_TOS, rankKey);
  }

  private showAltar(): void {
    const { instance: prepare } = PrepareDataCenter;
    const { global_score } = prepare.altar!;
    const { level, need_score = 0 } = prepare.current_global_status ?? {};
    // Two levels share one look: levels 1 and 2 give 1, levels 3 and 4 give 2, levels 5 and 6 give
    // 3. Without a stage the level is undefined and counts as 1.
    const rise = prepare.getColorByLevel(level);
    this.groundImg.skin = UrlConfig.getResUIUrl('prepare', `bg_${rise}.jpg`);
    this.imgStone.skin = `prepare/stone_${rise}.png`;
    this.imgTitle.skin = `prepare/img_title${rise}.png`;
    this.imgPro.skin = `prepare/ball_${rise}.png`;
    // A score of 250 for a stage that needs 1000 fills a quarter. Without a stage need_score is 0,
    // and the ball is shown full instead of dividing by zero. At the last stage the score can pass
    // the need, so the share may be above 1.
    fillFromBelow(this.imgPro, need_score > 0 ? global_score / need_score : 1);
    this.txtGlobal.text = [global_score, need_score].map((score) => StringUtil.numberToString(score, 1)).join('/');
  }

  /** Shows how much wine the player has found today, in the fights of `adventures/chaos`. */
  private showDrops(): void {
    const [yellow, plum] = [low, senior].map((kind) =>
      PrepareDataCenter.instance.altar?.drop_list.find(({ key }) => key === kind),
    );
    // The sentence names both wines, so it is left as it was unless both counts are there.
    if (!yellow || !plum) return;
    const count = (text: string) => ColorUtil.GetColorHtml(text, textColor.yellow);
    const [first, second] = [yellow, plum].map(({ val, three }) => count(`${val}/${three}`));
    this.htmlDesc.innerHTML = `群雄逐鹿胜利可获得黄酒（${first}）和青梅酒（${second}）`;
  }

  private showOffer(button: Button, text: Label, kind: number): void {
    // A kind that the altar doesn't list, or an altar not yet known, counts as having no free
    // times, so the wine in the bag decides.
    const { free_times = 0 } = PrepareDataCenter.instance.getFeteInfo(kind) ?? {};
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(wines[kind]);
    text.text = free_times > 0 ? `免费祭祀：${free_times}次` : `拥有 x${owned}`;
    const canOffer = free_times > 0 || owned > 0;
    this.markButton(button, canOffer);
    // The grey look is also the state that askToOffer reads, so it must follow canOffer at every
    // refresh.
    button.gray = !canOffer;
  }

  /** Opens the sacrifice. If the button is grey, the player learns where the wine comes from. */
  private askToOffer(kind: number, { gray }: Button): void {
    if (gray) TipsUtil.ShowPathTypeIdToTips(wines[kind], true);
    else this.dispatchEvent(ModuleCommand.OPEN_PREPARE_FETE_USE_DIALOG, kind);
  }

  private showRanks(): void {
    const list = FamilyRankDataCenter.instance.getRankVoByID(rankKey);
    // Without a list for this key the player's own row is hidden, and the rows shown before stay.
    this.boxMyRank.visible = list !== undefined;
    if (!list) return;
    const { self_ranking: place, item_list } = list;
    this.ranks.array = item_list;
    this.txtName.text = roleState.myRoleName;
    // A place of 0 or less means unranked and shows 无. Places from 1 up to medals show a picture
    // and no number; the place after that shows its number and no picture.
    const hasMedal = place > 0 && place <= medals;
    this.imgRank.skin = hasMedal ? medalOf(place) : '';
    const placeText = place > 0 ? String(place) : '无';
    this.txtRank.text = hasMedal ? '' : placeText;
  }
}
