/** Gathered into `ModuleCommand`. */
export const broadcastEvents = ['BROADCAST_MSG_MARQUE', 'EVENT_ADD_BROADCAST_TO_CHAT'] as const;
