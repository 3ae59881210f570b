namespace Vorna;

/// <summary>What stands over all scenes, such as the top bar.</summary>
public sealed class DCommonUI : DSingleton<DCommonUI>
{
    public void SetActiveTopUI(bool isActive) { }
}
