import {
  Box,
  Button,
  embedded,
  HBox,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  PlainSheet,
  RowBox,
  sinking,
  stretching,
  TextButton,
} from '../kit.tsx';

/** How many cities of a kind the legion holds. */
export const Counter = embedded('WarManorItem', { width: 212, height: 92 });

interface Entry {
  name: string;
  skin: string;
}

/** Everything about the player's legion in a war: pages, what the war brings at their foot, and the way to its land. */
export const WarHub = ({ title, entries }: { title: string; entries: readonly Entry[] }) => (
  <Page title={title} head="war">
    <ListArea name="tab" horizontal left={28} right={28} top={104} height={60} />
    <PaperPanel left={14} right={14} top={160} bottom={226} />
    <PlainSheet width={668} centerX={0} {...stretching(178, 0, 1042, 1 / 6)} />
    <Box name="viewBox" left={0} right={0} top={178} bottom={240} mouseThrough />
    <HBox left={24} bottom={128} gap={10} align="center">
      {entries.map(({ name, skin }) => (
        <Button name={name} skin={`war/btn_${skin}.png`} size={88} />
      ))}
    </HBox>
    <TextButton name="getBtn" tone="yellow" size="large" label="前往战场" right={28} bottom={134} />
  </Page>
);

/** The place of a part of a page in the hub, which is 862 high in the lowest window. */
export const sinksInHub = (top: number, share: number) => sinking(top, share, 862);

/** What has grown in the legion's cities, or will in an hour. */
export const Yield = (place: ReturnType<typeof sinksInHub>) => (
  <RowBox name="awardBox" left={28} right={28} height={88} {...place}>
    <Label name="sumTxt" style="body" left={24} centerY={0} />
    <Image name="icon1" size={40} left={130} centerY={0} />
    <Label name="gongXunTxt" style="strong" left={178} centerY={0} />
    <Image name="icon2" size={40} left={290} centerY={0} />
    <Label name="silverTxt" style="strong" left={338} centerY={0} />
    <TextButton name="detailsBtn" right={18} centerY={0} />
  </RowBox>
);
