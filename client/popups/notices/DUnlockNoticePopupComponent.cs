namespace Vorna;

/// <summary>Supplies the content of a <see cref="DUnlockNoticePopup"/>.</summary>
public abstract class DUnlockNoticePopupComponent : IPopupComponent
{
    protected DUnlockNoticePopup? _popup;

    public virtual void Init(DPopupBase popup) => _popup = popup as DUnlockNoticePopup;
    public virtual void OnCompleteOpenAnim() { }
}
