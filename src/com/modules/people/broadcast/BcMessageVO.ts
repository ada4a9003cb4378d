let made = 0;

/** An announcement of the server, as the chat and the marquee show it. */
export class BcMessageVO {
  /** Marked-up texts: with links for the chat, and for the marquee. */
  readonly msg: string;
  readonly bcText: string;
  /** The chat channel that it belongs to. */
  readonly bcChannel: number;
  /** The marquee plays what has more of it first, */
  priority = 0;
  /** and then what came first. */
  readonly time: number;

  constructor(msg: string, bcText: string, bcChannel: number) {
    this.msg = msg;
    this.bcText = bcText;
    this.bcChannel = bcChannel;
    this.time = ++made;
  }
}
