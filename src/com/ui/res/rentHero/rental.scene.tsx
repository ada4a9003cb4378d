/*
 * Lays out a page with two halves in the same spot, one for borrowing heroes and one for sending
 * them, plus the row of a hero to rent. Borrowing is visible at first and sending is hidden, so a
 * change of tab has to switch both. Each half has a list above and, below it, a single row that
 * starts hidden over a hint.
 */
import {
  Box,
  embedded,
  HeroHead,
  Hills,
  Image,
  Label,
  ListArea,
  Page,
  PlainPaper,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Shared by RentHeroItem and both embedded rows. Its 648 is what insets of 36 leave of 720.
 */
const row = { width: 648, height: 112 };
const BorrowedHero = embedded('RentHeroItem', row);
const SentHero = embedded('RentSendHeroItem', row);

const foot = 24;
/**
 * The row reaches 8 + 112 = 120 above the bottom, just under the section title at 128.
 */
const mine = { left: 0, right: 0, bottom: 8 };
/**
 * Ends 6 above the paper, which is why the hills add 6 to list.bottom: 24 + 182 and 30 + 176 both
 * give 206.
 */
const page = { left: 36, right: 36, top: 492, bottom: foot + 6 };
const list = { left: 0, right: 0, top: 0, bottom: 176 };

/** Heroes for the maze: from others, and for others. */
export const RentHeroDialog = (
  <Page title="武将助阵" poster="rentHero">
    <Box name="tabBox" left={24} top={384} width={672} height={60} />
    <PlainPaper left={22} right={22} top={440} bottom={foot}>
      <Hills bottom={list.bottom + 6} />
    </PlainPaper>
    <Label name="lbDesc" style="note" centerX={0} top={458} />
    <Box name="boxBorrow" {...page}>
      <ListArea name="boxCanBorrow" {...list} empty="noneToBorrow" />
      <SectionTitle text="已租借" centerX={0} bottom={128} />
      <Label name="lbNoBorrow" text="租借一名武将，助主公平定中原" centerX={0} bottom={56} />
      <BorrowedHero name="borrowedItem" {...mine} visible={false} />
    </Box>
    <Box name="boxSend" {...page} visible={false}>
      <ListArea name="boxCanSend" {...list} empty="noneToSend" />
      <SectionTitle text="已派遣" centerX={0} bottom={128} />
      <Label name="lbNoSend" text="派遣一名武将，为其他主公助阵" centerX={0} bottom={56} />
      <SentHero name="sentItem" {...mine} visible={false} />
    </Box>
  </Page>
);

/** A hero with his lord. */
export const RentHeroItem = (
  <View {...row}>
    <RowGround />
    <HeroHead name="head" left={14} centerY={0} scale={0.9} />
    <Box name="normalBox" left={116} width={320} height={60} top={10} mouseEnabled={false}>
      <Image name="imgCareer" size={32} />
      <Label name="lbHeroName" style="heading" left={40} />
      <Label style="note" text="战力" top={36} />
      <Label name="lbPower" style="strong" color="number" left={44} top={33} />
    </Box>
    <Label name="lbMasterName" style="note" left={116} bottom={12} />
    <RichText name="txtBorrowNum" style="note" width={170} right={20} top={14} align="center" />
    <TextButton name="btnRent" size="small" tone="yellow" label="租 借" right={42} bottom={10} />
    <Image name="imgRented" skin="rentHero/borrowed.png" right={40} centerY={0} visible={false} />
  </View>
);
