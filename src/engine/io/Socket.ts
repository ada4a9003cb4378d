import { host } from '../platform/host.ts';

/** The part of the browser's WebSocket that we use. */
export interface WebSocketLike {
  binaryType: string;
  onopen: (() => void) | null;
  onmessage: ((event: { data: unknown }) => void) | null;
  onclose: (() => void) | null;
  onerror: ((error: unknown) => void) | null;
  send(data: Uint8Array<ArrayBuffer> | string): void;
  close(): void;
}

export interface SocketListener {
  onSocketOpen(): void;
  /** Bytes or a text, as the server sent it. */
  onSocketMessage(data: ArrayBuffer | string): void;
  onSocketClose(): void;
  /** A close may follow or not. */
  onSocketError(error: unknown): void;
}

/** A line to a server that can be opened again and again. Only its latest attempt is heard. */
export class Socket {
  connected = false;
  /** Nobody knows yet whether the server answers. */
  isCalling = false;
  private link: WebSocketLike | null = null;
  private readonly listener: SocketListener;

  constructor(listener: SocketListener) {
    this.listener = listener;
  }

  /** Gives up an earlier attempt: heard late, its end would be taken for the end of this one. */
  connect(url: string): void {
    this.close();
    try {
      this.link = host.adapter.openSocket(url);
    } catch (error) {
      this.listener.onSocketError(error);
      return;
    }
    this.isCalling = true;
    this.listen(this.link);
  }

  /** Ends the line without a close event: whoever calls this knows. */
  close(): void {
    const link = this.link;
    this.drop();
    link?.close();
  }

  /** The bytes may change after the call; a host that sends later must copy them. */
  send(data: Uint8Array<ArrayBuffer> | string): void {
    this.link?.send(data);
  }

  private listen(link: WebSocketLike): void {
    link.binaryType = 'arraybuffer';
    link.onopen = () => {
      this.connected = true;
      this.isCalling = false;
      this.listener.onSocketOpen();
    };
    link.onmessage = (event) => this.listener.onSocketMessage(event.data as ArrayBuffer | string);
    link.onclose = () => {
      this.drop();
      this.listener.onSocketClose();
    };
    link.onerror = (error) => {
      this.connected = this.isCalling = false;
      this.listener.onSocketError(error);
    };
  }

  private drop(): void {
    this.connected = this.isCalling = false;
    if (!this.link) return;
    this.link.onopen = null;
    this.link.onmessage = null;
    this.link.onclose = null;
    this.link.onerror = null;
    this.link = null;
  }
}
