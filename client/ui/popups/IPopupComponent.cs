namespace Vorna;

/// <summary>Fills a general popup for one use.</summary>
public interface IPopupComponent
{
    /// <summary>Called on opening, before the popup's own <see cref="DPopupBase.PopupStart"/>.</summary>
    void Init(DPopupBase popup);
    void OnCompleteOpenAnim();
}
