using R3;
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The lobby as the player sees it: the toys in their garden, the one that plays next, and the way into a stage.</summary>
public sealed class DLobbyUIManager : Component
{
    [Wired] private Canvas _mainCanvas = null!;
    [Wired] private LobbyGarden _garden = null!;
    [Wired] private Button _playButton = null!;
    [Wired] private DTextLabelController _playBtnText = null!, _characterName = null!, _characterLvText = null!;
    [Wired] private Image _faceImage = null!;

    private readonly CompositeDisposable _subscriptions = [];

    private static DPopupManager PopupManager => DPopupManager.Instance;
    private static DUserData UserData => DDataManager.Instance.UserData;
    private static DGameData GameData => DDataManager.Instance.GameData;

    public void Init()
    {
        _playButton.OnClickAddListener(OnClickPlayButton);
        _playBtnText.text = GameData.StringDescriptorManager.GetString("Lobby_Button_Play");
        UserData.RPCharacterInfo.Subscribe(ShowCharacters).AddTo(_subscriptions);

        // What covers the whole screen needn't be drawn over the garden.
        var messages = SceneController.Instance.SceneMessageBroker;
        messages.Receive<OccurPopupOpen>().Subscribe(_ => { if (PopupManager.CompactedPopupCount > 0) ShowCanvases(false); })
            .AddTo(_subscriptions);
        messages.Receive<OccurPopupClose>().Subscribe(_ => { if (PopupManager.CompactedPopupCount < 1) ShowCanvases(true); })
            .AddTo(_subscriptions);
    }

    protected override void OnDestroyed() => _subscriptions.Dispose();

    public void ShowCanvases(bool flag) => _mainCanvas.Enabled = flag;

    private void ShowCharacters(CharacterInfo info)
    {
        if (DBoosterPopup.Address.Active is { IsPlayingDirection: true }) return;
        if (info.equippedCharacter is not { } equipped) return;
        var table = GameData.CharacterDescriptorManager;
        _garden.Invite(info.characterList.OrderByDescending(character => character == equipped)
            .Select(character => table.Find(character.id)).OfType<DCharacterDescriptor>());
        DSpriteUtil.SetFaceThumbnail(_faceImage, table.Get(equipped.id), Enum_Direction.Left);
        _characterName.text = table.Get(equipped.id).Name;
        _characterLvText.text = $"Lv.{equipped.curLevel}";
    }

    private void OnClickPlayButton()
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        DNetworkHandler.Instance.RequestEnterBoosterPopup(OpenBoosterPopup, OnErrorBoosterPopup);
    }

    /// <summary>Opens the way into a stage without a click, after something in it has changed.</summary>
    public void RequestBoosterPopup() => DNetworkHandler.Instance.RequestEnterBoosterPopup(OpenBoosterPopup, null);

    private void OpenBoosterPopup(DResponse response) => DBoosterPopup.Address.Open(response);

    private void OnErrorBoosterPopup(DResponse response)
    {
        var texts = GameData.StringDescriptorManager;
        if (response.ErrorCode == (int)VORNA_ENUM_ErrCode.ERR_EVENT_FINISHED)
            PopupManager.OpenCommonTitlePopup(texts.GetString("All_Common_Title_Alert"),
                texts.GetString("Event_CollectEvent_Desc_EventEndPopUp"));
        else
            PopupManager.OpenErrorPopup(response, OpenBoosterPopup, OnErrorBoosterPopup);
    }
}
