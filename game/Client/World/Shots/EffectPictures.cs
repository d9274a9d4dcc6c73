using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What goes with the picture of an effect.</summary>
[SceneData]
public class EffectLook
{
    public float scale = 1;
    public bool loops;

    /// <summary>Whether the effect is a thing that stands on the board and is lit like one.</summary>
    public bool isSolid;

    /// <summary>Further copies of the effect flare up within this many cells.</summary>
    public float spread;
    public Color light = Color.Clear;
    public float lightRadius = 2;
    public string sound = "";

    /// <summary>How far the effect jolts the camera, in world units.</summary>
    public float shake;
}

public sealed class EffectLookPair : EffectLook, ISerializableKeyValuePair<string, EffectLook>
{
    public string Key { get; set; } = "";

    [SceneIgnore]
    public EffectLook Value
    {
        get => this;
        set => InlinePair.Copy(value, this);
    }
}

public sealed class EffectLookDictionary : AnyTypeDictionary<EffectLook, EffectLookPair>;

/// <summary>Plays the picture of its mould, a clip or a still, with its light and sound. Its value is the speed.</summary>
public sealed class EffectPicture : FloatView
{
    public EffectLookDictionary looks = null!;
    public LightPool light = null!;
    public ParticleEffect? copies;

    bool isNew;
    float age;

    string Picture => field ??= GetInParents<Mould>()?.Picture ?? "effect/explosion";
    EffectLook Look => field ??= looks.GetObject(Picture);
    AnimationClip? Clip => field ??= Sprites.FindClip(Picture);
    SpriteRenderer Body => field ??= Found<SpriteRenderer>(null);

    protected override void Show() => copies?.SimulationSpeed = Value;

    protected override void OnWake()
    {
        base.OnWake();
        Transform.LocalScale = new(Look.scale, Look.scale, 1);
        Body.SortingLayer = Look.isSolid ? SortingLayer.Default : SortingLayer.Effects;
        Body.Sprite = Clip is null ? Sprites.Get(Picture) : null;
        (light.Color, light.Radius, light.Enabled) = (Look.light, Look.lightRadius, Look.light.A > 0);
        if (copies is not null)
            (copies.Clip, copies.Area, copies.Enabled) = (
                Clip,
                new Vector2(1.5f, 1.1f) * Look.spread / Look.scale,
                Look.spread > 0
            );
    }

    protected override void OnEnable() => (isNew, age) = (true, 0);

    protected override void OnLateUpdate()
    {
        // A new effect is announced only now, when it is known to stand at its place.
        if (isNew)
            Announce();
        if (Clip is not { } clip)
            return;

        var left = Look.loops ? 1 : 1 - age / clip.Length;
        Body.Sprite = left > 0 ? clip.FrameAt(age % clip.Length) : null;
        light.Brightness = Math.Clamp(1.5f * left, 0, 1);
        age += Time.Delta * Value;
    }

    void Announce()
    {
        isNew = false;
        if (Look.sound != "")
            Audio.PlayAt(Look.sound, Transform.Position);
        if (Look.shake > 0)
            GetInParents<CameraShake>()?.Jolt(Look.shake);
    }
}

/// <summary>Gives the trail and the light of a shot the colour that goes with the picture of its mould.</summary>
public sealed class ShotGlow : DioramaBehaviour
{
    public EffectLookDictionary looks = null!;
    public TrailRenderer trail = null!;
    public LightPool light = null!;

    protected override void OnStart() =>
        trail.Color = light.Color = looks.GetObject(GetInParents<Mould>()?.Picture ?? "projectile/bullet").light;
}

/// <summary>Shows the picture of its mould facing along a direction on the board, if that is baked in several.</summary>
public sealed class Vector2ViewFacingPicture : Vector2View
{
    /// <summary>How many cells ahead of its parent the picture stands, and how high.</summary>
    public Vector2 reach;

    readonly AnimationClip?[] clips = new AnimationClip?[8];
    readonly Sprite?[] stills = new Sprite?[8];
    AnimationClip? turnedClip;

    protected override bool UpdateOnEqualValue => true;

    protected override void OnWake()
    {
        base.OnWake();
        var picture = GetInParents<Mould>()?.Picture ?? "projectile/bullet";
        for (var direction = 0; direction < clips.Length; direction++)
        {
            clips[direction] = Sprites.FindClip($"{picture}/{direction}");
            stills[direction] = Sprites.Find($"{picture}/{direction}") ?? Sprites.Find(picture);
        }
        turnedClip = Sprites.FindClip(picture);
    }

    protected override void Show()
    {
        var direction = BoardSpace.DirectionOf(Value);
        Transform.LocalPosition = BoardSpace.ToWorld(Directions.FromDegrees(45 * direction - 45) * reach.X, reach.Y);
        if (clips[direction] is { } clip)
            Found<ClipPlayer>(null).Play(clip);
        else if (turnedClip is not null)
            Turn(turnedClip);
        else
            Found<SpriteRenderer>(null).Sprite = stills[direction];
    }

    /// <summary>
    /// Plays a clip without directions. It points to the right, and is small enough to be turned.
    /// </summary>
    void Turn(AnimationClip clip)
    {
        var way = BoardSpace.ToWorld(Value, 0);
        Transform.LocalEulerAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        Found<ClipPlayer>(null).Play(clip);
    }
}

/// <summary>Jolts the main camera for a moment and leaves it where it was.</summary>
public sealed class CameraShake : DioramaBehaviour
{
    const float Seconds = 0.3f;

    float strength;
    float secondsLeft;
    Vector3 applied;

    public void Jolt(float distance) => (strength, secondsLeft) = (distance, Seconds);

    protected override void OnLateUpdate()
    {
        if (secondsLeft <= 0)
            return;

        secondsLeft = Math.Max(0, secondsLeft - Time.UnscaledDelta);
        var offset =
            new Vector3(MathF.Sin(secondsLeft * 70), MathF.Cos(secondsLeft * 95), 0) * strength * secondsLeft / Seconds;
        Camera.Main?.Transform.Position += offset - applied;
        applied = offset;
    }
}
