/*
 * Lets an animator play clips by their own names although its controller only has fixed template
 * states. The constructor remembers the clip names in order and installs a controller in which the
 * clip at each index replaces that of the template state at the same index. Play turns a name back
 * into that index and starts the matching state.
 */
using Vorna.Engine;

namespace Vorna;

/// <summary>Plays up to ten arbitrary clips by name, by putting them into the states of a template controller.</summary>
public sealed class SimpleAnimator
{
    public const string TEMPLATE_ANIMATOR_PATH = "Etc/TemplateAnimator/TemplateAnimator";

    public static readonly string[] TEMPLATE_STATE_NAMES =
    [
        "templateClip_01", "templateClip_02", "templateClip_03", "templateClip_04", "templateClip_05",
        "templateClip_06", "templateClip_07", "templateClip_08", "templateClip_09", "templateClip_10"
    ];

    private readonly Animator? _animator;
    private readonly List<string> _aniClipNameList = [];

    /// <summary>
    /// Loaded on first use and then shared; a failed load is not remembered, so the next access
    /// tries again.
    /// </summary>
    public static AnimatorController? TemplateAnimatorController => field ??= Resources.Load<AnimatorController>(TEMPLATE_ANIMATOR_PATH);

    public SimpleAnimator(Animator animator, Clip[]? aniClips)
    {
        // With no clips, or more than there are states, the animator is left untouched, Play does
        // nothing and GetAnimationClip returns null.
        if (aniClips is not { Length: > 0 } || aniClips.Length > TEMPLATE_STATE_NAMES.Length)
            return;
        _aniClipNameList.AddRange(aniClips.Select(clip => clip.Name));
        _animator = animator;
        _animator.Controller = CreateAnimatorOverrideController(aniClips);
    }

    public static AnimatorController? CreateAnimatorOverrideController(Clip[] aniClips)
    {
        if (TemplateAnimatorController is not { } template) return null;
        Clip[] places = [.. TEMPLATE_STATE_NAMES.Select(name => template.Find(name)!.Clip)];
        // With three clips, the template clips at 0 to 2 are replaced. Index 3, or -1 for a clip
        // outside the named states, yields null, meaning no replacement.
        return template.With(clip => aniClips.ElementAtOrDefault(Array.IndexOf(places, clip)));
    }

    public void Play(string clipName)
    {
        // Unknown names are ignored, and of two clips with the same name the first is played. A
        // match implies that _animator was set.
        if (_aniClipNameList.IndexOf(clipName) is >= 0 and var at) _animator!.Play(TEMPLATE_STATE_NAMES[at]);
    }

    public Clip? GetAnimationClip(string clipName) => _animator?.Controller?.Clips.FirstOrDefault(clip => clip.Name == clipName);

    // Agreed names that nothing uses at present.
    public const int NOT_FIND_CLIP_NAME = -1;
    /// <summary>
    /// The name must belong to a clip of the current controller, since a missing clip is not
    /// checked for.
    /// </summary>
    public void AddEvent(string clipName, ClipEvent aniEvent) => GetAnimationClip(clipName)!.Add(aniEvent);

    /// <summary>At the end of the clip, calls a method of the animated object with the argument that suits it.</summary>
    public void AddOnCompleteEvent(string clipName, string functionName, string stringParam = "", int intParam = 0, float floatParam = 0)
    {
        var clip = GetAnimationClip(clipName)!;
        clip.Add(new ClipEvent(clip.Length, functionName, stringParam, intParam, floatParam));
    }
}
