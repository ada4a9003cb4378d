/** Somebody whom the player talks to in private. */
export class PrivateChatVO {
  readonly role_id: number;
  readonly role_name: string;
  readonly level: number;
  readonly head: number;
  readonly head_frame: number;
  readonly vip_level: number;

  /**
   * Five of the six arguments are plain numbers, so two of them in the wrong order pass the type
   * check: keep to the order of the fields.
   */
  constructor(role_id: number, role_name: string, level: number, head: number, head_frame: number, vip_level: number) {
    this.role_id = role_id;
    this.role_name = role_name;
    this.level = level;
    this.head = head;
    this.head_frame = head_frame;
    this.vip_level = vip_level;
  }
}
