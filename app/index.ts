/*
 * Keeps the native splash up before registering `Root`, which renders nothing at first.
 */
import { registerRootComponent } from 'expo';
import { keepNativeSplash } from '@/platform/nativeSplash';
import { Root } from './Root';

keepNativeSplash();
registerRootComponent(Root);
