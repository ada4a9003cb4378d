import { Box, Clip, Dialog, HBox, Image } from '../kit.tsx';

/** Where the power begins; the row gets smaller where it would leave the screen. */
const rowX = 84;
const number = { sheet: '+0123456789.%', spaceX: -13 };

/**
 * The role's power, rolling to its new value. The change rises or falls beside it. It stands above the middle, where
 * most pages show what has grown.
 */
export const FlyFightingChangeDialog = (
  <Dialog width={720} height={216}>
    <Image name="glory" skin="flyFont/glory.png" anchor={0.5} x={360} y={48} alpha={0} />
    <Box name="boby" width={720} height={96} anchor={0.5} x={360} y={48}>
      <Image skin="flyFont/fight_power_bg.png" centerX={0} centerY={0} />
      <HBox name="row" gap={14} align="center" x={rowX} y={22}>
        <Image skin="flyFont/fight_power.png" />
        <Clip name="powerTxt" skin="flyFont/fight_power_add_num.png" {...number} />
        <Box height={48}>
          <HBox name="changeBox" gap={6} align="center" height={48}>
            <Image name="jianTouIcon" />
            <Clip name="addPowerTxt" {...number} />
          </HBox>
        </Box>
      </HBox>
    </Box>
  </Dialog>
);
