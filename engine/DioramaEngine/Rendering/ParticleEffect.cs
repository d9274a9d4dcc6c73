using System.Numerics;
using System.Runtime.InteropServices;

namespace DioramaEngine;

/// <summary>Throws out small pictures that fly, change and vanish.</summary>
[RunOrder(AnimationClip.RunOrder)]
public sealed class ParticleEffect : Renderer, ITintable
{
    const float PrewarmStep = 0.1f;

    readonly List<Particle> particles = [];
    float age;
    float owed;
    Rect spread;

    /// <summary>
    /// The picture of a particle. Without it and without a clip, particles are white squares of one unit.
    /// </summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Its frames are played once over a particle's life.</summary>
    public AnimationClip? Clip { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Particles at the start of each round.</summary>
    public int Burst { get; set; }
    public int Limit { get; set; } = 1000;

    /// <summary>The seconds of one round.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; } = true;
    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>
    /// Whether the effect starts as if it had run for a while, so that rain doesn't begin at the top.
    /// </summary>
    public bool Prewarm { get; set; }

    /// <summary>The size of the box around the object in which particles are born.</summary>
    public Vector2 Area { get; set; }
    public FloatRange Life { get; set; } = 1;
    public FloatRange Speed { get; set; } = 1;

    /// <summary>In degrees; 90 is up.</summary>
    public FloatRange Direction { get; set; } = new(0, 360);

    /// <summary>As a factor of the picture's own size.</summary>
    public FloatRange Size { get; set; } = 1;
    public FloatRange Rotation { get; set; }

    /// <summary>Degrees a second.</summary>
    public FloatRange Spin { get; set; }

    /// <summary>Downwards, in units a second squared.</summary>
    public float Gravity { get; set; }

    /// <summary>The rate at which particles lose their speed.</summary>
    public float Drag { get; set; }
    public Color Color { get; set; } = Color.White;
    public Gradient? ColorOverLife { get; set; }
    public Curve? SizeOverLife { get; set; }
    public bool Additive { get; set; }

    /// <summary>Whether particles stay where they are when the object moves. Otherwise they move with it.</summary>
    public bool WorldSpace { get; set; }
    public float SimulationSpeed { get; set; } = 1;
    public bool Unscaled { get; set; }

    /// <summary>Whether the particles are drawn. A hidden effect runs on.</summary>
    public bool Visible { get; set; } = true;

    public bool IsEmitting { get; private set; }
    public bool IsAlive => IsEmitting || particles.Count > 0;
    public int Count => particles.Count;

    public override Rect Bounds =>
        spread.Grow(Picture(0).Bounds.Size.Length() * Size.Max * (SizeOverLife?.Highest ?? 1)).Transformed(ToWorld);

    internal override Texture Page => Picture(0).Texture;

    Matrix3x2 ToWorld => WorldSpace ? Matrix3x2.Identity : Transform.FlatMatrix;

    public void Play()
    {
        (IsEmitting, age, owed) = (true, 0, 0);
        Emit(Burst);
        for (var left = Prewarm && Loops ? Life.Max : 0; left > 0; left -= PrewarmStep)
            Simulate(PrewarmStep);
    }

    /// <summary>Lets no more particles be born. Those in the air fly on.</summary>
    public void Stop() => IsEmitting = false;

    public void Clear() => particles.Clear();

    public void Emit(int count)
    {
        var random = EngineRandom.Shared;
        for (var i = Math.Min(count, Limit - particles.Count); i > 0; i--)
        {
            var position = Area * new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
            var velocity = Directions.FromDegrees(Direction.Pick(random)) * Speed.Pick(random);
            if (WorldSpace)
                (position, velocity) = (
                    Vector2.Transform(position, Transform.FlatMatrix),
                    Vector2.TransformNormal(velocity, Transform.FlatMatrix)
                );
            particles.Add(
                new(position, velocity, Life.Pick(random), Size.Pick(random), Rotation.Pick(random), Spin.Pick(random))
            );
        }
    }

    protected internal override bool Reaches(Rect area) => Visible && particles.Count > 0 && base.Reaches(area);

    protected internal override void Draw(in RenderContext context)
    {
        var (list, key, material) = (context.List, Key, EffectiveMaterial);
        var toPixels = ToWorld * list.View;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(particles))
        {
            var share = particle.Age / particle.Life;
            var (sprite, color) = (Picture(share), Color * (ColorOverLife?.Evaluate(share) ?? Color.White));
            var pose =
                Matrix3x2.CreateRotation(float.DegreesToRadians(particle.Rotation + particle.Spin * particle.Age))
                * (particle.Size * (SizeOverLife?.Evaluate(share) ?? 1));
            pose.Translation = particle.Position;
            list.Begin(key, sprite.Texture, material: material);
            list.AddQuad(
                pose * toPixels,
                sprite.Bounds,
                sprite.Uv,
                Additive ? color.ToAdditive() : color.ToPremultiplied()
            );
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlaysOnEnable)
            Play();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stop();
        Clear();
    }

    protected override void OnLateUpdate() => Simulate((Unscaled ? Time.UnscaledDelta : Time.Delta) * SimulationSpeed);

    Sprite Picture(float shareOfLife) =>
        Clip?.FrameAt(shareOfLife * Clip.Length) ?? Sprite ?? InterfaceTexture.Current.White;

    void Simulate(float seconds)
    {
        if (IsEmitting)
            EmitFor(seconds);

        var all = CollectionsMarshal.AsSpan(particles);
        var (kept, slowing) = (0, MathF.Exp(-Drag * seconds));
        foreach (ref var particle in all)
        {
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;
            particle.Velocity = particle.Velocity * slowing - new Vector2(0, Gravity * seconds);
            particle.Position += particle.Velocity * seconds;
            var place = new Rect(particle.Position, default);
            spread = kept == 0 ? place : spread.Union(place);
            all[kept++] = particle;
        }
        particles.RemoveRange(kept, particles.Count - kept);
    }

    void EmitFor(float seconds)
    {
        owed += Rate * (Loops ? seconds : Math.Min(seconds, Duration - age));
        Emit((int)owed);
        owed %= 1;
        age += seconds;
        if (age < Duration)
            return;

        (age, IsEmitting) = (age - Duration, Loops);
        if (Loops)
            Emit(Burst);
    }

    record struct Particle(Vector2 Position, Vector2 Velocity, float Life, float Size, float Rotation, float Spin)
    {
        public float Age { get; set; }
    }
}
