using Vorna.Engine;
using VUdozid;

namespace Vorna;

// The logger configuration. If the resource is missing or broken there are no loggers, but messages still reach the engine's log.
public static partial class Debug
{
    public enum State { NONE, FIRST, READY = 100, LOAD_ERROR = 200 }

    public const string settingDataAssetName = "Setting";

    private static readonly Lock Gate = new();
    [ThreadStatic] private static bool _isWriting;

    /// <summary>True while this thread forwards a message to the engine's log, so that it doesn't come back as a new record.</summary>
    internal static bool IsWriting => _isWriting;

    public static State state { get; private set; }
    public static MLogCategoryData? logCategory { get; private set; }
    public static List<MLogger> loggerList { get; private set; } = [];
    /// <summary>The loggers that receive messages.</summary>
    public static List<MLogger> activeLoggerList { get; } = [];

    /// <summary>Reads the setting again.</summary>
    public static void Reset() => Load(SettingText());

    internal static void Load(string? setting)
    {
        lock (Gate)
        {
            Engine.Log.Written -= Forward;
            foreach (var writer in activeLoggerList.SelectMany(logger => logger.writerList).OfType<IDisposable>()) writer.Dispose();
            activeLoggerList.Clear();
            if (Read(setting, "LogSettingData") is not { } read) return;
            (state, loggerList, logCategory) = (State.READY, read.loggerList, read.logCategory);
            activeLoggerList.AddRange(loggerList.Where(logger => logger.isActive));
            ForEachLogger(logger => logger.Init());
            Engine.Log.Written += Forward;
        }
    }

    private static void Forward(LogEntry entry) => MLogCallbackManager.VUdozidLogCallbackHandler(entry.Text, entry.Stack, entry.Kind);

    private static string? SettingText() => Resources.Find<TextAsset>(settingDataAssetName)?.Text;

    private static MLogSettingData? Read(string? setting, string what)
    {
        if (setting == null) state = State.FIRST;
        else
            try { return MLogSettingData.Read(setting); }
            catch (InvalidOperationException error)
            {
                state = State.LOAD_ERROR;
                Engine.Log.Error($"{what} load error : {error}");
            }
        return null;
    }

    /// <summary>
    /// Passes a message to the loggers only. If there are none, no record is created, because capturing the stack is slow.
    /// </summary>
    internal static void Record(object? message, MLogLevel level, LogCategory category, IDestroyable? context = null,
        Exception? exception = null)
    {
        lock (Gate)
        {
            if (state == State.NONE) Reset();
            if (activeLoggerList.Count > 0) SendToLoggers(new(message, level, category, context) { exception = exception });
        }
    }

    private static void SendToLoggers(MLogData data) => ForEachLogger(logger => logger.WriteLog(data));

    private static void ForEachLogger(Action<MLogger> work)
    {
        bool wasWriting = _isWriting;
        _isWriting = true;
        foreach (var logger in activeLoggerList)
            try { work(logger); }
            catch (Exception error) { Engine.Log.Exception(error); }   // the other loggers still get the record
        _isWriting = wasWriting;
    }

    // Agreed names that nothing uses at present.
    /// <summary>Where tools keep the setting.</summary>
    public const string settingDataPath = "/Plugins/M/Assist/resources/", settingDataFileName = "Setting.xml";

    public static void SetDefault()
    {
        var logger = new MLogger();
        logger.SetDefault();
        loggerList = [logger];
        logCategory = MLogCategoryData.CreateDefault();
    }

    /// <summary>Reads only the table of categories.</summary>
    public static void LoadCategoryData()
    {
        if (Read(SettingText(), "LoadCategoryData") is { } setting) logCategory = setting.logCategory;
    }
}
