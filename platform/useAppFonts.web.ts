import { Asset } from 'expo-asset';
import { useEffect, useState } from 'react';
import { runAfterStartup } from './runAfterStartup';
import type * as phone from './useAppFonts';

function addFontFaces(fonts: Parameters<typeof phone.useAppFonts>[0]) {
  const style = document.createElement('style');
  style.textContent = Object.entries(fonts)
    .map(([name, file]) => {
      const { uri } = Asset.fromModule(file as number);
      return `@font-face{font-family:"${name}";src:url("${uri}");font-display:swap}`;
    })
    .join('');
  document.head.append(style);
}

/** Always returns true: until a font has loaded, browsers show the text in another one. */
export const useAppFonts: typeof phone.useAppFonts = (fonts) => {
  useState(() => addFontFaces(fonts));
  // After startup, load all fonts: the device may be offline when text first needs one of them.
  useEffect(
    () =>
      runAfterStartup(() => {
        for (const name of Object.keys(fonts)) document.fonts.load(`1em "${name}"`).catch(() => {});
      }),
    [fonts],
  );
  return true;
};
