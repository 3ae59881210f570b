using Vorna.Engine;

namespace Vorna;

/// <summary>
/// An effect that the caller keeps until it returns it. The emitter may end by itself and be rented again by others meanwhile; then
/// this holds nothing any more.
/// </summary>
public readonly struct HeldEffect(DEffectEmitter? emitter)
{
    private readonly DEffectEmitter? _emitter = emitter;
    private readonly int _rental = emitter?.Rental ?? 0;

    public DEffectEmitter? Emitter => _emitter.Alive() is { IsRented: true } emitter && emitter.Rental == _rental ? emitter : null;
    public bool IsHeld => Emitter != null;

    public void Return() => DEffectSystem.Instance?.Return(Emitter);
}
