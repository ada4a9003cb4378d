import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send, tell } from '#core/net/send';
import { UrlConfig } from '#core/UrlConfig';
import { WordFilterUtil } from '#core/util/WordFilterUtil';
import { EventType } from '#engine/core/EventType';
import { CreatePlayerUI } from '#res/createPlayer/CreatePlayerUI';
import { filesOfFigure } from '#ui/animation/filesOfFigure';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { T8AnimGrpManager } from '#ui/animation/T8AnimGrpManager';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { GuideMgr } from '../guide/GuideMgr.ts';
import { type m_login_add_toc, m_login_gen_name_tos, m_login_give_name_tos } from '../login/loginMessages.ts';

const Sex = { Male: 1, Female: 2 } as const;
type Sex = (typeof Sex)[keyof typeof Sex];

const looks = {
  [Sex.Male]: { figure: UrlConfig.CREATE_PLAYER_MAN_SPINE_RES, voice: 'nan_chuangjue' },
  [Sex.Female]: { figure: UrlConfig.CREATE_PLAYER_WOMAN_SPINE_RES, voice: 'nv_chuangjue' },
};

/** How much portraits are enlarged, as they are drawn for smaller places. Hands and capes stay within the screen. */
const portraitScale = 1.55;

/** The number of this step in the server's statistics of how far new players come. */
const namingStep = 16;

/** A new player chooses the role's sex and name. */
export class CreatePlayerDialog extends CreatePlayerUI {
  private sex!: Sex;
  private voice = '';
  private proposedName = '';
  /** The names that were proposed for each sex, as long as the player hasn't asked for one himself. */
  private readonly proposals = new Map<Sex, string>();
  private hasRolled = false;
  /**
   * Whether the server has been told the name: one that was asked for before, and comes late, no longer replaces it.
   */
  private isConfirmed = false;
  private isRoleAdded = false;
  private portraits!: Record<Sex, T8AnimationGrp>;

  protected override initData(): void {
    this._hold_ = true;
    this.panelBgURL = UrlConfig.getResUIUrl('createPlayer', 'bg.jpg');
    this.sex = Math.random() < 0.5 ? Sex.Male : Sex.Female;
    // Everything loads before the dialog shows: until then the loading screen is the nicer picture.
    this.resName = [
      UrlConfig.CREATE_PLAYER_RES,
      this.panelBgURL,
      UrlConfig.getResUIUrl('createPlayer', 'foot.png'),
      ...filesOfFigure(looks[this.sex].figure),
    ];
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    const portrait = () => {
      const group = T8AnimGrpManager.ins.createAnimaionGrpEmpty(ESkeletonType.MODEL_LIHUI);
      group.pos(this.roleImg.width / 2, this.roleImg.height);
      group.scale(portraitScale);
      return this.roleImg.addChild(group);
    };
    this.portraits = { [Sex.Male]: portrait(), [Sex.Female]: portrait() };
  }

  protected override addClick(): void {
    // One of the two boxes is always ticked, however often the player taps.
    this.cbMan.toggle = this.cbWoman.toggle = false;
    this.addOnClick(this, this.cbMan, () => this.choose(Sex.Male));
    this.addOnClick(this, this.cbWoman, () => this.choose(Sex.Female));
    this.addOnClick(this, this.btnCreate, this.confirm);
    this.addOnClick(this, this.btnRandom, this.roll);
    this.inputName.on(EventType.FOCUS, this, this.offerToReplace);
  }

  override onOpen(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_LOGIN_CLIENT_CLICK_TOS, namingStep);
    this.setName('');
    this.tickSex();
    this.showSex();
    this.askForName();
    GuideMgr.ins.hideWhileOpen(this);
  }

  /** Does nothing, as nobody plays without a name. */
  override tappedBeside(): void {}

  private choose(sex: Sex): void {
    if (sex === this.sex) return;
    this.sex = sex;
    this.tickSex();
    this.callLater(this.showSex);
    this.proposeFor(sex);
  }

  /** Proposes a name for the chosen sex, unless the player has written or rolled one. */
  private proposeFor(sex: Sex): void {
    if (this.hasRolled || this.inputName.text !== this.proposedName) return;
    const known = this.proposals.get(sex);
    if (known) this.setName(known);
    else this.askForName();
  }

  /**
   * Asks for another name. The old one goes at once: whoever enters before the new one is there would be somebody else
   * than he reads.
   */
  private roll(): void {
    this.hasRolled = true;
    this.isConfirmed = false;
    this.setName('');
    this.askForName();
  }

  private tickSex(): void {
    this.cbMan.selected = this.sex === Sex.Male;
    this.cbWoman.selected = this.sex === Sex.Female;
  }

  private showSex(): void {
    for (const sex of [Sex.Male, Sex.Female] as const) {
      const portrait = this.portraits[sex];
      T8AnimGrpManager.ins.updateAnimation(portrait, looks[sex].figure, ESkeletonType.MODEL_LIHUI);
      portrait.visible = sex === this.sex;
    }
    this.portraits[this.sex].setFadeIn(true);
    this.speak(looks[this.sex].voice);
  }

  private speak(voice: string): void {
    if (voice === this.voice) return;
    if (this.voice) GameSoundManager.instance.stopEffect(this.voice);
    this.voice = voice;
    GameSoundManager.instance.playEffect(voice);
  }

  private askForName(): void {
    this.isConfirmed = false;
    // By `tell`, as a question would be repeated after a cut line, and bring another name each time.
    tell(new m_login_gen_name_tos({ sex: this.sex }));
  }

  setName(name: string): void {
    if (this.isConfirmed) return;
    this.inputName.text = this.proposedName = name;
    this.proposals.set(this.sex, name);
  }

  /** Selects a proposed name when the player taps on it: he wants to write his own in its place. */
  private offerToReplace(): void {
    if (this.inputName.text === this.proposedName) this.inputName.select();
  }

  private confirm(): void {
    const name = this.inputName.text.trim();
    if (!name) TipsUtil.showTips('名称不能为空');
    else if (!WordFilterUtil.checkNameLegal(name)) TipsUtil.showTips('角色名不能包含太多的数字');
    else if (send(new m_login_give_name_tos({ sex: this.sex, role_name: name }))) this.isConfirmed = true;
  }

  onRoleAdded({ err_code, err_msg }: m_login_add_toc): void {
    if (err_code !== 0) {
      this.isConfirmed = false;
      TipsUtil.showErrCode(err_code, err_msg);
      return;
    }
    if (this.isRoleAdded) return;
    this.isRoleAdded = true;
    this.close();
  }
}
