using System.Numerics;
using Vorna.Engine;

namespace Vorna;

/// <summary>Marks a field in a range editor with the colour of its group.</summary>
public sealed class DSkillInfoEditorInfoField : Component
{
    public const int INFO_FIELD_SORTING_ORDER_FACTOR = 1;

    // The colours of groups 1 to 10.
    private static readonly (int R, int G, int B)[] GroupColors =
    [
        (255, 0, 0), (255, 192, 0), (255, 255, 0), (26, 170, 87), (0, 112, 192),
        (0, 32, 96), (112, 48, 160), (255, 102, 255), (0, 255, 204), (204, 102, 0)
    ];

    private SpriteRenderer _renderer = null!;

    protected override void OnCreated()
    {
        _renderer = GameObject.GetOrAdd<SpriteRenderer>();
        SetEnableRenderer(false);
    }

    public void Initialize(DNormalFieldActor field)
    {
        Transform.SetParent(field.Transform, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        _renderer.Order = field.SortingOrder + INFO_FIELD_SORTING_ORDER_FACTOR;
    }

    public void SetEnableRenderer(bool enable) => _renderer.Enabled = enable;

    /// <summary>Black for a field that is in several groups.</summary>
    public void SetColor(List<uint> groupIds)
    {
        SetEnableRenderer(groupIds.Count > 0);
        if (groupIds.Count > 1) SetFieldColor(0, 0, 0, 255);
        else if (groupIds is [>= 1 and var id] && id <= GroupColors.Length)
        {
            var (r, g, b) = GroupColors[id - 1];
            SetFieldColor(r, g, b, 255);
        }
    }

    /// <summary>From 0 to 255. The marker is always opaque.</summary>
    public void SetFieldColor(float r, float g, float b, float a) => _renderer.Color = new Color(r / 255, g / 255, b / 255);
}
