// A minimal app. `npm run measure:start` compares Velostra's start with it.
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';

/**
 * Created outside the components, so that the navigator keeps its identity when they render again.
 */
const Stack = createNativeStackNavigator();

function Home() {
  useEffect(() => {
    // An effect runs after the first render has been committed, so the mark means that the
    // screen's content exists.
    performance.mark('velostra:usable');
  }, []);
  return (
    <View>
      <Text>Empty</Text>
    </View>
  );
}

// Holds just the providers and a navigator with one screen, so the measured start is mostly that
// of the libraries.
registerRootComponent(() => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <SafeAreaProvider>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>
  </GestureHandlerRootView>
));
