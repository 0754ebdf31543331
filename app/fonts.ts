/** `FontFamily` in `ui/tokens.ts` can refer to fonts by these names. `scripts/makeFonts.mts` creates the files. */
export const appFonts = {
  Inter_400Regular: require('@/assets/fonts/Inter_400Regular.ttf'),
  Inter_500Medium: require('@/assets/fonts/Inter_500Medium.ttf'),
  Inter_600SemiBold: require('@/assets/fonts/Inter_600SemiBold.ttf'),
  Inter_700Bold: require('@/assets/fonts/Inter_700Bold.ttf'),
  Inter_900Black: require('@/assets/fonts/Inter_900Black.ttf'),
  Poppins_600SemiBold: require('@/assets/fonts/Poppins_600SemiBold.ttf'),
  Poppins_700Bold: require('@/assets/fonts/Poppins_700Bold.ttf'),
  Poppins_800ExtraBold: require('@/assets/fonts/Poppins_800ExtraBold.ttf'),
  Poppins_900Black: require('@/assets/fonts/Poppins_900Black.ttf'),
  JetBrainsMono_400Regular: require('@/assets/fonts/JetBrainsMono_400Regular.ttf'),
  JetBrainsMono_700Bold: require('@/assets/fonts/JetBrainsMono_700Bold.ttf'),
  JetBrainsMono_800ExtraBold: require('@/assets/fonts/JetBrainsMono_800ExtraBold.ttf'),
};
