using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Draws whatever stands on cells, by the picture of its mould: with the yard below it, the ring of a selection, smoke
/// from its chimneys and the light of its lamps. Its value is the size of the footprint.
/// </summary>
public sealed class BuildingPicture : Int2View
{
    const float LiftHeight = 0.3f;
    const float CrownWidth = 1.3f;
    const float LiftRate = 18;
    const float FlashSeconds = 0.15f;
    const float BounceSeconds = 0.45f;
    const float LoadingSeconds = 1;

    public SpriteRenderer body = null!;
    public SpriteRenderer yard = null!;
    public SpriteRenderer ring = null!;
    public TriggerViewSpawn dust = null!;
    public Template? smoke;
    public Template? lamp;
    public Template? fire;
    public Color invalidTint = Color.Red;
    public Color selectedRing = Color.White;
    public Color liftedRing = Color.Green;
    public Color refusedRing = Color.Red;

    readonly List<SceneObject> fittings = [];
    bool isTurned;
    bool isGrown;
    bool isDead;
    bool isSelected;
    bool isMarked;
    bool isLifted;
    bool isRefused;
    bool isStale = true;
    Wind? wind;
    BuildingPictures? shownAmong;
    float shownAt;
    float lift;
    float flash;
    float bounce;
    float bounceStrength;

    /// <summary>The end of the sprite's name, which follows the name of the mould's picture.</summary>
    [SceneIgnore]
    public string Variant
    {
        get;
        set => Change(ref field, value);
    } = "";

    string Picture => field ??= GetInParents<Mould>()?.Picture ?? "building/MainBuilding/1";

    /// <summary>A blow tells what it strikes: the home, or what a fence of that level is made of.</summary>
    string HitSound =>
        field ??= Picture.Split('/') switch
        {
            [_, "MainBuilding", ..] => "sfx_hit_home",
            [_, "Fence", "3", ..] => "sfx_hit_stone",
            [_, "Fence", not "1", ..] => "sfx_hit_metal",
            _ => "sfx_hit_wood",
        };
    CoreEntity? Shown => ViewContexts.Core.TryGetEntityWithId(GetInParents<ResourceView>()?.RawValue ?? default);
    bool IsGathered => Shown is { IsGatherableResource: true };
    string Remains =>
        !IsGathered ? $"building/ruin/{(IsLong ? "4x1" : Cells)}"
        : Picture.StartsWith("building/Tree", StringComparison.Ordinal) ? "building/Stump"
        : "terrain/pebbles/0";
    int Cells => Math.Clamp(Math.Max(RawValue.x, RawValue.y), 1, 5);

    /// <summary>Whether this is a long piece of fence. Everything else is square.</summary>
    bool IsLong => RawValue.x != RawValue.y;
    bool IsHeard => IsActiveAndEnabled && body.IsVisible && RawValue != default;

    public void Turn(bool turned) => Change(ref isTurned, turned);

    public void Ripen(bool grown)
    {
        // The fields of a village that has just been loaded were ripe before.
        if (grown && !isGrown && IsHeard && Time.UnscaledNow > shownAt + LoadingSeconds)
            Audio.PlayAt("sfx_notice", Transform.Position);
        Change(ref isGrown, grown);
    }

    public void Select(bool selected)
    {
        if (selected && !isSelected)
            Bounce(0.06f);
        isSelected = selected;
    }

    /// <summary>Rings a building that the repair kit in the player's hand would mend.</summary>
    public void Mark(bool marked) => isMarked = marked;

    public void Lift(bool lifted)
    {
        if (lifted != isLifted && IsHeard)
            Audio.Play(lifted ? "sfx_drag_take" : "sfx_drag_drop");
        Change(ref isLifted, lifted);
    }

    public void Refuse(bool invalid)
    {
        body.Color = invalid ? invalidTint : Color.White;
        Change(ref isRefused, invalid);
    }

    public void Hit(bool hit)
    {
        if (!hit)
            return;

        flash = 1;
        Bounce(0.03f);
        Audio.PlayAt(HitSound, Transform.Position);
    }

    public void Collapse(bool dead)
    {
        if (dead && !isDead && IsHeard)
        {
            dust.Trigger();
            Audio.PlayAt(IsGathered ? "sfx_harvest" : "sfx_collapse", Transform.Position, volume: Cells > 1 ? 1 : 0.5f);
        }
        Change(ref isDead, dead);
    }

    /// <summary>
    /// Bounces and raises dust, for a building that has just been put down or finished. A plan is neither, and a tree
    /// grows back without a sound.
    /// </summary>
    public void Land(string sound)
    {
        Bounce(0.16f);
        dust.Trigger();
        if (Shown is { HasBuildingPrototype: false, IsGatherableResource: false })
            Audio.PlayAt(sound, Transform.Position);
    }

