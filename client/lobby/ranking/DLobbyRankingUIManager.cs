/*
 * Runs the lobby's ranking button and ties the panel to its skeleton animation. Init comes first,
 * since it loads the panel and hooks the animation's completion, which drives the later steps.
 * Opening plays Select, and the end of Select calls OpenRankingUI. Closing plays Appear and hides
 * the panel at once, and the end of Appear returns the button to Idle. The control system shares
 * the open flag and the news flag, from which ShowNews decides whether the button calls for
 * attention.
 */
using R3;
using Vorna.Engine;

namespace Vorna;

/// <summary>The lobby's ranking button, and the panel that opens when the button's animation has ended.</summary>
public sealed class DLobbyRankingUIManager : Component
{
    private const string Idle = "idle_0", Select = "select_0", Open = "idle_1", Appear = "appear_0", Calling = "slide_0";
    private const int EffectOrder = 10;

    [Wired] private Button _rankingButton = null!;
    [Wired] private RectTransform _rankingUIParent = null!;
    [Wired] private SkeletonGraphic _rankBtnSpine = null!;
    [Wired] private GameObject _invitationNewMark = null!;
    [Wired] private DRankingUI? _rankingUI;
    private DLobbyUIManager _lobbyUIManager = null!;
    private DEffectEmitter? _rankingBtnEffect;

    /// <summary>The panel is open, even if a popup hides the lobby right now.</summary>
    public new bool IsActive => _rankingUI?.GameObject.ActiveSelf == true;

    private static DFriendRankingControlSystem Control => DApplicationVorna.At<DFriendRankingControlSystem>();

    protected override void OnCreated() => _rankingButton.OnClickAddListener(OnClickOpenRankingUI);

    public void Init(DLobbyUIManager lobbyUIManager)
    {
        _lobbyUIManager = lobbyUIManager;
        // Assigned, not added, so the lobby initialised last is the one that receives these calls.
        Control.DoOpenOrCloseRankPopup = DoOpenOrCloseRankingUI;
        // A panel that is already wired is kept, and the prefab is loaded only when there is none.
        _rankingUI ??= Resources.Load<GameObject>("Prefabs/Lobby/LobbyRanking/LobbyRankingUI")!.Instantiate(_rankingUIParent)
            .Get<DRankingUI>()!;
        _rankingUI.Hide();

        _rankBtnSpine.Data = ResourceSystem.GetSkeletonAssetResource(EDAssetBundle.LobbyObjects, "ranking_button_SkeletonData");
        (_rankBtnSpine.Animation, _rankBtnSpine.Loop) = (Idle, true);
        _rankBtnSpine.Player!.Completed += OnCompleteRankBtnSpine;
        // Runs before the subscription below, which delivers the current value at once. In the
        // other order ShowNews would find no effect, and InitEffect would then leave it switched
        // off.
        InitEffect();
        Control.IsRefreshRankingInfo.Subscribe(_ => ShowNews()).AddTo(this);
        // The friends are reached through the ranking, so its button shows their badge, until the panel with the badge itself opens.
        DApplicationVorna.At<DFriendsControlSystem>().NewInvitation.Subscribe(_invitationNewMark.SetActive).AddTo(this);
    }

    private void InitEffect()
    {
        _rankingBtnEffect = DSortingOrderComponent.Load("Effect_Ranking_Renew", _rankBtnSpine.Transform, Get<Canvas>()!.Order, EffectOrder,
            EDAssetBundle.UICommonEffect)?.EffectEmitter;
        // The button works without the effect, so ShowNews checks for null each time.
        if (_rankingBtnEffect == null) return;
        var follower = _rankingBtnEffect.GameObject.GetOrAdd<BoneFollower>();
        (follower.Target, follower.BoneName) = (_rankBtnSpine, "ranking");
        _rankingBtnEffect.GameObject.SetActive(false);
    }

    /// <summary>While the panel is muted and closed, the button is animated to show that the ranking has changed.</summary>
    private void ShowNews()
    {
        bool hasNews = Control.IsRefreshRankingInfo.CurrentValue && !Control.IsActiveRankingUIActive
            && LocalStorage.IsNoMoreViewRanking();
        _rankingBtnEffect?.GameObject.SetActive(hasNews);
        // Without news only the effect is switched off. The button's animation is left to the
        // caller, which plays Select or Idle itself.
        if (!hasNews) return;
        _rankingBtnEffect?.PlayEffectEmitter(true, null);
        Play(Calling, loop: true);
        // Calling can take the place of Appear on track 0, so the button must not depend on the
        // end of Appear to become usable again.
        _rankingButton.Interactable = true;
    }

    public void OnClickOpenRankingUI()
    {
        DSoundPlayer.PlaySound("SFX_UI_Popup_UpDown");
        PlayOpenRankingUI();
    }

    public void PlayOpenRankingUI()
    {
        // Set before ShowNews, which then finds the panel active and switches the effect off.
        Control.IsActiveRankingUIActive = true;
        // Stays off until Appear has ended or news arrives after closing, so a second click can't
        // start Select again.
        _rankingButton.Interactable = false;
        ShowNews();
        Play(Select, loop: false);
    }

    public void OnClickCloseRankingUI() => PlayCloseRankingUI();

    public void PlayCloseRankingUI()
    {
        Control.IsActiveRankingUIActive = false;
        Play(Appear, loop: false);
        CloseRankingUI();
    }

    /// <summary>Closing this way hides the panel at once.</summary>
    public void DoOpenOrCloseRankingUI(bool willOpen)
    {
        if (this.Alive() == null) return;   // the control system outlives the lobby
        if (willOpen) PlayOpenRankingUI();
        else PlayCloseRankingUI();
    }

    public void OpenRankingUI()
    {
        _invitationNewMark.SetActive(false);
        // Activation comes first, because Initialize starts the unfolding routine on this object.
        _rankingUI!.GameObject.SetActive(true);
        _rankingUI.Initialize(Get<Canvas>()!.Order, OnClickCloseRankingUI);
        _lobbyUIManager.SetEnableMoveDioramaView(false);
    }

    public void CloseRankingUI()
    {
        // Asked before Hide, after which it would be false. If the panel never opened, for example
        // when it is closed during Select, the diorama is left alone.
        if (IsActive) _lobbyUIManager.SetEnableMoveDioramaView(true);
        _rankingUI!.Hide();
    }

    private void OnCompleteRankBtnSpine(TrackEntry entry)
    {
        // Only the two animations that play once lead to a further step. The looping ones need no
        // answer here.
        switch (entry.Animation.Name)
        {
            case Select:
                Play(Open, loop: true);
                OpenRankingUI();
                break;
            case Appear:
                Play(Idle, loop: true);
                _rankingButton.Interactable = true;
                // Follows Idle, because Calling must replace it when there is news. The other way
                // round, Idle would end the call for attention.
                ShowNews();
                break;
        }
    }

    private void Play(string animation, bool loop) => _rankBtnSpine.Player!.Set(0, animation, loop);
}
