namespace Vorna;

/// <summary>Fills a general popup for one use.</summary>
public interface IPopupComponent
{
    /// <summary>The popup is opening; its own preparations come after this.</summary>
    void Init(DPopupBase popup);
    void OnCompleteOpenAnim();
}
