namespace Vorna.Sdk;

public partial class PlindexService
{
    // The library tracks the application's life cycle by itself and has no entries for these.
    public void startService() { }
    public void stopService() { }
    public void appTurningForeground() { }
    public void appTurningBackground() { }
}

/// <summary>The analytics library has no operations outside its service.</summary>
public class Plindex;
