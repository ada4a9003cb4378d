let made = 0;

/** An announcement of the server, as the chat and the marquee show it. */
export class BcMessageVO {
  /** Marked-up texts: with links for the chat, and for the marquee. */
  readonly msg: string;
  readonly bcText: string;
  /** The chat channel that it belongs to. */
  readonly bcChannel: number;
  /** The marquee plays announcements with a higher priority first. */
  priority = 0;
  /** Grows with each announcement: those with the same priority play in the order in which they came. */
  readonly time: number;

  constructor(msg: string, bcText: string, bcChannel: number) {
    this.msg = msg;
    this.bcText = bcText;
    this.bcChannel = bcChannel;
    this.time = ++made;
  }
}
