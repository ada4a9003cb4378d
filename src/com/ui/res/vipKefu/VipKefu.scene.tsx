import { Image, Label, ListArea, NightPanel, Popup, Poster, ProgressBar, TextButton } from '../kit.tsx';

/** The personal contact for who has paid enough. */
export const VipKefuDialog = (
  <Popup title="VIP客服" height={800}>
    <Poster event="honour" width={580} height={242} centerX={0} top={88} />
    <Label name="conditionTxt" style="strong" centerX={0} top={346} />
    <Image name="codeImg" size={180} centerX={0} top={384} />
    <Label name="contactTxt" style="heading" centerX={0} top={574} />
    <Image name="lockImg" skin="vipKefu/lock.png" centerX={0} top={386} />
    <ProgressBar name="progressBox" width={360} height={26} centerX={0} top={540} />
    <NightPanel left={30} right={30} top={612} height={92} />
    <ListArea name="giftBox" horizontal left={44} right={44} top={618} height={80} />
    <TextButton name="btnGo" tone="yellow" centerX={0} bottom={18} />
  </Popup>
);
