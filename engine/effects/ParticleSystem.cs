using System.Numerics;

namespace Vorna.Engine;

/// <summary>Emits and draws particles. Lengths are in local space, so scaling the object scales the effect.</summary>
[FrameOrder(100)]   // after the animators that start and move them
public sealed class ParticleSystem : Renderer
{
    private struct Particle
    {
        public Vector2 Position, Velocity;
        public float Age, Life, Size, Angle, Spin;
        public Color Color;
        public int Picture;
    }

    private const float Radians = MathF.PI / 180;

    // Appearance
    /// <summary>Each particle picks one of these, or cycles through all of them if <see cref="PictureRate"/> is set.</summary>
    public List<Sprite> Sprites = [];
    /// <summary>Sprites per second.</summary>
    public float PictureRate;
    public Blend Blend;
    /// <summary>Multiplies every new particle's colour.</summary>
    public Color StartColor = Color.White;
    /// <summary>Each particle picks one of these.</summary>
    public List<Color> Colors = [];
    /// <summary>The colour multiplier at the end of a particle's life, blended in from white.</summary>
    public Color EndColor = Color.White;

    // Emission
    public float StartDelay;
    /// <summary>Seconds of emission; a looping system then starts again.</summary>
    public float Duration = 1;
    public bool Loop;
    /// <summary>Particles per second.</summary>
    public float Rate;
    /// <summary>Particles emitted at once at the start.</summary>
    public int Burst;
    /// <summary>Seconds until the next burst; 0 for only one in each duration.</summary>
    public float BurstEvery;
    public int Most = 500;
    /// <summary>Plays whenever its object is activated.</summary>
    public bool PlaysAtOnce = true;

    // Start position and direction
    public ParticleShape Shape;
    public Vector2 ShapeSize = Vector2.One;
    /// <summary>Degrees, counterclockwise from the right.</summary>
    public float Direction = 90;
    /// <summary>The whole angle within which they fly, around the direction.</summary>
    public float Spread = 360;
    /// <summary>Particles move in world space and don't follow the object.</summary>
    public bool InWorld;

    // Behaviour over a particle's life
    public MinMax Life = 1, Speed = 1, Size = 1;
    /// <summary>The start angle in degrees, and the rotation in degrees per second.</summary>
    public MinMax Angle, Spin;
    public float Gravity;
    /// <summary>Roughly the fraction of speed lost per second.</summary>
    public float Drag;
    /// <summary>Points each sprite's right side in its direction of travel.</summary>
    public bool FacesAhead;
    /// <summary>Stretches the sprite along its x axis by this much per unit of speed.</summary>
    public float Stretch;
    /// <summary>Multipliers over the normalised lifetime (0 to 1).</summary>
    public Curve? SizeOverLife, AlphaOverLife, SpeedOverLife, SpinOverLife;

    /// <summary>Uses its canvas's sorting layer and order instead of its own.</summary>
    public bool InCanvas;

    private Particle[] _particles = [];
    private int _count, _bursts;
    private float _time, _owed;
    private Vector2 _lastPlace;
    private bool _hasLastPlace;
    private uint _random;

    /// <summary>Still emitting.</summary>
    public bool IsPlaying { get; private set; }
    /// <summary>Still emitting, or has live particles.</summary>
    public bool IsAlive => IsPlaying || _count > 0;
    public int Count => _count;

    /// <summary>Starts emitting unless it is playing already; by default including descendant systems.</summary>
    public void Play(bool below = true)
    {
        if (!IsPlaying)
        {
            IsPlaying = true;
            _time = _owed = 0;
            _bursts = 0;
            _hasLastPlace = false;
            // Particles use their own generator, so that effects don't disturb the game's random sequence.
            _random = Scramble((uint)Clock.Frame * 0x9E3779B9 + (uint)Number * 0x85EBCA6B) | 1;
        }
        if (below) ForAllBelow(system => system.Play(false));
    }

