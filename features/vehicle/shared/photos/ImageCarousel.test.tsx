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
  ['only empty URLs', { images: ['', ''] }, ['Vehicle photo unavailable'], null],
  ['one photo', { images: ['', ...photos(1)] }, [photoLabel(1, 1)], null],
  ['five photos', { images: photos(5) }, [photoLabel(1, 5)], 'Photo 1 of 5'],
  ['six photos', {}, [photoLabel(1)], '1/6'],
  ['the first three photos', { maxImages: 3, activeIndex: 9 }, [photoLabel(3, 3)], 'Photo 3 of 3'],
  ['the main photos of a page', { isMain: true }, [photoLabel(1), photoLabel(2)], '1/6'],
  ['no indicator', { showIndicator: false }, [photoLabel(1)], null],
] as const)(
  'shows the photos and indicator of a carousel with %s',
  async (_, props: CarouselProps, buttons, indicator) => {
    const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
    render(<StatefulCarousel {...props} />);
    expect(getPhotoLabels()).toEqual(buttons);
    const dot = screen.queryByRole('img', { selected: true })?.props['aria-label'];
    expect(dot ?? screen.queryByText(/^\d+\/\d+$/)?.props.children ?? null).toBe(indicator);
    await user.press(screen.getByRole('button', { name: buttons[0] }));
    expect(onPress).toHaveBeenCalledWith(props.activeIndex ? 2 : 0);
  },
);

test('two quick swipes end at the third photo, and render the photos between', () => {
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

test('updates the overlay while a finger moves the photos', () => {
  render(<StatefulCarousel overlay={(middle) => <Text>{`In the middle: ${middle}`}</Text>} />);
  fireEvent(getScrollView(), 'touchStart');
  scrollTo(200);
  screen.getByText('In the middle: 1');
  expect(screen.queryByText('1/6')).toBeNull();
  expect(onIndexChange).not.toHaveBeenCalled();
});

test('doesn’t change the photo while a finger pauses during a swipe', () => {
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

test('returns to `activeIndex` if the parent doesn’t change it after a swipe', () => {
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

test('reaches a new `activeIndex` even if the scrolling stops on the way', () => {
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
  // A late event from the interrupted scrolling
  scrollTo(200);
  waitForRest();
  screen.getByText('3/6');
  expect(onIndexChange).not.toHaveBeenCalled();

  waitForRest();
  scrollTo(900);
  waitForRest();
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});

test('keeps the photo when the window is rotated', () => {
  render(<StatefulCarousel activeIndex={2} />);
  screen.rerender(<StatefulCarousel width={700} />);
  waitForRest();
  screen.getByText('3/6');
  expect(onIndexChange).not.toHaveBeenCalled();
  scrollTo(2100);
  waitForRest();
  expect(onIndexChange.mock.calls).toEqual([[3]]);
});
