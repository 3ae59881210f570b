/*
 * Builds one line of an order from its data and plays the effects when the line's reward is
 * claimed. SetGroupData comes first: it stores the group, fills pooled boxes, lays them out and
 * sets the tag, and the reward methods rely on that stored group. OnResGroupReward marks the data
 * only, while DoLineRewardDirection plays the stamp and hides the tag. The rail methods and the
 * box root let the page roll the boxes away.
 */
using System.Numerics;
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

/// <summary>A line of an order: boxes on a belt, and a tag with its reward.</summary>
public sealed class DCompanyMissionGroup : Component
{
    public const string COMPANY_LINE_LIGHT = "Company_Line_Light";
    private const float BoxSpacing = 20;
    private const int FittingBoxes = 3;
    private static readonly Vector2 RowMiddle = new(-30, 0);

    [Wired] private DCompanyMissionRewardUI _rewardUI = null!;
    [Wired] private RectTransform _missionListRoot = null!;
    [Wired] private DRailUVAnimUI _railUI = null!;
    [Wired] private ClipPlayer _rewardIdleAni = null!;
    [Wired] private Transform _lineRewardEffectRoot = null!;

    /// <summary>
    /// Null until SetGroupData has run, so IsRemainUnreceiveReward and OnResGroupReward must not be
    /// used before.
    /// </summary>
    private CompanyMissionGroup _companyMissionGroup = null!;

    public int GroupId { get; private set; }
    public RectTransform MIssionListRoot => _missionListRoot;
    public List<DCompanyMissionSlot> MissionSlotList { get; } = [];
    public bool IsRemainUnreceiveReward => _companyMissionGroup.IsRemainUnreceivedReward;

    /// <summary>
    /// Made on first use, because the pool needs the wired root.
    /// </summary>
    private RectTransformPool<DCompanyMissionSlot> Boxes =>
        field ??= new(_missionListRoot, "Prefabs/UI/Popup/CompanyMission/CompanyMissionSlot");

    protected override void OnEnabled() => _rewardIdleAni.Play("Cm_Result_idle");

    /// <summary>Nothing uses the page at present.</summary>
    public void SetGroupData(int setId, int groupId, CompanyMissionGroup companyMissionGroup, DCompanyMissionListItem missionSetUI,
        DCompanyMissionListItemDescription missionDesc)
    {
        (GroupId, _companyMissionGroup) = (groupId, companyMissionGroup);
        // Sorted by key, so that the boxes' places don't depend on the map's own order.
        var missions = companyMissionGroup.missionMap.OrderBy(entry => entry.Key).Select(entry => entry.Value).ToList();
        Boxes.Resize(MissionSlotList, missions.Count);
        foreach (var (box, mission) in MissionSlotList.Zip(missions)) box.SetData(setId, groupId, mission, this, missionDesc);
        LayOutBoxes();
        SetReward(false, companyMissionGroup.isRewarded, companyMissionGroup.rewardList.FirstOrDefault());
    }

    private void LayOutBoxes()
    {
        // Undoes the slide that rolls a finished line off its belt; a reused line would otherwise
        // start out of place.
        _missionListRoot.AnchoredPosition = Vector2.Zero;
        if (MissionSlotList.Count == 0) return;
        var boxes = MissionSlotList.ConvertAll(box => (RectTransform)box.Transform);
        // Up to three boxes keep full size; more shrink to share the width, so five get 3 / 5 =
        // 0.6.
        float scale = Math.Min(1, (float)FittingBoxes / boxes.Count);
        DUIUtil.AdjustHorizontalLayout(boxes, RowMiddle, scale, BoxSpacing);
        boxes.ForEach(box => box.LocalScale = new Vector3(scale));
    }

    /// <param name="isAccomplished">Not used: the tag looks the same until its reward is taken.</param>
    /// <param name="isRewarded">Hides the tag.</param>
    /// <param name="rewardInfo">What the tag shows.</param>
    public void SetReward(bool isAccomplished, bool isRewarded, Reward? rewardInfo)
    {
        _rewardUI.SetReward(rewardInfo, isRewarded, isEffect: false);
        _rewardUI.GameObject.SetActive(!isRewarded);
    }

    /// <summary>
    /// Changes the data only; the tag stays visible until DoLineRewardDirection hides it.
    /// </summary>
    public void OnResGroupReward() => _companyMissionGroup.isRewarded = true;

    /// <summary>
    /// Takes 2.2 seconds plus 0.1 for each box, so 2.5 with three. onComplete comes last, after the
    /// tag is hidden, because the popup counts its running lines down with it.
    /// </summary>
    public IEnumerator<Wait> DoLineRewardDirection(Action? onComplete)
    {
        _rewardUI.ReadyStampDirection();
        yield return Wait.Seconds(1);
        var light = MissionEffects.Play("Effect_UI_company_Line_Light", _lineRewardEffectRoot, DCompanyMissionPopup.EffectOrder);
        light?.GetBelow<ClipPlayer>()?.Play(COMPANY_LINE_LIGHT);
        yield return Wait.Seconds(0.2f);
        foreach (var box in MissionSlotList)
        {
            box.DoLineRewardBoxDirection();
            yield return Wait.Seconds(0.1f);
        }

        DSoundPlayer.PlaySound("SFX_UI_CompanyMission_Group_Complete");
        _rewardUI.DoStampDirection();
        MissionEffects.Play(MissionEffects.Reward, _rewardUI.Transform, DCompanyMissionPopup.EffectOrder);
        yield return Wait.Seconds(1);
        _rewardUI.GameObject.SetActive(false);
        onComplete?.Invoke();
    }

    public void StartRailAni(float duration) => _railUI.StartRailAni(duration);

    public void StopRailAni() => _railUI.StopRailAni();

    // Not the texture's width, which depends on the resolution that the content was built with.
    public float RailWidth() => ((RectTransform)_railUI.Transform).Width;
}
