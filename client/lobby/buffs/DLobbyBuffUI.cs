using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>A button that shows while a buff lasts, and the list that it unfolds. A press on anything else folds that again.</summary>
public sealed class DLobbyBuffUI : Component
{
    private const string ListTag = "BuffListBox";

    [Wired] private GameObject _buffIconObject = null!, _buffListPanel = null!;
    [Wired] private Image _buffIcon = null!;
    [Wired] private Button _buffButton = null!;
    [Wired] private DLobbyBuffListBox _listBox = null!;

    private static DUserData UserData => DDataManager.Instance.UserData;
    private static DGameData GameData => DDataManager.Instance.GameData;

    protected override void OnCreated()
    {
        _buffButton.OnClickAddListener(OnClickBuffButton);
        UserData.RPHeartInfo.Subscribe(ShowButton).AddTo(this);
    }

    /// <summary>Outside a stage the server tells of buffs only with the hearts, and not for how long hearts grow faster.</summary>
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
        if (_buffListPanel.ActiveInHierarchy) return;
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        _buffListPanel.SetActive(true);
        _listBox.InitializeList(BuffsOf(UserData.RPHeartInfo.CurrentValue));
    }

    protected override void OnFrame()
    {
        if (!_buffListPanel.ActiveInHierarchy || Input.Touches is not [{ Phase: TouchPhase.Began } touch, ..]) return;
        var hits = Pointer.ElementsAt(touch.Position);
        if (hits.Count > 0 && !hits.Exists(hit => hit.Tag == ListTag)) _buffListPanel.SetActive(false);
    }
}
