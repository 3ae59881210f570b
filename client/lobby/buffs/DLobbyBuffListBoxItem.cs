/*
 * Fills a row from its description and counts the remaining time down. SetData draws the fixed
 * parts, and OnFixedStep keeps calling ShowTime, which rewrites the label only when the number of
 * seconds has changed.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>A buff with its description and a countdown.</summary>
public sealed class DLobbyBuffListBoxItem : DListBoxItem, IListItemViewData<DLobbyBuffListBoxItemDescription>
{
    [Wired] private Image _buffImage = null!;
    [Wired] private Label _buffName = null!, _remainTimeText = null!, _remainTime = null!, _buffDescription = null!;
    [Wired] private GameObject _line = null!;

    private DLobbyBuffListBoxItemDescription? _description;
    /// <summary>
    /// SetData resets it to null, so that a reused row draws its time even if the seconds equal
    /// those of the previous buff.
    /// </summary>
    private long? _shownSeconds;

    public void SetData(DLobbyBuffListBoxItemDescription description)
    {
        (_description, _shownSeconds) = (description, null);
        var row = description.Buff.Descriptor;
        DSpriteUtil.SetSprite(_buffImage, EDAssetBundle.SpriteAtlasCommonUI, row.BuffIcon);
        _buffName.Text = StringDescriptor.GetString(row.BuffNameKey);
        _buffDescription.Text = row.BuffValue == 0
            ? StringDescriptor.GetString(row.BuffDescKey)
            : StringDescriptor.GetString(row.BuffDescKey, row.BuffValue);
        _remainTimeText.Text = StringDescriptor.GetString("Lobby_Booster_Words_Remaining_time");
        // Tests the reported time, since SecondsLeft also reaches -1 when a known time has run
        // out: 10 seconds give -1 after 11.
        _remainTimeText.Enabled = _remainTime.Enabled = description.Buff.remainTime != DLobbyBuffListBoxItemDescription.UnknownTime;
        _line.SetActive(description.ActiveLine);
        ShowTime();
    }

    protected override void OnFixedStep() => ShowTime();

    private void ShowTime()
    {
        if (_description?.SecondsLeft is not { } seconds || seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        _remainTime.Text = DateUtil.GetRemainTimeBySeconds(seconds, true);
    }
}
