import { textColor } from '#core/util/palette';
import { Box, CheckBox, Dialog, Image, Label, NightPanel, TextButton, TextInput } from '../kit.tsx';

/** Naming a new role: who it is above, what it is called below. The controls lie as those of the login do. */
export const CreatePlayer = (
  <Dialog width={720} height={1280}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="roleImg" centerX={0} bottom={330} width={720} height={760} />
    <Image skin="res/ui/createPlayer/foot.png" left={0} right={0} bottom={0} height={560} />
    <Box centerX={0} bottom={64} width={506} height={380}>
      <CheckBox name="cbMan" skin="createPlayer/sex_man.png" stateNum={3} left={92} top={0} />
      <CheckBox name="cbWoman" skin="createPlayer/sex_woman.png" stateNum={3} right={92} top={0} />
      <NightPanel left={0} right={0} top={164} height={56} />
      <TextInput
        name="inputName"
        prompt="请输入名字"
        promptColor="#c4c5c6"
        maxChars={7}
        fontSize={24}
        bold
        color={textColor.onNightStrong}
        align="center"
        valign="middle"
        left={130}
        right={130}
        top={164}
        height={56}
      />
      <TextButton name="btnRandom" size="small" label="随机" width={112} height={46} right={6} top={170} />
      <Label style="picture" text="首次改名免费" fontSize={18} weight={500} centerX={0} top={234} />
      <TextButton name="btnCreate" tone="yellow" size="large" label="进入游戏" width={300} centerX={0} bottom={20} />
    </Box>
  </Dialog>
);
