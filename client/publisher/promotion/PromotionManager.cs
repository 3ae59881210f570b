/*
 * Static access to the promotion SDK through one bridge object, which all calls share. The methods
 * that need the SDK hand their arguments to that object unchanged, and its results come back
 * unchanged.
 */
namespace QuibCorp.Yumo.Promotion;

public static class PromotionManager
{
    /// <summary>
    /// Made on first use, because constructing the bridge already creates its Java object.
    /// </summary>
    private static Promotion mPromotion => field ??= new Promotion_Android();

    public static void initialize(string appId, string appVersion, string userKey, Phase phase, InitializeCallback? callback) =>
        mPromotion.initialize(appId, appVersion, userKey, phase, callback);

    public static void triggerChannel(string trigger, string language, TriggerCallback? callback) =>
        mPromotion.triggerChannel(trigger, language, callback);

    public static void sendTrackingToken(string token) => mPromotion.sendTrackingToken(token);
    public static void sendTrackingDeeplink(string deeplink) => mPromotion.sendTrackingDeeplink(deeplink);
    public static Result? registerUIConfigurationFile(string filename) => mPromotion.registerUIConfigurationFile(filename);
    public static Result? registerUIConfiguration(string json) => mPromotion.registerUIConfiguration(json);
    public static Result? registerAndroidWebUIEventHandlerClass(string className) => mPromotion.registerWebUIEventHandlerClass(className);

    // Agreed names that nothing uses at present.
    public static string TrackingTokenKey => "RWSK";

    /// <summary>
    /// Answers with a failed Result rather than an exception, and doesn't create the bridge.
    /// </summary>
    public static Result registeriOSWebUIEventHandlerClass(string className) =>
        new(false, "Method registeriOSWebUIEventHandlerClass is for iOS env");
}
