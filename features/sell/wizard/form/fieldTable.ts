import { detailsFields } from './detailsFields';
import type { SellField } from './fieldKinds';
import { saleFields } from './saleFields';
import type { SellFieldName, SellForm } from './sellForm';

/**
 * Defines the default value, validation and API format of each field. If a step has several errors,
 * `missingFieldNotice` names the first field in this order.
 */
export const SELL_FIELDS: { [Name in SellFieldName]: SellField<SellForm[Name]> } = {
  ...detailsFields,
  ...saleFields,
};
