using Vorna.Engine;
using VUdozid;

namespace Vorna;

// Which loggers there are. Without the resource, or with a broken one, there are none, and messages still reach the engine's log.
public static partial class Debug
{
    public enum State { NONE, FIRST, READY = 100, LOAD_ERROR = 200 }

    /// <summary>Where tools keep the setting.</summary>
    public const string settingDataPath = "/Plugins/M/Assist/resources/", settingDataFileName = "Setting.xml";
    public const string settingDataAssetName = "Setting";

    private static readonly Lock Gate = new();

    public static State state { get; private set; }
    public static MLogCategoryData? logCategory { get; private set; }
    public static List<MLogger> loggerList { get; private set; } = [];
    /// <summary>Those that get messages.</summary>
    public static List<MLogger> activeLoggerList { get; } = [];

    /// <summary>Reads the setting again.</summary>
    public static void Reset() => Load(SettingText());

    public static void SetDefault()
    {
        var logger = new MLogger();
        logger.SetDefault();
        loggerList = [logger];
        logCategory = new()
        {
            categoryItemList =
            [
                new() { name = nameof(LogCategory.Default), isDefault = true },
                new() { name = nameof(LogCategory.Debug), color = new() { b = 0.3f } },
                new() { name = nameof(LogCategory.InGame), color = new() { r = 0.3f, g = 0.7f, b = 0.3f } }
            ]
        };
    }

    /// <summary>Reads only the table of categories.</summary>
    public static void LoadCategoryData()
    {
        if (Read(SettingText(), "LoadCategoryData") is { } setting) logCategory = setting.logCategory;
    }

    internal static void Load(string? setting)
    {
        lock (Gate)
        {
            activeLoggerList.Clear();
            if (Read(setting, "LogSettingData") is not { } read) return;
            (state, loggerList, logCategory) = (State.READY, read.loggerList, read.logCategory);
            activeLoggerList.AddRange(loggerList.Where(logger => logger.isActive));
            activeLoggerList.ForEach(logger => logger.Init());
        }
    }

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

    private static void Record(MLogData data)
    {
        lock (Gate)
        {
            if (state == State.NONE) Reset();
            foreach (var logger in activeLoggerList)
                try { logger.WriteLog(data); }
                catch (Exception error) { Engine.Log.Exception(error); }   // the message must reach the others all the same
        }
    }
}
