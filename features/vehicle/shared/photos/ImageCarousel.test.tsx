import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Text } from 'react-native';
import { ImageCarousel } from './ImageCarousel';

const photos = (count: number) =>
  Array.from({ length: count }, (_, index) => `https://files.example/${index}.jpg`);
const onPress = jest.fn();
const onIndexChange = jest.fn();

type Given = Partial<ComponentProps<typeof ImageCarousel>>;

function Owner({ activeIndex: start = 0, ...given }: Given) {
  const [activeIndex, setActiveIndex] = useState(start);
  const follow = (index: number) => {
    onIndexChange(index);
    setActiveIndex(index);
  };
  const carousel = {
    images: photos(6),
    width: 300,
    height: 200,
    activeIndex,
    onPress,
    onIndexChange: follow,
  };
  return <ImageCarousel {...carousel} {...given} />;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const scroller = () => screen.getByLabelText('Vehicle photos');
const moveTo = (x: number) => fireEvent.scroll(scroller(), { nativeEvent: { contentOffset: { x, y: 0 } } });
const rest = () => act(() => jest.advanceTimersByTime(200));
const drawn = () => screen.getAllByRole('button').map((photo) => photo.props.accessibilityLabel as string);
const photo = (index: number, count = 6) => `Vehicle photo ${index} of ${count}`;

test.each([
  ['nothing but empty addresses', { images: ['', ''] }, ['Vehicle photo unavailable'], null],
  ['one photo', { images: ['', ...photos(1)] }, [photo(1, 1)], null],
  ['five photos', { images: photos(5) }, [photo(1, 5)], 'Photo 1 of 5'],
  ['more', {}, [photo(1)], '1/6'],
  ['the first three of them', { maxImages: 3, activeIndex: 9 }, [photo(3, 3)], 'Photo 3 of 3'],
  ['a page of its own', { isMain: true }, [photo(1), photo(2)], '1/6'],
  ['no indicator', { showIndicator: false }, [photo(1)], null],
] as const)('%s', async (_, given: Given, buttons, indicator) => {
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  render(<Owner {...given} />);
  expect(drawn()).toEqual(buttons);
  const dot = screen.queryByRole('img', { selected: true })?.props['aria-label'];
  expect(dot ?? screen.queryByText(/^\d+\/\d+$/)?.props.children ?? null).toBe(indicator);
  await user.press(screen.getByRole('button', { name: buttons[0] }));
  expect(onPress).toHaveBeenCalledWith(given.activeIndex ? 2 : 0);
});

test('two quick swipes rest on the second photo, and the photos on the way are there', () => {
  render(<Owner />);
  moveTo(120);
  expect(drawn()).toEqual([photo(1), photo(2)]);
  moveTo(300);
  act(() => jest.advanceTimersByTime(60));
  moveTo(480);
  expect(drawn()).toEqual([photo(2), photo(3), photo(4)]);
  screen.getByText('3/6');
  moveTo(600);
  expect(onIndexChange).not.toHaveBeenCalled();
  rest();
  expect(onIndexChange.mock.calls).toEqual([[2]]);
});

test('what stands over the photos follows them under the finger', () => {
  render(<Owner overlay={(middle) => <Text>{`In the middle: ${middle}`}</Text>} />);
  fireEvent(scroller(), 'touchStart');
  moveTo(200);
  screen.getByText('In the middle: 1');
  expect(screen.queryByText('1/6')).toBeNull();
  expect(onIndexChange).not.toHaveBeenCalled();
});

test('a finger that pauses on its way has not chosen yet', () => {
  render(<Owner />);
  fireEvent(scroller(), 'touchStart');
  moveTo(200);
  rest();
  expect(onIndexChange).not.toHaveBeenCalled();
  fireEvent(scroller(), 'touchEnd');
  moveTo(300);
  rest();
  expect(onIndexChange.mock.calls).toEqual([[1]]);
});

test('an owner that keeps its photo gets it back after each swipe', () => {
  const stubborn = (
    <ImageCarousel
      images={photos(6)}
      width={300}
      height={200}
      activeIndex={0}
      onIndexChange={onIndexChange}
    />
  );
  render(stubborn);
  for (const swipes of [1, 2]) {
    moveTo(300);
    rest();
    expect(onIndexChange).toHaveBeenCalledTimes(swipes);
    screen.getByText('1/6');
  }
});

test('a photo that was asked for comes, though a busy device stops on the way to it', () => {
  const carousel = (activeIndex: number) => (
    <ImageCarousel
      isMain
      images={photos(6)}
      width={300}
      height={200}
      activeIndex={activeIndex}
      onIndexChange={onIndexChange}
    />
  );
  render(carousel(0));
  screen.rerender(carousel(2));
  moveTo(100);
  screen.getByText('1/6');
  rest();
  screen.getByText('3/6');
  // A report from the way comes late.
  moveTo(200);
  rest();
  screen.getByText('3/6');
  expect(onIndexChange).not.toHaveBeenCalled();

  rest();
  moveTo(900);
  rest();
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});

test('the photo stays when the window is turned', () => {
  render(<Owner activeIndex={2} />);
  screen.rerender(<Owner width={700} />);
  // A report from before the turn comes late.
  rest();
  screen.getByText('3/6');
  expect(onIndexChange).not.toHaveBeenCalled();
  moveTo(2100);
  rest();
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});
