/** Where a plain announcement shows beside the system channel: the `type` of its message. */
export const BcConst = {
  BC_TYPE_MARQUEE: 2001,
  BC_TYPE_CENTER: 2002,
  BC_TYPE_SYSTEM_CHANNEL: 2003,
  BC_TYPE_WORLD_CHANNEL: 2004,
} as const;
