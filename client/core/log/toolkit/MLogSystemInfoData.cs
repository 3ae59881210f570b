using System.Runtime.InteropServices;
using Vorna.Engine;

namespace VUdozid;

/// <summary>The machine that a log comes from.</summary>
public static class MLogSystemInfoData
{
    public static string deviceModel => Device.Model;
    public static string deviceName => Environment.MachineName;
    public static string deviceType => "Desktop";
    /// <summary>A hash of the machine's name; not a secret.</summary>
    public static string deviceUniqueIdentifier =>
        Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(deviceName)), 0, 16);
    public static string operatingSystem => Device.System;
    public static int processorCount => Environment.ProcessorCount;
    public static string processorType => RuntimeInformation.ProcessArchitecture.ToString();
    public static long systemMemorySize => Device.MemoryInMegabytes;

    public static string ToJSON() => MLogData.JsonLine(
        ("title", "SystemInfo"), (nameof(deviceModel), deviceModel), (nameof(deviceName), deviceName), (nameof(deviceType), deviceType),
        (nameof(deviceUniqueIdentifier), deviceUniqueIdentifier), (nameof(operatingSystem), operatingSystem),
        (nameof(processorCount), processorCount), (nameof(processorType), processorType), (nameof(systemMemorySize), systemMemorySize));
}
