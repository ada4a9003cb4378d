import { Box, Dialog, Image, Label, NightBox } from '../kit.tsx';

/** Introduces a boss before the fight: his portrait, and on a band who he is and what he can do. */
export const BossInfoDialog = (
  <Dialog width={720} height={1280}>
    <Image skin="common/guide_mask_bg.png" left={-1000} right={-1000} top={-200} bottom={-200} />
    <Image name="backGround" skin="fight/splash_bg.png" width={900} height={460} x={-90} y={470} />
    <Image name="heroImg" size={1} x={360} y={934} />
    <Image name="imgTitle" skin="fight/boss_title.png" x={40} y={380} />
    <NightBox name="infoBox" width={660} height={200} centerX={0} y={930}>
      <Image name="nationImg" size={64} x={24} y={24} />
      <Image name="colorIcon" height={52} x={24} y={112} />
      <Label name="heroNameTxt" style="name" color="gold" x={108} y={24} />
      <Image name="careerpic" size={34} x={108} y={74} />
      <Label name="txtHeroDesc" style="night" x={150} y={78} />
      <Image name="rareTypeicon" height={44} x={140} y={116} />
      <Box name="skillBox" width={290} height={120} x={350} y={34} />
    </NightBox>
    <Label style="picture" text="点击空白处继续" centerX={0} y={1160} />
  </Dialog>
);
