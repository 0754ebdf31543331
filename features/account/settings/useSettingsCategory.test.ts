/*
 * Tests which settings category is selected, first for the section that the page opens with, then
 * after the route params or the ownership of a dealership change. `renderCategory` plays the part
 * of the page: `choose` selects a category as a tap would, and `change` renders again with new
 * props.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useSettingsCategory } from './useSettingsCategory';

function renderCategory(section?: string, isOwner = false) {
  const hook = renderHook(
    (props: { params?: { section?: string }; isOwner: boolean }) =>
      useSettingsCategory(props.params, props.isOwner),
    { initialProps: { params: { section }, isOwner } },
  );
  return {
    category: () => hook.result.current[0],
    choose: (category: 'payouts' | 'account' | 'business') => act(() => hook.result.current[1](category)),
    // Each call with a section builds a new `params` object, so the hook sees a new visit even if
    // the section is the same as before.
    change: (next?: string, isNowOwner = isOwner) =>
      hook.rerender({ params: next ? { section: next } : undefined, isOwner: isNowOwner }),
  };
}

// `toString` would be found by a careless lookup in a plain object, and 7 isn't even a string.
// Neither may count as a category.
test.each([
  [undefined, false, 'personal'],
  ['reviews', false, 'reviews'],
  ['business', true, 'business'],
  ['business', false, 'personal'],
  ['toString', true, 'personal'],
  [7 as unknown as string, true, 'personal'],
])('the section %s (dealership owner: %s) opens %s', (section, isOwner, expected) => {
  expect(renderCategory(section, isOwner).category()).toBe(expected);
});

test('follows the section each time the page is opened with one', () => {
  const page = renderCategory('payouts');
  page.choose('account');
  page.change(undefined);
  expect(page.category()).toBe('account');
  // The second round repeats the section of the first, which would fail if the hook compared
  // section names instead of `params` objects.
  for (const section of ['payouts', 'payouts']) {
    page.choose('account');
    page.change(section);
    expect(page.category()).toBe('payouts');
  }
});

test('leaves the business profile when the user no longer owns a dealership', () => {
  const visitor = renderCategory(undefined, true);
  visitor.choose('business');
  visitor.change(undefined, false);
  expect(visitor.category()).toBe('personal');

  // The section takes precedence over the chosen category. As `business` is no longer allowed, the
  // result is `personal`, not the `account` chosen before.
  const linked = renderCategory('business', true);
  linked.choose('account');
  linked.change('business', false);
  expect(linked.category()).toBe('personal');
});
