/** Gathered into `ModuleCommand`. */
export const goodsEvents = ['REQUEST_COMPOSE_GOODS_GEM'] as const;
