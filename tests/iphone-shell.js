/** What only the user's face opens; a new page still has it. */
const kept = {
  // The session storage outlasts a reload in the same tab. With nothing stored, `JSON.parse(null)`
  // gives null, which reads as no entry.
  get entry() {
    return JSON.parse(sessionStorage.getItem('kept'));
  },
  set entry(entry) {
    sessionStorage.setItem('kept', JSON.stringify(entry));
  },
};

/** What the plugins of an iPhone's shell answer. Each method that the app calls on its way stands here. */
const answers = {
  App: { getInfo: { version: '1.0' } },
  Device: { getInfo: { platform: 'ios', model: 'iPhone' }, getId: { identifier: '1' } },
  Keyboard: { getResizeMode: { mode: 'none' }, setAccessoryBarVisible: {} },
  NativeBiometric: {
    isAvailable: { isAvailable: true, biometryType: 2 },
    // Only an entry with access control is kept; one without it clears what was there. `void`
    // makes the answer empty.
    setCredentials: (entry) => void (kept.entry = entry.accessControl ? entry : null),
    isCredentialsSaved: () => ({ isSaved: !!kept.entry }),
    getSecureCredentials: () => kept.entry,
  },
  Network: { getStatus: { connected: true, connectionType: 'wifi' } },
  SplashScreen: { hide: {} },
  SystemBars: { setStyle: {} },
};

const listeners = [];
/**
 * The call goes back with its own callback id, by which Capacitor finds who waits. `save` keeps
 * that callback for further events.
 */
const reply = (call, data, save = false) => window.Capacitor.fromNative({ ...call, success: true, data, save });

// Capacitor takes a page with this handler for an iOS shell, so it must exist before Capacitor's
// script runs.
window.webkit = {
  messageHandlers: {
    bridge: {
      postMessage(call) {
        if (call.methodName === 'addListener') {
          listeners.push(call);
        } else if (call.pluginId in answers) {
          const answer = answers[call.pluginId][call.methodName];
          // Answers come later, as from a real shell, and are worked out only then. A call to a
          // plugin not listed gets none.
          setTimeout(() => reply(call, typeof answer === 'function' ? answer(call.options) : answer));
        }
      },
    },
  },
};

window.Capacitor = { PluginHeaders: [], Plugins: {} };
for (const [name, methods] of Object.entries(answers)) {
  const plugin = (window.Capacitor.Plugins[name] = {
    addListener: (event, handler) => window.Capacitor.addListener(name, event, handler),
  });
  for (const method of Object.keys(methods)) {
    // `nativePromise` is looked up at the call, as Capacitor adds it only after this script.
    plugin[method] = (options) => window.Capacitor.nativePromise(name, method, options);
  }
  window.Capacitor.PluginHeaders.push({
    name,
    methods: [{ name: 'addListener' }, ...Object.keys(methods).map((name) => ({ name, rtype: 'promise' }))],
  });
}

/** Has a plugin report something. */
window.report = (eventName, data) => {
  window.dispatchEvent(Object.assign(new Event(eventName), data));
  // These callbacks are saved, so a listener hears every later report too.
  listeners.filter(({ options }) => options.eventName === eventName).forEach((call) => reply(call, data, true));
};
