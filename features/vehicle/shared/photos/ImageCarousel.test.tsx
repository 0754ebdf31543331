import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Text } from 'react-native';
import { ImageCarousel } from './ImageCarousel';

const photos = (count: number) =>
  Array.from({ length: count }, (_, index) => `https://files.example/${index}.jpg`);
const onPress = jest.fn();
const onIndexChange = jest.fn();

type CarouselProps = Partial<ComponentProps<typeof ImageCarousel>>;

function StatefulCarousel({ activeIndex: initialIndex = 0, ...props }: CarouselProps) {
  const [activeIndex, setActiveIndex] = useState(initialIndex);
  const handleIndexChange = (index: number) => {
    onIndexChange(index);
    setActiveIndex(index);
  };
  const carousel = {
    images: photos(6),
    width: 300,
    height: 200,
    activeIndex,
    onPress,
    onIndexChange: handleIndexChange,
  };
  return <ImageCarousel {...carousel} {...props} />;
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const getScrollView = () => screen.getByLabelText('Vehicle photos');
const scrollTo = (x: number) =>
  fireEvent.scroll(getScrollView(), { nativeEvent: { contentOffset: { x, y: 0 } } });
const waitForRest = () => act(() => jest.advanceTimersByTime(200));
const getPhotoLabels = () =>
  screen.getAllByRole('button').map((photo) => photo.props.accessibilityLabel as string);
const photoLabel = (index: number, count = 6) => `Vehicle photo ${index} of ${count}`;

test.each([
  ['nothing but empty addresses', { images: ['', ''] }, ['Vehicle photo unavailable'], null],
  ['one photo', { images: ['', ...photos(1)] }, [photoLabel(1, 1)], null],
  ['five photos', { images: photos(5) }, [photoLabel(1, 5)], 'Photo 1 of 5'],
  ['more', {}, [photoLabel(1)], '1/6'],
  ['the first three of them', { maxImages: 3, activeIndex: 9 }, [photoLabel(3, 3)], 'Photo 3 of 3'],
  ['a page of its own', { isMain: true }, [photoLabel(1), photoLabel(2)], '1/6'],
  ['no indicator', { showIndicator: false }, [photoLabel(1)], null],
] as const)('%s', async (_, props: CarouselProps, buttons, indicator) => {
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  render(<StatefulCarousel {...props} />);
  expect(getPhotoLabels()).toEqual(buttons);
  const dot = screen.queryByRole('img', { selected: true })?.props['aria-label'];
  expect(dot ?? screen.queryByText(/^\d+\/\d+$/)?.props.children ?? null).toBe(indicator);
  await user.press(screen.getByRole('button', { name: buttons[0] }));
  expect(onPress).toHaveBeenCalledWith(props.activeIndex ? 2 : 0);
});

test('two quick swipes rest on the second photo, and the photos on the way are there', () => {
  render(<StatefulCarousel />);
  scrollTo(120);
  expect(getPhotoLabels()).toEqual([photoLabel(1), photoLabel(2)]);
  scrollTo(300);
  act(() => jest.advanceTimersByTime(60));
  scrollTo(480);
  expect(getPhotoLabels()).toEqual([photoLabel(2), photoLabel(3), photoLabel(4)]);
  screen.getByText('3/6');
  scrollTo(600);
  expect(onIndexChange).not.toHaveBeenCalled();
  waitForRest();
  expect(onIndexChange.mock.calls).toEqual([[2]]);
});

test('what stands over the photos follows them under the finger', () => {
  render(<StatefulCarousel overlay={(middle) => <Text>{`In the middle: ${middle}`}</Text>} />);
  fireEvent(getScrollView(), 'touchStart');
  scrollTo(200);
  screen.getByText('In the middle: 1');
  expect(screen.queryByText('1/6')).toBeNull();
  expect(onIndexChange).not.toHaveBeenCalled();
});

test('a finger that pauses on its way has not chosen yet', () => {
  render(<StatefulCarousel />);
  fireEvent(getScrollView(), 'touchStart');
  scrollTo(200);
  waitForRest();
  expect(onIndexChange).not.toHaveBeenCalled();
  fireEvent(getScrollView(), 'touchEnd');
  scrollTo(300);
  waitForRest();
  expect(onIndexChange.mock.calls).toEqual([[1]]);
});

test('an owner that keeps its photo gets it back after each swipe', () => {
  const fixedCarousel = (
    <ImageCarousel
      images={photos(6)}
      width={300}
      height={200}
      activeIndex={0}
      onIndexChange={onIndexChange}
    />
  );
  render(fixedCarousel);
  for (const swipes of [1, 2]) {
    scrollTo(300);
    waitForRest();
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
  scrollTo(100);
  screen.getByText('1/6');
  waitForRest();
  screen.getByText('3/6');
  // A report from the way comes late.
  scrollTo(200);
  waitForRest();
  screen.getByText('3/6');
  expect(onIndexChange).not.toHaveBeenCalled();

  waitForRest();
  scrollTo(900);
  waitForRest();
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});

test('the photo stays when the window is turned', () => {
  render(<StatefulCarousel activeIndex={2} />);
  screen.rerender(<StatefulCarousel width={700} />);
  // A report from before the turn comes late.
  waitForRest();
  screen.getByText('3/6');
  expect(onIndexChange).not.toHaveBeenCalled();
  scrollTo(2100);
  waitForRest();
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});
