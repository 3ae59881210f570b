/*
 * Shows one character at a time with its block and name, moving on by one at each ChangeCharacter
 * call. Init builds the list, SetSelectedColor works back from the wanted colour to the place to
 * start, and _startOrder plus _factor then gives the current place. Init has to come before
 * SetSelectedColor, and ResetFactor before the first step of a run, or the roulette stops at
 * another character.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>The character roulette. Its clip advances it step by step, and it stops at a preset colour.</summary>
public sealed class DInGameLastBonusColorSelect : Component
{
    private sealed record DInGameLastBonusColorSelectInfo(DCharacterDescriptor? CharacterDescriptor, Sprite? Block, string CharacterName);

    [Wired] private Image _character = null!, _block = null!;
    [Wired] private DTextLabelController _characterName = null!;
    [Wired] private RectTransform _glowParent = null!;

    /// <summary>
    /// _selectInfos is built from this list in the same order, so an index found in one is valid in
    /// the other.
    /// </summary>
    private List<DInGameCharacterInfo> _characterInfos = [];
    private DInGameLastBonusColorSelectInfo[] _selectInfos = [];
    private int _startOrder, _factor;
    private HeldEffect _effect;

    public void Init(DGameManager gameManager)
    {
        _characterInfos =
            [.. gameManager.CharacterInfos.OrderByDescending(character => character.IsEquipped).ThenBy(character => character.SlotId)];
        _selectInfos =
        [
            .. _characterInfos.Select(character => new DInGameLastBonusColorSelectInfo(
                character.CharacterDescriptor,
                DSpriteUtil.GetSprite(EDAssetBundle.Sprite_InGame_Block_Normal_Default,
                    $"NormalBlock_{character.ColorDescriptor?.ColorName}"),
                character.CharacterDescriptor?.Name ?? ""))
        ];
    }

    /// <param name="color">The colour to stop at; ignored if no character has it.</param>
    /// <param name="steps">How many steps it will take.</param>
    public void SetSelectedColor(Enum_BlockColor color, int steps)
    {
        int order = _characterInfos.FindIndex(character => character.ColorDescriptor?.ColorName == color), count = _selectInfos.Length;
        if (color == Enum_BlockColor.None || order < 0) return;
        // Counts back from the goal so that the last step lands on it. With 5 characters, goal 1
        // and 12 steps, this gives (1 + 5 - 2) % 5 = 4, and 4 + 12 = 16 comes round to 1 again.
        // Adding count keeps the sum from going negative, and an empty list has already returned
        // above, so count isn't zero here.
        _startOrder = (order + count - steps % count) % count;
        Show(_startOrder);
    }

    public void ResetFactor() => _factor = 0;

    private void Show(int order)
    {
        var info = _selectInfos[order % _selectInfos.Length];
        // Without a descriptor the picture of the previous character stays, while the block and
        // the name still change.
        if (info.CharacterDescriptor != null) DSpriteUtil.SetBodyThumbnail(_character, info.CharacterDescriptor, Enum_Direction.Left);
        _block.Sprite = info.Block;
        _characterName.text = info.CharacterName;
    }

    [ByName]
    public void ChangeCharacter()
    {
        if (_selectInfos.Length > 0) Show(_startOrder + ++_factor);
        DSoundPlayer.PlaySound("SFX_UI_Ingame_LastBonus_CharacterList");
    }

    [ByName]
    public void ChangeCharacterByKey(string key)
    {
        ChangeCharacter();
        DSoundPlayer.PlaySound("SFX_UI_Ingame_LastBonus_CharacterSelect");
    }

    public void PlayGlowEffect()
    {
        int order = Transform.GetParentCanvas()?.Order ?? 0;
        DSortingOrderComponent.AddSortingOrder(_glowParent.GameObject, order, 10);
        _effect = new(DSortingOrderComponent.Load(DEffectSymbolsInGameCommon.LastBonus, _glowParent, order, 1,
            EDAssetBundle.InGameCommonEffect)?.EffectEmitter);
        _effect.Emitter?.PlayEffectEmitter(null);
    }

    public void Dispose() => _effect.Return();

    protected override void OnDestroyed() => Dispose();
}
