import { Box, Page } from '../kit.tsx';

/** A full screen for one view. */
export const HeroActListDialog = (
  <Page title="列 表">
    <Box name="viewBox" left={22} right={22} top={104} bottom={132} />
  </Page>
);
