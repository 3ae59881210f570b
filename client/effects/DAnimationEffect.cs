using Vorna.Engine;

namespace Vorna;

/// <summary>The clips of an effect. They play by themselves only when the template names one.</summary>
public sealed class DAnimationEffect : DEffectBase
{
    [Wired] private string _animatoinName = "";
    private ClipPlayer? _animation;

    public override void Initialize()
    {
        base.Initialize();
        _animation ??= Get<ClipPlayer>();
    }

    public override void StartEffect()
    {
        base.StartEffect();
        if (_animatoinName != "" && _animation is { Clips.Count: > 0 }) _animation.Play(_animation.Clips[0].Name);
    }

    public override bool IsEffectEnd() => IsEnd || _animation is not { IsPlaying: true };
}
