/*
 * Lays out the chat page with its row for writing, the view for private talks, the view for emotes
 * and items, and the lines and cells that go into their lists. The private view covers the same
 * area as the paper of the channels, and the emote view sits just above the writing row. Both
 * start hidden and have to be switched on. Lines have a fixed width of 632 but grow in height with
 * their text, so the heights in their scenes are only a start.
 */
import {
  Box,
  Button,
  embedded,
  Field,
  fill,
  grids,
  growing,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  RichText,
  RoleHead,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * The bubble behind a message in ChatItem. The text is its sibling and not its child, 13 lower (49
 * against 36), so the bubble has to be sized to the text separately, and resizing it doesn't move
 * the words.
 */
const MessageSkin = embedded('ChatMessageSkin', { width: 200, height: 60 });
/**
 * The width is what margins of 22 leave of 720. ChatPanel also ties it to top 176 and bottom 206,
 * the same as imgBgContent, so both have to change together.
 */
const PrivateView = embedded('ChatPrivateView', { width: 676, height: 860 });
/**
 * Its bottom at 202 leaves 10 above inputBox, which reaches 132 + 60 = 192. It comes last in
 * ChatPanel and so covers the messages while it is open.
 */
const MultiView = embedded('ChatMultiView', { width: 676, height: 470 });

/** The channels, and below them what is being written. */
export const ChatPanel = (
  <Page title="聊 天" head="chat">
    <PaperPanel name="imgBgContent" left={22} right={22} top={176} bottom={206} />
    <Box name="chatPanel" left={44} right={44} top={194} bottom={224} />
    <PrivateView name="privateView" left={22} top={176} bottom={206} visible={false} />
    <Box name="inputBox" left={22} right={22} bottom={132} height={60}>
      <Button name="btnMulti" skin="chat/faces.png" size={56} left={4} centerY={0} />
      <Field name="inputChat" prompt="请输入" place={{ left: 74, right: 156, top: 2 }} />
      <TextButton name="btnSend" tone="yellow" width={144} height={58} label="发送" right={0} centerY={0} />
    </Box>
    <MultiView name="multiView" left={22} bottom={202} visible={false} />
  </Page>
);

// ---- lines ----

const lineWidth = 632;

/** What a player wrote, beside his head. His own lines stand on the other side. */
export const ChatItem = (
  <View width={lineWidth} height={120}>
    <Label name="txtTime" style="note" centerX={0} top={0} />
    <Box name="line" width={lineWidth}>
      <RoleHead name="head" scale={0.86} y={4} />
      <HBox name="boxName" gap={5} align="center" height={32}>
        <Image name="imgRoleTitle" height={32} />
        <Box name="boxPrefix" width={65} height={30} />
        <HBox>
          <Label name="lbName" style="strong" fontSize={20} />
          <Label name="lbServer" style="strong" fontSize={20} />
        </HBox>
      </HBox>
      <MessageSkin name="bubble" y={36} />
      <RichText name="txtMsg" width={430} {...growing} y={49} />
    </Box>
  </View>
);

/** An announcement, under the name of its channel. */
export const ChatSystemItem = (
  <View width={lineWidth} height={60}>
    <Image name="imgMsgBg" skin="common/content_bg2.png" sizeGrid={grids.row} left={0} right={0} top={0} height={56} />
    <Image name="imgChannel" skin="chat/channel.png" sizeGrid={grids.namePlate} x={14} y={12} width={68} height={32} />
    <Label name="txtChannel" style="picture" fontSize={18} align="center" x={14} y={16} width={68} />
    <RichText name="txtMsg" x={92} {...growing} y={14} width={lineWidth - 108} />
  </View>
);

/** The ground of a line: it points to the writer at its right, and may have ornaments. */
export const ChatMessageSkin = (
  <View width={200} height={60}>
    <Box name="picture" width={200} height={60}>
      <Image name="imgBg" sizeGrid={grids.speech} {...fill} />
      <Image name="widget1" />
      <Image name="widget2" />
    </Box>
  </View>
);

// ---- private talks ----

export const ChatPrivateView = (
  <View width={676} height={860}>
    <ListArea name="chatList" horizontal left={26} right={22} top={18} height={140} />
    <Image name="imgLine" left={18} right={18} top={158} height={12} />
    <Box name="chatPanel" left={22} right={22} top={176} bottom={18} />
    <Label name="txtEmpty" text="暂时没有人说话" centerX={0} top={420} />
  </View>
);

/** A partner, or the way to new ones. */
export const ChatPrivateItem = (
  <View width={112} height={136}>
    <Image name="imgBg" skin="chat/partner.png" width={112} height={136} />
    <Image name="imgSelect" skin="chat/partner_on.png" width={112} height={136} />
    <RoleHead name="head" scale={0.86} x={15} y={12} />
    <Label name="txtName" style="note" align="center" width={114} x={-1} y={101} />
    <Button name="btnClose" skin="common2/btn_close.png" size={34} right={-6} top={-4} />
    <Button name="imgAdd" width={112} height={136}>
      <Image skin="common/add.png" size={64} centerX={0} centerY={0} />
    </Button>
  </View>
);

// ---- emotes and items to put into a line ----

export const chat_multi_view = (
  <View width={676} height={470}>
    <NightPanel {...fill} mouseEnabled />
    <ListArea name="tabBox" horizontal left={20} right={20} top={16} height={60} />
    <ListArea name="emojiListBox" left={26} right={26} top={90} bottom={20} />
    <ListArea name="listBox" left={26} right={16} top={90} bottom={20} />
  </View>
);

/**
 * No skin is set here, so the picture has to come with the data. The image leaves 4 free on each
 * side of the 60. The emote list is 676 - 26 - 26 = 624 wide, which holds ten such cells with 24
 * left for the gaps.
 */
export const ChatEmoteItem = (
  <View size={60}>
    <Image name="bgEmoji" size={52} centerX={0} centerY={0} />
  </View>
);
