import { ESkeletonType } from '#core/constants/ESkeletonType';
import { PoolUtil } from '#core/util/PoolUtil';
import { GSkeleton } from './GSkeleton.ts';
import { GSkeletonAction } from './GSkeletonAction.ts';
import { GSkeletonEffect } from './GSkeletonEffect.ts';
import { GSkeletonLihui } from './GSkeletonLihui.ts';

export const SkeletonFactory = {
  /** An empty skeleton of the class for its type. Some are made ahead of time and wait in the pools. */
  createSkeletonByType(type: number): GSkeleton {
    switch (type) {
      case ESkeletonType.EFFECT:
      case ESkeletonType.UI_EFFECT:
        return PoolUtil.getItemByClass(GSkeletonEffect);
      case ESkeletonType.MODEL_ACTION:
        return PoolUtil.getItemByClass(GSkeletonAction);
      case ESkeletonType.MODEL_LIHUI:
        return new GSkeletonLihui();
      default:
        return new GSkeleton();
    }
  },
};

PoolUtil.setPreloadObjNum('GSkeletonEffect', GSkeletonEffect, 30);
PoolUtil.setPreloadObjNum('GSkeletonAction', GSkeletonAction, 20);
