/*
 * Takes a snapshot of the process's memory whenever a request of a listed class is about to go
 * out, and sends it as a request of its own. Send calls SystemDumpToServer before posting, so the
 * figures show memory before the response is processed. The report passes through Send as well,
 * and the nested call ends there because its class isn't in the list.
 */
using System.Diagnostics;
using Vorna.Engine;
using Vorna.Protocol;
using XDR;

namespace Vorna;

// Reports memory use on entering the larger screens, in development builds and for tracked players only.
public sealed partial class DNetworkClient
{
    /// <summary>
    /// Matched by exact class. Never add VORNA_REQ_SystemDumpLog: each report would trigger another
    /// without end.
    /// </summary>
    private static readonly HashSet<Type> CandidateDumpMessage =
    [
        typeof(VORNA_REQ_EnterLobby), typeof(VORNA_REQ_GetCompanyMissionInfo), typeof(VORNA_REQ_EnterRankingLobby),
        typeof(VORNA_REQ_EnterMissionLobby), typeof(VORNA_REQ_EnterEventLobby), typeof(VORNA_REQ_EnterCharacterGachaShop),
        typeof(VORNA_REQ_EnterCharacterInven), typeof(VORNA_REQ_EnterBoosterShop), typeof(VORNA_REQ_PlayStage),
        typeof(VORNA_REQ_ClearStage),
    ];

    [Conditional("DEBUG")]
    private void SystemDumpToServer(IMessage message)
    {
        if (!CandidateDumpMessage.Contains(message.GetType()) || !User.IsTrackingTarget) return;
        // Describes the heap as of the last garbage collection, whereas GetTotalMemory below
        // estimates current use without forcing a collection.
        var heap = GC.GetGCMemoryInfo();
        using var process = Process.GetCurrentProcess();
        var (reserved, allocated) = (process.PrivateMemorySize64, process.WorkingSet64);
        ReqSystemDumpLog(new VORNA_REQ_SystemDumpLog
        {
            memory =
            {
                location = message.GetName(),
                memoryMap = new()
                {
                    ["UsedHeapSize"] = heap.HeapSizeBytes,
                    ["AllocatedMemoryForGraphicsDriver"] = Screen.GpuMemory,
                    ["ManagedReservedSize"] = heap.TotalCommittedBytes,
                    ["ManagedUsedSize"] = GC.GetTotalMemory(forceFullCollection: false),
                    ["TempAllocatorSize"] = 0,   // not applicable here, but the report format requires all eight values
                    ["TotalAllocatedMemory"] = allocated,
                    ["TotalReservedMemory"] = reserved,
                    ["TotalUnusedReservedMemory"] = Math.Max(0, reserved - allocated),
                },
            },
        });
    }
}
