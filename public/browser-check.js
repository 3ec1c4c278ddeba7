// Runs before the app, in browsers that don't understand the app: hence the old form of the language.
(function () {
  try {
    // The last that came of all that the app needs: in Chrome 111, and in Safari 16.4.
    if (CSS.supports('color', 'color-mix(in srgb, red, red)') && new RegExp('(?<=a)b')) {
      return;
    }
  } catch (fault) {}

  var isPhone = 'Capacitor' in window;
  var message = document.createElement('p');
  message.setAttribute('role', 'alert');
  message.style.cssText = 'max-width: 20em; margin: 0; padding: 1em; background: #171412; color: #fff; font: 18px/1.5 sans-serif; text-align: center';
  message.textContent = isPhone
    ? 'Trellisor needs a newer "Android System WebView". Please update it in the Play Store, and open Trellisor again.'
    : 'This browser is too old for Trellisor. Please update it, and open this page again. Safari is updated together with your iPhone, iPad or Mac.';
  var splash = document.getElementById('app_root_outside');
  splash.replaceChild(message, splash.getElementsByTagName('progress')[0]);
  if (isPhone) {
    window.Capacitor.nativePromise('SplashScreen', 'hide', {});
  }
  // What follows in the page is text from here on, also the app's scripts.
  document.write('<plaintext hidden>');
})();
