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

/** A browser fetches a face when text needs it, draws in another until it has come, and keeps nobody waiting. */
export const useAppFonts: typeof phone.useAppFonts = (fonts) => {
  useState(() => addFontFaces(fonts));
  // A face whose first text shows only once the connection is gone could no longer be fetched.
  useEffect(
    () =>
      runAfterStartup(() => {
        for (const name of Object.keys(fonts)) document.fonts.load(`1em "${name}"`).catch(() => {});
      }),
    [fonts],
  );
  return true;
};
