using Vorna.Engine;

namespace Vorna;

public sealed class DRankupDropDownData(string messageKey, bool isDotsLine) : DDropDownItemData
{
    public readonly string _messageKey = messageKey;

    /// <summary>Whether a line separates it from the next entry.</summary>
    public readonly bool _isDotsLine = isDotsLine;
}

/// <summary>One of the messages to boast with.</summary>
public sealed class DRankupDropDownItem : DDropDownItem
{
    [Wired] private Label _messageText = null!;
    [Wired] private Image _dotsLine = null!;

    public override void InitData(DDropDownItemData itemData)
    {
        if (itemData is not DRankupDropDownData message) return;
        _messageText.Text = StringDescriptor.GetString(message._messageKey);
        _dotsLine.GameObject.SetActive(message._isDotsLine);
    }
}
