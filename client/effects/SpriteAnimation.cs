using Vorna;
using Vorna.Engine;

namespace Utilities.Animation;

/// <summary>A sequence of sprites.</summary>
[Wired]
public sealed class SpriteChunk
{
    [Wired] private string animationName = "";
    [Wired] private float delayTime;
    [Wired] private bool loop;
    [Wired] private List<Sprite> animationList = [];

    public string AnimationName => animationName;
    public float DelayTime => delayTime;
    public bool Loop => loop;
    /// <summary>It is the current clip.</summary>
    public bool IsPlaying { get; set; }

    /// <summary>Null past the end.</summary>
    public Sprite? GetAnimationFrame(int index) => index < animationList.Count ? animationList[index] : null;
}

/// <summary>Clips under one title.</summary>
[Wired]
public sealed class SpriteChunkList
{
    [Wired] private string title = "";
    [Wired] private List<SpriteChunk> spriteChunkDataList = [];

    public string Title => title;

    // Agreed names that nothing uses at present.
    public List<SpriteChunk> SpriteChunkDataList => spriteChunkDataList;
}

/// <summary>A flip-book animation on an image. Switching clips keeps the frame index.</summary>
public sealed class SpriteAnimation : Component
{
    [Wired] private string nowPlaying = "";
    [Wired] private List<SpriteChunk> animationList = [];
    [Wired] private Image? targetImage;

    private SpriteChunk? _nowPlay;
    private float _time;
    private int _frame;

    protected override void OnStarted() => targetImage ??= Get<Image>();

    /// <summary>Switches in the next frame; does nothing if that clip is already playing.</summary>
    public void ChangePlaying(string name) => nowPlaying = name;
    public void ChangeAnimation(List<SpriteChunk> clips) => animationList = clips;
    public void Reset() => _time = 0;

    protected override void OnFrame()
    {
        if (_nowPlay?.AnimationName != nowPlaying)
        {
            if (animationList.Find(clip => clip.AnimationName == nowPlaying) is not { } next)
                return;
            if (_nowPlay != null) _nowPlay.IsPlaying = false;
            _nowPlay = next;
            next.IsPlaying = true;
            Reset();
            return;
        }
        _time += Clock.Delta;
        if (_time < _nowPlay.DelayTime) return;
        if (_nowPlay.GetAnimationFrame(_frame) is { } picture)
        {
            _frame++;
            Reset();
            if (targetImage == null) return;
            targetImage.Sprite = picture;
            targetImage.SetNativeSize();
        }
        else if (_nowPlay.Loop)
        {
            _frame = 0;
            Reset();
        }
    }
}
