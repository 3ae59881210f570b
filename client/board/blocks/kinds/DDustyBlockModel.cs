/*
 * Draws a toy machine and switches its mouth between a block picture and a number plate.
 * Initialize sets the property through the base class and then applies the colour, which picks all
 * sprites and goes back to the block picture. Tinting and sorting work on lists of child renderers
 * that are gathered once, on creation.
 */
using System.Globalization;
using Vorna.Engine;

namespace Vorna;

/// <summary>A machine in its colour, with a block of that colour in its mouth or the number of those that it has swallowed.</summary>
public sealed class DDustyBlockModel : DBlockAnimatorModel
{
    private const int MaxInnerCount = 999;

    [Wired] private Transform _body = null!, _info = null!;
    [Wired] private SpriteRenderer _innerBlock = null!;
    [Wired] private Label _innerCount = null!;
    [Wired] private SpriteRenderer _frameLeft = null!, _backgroundLeft = null!;
    // Only for pictures that come in halves.
    [Wired] private SpriteRenderer? _frameRight, _backgroundRight;
    [Wired] private SpriteRenderer _countPlate = null!;

    /// <summary>
    /// Each Order is the value at creation. It serves as a fixed offset, so sorting can be set
    /// again and again without adding up.
    /// </summary>
    private readonly List<(Renderer Renderer, int Order)> _childRenderers = [];
    private readonly List<(SortingGroup Group, int Order)> _childSortingGroups = [];
    private int _sortingOrder;

    public Transform Body => _body;
    public Transform InfoLayer => _info;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Inactive children are included because the count plate may be hidden at this moment and
        // still needs its tint and order later.
        foreach (var renderer in GetAllBelow<Renderer>(inactive: true)) _childRenderers.Add((renderer, renderer.Order));
        foreach (var group in GetAllBelow<SortingGroup>(inactive: true)) _childSortingGroups.Add((group, group.Order));
    }

    public override void Initialize(DBoardManager boardManager, DBlockProperty property)
    {
        base.Initialize(boardManager, property);
        // Must follow the base call, since SetColor reads _property.
        SetColor();
    }

    /// <summary>
    /// Also runs from Initialize, so the sound can play there too. A colour without a normal block
    /// descriptor fails here with a null reference.
    /// </summary>
    public override void SetColor()
    {
        if (DSoundPlayer.FirstDustySound) DSoundPlayer.PlaySound("SFX_Ingame_DustyColorChange");
        var color = _property.Color;
        foreach (var frame in (SpriteRenderer?[])[_frameLeft, _frameRight]) Show(frame, "Dusty_Frame_{0}");
        foreach (var background in (SpriteRenderer?[])[_backgroundLeft, _backgroundRight]) Show(background, "Dusty_Back_{0}");
        string pattern = GameData.BlockDescriptorManager.GetBlockDescriptor<DNormalBlockDescriptor>(color)!.TemplateDescriptor.BlockResId;
        DSpriteUtil.SetSprite(_innerBlock, EDAssetBundle.Sprite_InGame_Block_Normal_Default, DBlockUtil.SpriteName(pattern, color));
        _countPlate.Sprite = Resources.Load<Sprite>($"blocks/ToyMachine_Plate_{color}");
        // A change of colour drops the number from view, so a caller that still wants it must show
        // it again.
        ShowInnerCount(false);
        ShowInnerBlock(true);
    }

    private void Show(SpriteRenderer? renderer, string pattern)
    {
        if (renderer != null) DSpriteUtil.SetSprite(renderer, EDAssetBundle.Sprite_InGame_Block_Dusty, DBlockUtil.SpriteName(pattern, _property.Color));
    }

    /// <summary>
    /// Tints the sprites without choosing new ones. The label takes the tint with full alpha, so
    /// fading the machine does not fade its number.
    /// </summary>
    public override void SetColor(Color color)
    {
        foreach (var (renderer, _) in _childRenderers)
            if (renderer is SpriteRenderer sprite) sprite.Color = color;
        _innerCount.Color = color.WithAlpha(1);
    }

    public override void SetSortingOrder(int order)
    {
        // With order 10, a child that was created with order 2 is drawn at 12, so the layers keep
        // their places among themselves.
        foreach (var (renderer, own) in _childRenderers) renderer.Order = order + own;
        foreach (var (group, own) in _childSortingGroups) group.Order = order + own;
        _sortingOrder = order;
    }

    public override int GetSortingOrder() => _sortingOrder;

    public void ShowInnerBlock(bool on) => _innerBlock.Enabled = on;
    public void ShowInnerCount(bool on) => _countPlate.GameObject.SetActive(on);
    /// <summary>
    /// Only sets the text, and ShowInnerCount decides whether the plate is seen. A count of 1200
    /// reads 999.
    /// </summary>
    public void SetInnerCount(int count) => _innerCount.Text = Math.Min(count, MaxInnerCount).ToString(CultureInfo.InvariantCulture);
}
