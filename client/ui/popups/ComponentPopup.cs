namespace Vorna;

/// <summary>A popup that is filled by the component it is opened with. That also hears when the opening animation is over.</summary>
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
