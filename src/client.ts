/**
 * The main script. The boot shell loads it while the player logs in; the engine and its stage are there by then.
 */
import { hooks } from '#core/hooks';
import { startsItself } from '#core/host/BootShell';
import { Main } from '#core/Main';
import { featureControllers } from '#modules/controllers';
import { registerScreens } from '#res/screens';
import { AnimationManager } from '#ui/animation/AnimationManager';

hooks.animations = AnimationManager;
registerScreens();
if (!startsItself()) new Main(featureControllers);

export { Main };
