namespace Vorna;

/// <summary>
/// A popup whose content comes from the component that it is opened with. The component is also notified when the opening animation
/// ends.
/// </summary>
public abstract class ComponentPopup : DPopupBase
{
    public override void SetComponent(IPopupComponent component)
    {
        base.SetComponent(component);
        component.Init(this);
    }

    public override void OnCompleteOpenAnim()
    {
        base.OnCompleteOpenAnim();
        _component?.OnCompleteOpenAnim();
    }
}