    /// <summary>Stops emitting; existing particles live on.</summary>
    public void Stop(bool below = true)
    {
        IsPlaying = false;
        if (below) ForAllBelow(system => system.Stop(false));
    }

    /// <summary>Removes all particles and plays from the start.</summary>
    public void Restart(bool below = true)
    {
        Clear();
        Play(false);
        if (below) ForAllBelow(system => system.Restart(false));
    }

    public void Clear()
    {
        IsPlaying = false;
        _count = 0;
    }

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Play(false);
    }

    protected internal override void OnDisabled() => Clear();

    protected internal override void OnAnimate() => Advance(Clock.Delta);

    public void Advance(float seconds)
    {
        if (!IsAlive) return;
        Move(seconds);
        if (!IsPlaying) return;
        var place = Transform.ToWorld2D.Translation;
        if (!_hasLastPlace) _lastPlace = place;
        _hasLastPlace = true;
        Emit(seconds, place);
        _lastPlace = place;
    }

    private void Move(float seconds)
    {
        float gravity = Gravity * (InWorld ? ScaleOf(Transform.ToWorld2D) : 1) * seconds, kept = MathF.Exp(-Drag * seconds);
        int left = 0;
        for (int i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            particle.Velocity *= kept;
            particle.Velocity.Y -= gravity;
            float age = particle.Age / particle.Life;
            particle.Position += particle.Velocity * (seconds * (SpeedOverLife?.At(age) ?? 1));
            particle.Angle += particle.Spin * seconds * (SpinOverLife?.At(age) ?? 1);
            // Particles are drawn oldest first, so the array is compacted in order.
            if (left != i) _particles[left] = particle;
            left++;
        }
        _count = left;
    }

    private void Emit(float seconds, Vector2 place)
    {
        float from = _time - StartDelay, to = from + seconds;
        _time += seconds;
        if (to < 0) return;
        from = MathF.Max(from, 0);
        float end = Loop ? to : MathF.Min(to, Duration);

        if (Burst > 0)
        {
            float pause = BurstEvery > 0 ? BurstEvery : Loop ? MathF.Max(Duration, 0.01f) : float.PositiveInfinity;
            for (float at; (at = _bursts == 0 ? 0 : _bursts * pause) <= end && (Loop || _bursts == 0 || at < Duration); _bursts++)
                for (int i = 0; i < Burst; i++) Add(to - at, seconds, place, (i + Random()) / Burst);
        }
        if (Rate > 0 && end > from)
        {
            _owed += (end - from) * Rate;
            for (; _owed >= 1; _owed--) Add(to - end + (_owed - 1) / Rate, seconds, place, Random());
        }
        if (!Loop && to >= Duration) IsPlaying = false;
    }

    /// <param name="age">How long ago within this frame it was emitted.</param>
    /// <param name="turn">Its direction, from 0 to 1. A burst is spread evenly, because random directions leave gaps.</param>
    private void Add(float age, float frame, Vector2 place, float turn)
    {
        if (_count >= Most) return;
        if (_count == _particles.Length) Array.Resize(ref _particles, Math.Max(16, _count * 2));
        float life = Between(Life);
        if (life <= age) return;

        var (sin, cos) =
            MathF.SinCos((Shape is ParticleShape.Point or ParticleShape.Box ? Direction + (turn - 0.5f) * Spread : turn * 360) * Radians);
        var way = new Vector2(cos, sin);
        var start = Shape switch
        {
            ParticleShape.Box => new Vector2(Random() - 0.5f, Random() - 0.5f) * ShapeSize,
            ParticleShape.Circle => way * (MathF.Sqrt(Random()) / 2) * ShapeSize,
            ParticleShape.Ring => way / 2 * ShapeSize,
            _ => Vector2.Zero,
        };
        var velocity = way * Between(Speed);
        float size = Between(Size), angle = Between(Angle);
        if (InWorld)
        {
            var toWorld = Transform.ToWorld2D;
            start = Vector2.Transform(start, toWorld);
            if (frame > 0) start += (_lastPlace - place) * (age / frame);
            velocity = Vector2.TransformNormal(velocity, toWorld);
            size *= ScaleOf(toWorld);
        }
        var color = Colors.Count > 0 ? StartColor * Colors[Pick(Colors.Count)] : StartColor;
        _particles[_count++] = new Particle
        {
            Position = start + velocity * age,
            Velocity = velocity,
            Age = age,
            Life = life,
            Size = size,
            Angle = angle,
            Spin = Between(Spin),
            Color = color,
            Picture = Pick(Sprites.Count),
        };
    }

    public override void Draw(DrawList list)
    {
        if (_count == 0 || Sprites.Count == 0) return;
        var (layer, order) = InCanvas ? (list.State.Layer, list.State.Order) : (LayerIndex, Order);
        var toWorld = InWorld ? Matrix3x2.Identity : Transform.ToWorld2D;
        for (int i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            float age = particle.Age / particle.Life;
            float size = particle.Size * (SizeOverLife?.At(age) ?? 1);
            var color = particle.Color * Color.Lerp(Color.White, EndColor, age);
            color = color with { A = color.A * (AlphaOverLife?.At(age) ?? 1) };
            if (color.A <= 0 || size <= 0) continue;
            int picture = PictureRate > 0 ? particle.Picture + (int)(particle.Age * PictureRate) : particle.Picture;
            var sprite = Sprites[picture % Sprites.Count];
            if (sprite.Texture.IsDisposed) continue;

            float angle = particle.Angle * Radians;
            if (FacesAhead) angle += MathF.Atan2(particle.Velocity.Y, particle.Velocity.X);
            var (sin, cos) = MathF.SinCos(angle);
            // Size is the picture's longer side.
            var half = sprite.Area.Size * (size / 2 / MathF.Max(sprite.Area.Width, sprite.Area.Height));
            if (Stretch > 0) half.X *= 1 + Stretch * particle.Velocity.Length();
            var right = new Vector2(cos, sin) * half.X;
            var up = new Vector2(-sin, cos) * half.Y;
            var texels = sprite.Area;
            list.BeginMesh(layer, order, sprite.Texture, Blend, 4, 6);
            list.Vertex(Vector2.Transform(particle.Position - right + up, toWorld), new(texels.X, texels.Y), color);
            list.Vertex(Vector2.Transform(particle.Position + right + up, toWorld), new(texels.Right, texels.Y), color);
            list.Vertex(Vector2.Transform(particle.Position + right - up, toWorld), new(texels.Right, texels.Top), color);
            list.Vertex(Vector2.Transform(particle.Position - right - up, toWorld), new(texels.X, texels.Top), color);
            list.Triangle(0, 1, 2);
            list.Triangle(0, 2, 3);
        }
    }

    private void ForAllBelow(Action<ParticleSystem> action)
    {
        foreach (var system in GetAllBelow<ParticleSystem>())
            if (system != this) action(system);
    }

    private static float ScaleOf(in Matrix3x2 m) => MathF.Sqrt(MathF.Abs(m.GetDeterminant()));

    private float Between(MinMax range) => range.Min == range.Max ? range.Min : range.Min + (range.Max - range.Min) * Random();

    private int Pick(int count) => count > 1 ? (int)(Random() * count) : 0;

    private static uint Scramble(uint seed)
    {
        seed = (seed ^ seed >> 16) * 0x7FEB352D;
        seed = (seed ^ seed >> 15) * 0x846CA68B;
        return seed ^ seed >> 16;
    }

    private float Random()
    {
        _random ^= _random << 13;
        _random ^= _random >> 17;
        _random ^= _random << 5;
        return (_random & 0xFFFFFF) / (float)0x1000000;
    }
}
