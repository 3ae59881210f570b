using Vorna.Engine;

namespace Vorna;

/// <summary>What stands over all scenes, such as the top bar.</summary>
public sealed class DCommonUI : DSingleton<DCommonUI>
{
    public Transform HeartImage => Transform;

    public void SetActiveTopUI(bool isActive) { }
    public void SetButtonsInteraction(bool interactable) { }
    public void InvokeDecreaseHeartCountDirection() { }
}
