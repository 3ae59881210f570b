/*
 * Holds the shared work of a panel in which the player chooses how many tickets to use on a toy
 * and sees the gain beforehand. Refresh resets the panel, then SetTicketType fills it and shows
 * either the view with tickets or the one without. SetSimulate changes the chosen count through
 * Choose, which sets a goal in _ticketSliderInfo, and the derived panel moves the preview there
 * frame by frame with MovePreview. Use sends the chosen count.
 */
using Vorna.Engine;
using Vorna.Protocol;
using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>What the panels for level and trick share: their two views, the choice of tickets, and the request.</summary>
public abstract class DTicketItemCharacterBase : Component
{
    /// <summary>
    /// Slack, as a share of a full gauge, within which the preview counts as having arrived.
    /// </summary>
    private const float NearEnough = 0.01f;

    [Wired] protected GameObject _haveObj = null!, _notHaveObj = null!, _lockIconObj = null!, _notUseText = null!;
    [Wired] protected Label _titleText = null!, _useInfoText = null!, _holdTicketText = null!, _curUseItemCountText = null!;
    [Wired] protected Label _haveTicketTypeText = null!, _haveLvProgressText = null!, _haveLvPercentText = null!;
    [Wired] protected Label _notHaveTicketTypeText = null!, _notHaveLvProgressText = null!, _notHaveLvPercentText = null!;
    [Wired] protected Label _notHaveInfoText1 = null!;
    [Wired] protected Image _ticketIcon = null!, _haveCharacterIcon = null!, _notHaveCharacterIcon = null!;
    [Wired] protected Image _previewGauge = null!, _sliderImage = null!, _notHaveSliderImage = null!;
    [Wired] protected DSlicedGauge _haveLevelSlider = null!, _previewSlider = null!, _notHaveLevelSlider = null!;

    protected readonly DTicketItemPopupSliderInfo _ticketSliderInfo = new();
    protected Character _characterData = null!;
    protected DItemDescriptor? _itemDescriptor;
    /// <summary>
    /// A chosen count of 0 means that nothing has been chosen since Refresh; ShowHave raises it to
    /// 1.
    /// </summary>
    protected int _curUseItemCount, _holdTicketCount;

    /// <summary>Whether the preview gauge is moving.</summary>
    protected bool _isChange;
    private float _preview;

    /// <summary>
    /// The visible view itself is the state: tickets can be used while the view with tickets is
    /// active.
    /// </summary>
    public bool CanUse => _haveObj.ActiveSelf;

    protected int ExpPerTicket => _itemDescriptor?.ItemParam ?? 0;
    protected string TicketName => _itemDescriptor == null ? "" : StringDescriptor.GetString(_itemDescriptor.ItemName);

    protected float Preview
    {
        // The value is kept beside the gauge, so MovePreview can work out the next step from it.
        get => _preview;
        set => _previewSlider.Fill(_preview = value);
    }

    /// <summary>
    /// Has to run before SetTicketType is used again. ShowHave adds one ticket to the current
    /// count, so a count of 3 left over would become 4, and a view left active would stay beside
    /// the new one.
    /// </summary>
    public void Refresh()
    {
        _ticketSliderInfo.Refresh();
        (_curUseItemCount, _isChange, Preview) = (0, false, 0);
        foreach (var part in new[] { GameObject, _haveObj, _notHaveObj, _lockIconObj, _notUseText }) part.SetActive(false);
        // Turned on again because a preview that ends at the level cap hides it.
        _haveLvPercentText.GameObject.SetActive(true);
    }

    public virtual void SetTicketType(Character character, TicketInfo ticketInfo)
    {
        _characterData = character;
        GameObject.SetActive(true);
        var toy = GameData.CharacterDescriptorManager.Get(character.id);
        DSpriteUtil.SetBodyThumbnail(_haveCharacterIcon, toy, Enum_Direction.Left);
        DSpriteUtil.SetBodyThumbnail(_notHaveCharacterIcon, toy, Enum_Direction.Left);
    }

    /// <summary>Chooses one ticket more or less, within the limits.</summary>
    public abstract void SetSimulate(int change);
    public abstract void OnClickStatUp();
    protected abstract void SetEnabelUseTicket();
    protected abstract void SetDisableUseTicket();

    /// <summary>Tickets that are bound to the toy take precedence over general ones. False if there are no tickets.</summary>
    public bool SelectItemDescriptor(VORNA_ENUM_Item itemType, int characterId, int allTickCount, Dictionary<int, int> ticketDict)
    {
        // The two kinds aren't added up. With 2 bound tickets and 10 general ones, the panel
        // offers 2 and looks the item up by the toy's id; with 0 bound, it offers 10 and looks it
        // up by 0.
        int bound = ticketDict.GetValueOrDefault(characterId);
        _holdTicketCount = bound > 0 ? bound : allTickCount;
        _itemDescriptor = GameData.ItemDescriptorManager.Get(itemType, bound > 0 ? characterId : 0);
        return _holdTicketCount > 0 && _itemDescriptor != null;
    }

