namespace Vorna;

/// <summary>Shows a page of the tutorial's popup, whose buttons advance the tutorial.</summary>
public sealed class TutorialPopupNode : TutorialBaseNode
{
    public EDTutorialPopuType PopupType;
    public DTutorialPopupInfo PopupInfo = new();

    /// <summary>The parameters of the current run.</summary>
    public DTutorialPopupNodeAttribute? Attribute { get; private set; }

    protected override void OnEnterState()
    {
        Attribute = TutorialSystem.NodeAttribute?.Clone() as DTutorialPopupNodeAttribute;
        var popup = DTutorialPopup.Address.Active is { IsClosed: false } open
            ? open
            : DTutorialPopup.Address.Open(onClose: Attribute?.CloseAction, priority: 100);
        popup?.SetPopupInfo(this);
        TutorialSystem.SetInputProtect(false);
    }
}
