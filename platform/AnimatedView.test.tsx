import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { AnimatedView } from './AnimatedView.web';

const animatedStyle = {
  opacity: 0.5,
  animationName: { from: { transform: [{ translateX: 8 }, { scale: 0.9 }] }, to: { opacity: 1 } },
  animationDuration: 700,
  animationIterationCount: 'infinite',
} as const;

test('converts an animation to the browser’s CSS', () => {
  render(<AnimatedView testID="view" style={[{ width: 10 }, [animatedStyle, null]]} />);
  expect(StyleSheet.flatten(screen.getByTestId('view').props.style)).toEqual({
    width: 10,
    opacity: 0.5,
    animationKeyframes: { from: { transform: 'translateX(8px) scale(0.9)' }, to: { opacity: 1 } },
    animationDuration: '700ms',
    animationIterationCount: 'infinite',
  });
});
