using Vorna.Engine;

namespace Vorna;

/// <summary>A cut-in's overlays: a shade on the board, and walls above and below it.</summary>
public sealed class DSkillSceneTargetBG : Component
{
    [Wired] private Canvas _bgCanvas = null!, _topDownCanvans = null!;
    [Wired] private Image _bgImage = null!;
    [Wired] private List<Image> _topDownGradations = [];

    /// <summary>
    /// The interface behind the walls. It is hidden meanwhile, since drawing it would cost a fifth of the frame without a graphics
    /// card.
    /// </summary>
    [Wired] private List<CanvasGroup> _covered = [];

    protected override void OnLateFrame() =>
        ShowCovered(!_topDownGradations.TrueForAll(static wall => wall is { IsActive: true, Color.A: >= 1 }));

    protected override void OnDisabled() => ShowCovered(true);

    private void ShowCovered(bool isShown)
    {
        foreach (var group in _covered) group.Alpha = isShown ? 1 : 0;
    }

    public void SetSkillSceneBG(EDSkillSceneTackBGType bgType, bool active)
    {
        if (active) GameObject.SetActive(true);
        foreach (var canvas in Canvases(bgType)) canvas.GameObject.SetActive(active);
    }

    public void SetSortingOrder(EDSkillSceneTackBGType bgType, int order)
    {
        foreach (var canvas in Canvases(bgType)) canvas.Order = order;
    }

    /// <summary>Returns the images of that type, and shows them.</summary>
    public List<Image> GetImage(EDSkillSceneTackBGType bgType)
    {
        var images = Choose(bgType, _bgImage, _topDownGradations);
        foreach (var image in images) image.GameObject.SetActive(true);
        return images;
    }

    private List<Canvas> Canvases(EDSkillSceneTackBGType bgType) => Choose(bgType, _bgCanvas, [_topDownCanvans]);

    private static List<T> Choose<T>(EDSkillSceneTackBGType bgType, T background, List<T> topDown) => bgType switch
    {
        EDSkillSceneTackBGType.BG => [background],
        EDSkillSceneTackBGType.TopDown => [.. topDown],
        EDSkillSceneTackBGType.All => [background, .. topDown],
        _ => []
    };

    // Agreed names that nothing uses at present.
    public Image BgImage => _bgImage;
}
