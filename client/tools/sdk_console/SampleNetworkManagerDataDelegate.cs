/*
 * Logs the network manager's responses and stream data through Log instead of LogDebug, whose
 * traceLog is read while drawing; OnInitialized registers it.
 */
using Vorna.Engine;
using Vorna.Sdk;

namespace Vorna;

/// <summary>Writes what the SDK's network manager receives into the engine's log, on whatever thread that is.</summary>
public sealed class SampleNetworkManagerDataDelegate : NetworkManagerDataDelegate
{
    public override void onResponse(int request_id, NetworkResponse response)
    {
        Log.Message($"SampleNetworkManagerDataDelegate - onResponse( {request_id} )");
        Log.Message($"------ response code: {response.getStatus()}---------");
        Log.Message($"------ connection type: {response.getConnectionType()}---------");
        Log.Message("------ Headers ---------");
        // Header values pass through the same masking as in the console.
        foreach (var (name, value) in response.getHeaders()) Log.Message($"{name}: {SdkDumps.HeaderValue(name, value)}");
        Log.Message("------------------------");
    }

    /// <summary>
    /// Logs only the size, not the content; null data counts as 0.
    /// </summary>
    public override void onStream(int request_id, byte[]? data) =>
        Log.Message($"SampleNetworkManagerDataDelegate - onStream( {request_id}, {data?.Length ?? 0} )");
}
