/*
 * Shows, hides and orders the backdrop of a cut-in through its canvases, and hands out its images
 * for others to work on. The methods take an EDSkillSceneTackBGType, which Choose turns into the
 * canvases or images concerned.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>What a cut-in lays over the stage: a shade on the board, and walls above and below it.</summary>
public sealed class DSkillSceneTargetBG : Component
{
    [Wired] private Canvas _bgCanvas = null!, _topDownCanvans = null!;
    [Wired] private Image _bgImage = null!;
    [Wired] private List<Image> _topDownGradations = [];

    public Image BgImage => _bgImage;

    public void SetSkillSceneBG(EDSkillSceneTackBGType bgType, bool active)
    {
        // Only showing touches this object; hiding turns off just the chosen canvases, so this
        // object stays on for the other part.
        if (active) GameObject.SetActive(true);
        foreach (var canvas in Canvases(bgType)) canvas.GameObject.SetActive(active);
    }

    public void SetSortingOrder(EDSkillSceneTackBGType bgType, int order)
    {
        foreach (var canvas in Canvases(bgType)) canvas.Order = order;
    }

    /// <summary>Also shows them.</summary>
    public List<Image> GetImage(EDSkillSceneTackBGType bgType)
    {
        var images = Choose(bgType, _bgImage, _topDownGradations);
        foreach (var image in images) image.GameObject.SetActive(true);
        return images;
    }

    private List<Canvas> Canvases(EDSkillSceneTackBGType bgType) => Choose(bgType, _bgCanvas, [_topDownCanvans]);

    /// <summary>
    /// Builds a new list at each call, so a caller may change it without touching
    /// _topDownGradations. An unlisted type gives an empty list, and the callers' loops do nothing.
    /// </summary>
    private static List<T> Choose<T>(EDSkillSceneTackBGType bgType, T background, List<T> topDown) => bgType switch
    {
        EDSkillSceneTackBGType.BG => [background],
        EDSkillSceneTackBGType.TopDown => [.. topDown],
        EDSkillSceneTackBGType.All => [background, .. topDown],
        _ => []
    };
}
