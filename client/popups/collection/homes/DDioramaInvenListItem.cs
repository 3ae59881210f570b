/*
 * Shows one toy's next home step as a list tile and opens the step-up popup when a button is
 * pressed. SetData picks which of the two buttons is active, and OnActivate later reads that state
 * to decide whether the sparkle plays, so the data has to be set before the tile is activated. The
 * toy is looked up in the user's data at each use, while the level and price texts come from the
 * description.
 */
using Vorna.Engine;
using VORNA.Network;

namespace Vorna;

public sealed class DDioramaInvenListItemDescription(StepUpDiorama itemInfo) : DListBoxItemDescription
{
    public StepUpDiorama ItemInfo => itemInfo;
}

/// <summary>A toy with the price of its home's next step; it sparkles when that can be paid.</summary>
public sealed class DDioramaInvenListItem : DListBoxItem, IListItemViewData<DDioramaInvenListItemDescription>
{
    [Wired] private GameObject _existFrame = null!, _emptyFrame = null!, _selectBg = null!, _selectMark = null!;
    [Wired] private Image _characterIcon = null!, _elemIcon = null!;
    [Wired] private Label _levelText = null!, _priceText = null!;
    [Wired] private Button _defaultBtn = null!, _stepUpBtn = null!;
    [Wired] private Transform _stepUpEffectHolder = null!;

    private readonly HeldEffects _stepUpEffect = new();

    public DDioramaInvenListItemDescription? Desc { get; private set; }

    private Character? Toy => Desc == null ? null : User.GetCharacter(Desc.ItemInfo.characterId);

    protected override void OnStarted()
    {
        _defaultBtn.OnClickAddListener(AskToStepUp);
        // This button also closes the popup that holds the list; in a list of another type the
        // cast gives null and nothing is closed.
        _stepUpBtn.OnClickAddListener(() =>
        {
            AskToStepUp();
            (Holder as DDioramaInvenListBox)?.ClosePopup();
        });
    }

    /// <summary>Null leaves the tile empty.</summary>
    public void SetData(DDioramaInvenListItemDescription? description)
    {
        // An effect held for the previous toy goes back first, because the new one may not be able
        // to step up.
        _stepUpEffect.ReturnAll();
        Desc = description;
        _existFrame.SetActive(description != null);
        _emptyFrame.SetActive(description == null);
        bool canStepUp = Toy?.IsAvailableStepUp() ?? false;
        _stepUpBtn.GameObject.SetActive(canStepUp);
        // A filled tile has exactly one of the two buttons, an empty tile neither.
        _defaultBtn.GameObject.SetActive(description != null && !canStepUp);
        if (description?.ItemInfo is not { } info) return;

        _selectBg.SetActive(false);
        _selectMark.SetActive(false);
        DSpriteUtil.SetBodyThumbnail(_characterIcon, GameData.CharacterDescriptorManager.Get(info.characterId), Enum_Direction.Left);
        _levelText.Text = $"Lv.{info.characterLevel}";
        _priceText.Text = $"{info.needElementCount}";
        // With no such toy the comparison is null == false, which is false, so the icon is off and
        // Toy! isn't reached.
        _elemIcon.Enabled = Toy?.diorama.IsMaxStep() == false;
        if (_elemIcon.Enabled) DUIUtil.SetLargeIcon(_elemIcon, Toy!.diorama.ElementDescriptor.ItemPaymenetIcon);
    }

    public override void OnActivate()
    {
        _stepUpEffect.ReturnAll();
        if (_stepUpBtn.GameObject.ActiveSelf)
            _stepUpEffect.Play("Effect_UI_Diorama_Levelup_Ready", _stepUpEffectHolder, Transform.GetParentCanvas()?.Order ?? 0);
    }

    public override void OnDeactivate() => _stepUpEffect.ReturnAll();

    private void AskToStepUp()
    {
        if (Toy is { } toy) DStepUpPopup.Address.Open()?.SetTargetCharacter(toy);
    }
}
