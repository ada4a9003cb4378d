import { Box, Button, CloseHint, Dialog, fill, Image, Label, Sprite } from '../kit.tsx';

const middle = 360;

/** A system that has opened, in a blaze of light. */
export const SystemOpenTipsDialog = (
  <Dialog width={720} height={1280} top={0} bottom={0}>
    <Box width={720} height={1280} centerX={0} centerY={0}>
      <Sprite name="effect" x={middle - 250} y={330} size={500} />
      <Image name="ligh2" anchor={0.5} x={middle} y={580} size={400} />
      <Image name="icon" anchor={0.5} x={middle} y={580} size={200} />
      <Sprite name="effect3" x={middle - 250} y={320} width={500} height={120} />
      <Label name="timeTxt" style="title" stroke={4} strokeColor="#2b1a14" centerX={0} top={716} />
    </Box>
    <Button var="closeBtn" name="close" {...fill}>
      <CloseHint centerX={0} centerY={180} />
    </Button>
  </Dialog>
);

/** The icon of a new system on its way to its place. */
export const MenuFlyIcon = (
  <Dialog width={720} height={1280} mouseThrough>
    <Box name="fly" anchor={0.5} x={middle} y={580} size={200}>
      <Image name="ligh2" skin="sysOpen/sys_llight2.png" anchor={0.5} x={100} y={100} size={260} />
      <Image name="icon" size={200} />
    </Box>
  </Dialog>
);
