using Vorna.Engine;

namespace Vorna;

/// <summary>Shows the explanations of a tutorial. It has a page for each kind of popup node, and stays open from one to the next.</summary>
public sealed class DTutorialPopup : DPopupBase
{
    public static readonly PopupAddress<DTutorialPopup> Address = new("Tutorial/TutorialPopup");

    [Wired] private Button _defaultButton = null!;
    [Wired] private DTextLabelController _defaultButtonText = null!;
    [Wired] private DTutorialBaseUI[] _tutorialUI = [];

    private TutorialPopupNode? _curPopupNode;

    public Button DefaultButton => _defaultButton;

    protected override void OnAwake() => _defaultButton.OnClickAddListener(OnClickDefault);

    public override void PopupStart(int order)
    {
        base.PopupStart(order);
        DCommonUI.Instance.SetTopUIToggleByScene(false);
        TutorialSystem.SetBlindKeep(false);
    }

    public override void Close()
    {
        if (IsClosed) return;
        base.Close();
        // The guide to boosters may also come between two stages.
        if (Scenes.Active.Name == VornaSceneName.Lobby || DBoosterPopup.Address.IsOpen) DCommonUI.Instance.SetTopUIToggleByScene(true);
    }

    public void SetPopupInfo(TutorialPopupNode popupNode)
    {
        _curPopupNode = popupNode;
        Refresh(popupNode.PopupType);
        _tutorialUI[(int)popupNode.PopupType].SetPopupInfo(popupNode, this);
        _defaultButtonText.text = ButtonText(popupNode);
        SetButtonStyle(_defaultButton, isMain: popupNode.PopupInfo.IsPlayGame);
    }

    private static string ButtonText(TutorialPopupNode node)
    {
        if (node.PopupInfo.ButtonStringKey != "")
            return StringDescriptor.GetString(node.PopupInfo.ButtonStringKey);
        if (node.PopupInfo.IsPlayGame)
            return StringDescriptor.GetString("Lobby_Characters_Words_Play");
        return node.IsLastStep()
            ? StringDescriptor.GetCommonString(COMMON_STRING_KEY.CLOSE)!
            : StringDescriptor.GetString("All_Common_Button_Next");
    }

    /// <summary>A button that starts play has the main colour.</summary>
    public static void SetButtonStyle(Button button, bool isMain)
    {
        DSpriteUtil.SetSprite(button.Get<Image>()!, EDAssetBundle.SpriteAtlasCommonUI,
            isMain ? "Btn_Com_PopupMain_001" : "Btn_Com_PopupMain_002");
        button.PressedSprite = Resources.Load<Sprite>(isMain ? "ui/buttons/main-pressed" : "ui/buttons/second-pressed");
    }

    public void Refresh(EDTutorialPopuType type)
    {
        for (int i = 0; i < _tutorialUI.Length; i++) _tutorialUI[i].GameObject.SetActive(i == (int)type);
    }

    public void OnClickDefault()
    {
        PlayOK();
        if (_curPopupNode is not { } pressed) return;   // the page's action may enter the next node
        _tutorialUI[(int)pressed.PopupType].OnClickButton();
        if (pressed.PopupInfo.ClosePopup) Close();
    }

    private static void PlayOK() => DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);

    // Agreed names that nothing uses at present.
    public void OnClickPrev() => PlayOK();
    public void OnClickPlay() => PlayOK();
    public void OnClickNext() => PlayOK();
}
