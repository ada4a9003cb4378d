import { GlobalConfig } from '#core/GlobalConfig';
import { textColor } from '#core/util/palette';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Box } from '#engine/ui/Box';
import { CheckBox } from '#engine/ui/CheckBox';
import { SdkManager } from '../sdk/SdkManager.ts';
import { add, addHtml } from './add.ts';
import { agreements } from './agreements.ts';
import { AgreementKind, PGameUseDialog } from './PGameUseDialog.ts';

const link = (kind: AgreementKind, words: string) =>
  `<a href='event:${kind}'><font color='#7fd6ff'>${words}</font></a>`;

const words =
  `我已详细阅读并同意 ${link(AgreementKind.UserContract, '用户协议')} 及 ` +
  link(AgreementKind.PrivacyPolicy, '隐私保护协议');

/** How far above and below the words a tap still counts for their links. */
const aroundLinks = 12;

/** Where the player accepts the agreements, and reads them. Each account accepts for itself. */
export class AgreeBox extends Box {
  private readonly check: CheckBox;
  private readonly account: () => string;
  /** The account that the tick stands for. */
  private shownAccount = '';
  /** Whether the player has set the tick himself for this account. */
  private isOwnTick = false;
  private dialog: PGameUseDialog | null = null;

  constructor(account: () => string) {
    super();
    this.account = account;
    this.size(480, 44);
    // Some channels show the agreements on their own page.
    const isShownElsewhere = SdkManager.instance.saysYes('notShowUserAgree');
    this.visible = !isShownElsewhere;
    this.check = add(this, new CheckBox('login/btnSelect.png'), { stateNum: 3, selected: isShownElsewhere });
    this.on(EventType.CLICK, this, this.onTap);
    const text = addHtml(this, {
      x: 48,
      y: 8 - aroundLinks,
      width: 430,
      padding: `${aroundLinks},0,${aroundLinks},0`,
      fontSize: 20,
      color: '#ffffff',
      stroke: 2,
    });
    text.strokeColor = textColor.stroke;
    text.innerHTML = words;
    text.on(EventType.LINK, this, (target: string) => {
      this.open(target.replace('event:', '').split('#')[0] as AgreementKind);
    });
  }

  /** Beside the links, the words tick the box as well. */
  private onTap({ target }: StageEvent): void {
    if (target !== this.check) this.check.selected = !this.check.selected;
    this.isOwnTick = this.isAgreed;
    if (!this.isAgreed) agreements.remember(this.account(), false);
  }

  get isAgreed(): boolean {
    return this.check.selected;
  }

  /** Shows what the present account has accepted; `given` where the operator takes it for accepted. */
  readAccount(given = false): void {
    this.shownAccount = this.account();
    this.check.selected = !this.visible || given || agreements.isAccepted(this.account());
  }

  /** A platform has signed the player in. What he has ticked meanwhile holds for the account that comes. */
  accountCame(given: boolean): void {
    this.readAccount(given || (this.isOwnTick && !agreements.isRefused(this.account())));
  }

  /** The player may have typed another account. A tick that was there before any account holds for the first one. */
  accountTyped(): void {
    const account = this.account();
    if (account === this.shownAccount) return;
    this.readAccount(this.shownAccount === '' && this.isAgreed && !agreements.isRefused(account));
  }

  /** The player is on the way into the game: the agreements count as accepted. */
  remember(): void {
    agreements.remember(this.account(), true);
  }

  /** Opens the contract by itself until the account has accepted it, where the operator wants it so. */
  openOnce(): void {
    if (!this.visible || !GlobalConfig.privacy_pop || agreements.wasShown(this.account())) return;
    this.open(AgreementKind.UserContract);
  }

  get isReading(): boolean {
    return this.dialog !== null && !this.dialog.destroyed;
  }

  open(kind: AgreementKind): void {
    if (!this.dialog || this.dialog.destroyed) this.dialog = new PGameUseDialog();
    this.dialog.open(false);
    this.dialog.onOpen(kind);
  }

  override destroy(destroyChild = true): void {
    this.dialog?.destroy();
    super.destroy(destroyChild);
  }
}
