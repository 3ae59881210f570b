using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>The toy machine's view. Its mouth shows a block of its colour, or the number of blocks that it has swallowed.</summary>
public sealed class DDustyBlockModel : DBlockAnimatorModel
{
    /// <summary>How far the count lies above the block's order, so that nothing that flies by covers it.</summary>
    public const int BaseInnerCountOrder = 29;
    private const int MaxInnerCount = 999;

    [Wired] private Transform _body = null!, _info = null!;
    [Wired] private SpriteRenderer _innerBlock = null!;
    [Wired] private Label _innerCount = null!;
    [Wired] private SpriteRenderer _countPlate = null!;
    [Wired] private SpriteRenderer _frameLeft = null!, _backgroundLeft = null!;
    // Only for sprites that are split into halves.
    [Wired] private SpriteRenderer? _frameRight, _backgroundRight;
    /// <summary>Animates the face. Each piece is named after its sprite.</summary>
    [Wired] private Animator _face = null!;
    /// <summary>Replaces the face while swallowing: a mouth that opens to one side.</summary>
    [Wired] private SpriteRenderer _mouth = null!;

    private readonly List<(Renderer Renderer, int Order)> _childRenderers = [];
    private readonly List<(SortingGroup Group, int Order)> _childSortingGroups = [];
    private SpriteRenderer[] _facePieces = [];
    private int _sortingOrder;
    private Color _countColor;

    public Transform Body => _body;
    public Transform InfoLayer => _info;

    protected override void OnCreated()
    {
        base.OnCreated();
        _countColor = _innerCount.Color;
        foreach (var renderer in GetAllBelow<Renderer>(inactive: true)) _childRenderers.Add((renderer, renderer.Order));
        foreach (var group in GetAllBelow<SortingGroup>(inactive: true)) _childSortingGroups.Add((group, group.Order));
        _facePieces = [.. _face.GetAllBelow<SpriteRenderer>(inactive: true).Where(piece => piece != _frameLeft && piece != _frameRight)];
    }

    public override void Initialize(DBoardManager boardManager, DBlockProperty property)
    {
        base.Initialize(boardManager, property);
        SetColor(Color.White);
        SetColor();
    }

    public override void SetColor()
    {
        if (DSoundPlayer.FirstDustySound) DSoundPlayer.PlaySound("SFX_Ingame_DustyColorChange");
        var color = _property.Color;
        foreach (var frame in (SpriteRenderer?[])[_frameLeft, _frameRight]) Show(frame, "Frame");
        foreach (var background in (SpriteRenderer?[])[_backgroundLeft, _backgroundRight]) Show(background, "Back");
        foreach (var piece in _facePieces) Show(piece, piece.GameObject.Name);
        string pattern = GameData.BlockDescriptorManager.GetBlockDescriptor<DNormalBlockDescriptor>(color)!.TemplateDescriptor.BlockResId;
        DSpriteUtil.SetSprite(_innerBlock, EDAssetBundle.Sprite_InGame_Block_Normal_Default, DBlockUtil.SpriteName(pattern, color));
        _countPlate.Sprite = Resources.Load<Sprite>($"blocks/ToyMachine_Plate_{color}");
        ShowInnerCount(false);
        ShowInnerBlock(true);
    }

    private void Show(SpriteRenderer? renderer, string piece, string side = "")
    {
        if (renderer != null)
            DSpriteUtil.SetSprite(renderer, EDAssetBundle.Sprite_InGame_Block_Dusty, $"Dusty_{piece}_{_property.Color}{side}");
    }

    /// <summary>Tints it; white means no tint.</summary>
    public override void SetColor(Color color)
    {
        foreach (var (renderer, _) in _childRenderers)
            if (renderer is SpriteRenderer sprite) sprite.Color = color;
        _innerCount.Color = _countColor * color.WithAlpha(1);
    }

    public override void SetSortingOrder(int order)
    {
        foreach (var (renderer, own) in _childRenderers) renderer.Order = order + own;
        foreach (var (group, own) in _childSortingGroups) group.Order = order + own;
        _innerCount.Order = order + BaseInnerCountOrder;
        _sortingOrder = order;
    }

    public override int GetSortingOrder() => _sortingOrder;

    /// <summary>Turns its eyes in the direction of the swipe.</summary>
    public void Look(Enum_Direction direction)
    {
        if (_face.IsActive) _face.Play(direction.ToString());
    }

    /// <summary>Sets the side to which the mouth opens; the animation controls when.</summary>
    public void TurnMouth(Enum_Direction side) => Show(_mouth, "Frame", "_" + side);

    public void ShowInnerBlock(bool on) => _innerBlock.Enabled = on;
    public void ShowInnerCount(bool on) => _countPlate.GameObject.SetActive(on);
    public void SetInnerCount(int count) => _innerCount.Text = Math.Min(count, MaxInnerCount).ToString(CultureInfo.InvariantCulture);
}