    /// <summary>
    /// Whether the picture covers a point. Its outline is taken to be the footprint, drawn upwards to the top of the
    /// picture.
    /// </summary>
    public bool Covers(Vector3 point)
    {
        if (body is not { Enabled: true, Sprite: { } sprite })
            return false;

        // The numbers below count in cells. x rises to the right and y to the left, so their difference is the way
        // across the picture and their sum the way up. The picture stands on every point of the footprint, as high as
        // it is.
        var cell = BoardSpace.ToWorld(new Vector2(1, 0));
        var (x, y) = ((float)Math.Max(1, RawValue.x), (float)Math.Max(1, RawValue.y));
        var way = point - Transform.Position;
        var across = way.X / cell.X / (wind is null ? 1 : CrownWidth);
        var up = way.Y / cell.Y;
        var height = Math.Max(0, sprite.Bounds.YMax / cell.Y - (x + y) / 2);
        var lowest = Math.Max(up - height, Math.Max(-x - across, across - y));
        var highest = Math.Min(up, Math.Min(x - across, across + y));
        return lowest <= highest;
    }

    protected override void Show()
    {
        isStale = true;
        dust.Size = 0.5f + 0.45f * Cells;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        (shownAt, lift, flash, bounce) = (Time.UnscaledNow, 0, 0, 0);
        wind = Wind.Moves(Picture) ? GetInParents<Wind>() : null;
        Pose();
        (shownAmong = Singletons.Client?.BuildingPictures)?.Add(this);
    }

    protected override void OnDisable() => shownAmong?.Remove(this);

    protected override void OnLateUpdate()
    {
        if (isStale)
            Dress();
        if (wind is not null && body.IsVisible)
            body.Transform.LocalEulerAngles = new(0, 0, isDead ? 0 : wind.LeanAt(Transform.Position));
        if (isSelected || isMarked || isLifted || ring.Enabled || lift + flash + bounce > 0)
            Pose();
    }

    void Change<T>(ref T state, T value)
    {
        isStale |= !EqualityComparer<T>.Default.Equals(state, value);
        state = value;
    }

    void Bounce(float strength) => (bounce, bounceStrength) = (1, strength / MathF.Sqrt(Cells));

    void Pose()
    {
        var seconds = Time.UnscaledDelta;
        lift = float.Lerp(lift, isLifted ? 1 : 0, 1 - MathF.Exp(-LiftRate * seconds));
        (lift, flash, bounce) = (
            lift < 0.01f ? 0 : lift,
            Math.Max(0, flash - seconds / FlashSeconds),
            Math.Max(0, bounce - seconds / BounceSeconds)
        );
        var pulse = 0.5f + 0.5f * MathF.Sin(5 * (float)Time.UnscaledNow);
        var stretch = bounceStrength * bounce * MathF.Sin(3 * MathF.PI * (1 - bounce)) * 2;

        body.Transform.LocalPosition = new(0, LiftHeight * lift, 0);
        body.Transform.LocalScale = new(1 - stretch / 2, 1 + stretch, 1);
        body.Flash =
            0.22f * flash
            + (
                isMarked ? 0.25f * pulse
                : isSelected ? 0.07f * pulse
                : 0
            );
        ring.Enabled = isSelected || isMarked;
        ring.Color = (
            isRefused ? refusedRing
            : isLifted || isMarked ? liftedRing
            : selectedRing
        ).WithAlpha(0.8f + 0.2f * pulse);

        // A building that the player is placing must not be lost behind a roof.
        body.SortingOrder = isLifted || isRefused ? 1 : 0;
    }

    void Dress()
    {
        isStale = false;
        var name = isDead ? Remains : Picture + Variant;
        foreach (var (applies, suffix) in new[] { (isGrown, "-grown"), (isTurned, "-turned") })
        {
            if (applies && Sprites.Has(name + suffix))
                name += suffix;
        }
        yard.Sprite =
            Cells > 1 && !IsLong && !isLifted && !isRefused && wind is null
                ? Sprites.Get($"terrain/yard/{Cells}")
                : null;
        ring.Sprite = Sprites.Get($"mark/footprint/{(IsLong ? $"{RawValue.x}x{RawValue.y}" : Cells)}");
        ring.Transform.LocalScale = new(new Vector2(1 + 0.7f / Cells), 1);

        var sprite = Sprites.Get(name);
        if (sprite == body.Sprite)
            return;

        body.Sprite = sprite;
        fittings.ForEach(DestroyNow);
        fittings.Clear();
        Fit(smoke, "chimney");
        Fit(name == "building/Campfire" ? fire : lamp, "lamp");
    }

    void Fit(Template? fitting, string anchorKind)
    {
        foreach (var anchor in fitting is null ? [] : body.Sprite!.Anchors[anchorKind])
        {
            var made = fitting!.Instantiate(body.Transform);
            made.Transform.LocalPosition = BoardSpace.ToWorld(anchor);
            fittings.Add(made);
        }
    }
}
