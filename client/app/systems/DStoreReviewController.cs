using Vorna.Engine;

namespace Vorna;

/// <summary>Opens the request for a store review when the server asks for it.</summary>
public sealed class DStoreReviewController : Component, IVornaComponent
{
    // When a template sets this, the next return to the game continues the stage's result.
    [Wired] private bool _isWaitComebackApp;

    /// <summary>The game's page in the store: the build's setting, or else the one that the publisher names.</summary>
    public string andoridMarketUrl =>
        BuildSettings.Get("andoridMarketUrl") is { Length: > 0 } own ? own : Publisher.MarketLink;

    public void Init() { }

    public void InvokeStoreReview() => DStoreReviewPopup.Address.Open(onOK: () => DStoreReviewConfirmPopup.Address.Open());

    /// <summary>False when the page can't be shown.</summary>
    public bool OpenAndroidUrl() => Publisher.OpenLink(andoridMarketUrl);

    protected override void OnPaused(bool paused)
    {
        if (paused || !_isWaitComebackApp) return;
        _isWaitComebackApp = false;
        DInGameResultProcess.Instance.UpdateProcess();
    }

    // Agreed names that nothing uses at present.
    /// <summary>Does nothing: every platform uses the game's own popup.</summary>
    public void RequestiOSStoreReview() { }
}
