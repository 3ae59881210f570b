using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Vorna.Engine;
using Vorna.Sdk;
using Vorna.StandIn;

namespace Vorna.Tests;

/// <summary>Runs through all of the SDK, finding its classes and operations by reflection.</summary>
public sealed class WholeSdkTests : SdkTest
{
    private const BindingFlags Hidden = BindingFlags.NonPublic | BindingFlags.Static;

    private static readonly Type[] Classes = typeof(Error).Assembly.GetExportedTypes();

    private readonly ScriptedServer _shop = new();

    [Theory]
    [InlineData(nameof(OsprellPINVOKE), 544)]
    [InlineData(nameof(OsprellGraphPluginPINVOKE), 125)]
    [InlineData(nameof(PlindexPINVOKE), 18)]
    [InlineData(nameof(OsprellPushPluginPINVOKE), 24)]
    [InlineData(nameof(OsprellInGameNoticePluginPINVOKE), 216)]
    [InlineData(nameof(OsprellRankingPluginPINVOKE), 83)]
    public void Every_entry_is_bound_and_bears_null_and_foreign_addresses(string name, int count)
    {
        Start();
        var entryClass = Classes.Single(type => type.Name == name);
        var pending = (PendingFailure)entryClass.GetField("SWIGPendingException", Hidden)!.GetValue(null)!;
        var entries = entryClass.GetMethods(Hidden);
        Assert.Equal(count, entries.Length);

        foreach (var (entry, self) in entries.SelectMany(entry => new[] { (entry, 0), (entry, 0x7770) }))
        {
            entry.Invoke(null, [.. entry.GetParameters().Select(parameter => parameter.Name switch
            {
                "self" => new HandleRef(null, self),
                "data" => new byte[1],
                _ => (object?)null,
            })]);
            Assert.True(pending.Retrieve() is null or ArgumentException, entry.Name);
            Assert.NotEqual(0, (nint)entryClass.GetField("_" + entry.Name, Hidden)!.GetValue(null)!);
        }
        Loop.Advance(2);
        ExpectStaleUses();
    }

    [Fact]
    public void Every_operation_succeeds_and_no_native_object_is_left()
    {
        Collect();
        string[] before = Objects.Alive();
        UseRecords();
        UseServices();
        Collect();
        Assert.Equal(before.Order(), Objects.Alive().Order());
    }

    public override void Dispose()
    {
        base.Dispose();
        _shop.Dispose();
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void UseRecords()
    {
        var records = Classes.Where(type => type.IsSubclassOf(typeof(NativeObject)) && type.GetConstructor([type]) != null).ToList();
        Assert.True(records.Count > 35);
        foreach (var type in records)
        {
            object record = Sample(type, "");
            var written = new Dictionary<MethodInfo, object>();
            foreach (var setter in type.GetMethods().Where(method => method.Name is ['s', 'e', 't', ..] and not "set_Capacity"))
            {
                if (setter.GetParameters() is not [var parameter] || type.GetMethod("g" + setter.Name[1..], []) is not { } getter)
                    continue;
                setter.Invoke(record, [written[getter] = Sample(parameter.ParameterType, "")]);
            }
            object copy = Activator.CreateInstance(type, record)!;
            ((IDisposable)record).Dispose();
            foreach (var (getter, value) in written.Where(field => field.Value is not NativeObject))
                Assert.Equal(value, getter.Invoke(copy, null));
        }
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private void UseServices()
    {
        Start(change: options => options with { Servers = Task.FromResult(options.Servers.Result with { Game = _shop.Address }) });
        Assert.Equal(0, SignIn(AuthProvider.AuthProviderQUIB));
        var graph = Service<GraphService>();
        object[] services =
        [
            Core, Core.getDeviceDetails()!, Core.getTelephonyDetails()!, Auth, ServiceManager.getInstance()!,
            NetworkManager.getSharedNetworkManager()!, Service<BillingService>(), Service<VXNoticeService>(), Service<OrvuService>(),
            Service<PlindexService>(), Service<PushService>(), Service<InGameNoticeService>(), Service<RankingService>(), graph,
            graph.getGraphInterface<ProfileGraphInterface>()!, graph.getGraphInterface<GameFriendsGraphInterface>()!,
            graph.getGraphInterface<NonGameFriendsGraphInterface>()!, graph.getGraphInterface<QuibProviderGraphInterface>()!,
        ];

        int answers = 0;
        foreach (object service in services)
        {
            foreach (var method in service.GetType().GetMethods().Where(IsOperation).OrderBy(method => method.MetadataToken))
                answers += Call(service, method, _shop.Address) ? 1 : 0;
        }
        Assert.Equal(83, answers);
    }

    private static bool IsOperation(MethodInfo method) =>
        method is { IsGenericMethod: false, Name: not ("signOut" or "Dispose") } && method.DeclaringType != typeof(object)
        && method.GetParameters().All(parameter => parameter.Name is not ("dispatcher" or "resetHandler" or "handler"));

    /// <summary>Returns whether the operation answers asynchronously.</summary>
    private static bool Call(object service, MethodInfo method, string serviceUrl)
    {
        var answers = new List<object?[]>();
        object? result = method.Invoke(service, [.. method.GetParameters().Select(parameter => parameter.Name switch
        {
            "callback" => Callback(parameter.ParameterType, answers.Add),
            "serviceUrl" => serviceUrl,
            _ => Sample(parameter.ParameterType, parameter.Name!),
        })]);
        Loop.Advance(2);
        if (method.GetParameters() is not [.., { Name: "dispatchCallbackOnMainThread" }])
        {
            Assert.True(method.ReturnType == typeof(void) || result != null, $"{method} gave null");
            return false;
        }
        object?[] answer = Assert.Single(answers);
        Assert.False(answer is [false, ..], $"{method}: {(answer.LastOrDefault() as Error)?.getMessage()}");
        Assert.DoesNotContain(null, answer.SkipLast(1));
        return true;
    }

    private static object Sample(Type type, string name) => name switch
    {
        "factor" => "score",
        "productId" => "a_tc_buy_ruby_20",
        "providerId" => AuthProvider.AuthProviderQUIB,
        "status" => PushStatus.PushStatusOn,
        "cachePolicy" => CacheLoadControl.PreferNetwork,
        _ when type == typeof(string) => FiveLanguages,
        _ when type == typeof(bool) => true,
        _ when type == typeof(byte[]) => new byte[] { 0, 255 },
        _ when type == typeof(long) => 5_000_000_000,
        _ when type == typeof(StringList) => new StringList { "tinbaker" },
        _ when type.IsEnum => Enum.GetValues(type).GetValue(1)!,
        _ when type.IsArray => Enum.GetValues(type.GetElementType()!),
        _ when type.IsPrimitive => Convert.ChangeType(1, type, null),
        _ => Make(type.GetConstructors().First(make => make.GetParameters().All(part => part.ParameterType == typeof(string)))),
    };

    private static object Make(ConstructorInfo make) => make.Invoke([.. make.GetParameters().Select(_ => FiveLanguages)]);

    private static Delegate Callback(Type type, Action<object?[]> onAnswer)
    {
        var results = type.GetMethod("Invoke")!.GetParameters().Select(result => Expression.Parameter(result.ParameterType)).ToList();
        var all = Expression.NewArrayInit(typeof(object), results.Select(result => Expression.Convert(result, typeof(object))));
        return Expression.Lambda(type, Expression.Invoke(Expression.Constant(onAnswer), all), results).Compile();
    }
}
