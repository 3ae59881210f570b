using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>
/// Input on the home in the middle: a touch makes what it hits react, a swipe turns the page, and a long press on an object
/// fills a ring and then opens the home in the toy collection.
/// </summary>
public sealed class DLobbyDioramaViewController : Component, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    private const float ShortestSwipe = 30;

    /// <summary>The time until the ring appears, and also the time that it takes to fill.</summary>
    [Wired] private float _longTapThreshordSeconds = 0.8f;
    [Wired] private CameraView _preview = null!;
    [Wired] private Camera _renderCam = null!;

    private DLobbyUIManager _lobbyUI = null!;
    private DLobbyBackground _lobbyBackground = null!;
    private Routine _longTap;
    private bool _canSwipe;
    private float _swipeStart;

    public DDioramaStage? Stage { get; set; }

    public void Init(DLobbyUIManager lobbyUIManager) => _lobbyUI = lobbyUIManager;
    public void RegistLobbyBackground(DLobbyBackground lobbyBackground) => _lobbyBackground = lobbyBackground;

    public void OnPointerDown(PointerEvent e)
    {
        if (Stage.Alive() is not { } stage || _lobbyBackground.IsMoving) return;
        var frame = (RectTransform)_preview.Transform;
        var viewport = Vector2.Clamp(frame.ScreenToLocal(e.Position) / frame.Size + frame.Pivot, Vector2.Zero, Vector2.One);
        if (stage.SendTouchEventToCharacter(_renderCam.ViewportToWorld(viewport))) _longTap = StartRoutine(Hold(e.WorldPosition));
    }

    public void OnPointerUp(PointerEvent e) => _longTap.Stop();

    public void OnBeginDrag(PointerEvent e)
    {
        _longTap.Stop();
        (_canSwipe, _swipeStart) = (!_lobbyBackground.IsMoving, e.Position.X);
    }

    /// <summary>Does nothing: the page turns on release.</summary>
    public void OnDrag(PointerEvent e) { }

    public void OnEndDrag(PointerEvent e)
    {
        float way = e.Position.X - _swipeStart;
        if (_canSwipe && Math.Abs(way) >= ShortestSwipe) _lobbyBackground.MoveDioramaPage(Math.Sign(way), 1);
    }

    private IEnumerator<Wait> Hold(Vector3 place)
    {
        yield return Wait.RealSeconds(_longTapThreshordSeconds);
        var gauge = _lobbyUI.TapGauge;
        gauge.GameObject.SetActive(true);
        gauge.Transform.Position = place;
        try
        {
            for (float held = 0; held <= _longTapThreshordSeconds; held += Clock.Delta)
            {
                gauge.DisplayProgress(held / _longTapThreshordSeconds);
                yield return Wait.Frame;
            }
        }
        finally { gauge.Alive()?.GameObject.SetActive(false); }
        OpenCurrentToyHouseManagementPopup();
    }

    public void OpenCurrentToyHouseManagementPopup() => DCharacterManagementPopup.Enter(new()
    {
        InitCharacter = User.GetCharacter(_lobbyBackground.CenterDioramaView()!.CharacterID),
        ViewMode = DCharacterManagementPopup.CharacterManageViewMode.ToyHouse,
    });
}
