/*
 * Draws one mission as a parcel and plays its animations. SetData derives a state from the mission
 * and its order, and BoxAniState turns that state into the resting look, again whenever the parcel
 * is enabled or the info panel closes. A click opens the panel through the popup and marks the
 * parcel. For a reward, OnResReward changes the state first and DoRewardDirection then plays the
 * change; for a finished order, ReadyShowStamp clears the place and ShowStamp puts the stamp
 * there.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>One mission of an order, as a parcel: open while it is filled, closed once its reward is taken.</summary>
public sealed class DCompanyMissionSlot : Component
{
    public enum State { NONE = -1, PLAYING, CLEAR, REWARDED, COMPLETE_STAMP }

    public const string BOX_OPEN = "Cm_box_open", BOX_COMPLETE = "Cm_box_complete", BOX_CLOSE = "Cm_box_closed",
        BOX_REWARD = "Cm_reward_idle", CM_BOX_TAB_OPEN = "Cm_box_tab_open", CM_BOX_TAB_CLOSED = "Cm_box_tab_closed",
        CM_STAMP_TAB = "Cm_stamp_tab", CM_BOX_LINE_REWARD = "Cm_box_line_reward",
        OPEN_EFFECT = "Effect_UI_Company_Open", CLOSE_EFFECT = "Effect_UI_Company_Close";

    private const int ToyPictures = 10;

    [Wired] private Button _readButton = null!;
    [Wired] private ClipPlayer _boxAni = null!, _stampAni = null!;
    [Wired] private Image _boxFront = null!, _boxBack = null!, _boxCap = null!;
    [Wired] private DStampUI _stampUI = null!;
    [Wired] private List<Image> _toyNodes = [];

    /// <summary>Marks the parcel whose mission the info panel shows.</summary>
    [Wired] private GameObject _ring = null!;

    /// <summary>
    /// NONE until SetData has run, which keeps BoxAniState from drawing a parcel that has no
    /// mission yet.
    /// </summary>
    private State _state = State.NONE;
    private CompanyMission _companyMission = null!;

    public int MisionGroupId { get; private set; }
    public int MissionId => _companyMission.missionId;
    public bool IsRemainUnreceiveReward => _companyMission.IsRemainUnreceivedReward;

    /// <summary>
    /// Valid while the popup is open, since StaticInstance is null otherwise.
    /// </summary>
    private static DCompanyMissionPopup Popup => DCompanyMissionPopup.StaticInstance!;

    protected override void OnCreated()
    {
        _readButton.OnClickAddListener(OnClickRead);
        // Drawn once at creation, so new data leaves the toys as they are. The names count from
        // one: index 0 gives Img_Cm_Toy_001.
        foreach (var (toy, index) in _toyNodes.Zip(DMathUtil.GetRandValuesFromRange(0, ToyPictures, _toyNodes.Count)))
            SetSprite(toy, $"Img_Cm_Toy_{index + 1:000}");
    }

    /// <summary>
    /// An animation is not started on an inactive box, so the look has to be set again here.
    /// </summary>
    protected override void OnEnabled() => BoxAniState();

    /// <summary>Nothing uses the order's id and the line at present.</summary>
    public void SetData(int setId, int missionGroupId, CompanyMission companyMission, DCompanyMissionGroup companyMissionGroupUI,
        DCompanyMissionListItemDescription missionDesc)
    {
        (MisionGroupId, _companyMission) = (missionGroupId, companyMission);
        // The order's reward outranks the mission's own flags: once it is taken, each parcel shows
        // the stamp. Below that, a taken reward outranks a mission that is merely accomplished.
        if (missionDesc.CompanyMissionSet.isRewarded) _state = State.COMPLETE_STAMP;
        else if (companyMission.isRewarded) _state = State.REWARDED;
        else _state = companyMission.isAccomplished ? State.CLEAR : State.PLAYING;
        BoxAniState();
        SetSprite(_boxFront, companyMission.missionBoxFrontResId);
        SetSprite(_boxBack, companyMission.missionBoxBackResId);
        SetSprite(_boxCap, companyMission.missionBoxCoverResId);
    }

    private static void SetSprite(Image image, string name) => DSpriteUtil.SetSprite(image, EDAssetBundle.SpriteAtlasCommonUI, name);

    /// <summary>
    /// Restores the resting look: no ring, the tab animation reset, and either the box or the stamp
    /// visible, not both.
    /// </summary>
    public void BoxAniState()
    {
        if (_state == State.NONE) return;
        _ring.SetActive(false);
        _boxAni.GameObject.SetActive(_state != State.COMPLETE_STAMP);
        _stampUI.ActiveStamp(_state == State.COMPLETE_STAMP);
        DUIUtil.ResetAnimation(_stampAni, CM_STAMP_TAB);
        if (!_boxAni.IsActive) return;
        _boxAni.Play(_state switch { State.PLAYING => BOX_OPEN, State.CLEAR => BOX_COMPLETE, _ => BOX_CLOSE });
    }

    private void OnClickRead()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The panel may end up not showing this mission after the call, and then the parcel must
        // stay unmarked. OffTabAni undoes the marking when the panel closes.
        if (Popup.OpenCompanyMissionInfoUI(MisionGroupId, _companyMission, OffTabAni).CurrMissionID != MissionId)
            return;
        _ring.SetActive(_state != State.COMPLETE_STAMP);
        // A CLEAR parcel gets the ring alone and keeps its BOX_COMPLETE animation.
        if (_state == State.COMPLETE_STAMP) _stampAni.Play(CM_STAMP_TAB);
        else if (_state != State.CLEAR) _boxAni.Play(_state == State.REWARDED ? CM_BOX_TAB_CLOSED : CM_BOX_TAB_OPEN);
    }

    private void OffTabAni() => BoxAniState();

    /// <summary>The parcel keeps its look until <see cref="DoRewardDirection"/> closes it.</summary>
    public void OnResReward() => (_companyMission.isRewarded, _state) = (true, State.REWARDED);

    /// <summary>
    /// Stamps the reward in the panel, opens and closes the box, then reports back. Expects
    /// OnResReward to have run, so that a later BoxAniState also shows a closed box.
    /// </summary>
    public IEnumerator<Wait> DoRewardDirection(Action? OnComplete)
    {
        // No close callback here, because BoxAniState would cut into the animation below if the
        // panel were closed meanwhile.
        var panel = Popup.OpenCompanyMissionInfoUI(MisionGroupId, _companyMission, null);
        panel.ReadyRewardStampDirection();
        panel.DoRewardStampDirection();
        yield return Wait.Seconds(0.5f);

        DSoundPlayer.PlaySound("SFX_UI_CompanyMission_Complete");
        MissionEffects.Play(OPEN_EFFECT, Transform, DCompanyMissionPopup.EffectOrder);
        yield return Wait.For(_boxAni.Play(BOX_REWARD));
        // Not waited for: OnComplete runs while the box is still closing.
        _boxAni.Play(BOX_CLOSE);
        MissionEffects.Play(CLOSE_EFFECT, Transform, DCompanyMissionPopup.EffectOrder);
        OnComplete?.Invoke();
    }

    public void DoLineRewardBoxDirection() => _boxAni.Play(CM_BOX_LINE_REWARD);

    /// <summary>
    /// Hides both box and stamp, so that ShowStamp has an empty place to land on.
    /// </summary>
    public void ReadyShowStamp()
    {
        _boxAni.GameObject.SetActive(false);
        _stampUI.ActiveStamp(false);
    }

    public void ShowStamp()
    {
        // Stored so that a later BoxAniState keeps the stamp instead of bringing the box back.
        _state = State.COMPLETE_STAMP;
        _stampUI.ActiveStamp(true);
        _stampUI.PlayLittleImfect(Popup.StampScaleCurve);
        DSoundPlayer.PlaySound("SFX_UI_Stamp");
    }

    // Agreed names that nothing uses at present.
    public float GetLineRewardBoxAniDuration() => _boxAni.Length(CM_BOX_LINE_REWARD);
}
