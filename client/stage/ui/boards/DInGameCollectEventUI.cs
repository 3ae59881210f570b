/*
 * Shows the event's icon with a running count on a background that follows the skin. OnUI sets the
 * icon and starts the count at 0, and UpdateItemCount then writes each new total and makes the
 * icon hop.
 */
using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>Counts the event items collected in the stage.</summary>
public sealed class DInGameCollectEventUI : Component, IInGameUIComponent
{
    [Wired] private RectTransform _defaultBg = null!, _feverBg = null!;
    [Wired] internal Image _eventItem = null!;
    [Wired] internal DTextLabelController _eventItemCount = null!;

    private Tween _punch;

    public Dictionary<InGameUISkin, Action> ChangeSkinCallback => field ??= InGameUISkins.Each(Wear);

    public void Init(DInGameController controller) => ChangeSkin(InGameUISkin.Normal);

    public void ChangeSkin(InGameUISkin skin) => ChangeSkinCallback[skin]();

    /// <summary>
    /// Skill shares the fever background, as only Normal selects the default one.
    /// </summary>
    private void Wear(InGameUISkin skin)
    {
        _defaultBg.GameObject.SetActive(skin == InGameUISkin.Normal);
        _feverBg.GameObject.SetActive(skin != InGameUISkin.Normal);
    }

    public void OnUI(DInGameEvent_CollectItem collectEvent)
    {
        DCollectEventUtil.SetSprite(_eventItem, collectEvent.BundleName, "Icon_Collect_Event_CollectIcon_001", true);
        _eventItemCount.text = "0";
    }

    public void UpdateItemCount(int count)
    {
        var icon = _eventItem.Transform;
        _punch.Complete();   // otherwise quick gains would leave it enlarged
        // Read after Complete, so this is the resting scale. From 1 the icon grows to 1.2 and
        // returns to 1. Read in mid-hop at 1.1, it would come to rest at 1.1.
        var scale = icon.LocalScale;
        _punch = Tweens.Sequence().Append(icon.ScaleTo(scale * 1.2f, 0.1f)).Append(icon.ScaleTo(scale, 0.05f));
        _eventItemCount.text = count.ToString(CultureInfo.InvariantCulture);
    }

    // Agreed names that nothing uses at present.
    public Image EventItem => _eventItem;
}
