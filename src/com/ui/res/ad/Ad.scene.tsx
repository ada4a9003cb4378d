import { Button, Check, Dialog, Image, Label, NightPanel, TextButton } from '../kit.tsx';

/** Pictures of what is new, one after the other. */
export const AdDialog = (
  <Dialog width={720} height={1100}>
    <Image name="adImg" width={640} height={900} centerX={0} top={40} mouseEnabled />
    <Button name="btnGo" stateNum={3} width={220} height={76} />
    <NightPanel width={240} height={52} centerX={0} top={978} mouseEnabled={false} />
    <Check name="muteBox" label="今日不再提示" labelColors="#fff6e3" centerX={0} top={986} />
    <NightPanel width={240} height={38} centerX={0} top={1043} mouseEnabled={false} />
    <Label
      name="hintTxt"
      style="picture"
      text="点击查看下一张"
      align="center"
      valign="middle"
      left={0}
      right={0}
      top={1024}
      height={76}
    />
    <TextButton name="editBtn" size="small" label="进入编辑" left={40} top={980} />
  </Dialog>
);
