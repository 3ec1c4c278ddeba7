import Capacitor
import UIKit
import UserNotifications

class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?

    private lazy var cover = UIStoryboard(name: "LaunchScreen", bundle: nil).instantiateInitialViewController()?.view

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options connectionOptions: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }
        window = UIWindow(windowScene: windowScene)
        window?.rootViewController = CAPBridgeViewController()
        window?.makeKeyAndVisible()
        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: connectionOptions)
        if let response = connectionOptions.notificationResponse {
            handOver(response)
        }
    }

    func scene(_ scene: UIScene, openURLContexts URLContexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: URLContexts)
    }

    func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: userActivity)
    }

    /// The phone now takes the picture for its list of open apps, which shows no customer's data.
    func sceneDidEnterBackground(_ scene: UIScene) {
        guard let window, let cover else { return }
        cover.frame = window.bounds
        window.addSubview(cover)
    }

    func sceneWillEnterForeground(_ scene: UIScene) {
        cover?.removeFromSuperview()
    }

    /// The push plugin listens once the page has loaded: too late for the notification that starts the app.
    private func handOver(_ response: UNNotificationResponse) {
        Timer.scheduledTimer(withTimeInterval: 0.2, repeats: true) { timer in
            let center = UNUserNotificationCenter.current()
            guard let plugin = center.delegate else { return }
            timer.invalidate()
            plugin.userNotificationCenter?(center, didReceive: response, withCompletionHandler: {})
        }
    }
}
