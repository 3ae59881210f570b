namespace Vorna;

/// <summary>Tells the attribution service that the game runs.</summary>
public sealed class DMATServiceProxy : DSingleton<DMATServiceProxy>
{
    public void StartActivity() { }
    public void StopActivity() { }
}
