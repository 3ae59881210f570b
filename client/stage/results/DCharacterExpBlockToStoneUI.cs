/*
 * Shows two counts in a row on one label: first the weight of the swallowed blocks, then the magic
 * stones, with the icon changed in between. SetChangeStoneData must supply the data before
 * PlayDirection runs. The slot that starts PlayDirection waits for the flag set at its end.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Counts the blocks of a colour, which then become magic stones.</summary>
public sealed class DCharacterExpBlockToStoneUI : Component
{
    private const float BlocksTime = 1.5f, StonesTime = 1;

    [Wired] private Image _icon = null!;
    [Wired] private DTextLabelController _count = null!;
    private DCharacterExpBlockInfo? _info;
    private int _baseOrder;

    public void SetChangeStoneData(DCharacterExpBlockInfo? info, int baseOrder)
    {
        if (info == null) return;
        (_info, _baseOrder) = (info, baseOrder);
        _count.text = "0";
        if (GameData.BlockDescriptorManager.GetBlockColor(info.ColorId) is { } color)
            DSpriteUtil.SetSprite(_icon, EDAssetBundle.Sprite_InGame_Block_Normal_Default, color.BlockColorRes, true);
    }

    public IEnumerator<Wait> PlayDirection(DCharacterExpPopupSlot slot)
    {
        yield return Wait.For(DUIUtil.DoIncreaseNumberDirection(_count, BlocksTime, 0, _info!.BlockTotalWeight, PlayCount));
        yield return Wait.For(ChangeStone());
        // Set only after both counts, about 2.5 seconds with the times above; the slot holds back
        // its own report until then.
        slot.IsEndBlockToStoneDirection = true;
    }

    private IEnumerator<Wait> ChangeStone()
    {
        DSortingOrderComponent.Load("Effect_UI_Levelup_Stone", Transform, _baseOrder, 10,
            EDAssetBundle.UICommonEffect)?.EffectEmitter?.PlayEffectEmitter(false, null);
        // The colour's id also serves as the key of its stone; if none is found, the block icon
        // stays and the count still runs.
        if (GameData.ItemDescriptorManager.GetElement(_info!.ColorId) is { } stone)
            DSpriteUtil.SetSprite(_icon, EDAssetBundle.SpriteAtlasCommonUI, stone.ItemIcon, true);
        yield return Wait.For(DUIUtil.DoIncreaseNumberDirection(_count, StonesTime, 0, _info.MagicStoneAmount, PlayCount));
    }

    private static void PlayCount() => DSoundPlayer.PlaySound("SFX_UI_ScoreCount");
}
