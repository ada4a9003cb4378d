import {
  Box,
  Check,
  CloseButton,
  CloseHint,
  Dialog,
  growing,
  Image,
  Label,
  NightBox,
  PopupGround,
  RichText,
  TextButton,
  TitleWings,
} from '../kit.tsx';

/** Covers the screen; the panel grows with its message. */
export const alertDialog = (
  <Dialog width={720} height={1280}>
    <Image name="imgBgClose" skin="common/transparent.png" visible={false} />
    <Box name="panel" width={640} height={383} centerX={0} y={430} mouseEnabled>
      <PopupGround />
      <Image name="titleBg" height={36} centerX={0} top={28}>
        <TitleWings left={-34} right={-34} centerY={0} />
      </Image>
      <Image name="titleIcon" centerX={0} top={24} visible={false} />
      <Label name="titleNameTxt" style="title" centerX={0} top={24} />
      <CloseButton right={6} top={8} visible={false} />
      <NightBox name="contentBox" left={32} right={32} top={88} bottom={120}>
        <RichText
          name="content"
          style="night"
          fontSize={22}
          weight={700}
          lineHeight={32}
          align="center"
          left={20}
          right={20}
          centerY={0}
          {...growing}
        />
      </NightBox>
      <Box name="cliclBox" height={37} centerX={0} bottom={107}>
        <Check name="selectBox" mouseEnabled={false} />
      </Box>
      <Box name="btnBox" left={32} right={32} bottom={30} height={64}>
        <TextButton name="cancelBtn" height={58} anchorX={0.5} label="取 消" />
        <TextButton name="okBtn" tone="yellow" height={58} anchorX={0.5} label="确 认" />
        <Label name="txtCountDown" style="note" anchorX={0.5} />
      </Box>
    </Box>
    <CloseHint name="clickTipsIcon" centerX={0} visible={false} />
  </Dialog>
);
