import type { CapacitorConfig } from '@capacitor/cli';

/** What the projects for Android phones and iPhones have in common; the rest stands in `android` and `ios`. */
const config: CapacitorConfig = {
  appId: 'com.trellisor.app',
  appName: 'Trellisor',
  webDir: 'dist/app',
  backgroundColor: '#171412',
  // Notifications are the push plugin's.
  ios: { handleApplicationNotifications: false },
  plugins: {
    // The app makes room by itself, before the keyboard is there.
    Keyboard: { resize: 'none' },
    // The app takes it away when it can show something.
    SplashScreen: { launchAutoHide: false },
    SystemBars: { initialViewportFitValueHint: 'cover' },
  },
};

export default config;
