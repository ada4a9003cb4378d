/*
 * Lays out the player's own page and the popup for a new name. headBtn and nameBtn are containers,
 * not buttons: picture and caption, or name and rename icon, form one area under one name. The
 * name row is an HBox, so a longer name pushes the icon to the right instead of running under it.
 * titleImg and titletipTxt share the middle of their row, so one gives way to the other, depending
 * on whether a title is worn.
 */
import {
  Box,
  Button,
  Field,
  HBox,
  Image,
  Label,
  ListArea,
  Popup,
  ProgressBar,
  RoleHead,
  RowBox,
  SectionTitle,
  TextButton,
} from '../kit.tsx';

/** The player's own page: who he is, and the ways to everything that he can change about it. */
export const RoleInfoDialog = (
  <Popup title="个人空间" height={1004}>
    <RowBox left={30} right={30} top={92} height={164}>
      <Box name="headBtn" left={20} top={14} width={120} height={136}>
        <RoleHead name="head" scale={1.25} />
        <Label style="picture" text="更 换" centerX={0} bottom={4} />
      </Box>
      <HBox name="nameBtn" left={160} top={14} height={44} gap={10} align="center">
        <Box name="prefixTxt" width={65} height={30} />
        <Label name="nameTxt" style="name" />
        <Button skin="role/rename.png" size={40} />
      </HBox>
      <HBox left={160} top={68} gap={32}>
        <Label name="levelTxt" />
        <Label name="familyTxt" />
      </HBox>
      <ProgressBar name="expBar" width={394} left={160} top={112} />
    </RowBox>
    <RowBox name="titleBox" left={30} right={30} top={264} height={84}>
      <Label style="heading" text="称号" left={28} centerY={0} />
      <Image name="titleImg" centerX={0} centerY={0} />
      <Label name="titletipTxt" text="尚未佩戴称号" centerX={0} centerY={0} />
      <TextButton name="titleBtn" size="small" label="更 换" right={20} centerY={0} />
    </RowBox>
    <SectionTitle text="上阵武将" centerX={0} top={362} />
    <ListArea name="heroBox" left={55} right={55} top={412} height={452} />
    <HBox centerX={0} bottom={34} height={60} gap={12}>
      <TextButton name="appearanceBtn" width={134} height={60} labelSize={22} label="展示形象" />
      <TextButton name="settingBtn" width={134} height={60} labelSize={22} label="系统设置" />
      <TextButton name="gmBtn" width={134} height={60} labelSize={22} label="意见反馈" />
      <TextButton name="btnLogout" width={134} height={60} labelSize={22} label="切换账号" />
    </HBox>
  </Popup>
);

/**
 * The popup is not closable, so the answer goes through its two buttons. costBox and freeTxt lie
 * in the same place, and a rename shows either the price or the note that it is free. In costBox
 * the icon follows the text, however long the price is. The field takes at most 7 characters.
 */
export const RoleChangeNameDialog = (
  <Popup title="更改名称" height={356} closable={false}>
    <Field name="inputName" prompt="请输入新的名称" maxChars={7} place={{ left: 60, right: 60, top: 108 }} />
    <HBox name="costBox" centerX={0} top={188} height={36} gap={6} align="center">
      <Label name="costTxt" style="strong" />
      <Image name="costImg" size={36} />
    </HBox>
    <Label name="freeTxt" style="strong" color="good" text="本次改名免费" centerX={0} top={192} />
    <TextButton name="btnCancel" label="取 消" left={96} bottom={32} />
    <TextButton name="btnOk" tone="yellow" label="确 认" right={96} bottom={32} />
  </Popup>
);
