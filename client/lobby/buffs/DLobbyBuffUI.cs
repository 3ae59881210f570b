using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A button that is visible while a buff is active, and the list that it opens. A press outside the list closes it.</summary>
public sealed class DLobbyBuffUI : Component
{
    private const string ListTag = "BuffListBox";

    [Wired] private GameObject _buffIconObject = null!, _buffListPanel = null!;
    [Wired] private Image _buffIcon = null!;
    [Wired] private Button _buffButton = null!;
    [Wired] private DLobbyBuffListBox _listBox = null!;

    /// <summary>The last press closed the list. If it was on the button, its click must not open the list again.</summary>
    private bool _wasClosedByPress;

    protected override void OnCreated()
    {
        _buffButton.OnClickAddListener(OnClickBuffButton);
        User.RPHeartInfo.Subscribe(ShowButton).AddTo(this);
    }

    /// <summary>Outside a stage the server reports only the two heart buffs, and no remaining time for faster hearts.</summary>
    private static List<Buff> BuffsOf(HeartInfo hearts)
    {
        List<Buff> buffs = [];
        if (hearts.isTimeLimitedHeart)
            Add(VORNA_ENUM_Buff.ACTION_POINT_UNLIMITED, DApplicationVorna.At<DHeartControlSystem>().InfiniteHeartRemainSec.CurrentValue);
        if (hearts.isActionPointChargingTimeDown)
            Add(VORNA_ENUM_Buff.ACTION_POINT_CHARGING_TIME_DOWN, DLobbyBuffListBoxItemDescription.UnknownTime);
        return buffs;

        void Add(VORNA_ENUM_Buff type, long seconds)
        {
            if (GameData.BuffDescriptorManager.BuffDescriptorManager.Values().FirstOrDefault(row => row.BuffType == type) is { } row)
                buffs.Add(new Buff { buffId = row.Id, remainTime = seconds });
        }
    }

    private void ShowButton(HeartInfo hearts)
    {
        var buffs = BuffsOf(hearts);
        _buffIconObject.SetActive(buffs.Count > 0);
        if (buffs.Count == 0) _buffListPanel.SetActive(false);
        else DSpriteUtil.SetSprite(_buffIcon, EDAssetBundle.SpriteAtlasCommonUI, buffs[0].Descriptor.BuffIcon);
    }

    public void OnClickBuffButton()
    {
        if (_buffListPanel.ActiveInHierarchy || _wasClosedByPress) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _buffListPanel.SetActive(true);
        _listBox.InitializeList(BuffsOf(User.RPHeartInfo.CurrentValue));
    }

    protected override void OnFrame()
    {
        if (Input.Touches is not [{ Phase: TouchPhase.Began } touch, ..]) return;
        _wasClosedByPress = _buffListPanel.ActiveInHierarchy && IsOutsideList(Pointer.ElementsAt(touch.Position));
        if (!_wasClosedByPress) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.Close);
        _buffListPanel.SetActive(false);

        static bool IsOutsideList(List<GameObject> hits) => hits.Count > 0 && !hits.Exists(hit => hit.Tag == ListTag);
    }
}
