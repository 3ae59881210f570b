using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A car on the belt, in its rider's colour.</summary>
public sealed class DCharacterSlotRide : Component
{
    [Wired] private Image _rideFrame = null!, _rideBack = null!;
    [Wired] private RectTransform _rideSpot = null!;

    private DCharacterSlot? _rider;

    public void Ride(DCharacterSlot slot)
    {
        _rider = slot;
        var color = slot.Info?.ColorDescriptor?.ColorName;
        DSpriteUtil.SetSprite(_rideFrame, EDAssetBundle.Sprite_InGame_UI, $"Car_InGame_{color}");
        DSpriteUtil.SetSprite(_rideBack, EDAssetBundle.Sprite_InGame_UI, $"Car_InGame_Back_{color}");
        slot.Transform.SetParent(_rideSpot, keepWorld: false);
        slot.Transform.LocalPosition = Vector3.Zero;
        DEffectSystem.Instance.PlayEffect(EDAssetBundle.InGameCommonEffect, DEffectSymbolsInGameCommon.CharacterAppear,
            slot.Transform.Position, false, null, 50);
        if (DSoundPlayer.FirstDustySound) DSoundPlayer.PlaySound("SFX_Ingame_NextCharacter");
        DSoundPlayer.FirstDustySound = true;   // the first character of a stage appears silently
    }

    /// <summary>Hides the rider, unless it has moved to a newer car.</summary>
    public void Dispose()
    {
        if (_rider.Alive() is { } rider && rider.Transform.Parent == _rideSpot) rider.GameObject.SetActive(false);
        _rider = null;
    }
}
