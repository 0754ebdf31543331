import { detailsFields } from './detailsFields';
import type { SellField } from './fieldKinds';
import { saleFields } from './saleFields';
import type { SellFieldName, SellForm } from './sellForm';

/**
 * What becomes of each field: how it starts, what is wrong with it, where drafts and listings hold it, and what is sent.
 * Of several wrong fields in a step, the notice names the first one here.
 */
export const SELL_FIELDS: { [Name in SellFieldName]: SellField<SellForm[Name]> } = {
  ...detailsFields,
  ...saleFields,
};
