/**
 * The main script. The boot shell loads it while the player logs in; the engine and its stage are there by then.
 */
import { SdkBridge } from '#boot/sdk/SdkBridge';
import { startsItself } from '#core/host/BootShell';
import { Main } from '#core/Main';
import { registerControls } from '#engine/scene/registerControls';
import { featureControllers } from '#modules/controllers';
import { registerScreens } from '#res/screens';

SdkBridge.connect();
registerControls();
registerScreens();
if (!startsItself()) new Main(featureControllers);

export { Main };
