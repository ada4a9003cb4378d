/*
 * Lays out a page with one list, and the card for a single contest in it. Parts that depend on the
 * contest or on the player are named and start empty, hidden or with a placeholder such as 0, to
 * be filled in later.
 */
import { Box, HBox, Image, Label, ListArea, Page, RichText, TextButton, View } from '../kit.tsx';

/**
 * Picture and lock cover are 300 high, so the lowest 18 of the 318 stay empty.
 */
const card = { width: 700, height: 318 };

/** The contests between players, to choose from. */
export const ArenaTypeDialog = (
  <Page title="竞 技">
    <ListArea name="list" width={card.width} centerX={0} top={104} bottom={120} />
  </Page>
);

/** As the line above it is written. */
const line = { style: 'picture', fontSize: 24, italic: true, strokeColor: '#061132' } as const;

/**
 * common and seasonBox start at the same point (38, 146), so showing one means hiding the other.
 * lockBox stands last to be drawn over the rest.
 */
export const ArenaTypeItem = (
  <View {...card}>
    <Image name="bg" width={card.width} height={300} />
    <Image name="titleIcon" x={34} y={26} />
    <RichText name="descHtml" width={300} x={38} y={104} />
    <HBox name="common" x={38} y={146} height={40} gap={6} align="center">
      <Label {...line} text="战力：" />
      <HBox align="center">
        <Label name="zanLi" {...line} color="gold" text="0" />
        <Image name="wangIcon" skin="arenaType/arena_wang.png" visible={false} />
      </HBox>
    </HBox>
    <HBox name="seasonBox" gap={10} align="center" x={38} y={146} height={56} visible={false}>
      <Image name="imgGrade" />
      <HBox gap={4}>
        <Label style="picture" text="第" />
        <Label name="txtSeason" style="picture" color="gold" />
        <Label style="picture" text="赛季" />
      </HBox>
    </HBox>
    <Box name="goodsList" width={150} height={224} x={330} y={38} />
    <TextButton name="btn" label="进 入" x={34} y={214} />
    <Box name="lockBox" width={card.width} height={300} visible={false}>
      <Image skin="common/city_lock.png" centerX={0} y={86} />
      <Label style="picture" fontSize={24} text="暂未开放" centerX={0} y={176} />
    </Box>
  </View>
);
