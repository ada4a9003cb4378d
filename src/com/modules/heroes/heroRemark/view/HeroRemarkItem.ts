/*
 * Draws one comment of the board and sends the player's votes on it. UpdateItem stores the comment
 * and its hero type, and the buttons read both at the moment of the press, so a row that is filled
 * again votes on what it shows now.
 */
import { HeroRemarkItemUI } from '#res/heroRemark/HeroRemarkItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroRemarkDataCenter } from '../HeroRemarkDataCenter.ts';
import type { p_hero_comment_info } from '../heroRemarkMessages.ts';

/**
 * Values of a comment's state. With any other value both buttons get the picture for not chosen.
 */
const Vote = { Liked: 1, Disliked: 2 };
/**
 * True gives select_img1.png, false gives select_img2.png.
 */
const picture = (isChosen: boolean) => `heroRemark/select_img${isChosen ? 1 : 2}.png`;

/** A comment with the votes on it; the player's own one is bright. */
export class HeroRemarkItem extends HeroRemarkItemUI {
  private comment!: p_hero_comment_info;
  private heroType!: number;

  protected override addClick(): void {
    const vote = (isLike: boolean) => () =>
      HeroRemarkDataCenter.instance.m_hero_comment_op_tos(this.heroType, this.comment.id, isLike);
    this.addOnClick(this, this.likeBtn, vote(true));
    this.addOnClick(this, this.noLikeBtn, vote(false));
  }

  UpdateItem({ data, parameter }: UIListItemData<p_hero_comment_info, number>): void {
    const { role_name, content, like_num, dislike_num, state } = data;
    this.comment = data;
    this.heroType = parameter;
    this.playerName.text = role_name;
    this.descTxt.text = content;
    this.likeBtn.label = `赞 ${like_num}`;
    this.noLikeBtn.label = `踩 ${dislike_num}`;
    this.likeBtn.skin = picture(state === Vote.Liked);
    this.noLikeBtn.skin = picture(state === Vote.Disliked);
  }
}
