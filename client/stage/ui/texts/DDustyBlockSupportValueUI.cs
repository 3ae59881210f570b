/*
 * Sends a picture of the block in a curve from the character's slot to the toy machine with a
 * trail behind it, then plays the hit effect and calls back.
 */
using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>A block that a character throws to the toy machine.</summary>
public sealed class DDustyBlockSupportValueUI : Component
{
    [Wired] private Image _image = null!;

    private DEffectEmitter? Play(string effectName) =>
        DEffectSystem.Instance.PlayEffect(EDAssetBundle.InGameCommonEffect, effectName, Transform.Position, false, null, 500);

    // Agreed names that nothing uses at present.
    public void Initialize(DCharacterSlot slot, DDustyBlockActor dustyBlock, Action? finish)
    {
        DSpriteUtil.SetSprite(_image, EDAssetBundle.Sprite_InGame_Block_Normal_Default,
            string.Format(dustyBlock.ResourceId, dustyBlock.Color));
        // Has to precede the trail, as Play uses the current position.
        Transform.Position = slot.Transform.Position;
        if (Play(DEffectSymbolsInGameCommon.ToyBlockPassiveTrail) is { } trail)
        {
            // As a child of the moving picture, the trail follows it without further code.
            trail.Transform.SetParent(Transform);
            trail.Transform.LocalPosition = Vector3.Zero;
        }
        Transform.TowardMoveCurve(dustyBlock.Transform, -45, 0.25f, 1.5f, () =>
        {
            // Read on arrival, the position is now where the flight ended.
            Play(DEffectSymbolsInGameCommon.ToyBlockPassiveHit);
            finish?.Invoke();
        });
    }
}
