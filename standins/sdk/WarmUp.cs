using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorna.StandIn;

/// <summary>Most of the first sign-in's time is JIT compilation, so that is done early, while the game shows its logo.</summary>
static class WarmUp
{
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly Type[] SignInTypes =
    [
        typeof(Objects), typeof(Caller), typeof(Loan), typeof(Worker), typeof(StateFolder), typeof(LocalWeb), typeof(OsprellSDK),
        typeof(VXNoticeService), typeof(BillingService), typeof(AuthManager), typeof(AccountClient), typeof(GuestSecret),
    ];

    public static void Run(DataFiles data)
    {
        _ = data.Notices;
        Record.Copy(new OsprellConfiguration());
        Record.Copy(new NotificationPayload());
        RoundTrip(new Session("", default, "", "", "", 0, 0));
        RoundTrip(new Guest("", default));
        RoundTrip(new SignIn(null, null, null));
        RoundTrip(new Grant("", null, 0, 0));

        var types = SignInTypes.SelectMany(type => type.GetNestedTypes(Declared).Append(type));
        var methods = types.SelectMany(type => type.GetMethods(Declared));
        foreach (var method in methods.Where(method => !method.ContainsGenericParameters))
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    private static void RoundTrip<T>(T value) => Json.Read<T>(Json.Write(value));
}
