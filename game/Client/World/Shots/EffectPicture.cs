using Vector2 = System.Numerics.Vector2;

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
