/*
 * Lays out the mailbox and its rows, a single letter, the form for a legion's order and the notice
 * of a server merger. These are constant trees without handlers: named parts that have no text or
 * picture here stand empty until they are filled. The mailbox list and its paper end 226 and 206
 * above the foot, clear of the buttons at `actions`, so a higher `actions` needs both to move too.
 * In an open letter `contentPanel` gets no height and `senderTxt` no vertical place; the goods
 * take the band from 176 to 340 above the foot, so a long text has to end over it.
 */
import {
  Field,
  growing,
  Image,
  Label,
  ListArea,
  Page,
  Panel,
  PaperPanel,
  PlainPaper,
  Popup,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** Above the main tab bar. */
const actions = 130;

/** The mailbox, page by page. On the page of war orders, giving one takes the place of taking goods. */
export const LetterPanel = (
  <Page title="邮 件" head="letter">
    <Label name="unreadTxt" style="picture" fontSize={18} right={36} top={140} />
    <PaperPanel left={22} right={22} top={176} bottom={206} />
    <ListArea name="listBox" left={40} right={40} top={200} bottom={226} empty="emptyTips" />
    <TextButton name="btnDel" width={200} label="删除已读" left={36} bottom={actions} />
    <TextButton name="btnRead" width={200} label="一键已读" centerX={0} bottom={actions} />
    <TextButton name="btnGet" tone="yellow" width={200} label="一键领取" right={36} bottom={actions} />
    <TextButton name="btnJunLing" tone="yellow" width={200} label="发布军令" right={36} bottom={actions} />
  </Page>
);

/**
 * The row fits a list with insets of 40 on a page 720 wide: 720 - 2 * 40 = 640. Across it, the
 * icon ends at 22 + 72 = 94 and the title starts at 112. The title's 420 end at 532, 20 before the
 * gift picture, which begins at 640 - 24 - 64 = 552. A wider title or gift has to come out of
 * those 20, or the two overlap.
 */
export const LetterItem = (
  <View width={640} height={112}>
    <RowGround />
    <Image name="iconImg" size={72} left={22} centerY={0} />
    <Label name="titleTxt" style="heading" left={112} top={24} width={420} />
    <Label name="timeTxt" style="note" left={112} top={64} />
    <Image name="giftImg" size={64} right={24} centerY={0} />
  </View>
);

/** One letter. What came with it stands below its text. */
export const LetterDetailPanel = (
  <Popup title="邮 件" height={940}>
    <Label name="subjectTxt" style="name" centerX={0} top={98} maxWidth={560} />
    <PlainPaper left={30} right={30} top={146} bottom={112} />
    <Panel name="contentPanel" left={54} right={54} top={172}>
      <RichText name="contentTxt" width={532} />
    </Panel>
    <Label name="senderTxt" {...growing} align="right" leading={6} right={66} />
    <ListArea name="goodsBox" horizontal left={46} right={46} height={164} bottom={176} />
    <Label name="timeTxt" style="note" left={66} bottom={146} />
    <Label name="validTxt" style="note" right={66} bottom={146} />
    <TextButton name="btnGet" tone="yellow" centerX={0} bottom={28} />
  </Popup>
);

/** What the leaders of a legion send to all its members. */
export const LetterlSendPanel = (
  <Popup title="军团军令" height={560} closable={false}>
    <Field name="titleInput" prompt="请输入军令标题" maxChars={20} place={{ left: 36, right: 36, top: 104 }} />
    <Field name="contentInput" prompt="请输入军令内容" lines place={{ left: 36, right: 36, top: 176, height: 262 }} />
    <TextButton name="btnCancel" label="取 消" left={96} bottom={32} />
    <TextButton name="btnSend" tone="yellow" label="发 送" right={96} bottom={32} />
  </Popup>
);

/** Servers become one: when, and what comes of it. */
export const ComServerPanel = (
  <Popup title="合服预告" height={760}>
    <Label style="strong" text="合服倒计时" right={350} top={104} />
    <Label name="countdownTxt" style="figure" left={386} top={102} />
    <Label name="dateTxt" style="note" centerX={0} top={140} />
    <PlainPaper left={30} right={30} top={178} bottom={32} />
    <Panel name="contentPanel" left={54} right={54} top={204} bottom={58}>
      <RichText name="contentTxt" width={532} />
    </Panel>
  </Popup>
);
