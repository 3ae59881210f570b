/*
 * Shows one notice's picture and passes presses on to the DLobbyEventBannerUI that owns the row,
 * which judges whether they are swipes. When a page turns, that owner calls MovePos on each
 * banner. InitializeBannerItem has to come before a press or tap, since both use what it stores.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A notice's banner in the lobby; a tap opens the notice.</summary>
public sealed class DLobbyEventBannerItem : Component, IPointerDown, IPointerUp
{
    [Wired] private ServedPicture _thumbnail = null!;
    [Wired] private Button _button = null!;

    private Notice _notice = null!;
    private DLobbyEventBannerUI _eventBannerUI = null!;

    /// <summary>
    /// With two notices the row holds three banners for each, all with the same order, so one dot
    /// serves them.
    /// </summary>
    public int DisplayOrder => _notice.displayOrder;

    protected override void OnCreated() => _button.OnClickAddListener(OnClickBanner);

    public void InitializeBannerItem(Notice notice, DLobbyEventBannerUI bannerUI)
    {
        (_notice, _eventBannerUI) = (notice, bannerUI);
        _thumbnail.Show(notice.bannerUrl);
    }

    /// <param name="mount">How far to the right.</param>
    /// <param name="speed">Units per frame.</param>
    public void MovePos(float mount, float speed, Action? onComplete)
    {
        // A move that is still running is dropped, and its onComplete is then not called.
        StopRoutines();
        StartRoutine(DoApproachTo(PageMotion.Shifted(Transform, mount), speed, onComplete));
    }

    public IEnumerator<Wait> DoApproachTo(Vector2 targetPos, float speed, Action? onComplete) =>
        PageMotion.Approach(Transform, targetPos, speed, onComplete);

    public void OnPointerDown(PointerEvent e) => _eventBannerUI.OnMouseDown(e.Position);
    public void OnPointerUp(PointerEvent e) => _eventBannerUI.OnMouseUp(e.Position);

    public void OnClickBanner()
    {
        if (_eventBannerUI.IsMoving) return;   // a swipe too short to count as a drag
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DEventNoticePopup.Address.Open()?.SetNotice(_notice, false);
    }
}
