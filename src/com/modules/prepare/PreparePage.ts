import { ModuleCommand } from '#core/constants/ModuleCommand';

/** All pages of the preparation draw anew with any of its answers. */
export const prepareNews = [ModuleCommand.UPDATE_PREPARE_SGIN_INFO, ModuleCommand.GOODS_UPDATE];
