import { Box, CheckBox, Dialog, Image, Label, NightPanel, TextButton, TextInput } from '../kit.tsx';

/** Naming a new role: who it is above, what it is called below. */
export const CreatePlayer = (
  <Dialog width={720} height={1280}>
    <Image name="bgimg" centerX={0} centerY={0} />
    <Box name="roleImg" centerX={0} bottom={330} width={720} height={760} />
    <Box left={0} right={0} bottom={24} height={330}>
      <NightPanel left={60} right={60} top={0} height={230} />
      <CheckBox name="cbMan" skin="createPlayer/sex_man.png" stateNum={3} left={200} top={22} />
      <CheckBox name="cbWoman" skin="createPlayer/sex_woman.png" stateNum={3} right={200} top={22} />
      <Image skin="common2/content_bg.png" sizeGrid="15,15,15,15" left={130} top={104} width={320} height={56} />
      <TextInput
        name="inputName"
        prompt="请输入名字"
        maxChars={7}
        fontSize={24}
        color="#fff6e3"
        align="center"
        valign="middle"
        left={142}
        top={104}
        width={296}
        height={56}
      />
      <TextButton name="btnRandom" size="small" label="随机" right={130} top={107} />
      <Label style="picture" text="首次改名免费" fontSize={18} centerX={0} top={180} />
      <TextButton name="btnCreate" tone="yellow" size="large" label="进入游戏" centerX={0} bottom={0} />
    </Box>
  </Dialog>
);