    protected void SetTitlesAndGauges(string titleKey, string kindKey, string gauge, string previewGauge)
    {
        DUIUtil.BindText(_titleText, titleKey);
        _haveTicketTypeText.Text = _notHaveTicketTypeText.Text = StringDescriptor.GetString(kindKey);
        DSpriteUtil.SetSprite(_sliderImage, EDAssetBundle.SpriteAtlasCommonUI, gauge);
        DSpriteUtil.SetSprite(_notHaveSliderImage, EDAssetBundle.SpriteAtlasCommonUI, gauge);
        DSpriteUtil.SetSprite(_previewGauge, EDAssetBundle.SpriteAtlasCommonUI, previewGauge);
    }

    /// <summary>Begins with one ticket chosen.</summary>
    protected void ShowHave(int level, int maxLevel, float fraction)
    {
        _haveObj.SetActive(true);
        (_ticketSliderInfo.CurLv, _ticketSliderInfo.MaxLv, _ticketSliderInfo.CurExpPercent) = (level, maxLevel, fraction);
        // The preview begins at the toy's present share, so the move that SetSimulate starts below
        // sets out from there. The level and the share must be stored by then.
        Preview = fraction;
        SetHaveLevelProgressText(level, isGain: false, isRed: false);
        _haveLvPercentText.Text = ExpShare.Text(fraction);
        _holdTicketText.Text = $"X{DStringUtil.CommaNumberText(_holdTicketCount)}";
        _useInfoText.Text = StringDescriptor.GetString("Lobby_Ticket_PopUp_TicketUse", TicketName);
        // Needs a descriptor, so SelectItemDescriptor must have returned true before this view is
        // shown.
        DSpriteUtil.SetSprite(_ticketIcon, EDAssetBundle.SpriteAtlasCommonUI, _itemDescriptor!.ItemPaymenetIcon);
        SetSimulate(1);
    }

    protected void ShowNotHave(int level, int maxLevel, float fraction, string rate, string why)
    {
        _notHaveObj.SetActive(true);
        _notHaveLvProgressText.Text = $"{level}/{maxLevel}";
        _notHaveLevelSlider.Fill(fraction);
        _notHaveLvPercentText.Text = rate;
        _notHaveInfoText1.Text = why;
    }

    /// <summary>For a level that the toy hasn't reached yet, only the preview gauge is filled.</summary>
    protected void SetHaveLevelProgressText(int level, bool isGain, bool isRed)
    {
        int last = _ticketSliderInfo.MaxLv;
        _haveLvProgressText.Text = isRed ? $"<color=#FF2F2F>{level}</color><color=#784E2C>/{last}</color>" : $"{level}/{last}";
        // The solid gauge stands for experience that the toy already has, and in a higher level it
        // has none, so it is emptied there.
        _haveLevelSlider.Fill(isGain ? 0 : _ticketSliderInfo.CurExpPercent);
    }

    protected void Choose(int count, int targetLevel, float targetFraction)
    {
        DSoundPlayer.PlayUICommonSound(DCommonSoundType.OK);
        // The direction comes from comparing the new count with the old one, so this must come
        // before the count is replaced.
        _ticketSliderInfo.AimAt(targetLevel, targetFraction, count > _curUseItemCount);
        (_curUseItemCount, _isChange) = (count, true);
        _curUseItemCountText.Text = $"{count}";
    }

    /// <summary>Moves the preview for one frame; true when it has reached its goal within the current level.</summary>
    protected bool MovePreview(float speed)
    {
        // With speed 1.25 and a delta of 0.02, the step is 0.025. If 0.5 is left, the preview
        // moves by 0.025; if 0.03 is left, the rest would be 0.005, below the slack, so it lands
        // on the goal. A step longer than the way left gives a negative rest and lands there too,
        // so the preview can't swing past.
        float left = _ticketSliderInfo.NextExpPercent - Preview, step = speed * Clock.Delta;
        bool isThere = Math.Abs(left) - step < NearEnough;
        Preview = isThere ? _ticketSliderInfo.NextExpPercent : Preview + Math.Sign(left) * step;
        _haveLvPercentText.Text = ExpShare.Text(Preview);
        return isThere;
    }

    /// <summary>
    /// Keeps the collection's info panel from refreshing until the answer has been shown, or the request has failed for good.
    /// </summary>
    protected void Use(Func<int, int, Action<DResponse>, PendingRequest> request, Action<DCharacterManagementPopup, DResponse> show)
    {
        if (!CanUse) return;
        var collection = DCharacterManagementPopup.Address;
        // Lets the end handler tell an answered request from a failed one; the lock is released
        // there just for the latter.
        bool isAnswered = false;
        collection.Active?.SetLockRefresh(true);
        request(_characterData.id, _curUseItemCount, response =>
        {
            isAnswered = true;
            // The active popup is asked for again, since the collection may have been closed while
            // the request ran; the answer is then not shown.
            if (collection.Active is { } popup) show(popup, response);
        }).OnEnded(() =>
        {
            if (!isAnswered) collection.Active?.SetLockRefresh(false);
        });
    }
}
