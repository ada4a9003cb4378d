/*
 * Lays out the dialog in which heroes are spread over three troops. A troop number and an offset
 * inside its panel go through inTroop, which panels, labels, buttons and hero slots share, so a
 * change to panel moves a whole troop together. The mark stands after the slots and before the
 * heads, which puts it between a slot and its hero.
 */
import { ChosenFrame, HeroHead, HeroPlace, Label, Page, PaperBox, SectionTitle, sinking, TextButton } from '../kit.tsx';

/**
 * The step runs from one panel's top to the next, so a height of 270 leaves a gap of 38; a taller
 * panel needs a larger step.
 */
const panel = { top: 112, height: 270, step: 308 };

/** The place of something that belongs to a troop. */
const inTroop = (troop: number, top: number) => sinking(panel.top + top + troop * panel.step, (troop + 1) / 4);

/**
 * Troops count from 0: troop 2 reads 第三队 with 3 heroes. The numerals come from a string of three,
 * so a fourth troop would need a fourth numeral.
 */
const Troop = ({ troop }: { troop: number }) => (
  <PaperBox left={22} right={22} {...inTroop(troop, 0)} height={panel.height}>
    <SectionTitle text={`第${'一二三'[troop]}队 · 上阵${troop + 1}人`} centerX={0} top={22} />
  </PaperBox>
);

/**
 * Index 8 is column 2 of troop 1: left is 45 + 2 * 107 = 259, and the top handed to sinking is 112
 * + 74 + 308 = 494. A slot and the head of the same index both take their place from here, which
 * keeps them aligned.
 */
const placeAt = (index: number) => ({
  left: 45 + (index % 6) * 107,
  ...inTroop(Math.floor(index / 6), 74),
});
const three = [0, 1, 2];
/**
 * Three troops times the six columns of placeAt; 0 to 5 belong to the first troop, 6 to 11 to the
 * second, 12 to 17 to the third.
 */
const eighteen = Array.from({ length: 18 }, (_, index) => index);

/** The squad of a match: troops of one, two and three heroes. */
export const MatchTeamDialog = (
  <Page title="布 阵">
    {three.map((troop) => (
      <Troop troop={troop} />
    ))}
    {three.map((troop) => (
      <Label text="战力" left={56} {...inTroop(troop, 208)} />
    ))}
    {three.map((troop) => (
      <Label name={`power${troop}`} style="figure" color="number" left={104} {...inTroop(troop, 204)} />
    ))}
    <TextButton name="btn0" label="编 队" right={50} {...inTroop(0, 186)} />
    <TextButton name="btn1" label="编 队" right={50} {...inTroop(1, 186)} />
    <TextButton name="btn2" label="编 队" right={50} {...inTroop(2, 186)} />
    {eighteen.map((index) => (
      <HeroPlace name={`place${index}`} {...placeAt(index)} />
    ))}
    <ChosenFrame name="mark" size={96} visible={false} mouseEnabled={false} />
    {eighteen.map((index) => (
      <HeroHead name={`hero${index}`} {...placeAt(index)} />
    ))}
    <Label style="picture" text="拖动武将可调整站位，各队武将可互换" centerX={0} bottom={130} />
    <TextButton name="backBtn" label="返 回" left={140} bottom={40} />
    <TextButton name="saveBtn" tone="yellow" label="保 存" right={140} bottom={40} />
  </Page>
);
