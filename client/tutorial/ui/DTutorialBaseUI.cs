using Vorna.Engine;

namespace Vorna;

/// <summary>A page of the tutorial's popup.</summary>
public abstract class DTutorialBaseUI : Component
{
    [Wired] private DTextLabelController _titleText = null!;

    protected TutorialPopupNode _popupNode = null!;
    protected DTutorialPopup _tutorialPopup = null!;

    protected DTutorialPopupInfo Info => _popupNode.PopupInfo;

    /// <summary>Whether the popup's default button is hidden on this page.</summary>
    protected virtual bool HasOwnButtons => false;

    public virtual void SetPopupInfo(TutorialPopupNode popupNode, DTutorialPopup popup)
    {
        (_popupNode, _tutorialPopup) = (popupNode, popup);
        _titleText.text = StringDescriptor.GetString(Info.Title);
        popup.DefaultButton.GameObject.SetActive(!HasOwnButtons);
    }

    /// <summary>The popup's default button was pressed.</summary>
    public virtual void OnClickButton() { }

    protected void Advance()
    {
        if (_popupNode.IsLastStep()) _tutorialPopup.Close();
        TutorialSystem.MoveNextStep();
    }

    protected static void ShowPicture(Image image, string spriteName) =>
        DSpriteUtil.SetSprite(image, EDAssetBundle.Sprite_Tutorial, spriteName, true);

    protected static void PlayOK() => DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);

    // Agreed names that nothing uses at present.
    protected static DUserData UserData => User;
}
