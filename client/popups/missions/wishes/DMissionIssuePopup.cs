/*
 * Lists the user's current wishes in pooled slots and shows the state of the round below them.
 * SetMissionInfo refills the slots, lays them out and passes the round on; a slot's button comes
 * back through MoveToDioramaView with its toy's id. The wishes come from User.ToyMissionList,
 * while the notice supplies the round and its last reward.
 */
using Vorna.Engine;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The toys that have a wish today, each with a button that goes to its home.</summary>
public sealed class DMissionIssuePopup : DPopupBase
{
    public static readonly PopupAddress<DMissionIssuePopup> Address = new("Mission/MissionIssuePopup");

    [Wired] private Button _closeButton = null!;
    [Wired] private DMissionIssueSlotLayout _slotLayout = null!;
    [Wired] private DMissionToyRound _toyRound = null!;

    private readonly List<DMissionIssueSlot> _slots = [];
    private Action<int>? _moveToDioramaView;

    /// <summary>
    /// Built at first use, because it needs the wired layout as the parent of its slots.
    /// </summary>
    private RectTransformPool<DMissionIssueSlot> Pool => field ??= new(_slotLayout.Transform, "Prefabs/UI/Popup/Mission/MissionIssueSlot");

    protected override void OnAwake() => _closeButton.OnClickAddListener(CloseWithSoundCancel);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        _toyRound.OnPopupOpen();
    }

    public void SetMissionInfo(RefreshedToyMissionInfoNotify notify, Action<int>? moveToDioramaView)
    {
        _moveToDioramaView = moveToDioramaView;
        // Gives back the slots of an earlier call, which would otherwise stay beside the new ones.
        InitMissionInfoList();
        foreach (var wish in User.ToyMissionList)
        {
            var slot = Pool.Rent();
            slot.SetInfo(wish, this);
            _slots.Add(slot);
        }
        // Runs after the loop, since rows and scale depend on the number of slots.
        _slotLayout.AdjustLayout(GetRectTransforms(_slots));
        var info = notify.toyMissionInfo;
        // TrueForAll is also true for an empty list, so having no wishes counts as all
        // accomplished.
        _toyRound.SetInfo(info.round, User.ToyMissionList.TrueForAll(wish => wish.mission.isAccomplished), info.lastRoundReward);
    }

    public void InitMissionInfoList()
    {
        _slots.ForEach(Pool.Return);
        _slots.Clear();
    }

    public static List<RectTransform> GetRectTransforms(List<DMissionIssueSlot> slots) =>
        slots.ConvertAll(slot => (RectTransform)slot.Transform);

    public void MoveToDioramaView(int characterId)
    {
        DApplicationVorna.At<DFriendRankingControlSystem>().DoOpenOrCloseRankPopup?.Invoke(false);
        _moveToDioramaView?.Invoke(characterId);
        Close();
    }
}
