using Vorna.Engine;

namespace VORNA.Quib;

public static class DQuibServiceDump
{
    /// <summary>Logs a failure. The response's contents are not logged, since some carry tokens.</summary>
    public static void DumpResponse(IQuibService service, DQuibResponse response)
    {
        if (!response.HasError) return;
        Log.Message($"{service.GetType().Name}, {response.GetType().Name}: "
            + $"Error[{response.Error!.getCode()}]: {response.Error.getMessage()}");
    }
}
