using Vorna.Engine;

namespace Vorna;

/// <summary>Shows its picture in the colour that it is given, or else in the toy machine's.</summary>
public sealed class InBlockColor : StageProp
{
    [Wired] private SpriteAtlas _atlas = null!;

    /// <summary>The sprite's name, with {0} for the colour.</summary>
    [Wired] private string _sprite = "";

    private bool _isGiven;

    public void Show(Enum_BlockColor color)
    {
        _isGiven = true;
        if (color != Enum_BlockColor.None) Get<Image>()!.Sprite = _atlas.Get(DBlockUtil.SpriteName(_sprite, color));
    }

    protected override void Begin(DInGameController stage)
    {
        if (!_isGiven) Show(stage.BoardManager.GetCurrentDustyBlockColor());
    }

    protected override void OnDisabled() => _isGiven = false;
}
