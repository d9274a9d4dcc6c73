namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The body of a survivor or an enemy, with the clips of its mould's picture. Its object has an animator.</summary>
public sealed class Figure : DioramaBehaviour
{
    const float FlashSeconds = 0.08f;
    const float FlyingHeight = 1.2f;
    const float FadeRate = 9;
    const float LyingSeconds = 1.1f;

    /// <summary>A body stands at most this many cells beside its place, in either direction.</summary>
    const float MostAside = 0.22f;

    // A hidden body is dark, with a rim that can just be made out.
    static readonly Color hiddenColor = Color.FromRgb(0x283048).WithAlpha(0.65f);
    static readonly Color hiddenHighlight = Color.FromRgb(0x8CB060).WithAlpha(0.6f);
    static readonly Color markedColor = Color.FromRgb(0xFF9A86);
    static readonly Color markedHighlight = Color.FromRgb(0xFFE88C);

    // Clothes and skin of a crowd: as drawn, dusty, mossy, bluish, rusty, dark.
    static readonly Color[] tints =
    [
        Color.White,
        Color.FromRgb(0xDCC49C),
        Color.FromRgb(0xBCD8AC),
        Color.FromRgb(0xB4C6EC),
        Color.FromRgb(0xE6B8AA),
        Color.FromRgb(0xC0BCC6),
    ];

    /// <summary>The clip of the atlas that the first special state plays.</summary>
    public string special01 = "special01";

    /// <summary>The shadow of the body while it flies.</summary>
    public SceneObject? groundMark;

    /// <summary>
    /// The colour of the rim and the silhouette by which the body is found at night, unless it hides or is dead.
    /// </summary>
    public Color highlight = Color.Clear;

    Color tint = Color.White;
    float flash;
    bool isHidden;
    bool isMarked;
    float? diedAt;

    public SpriteRenderer Body => field ??= Get<SpriteRenderer>()!;

    /// <summary>The name of the body's picture, such as "unit/Zombie".</summary>
    [SceneIgnore]
    public string Picture => field ??= GetInParents<Mould>()?.Picture ?? "unit/Zombie";

    string CallSound => field ??= SoundOf("call");
    string DeathSound => field ??= SoundOf("die");
    string RageSound => field ??= SoundOf("rage");

    /// <summary>
    /// Makes the state machine for the body's clips. Those that aren't given are the clips of its picture.
    /// </summary>
    public IUnitAnimationStateMachine CreateStateMachine(
        DioramaAnimationClips? idle = null,
        DioramaAnimationClips? walk = null,
        DioramaAnimationClips? attack = null,
        DioramaAnimationClips? firstSpecial = null,
        DioramaAnimationClips? secondSpecial = null,
        AnimationClip? death = null
    ) =>
        new DioramaAnimatorStateMachine(
            Get<Animator>()!,
            idle ?? Clips("idle"),
            walk ?? Clips("walk"),
            attack ?? Clips("attack"),
            firstSpecial ?? Clips(special01),
            secondSpecial ?? Clips("special02"),
            death
        )
        {
            DeathAnimationClips = death is null ? Clips("die") : null,
        };

    /// <summary>Plays an idle clip, for a figure that no view steers.</summary>
    public void Stand() => Get<Animator>()!.Play($"{Picture}/idle/{EngineRandom.Shared.Next(5, 8)}");

    /// <summary>
    /// Gives the body a tint, a size and a place by which it differs from others of its kind. The same number gives the
    /// same.
    /// </summary>
    public void Individualise(int number)
    {
        // The numbers of a wave follow each other in even steps, which would show as a pattern.
        var mixed = (uint)number * 2654435769;
        tint = tints[(mixed >> 8) % (uint)tints.Length];
        Transform.LocalScale = new(0.9f + 0.2f * (mixed >> 24) / byte.MaxValue);

        // Crowds come in even rows. A step to the side makes them look less like soldiers.
        GetInParents<SortingGroup>()?.Transform.LocalPosition = BoardSpace.ToWorld(
            new Vector2((mixed >> 4) % 16 - 7.5f, mixed % 16 - 7.5f) * (MostAside / 7.5f)
        );
    }

    public void Flash() => flash = FlashSeconds;

    public void Hide(bool hidden) => isHidden = hidden;

    public void Mark(bool marked) => isMarked = marked;

    public void Fly(bool flies)
    {
        Transform.LocalPosition = new(0, flies ? BoardSpace.Rise(FlyingHeight) : 0, 0);
        Body.CastsShadow = !flies;
        groundMark?.SetActive(flies);
    }

    public void Call() => Audio.PlayAt(CallSound, Transform.Position, volume: 0.7f);

    /// <summary>Roars, for one who flies into a rage.</summary>
    public void Roar() => Audio.PlayAt(RageSound, Transform.Position);

    public void Die()
    {
        diedAt = (float)Time.Now;
        groundMark?.SetActive(false);
        Audio.PlayAt(DeathSound, Transform.Position);
    }

    // The body fades in, so that nobody is seen to pop up.
    protected override void OnEnable() =>
        (Body.Color, Body.Flash, flash, diedAt) = (Body.Color.WithAlpha(0), 0, 0, null);

    protected override void OnUpdate()
    {
        var wanted =
            isHidden ? hiddenColor
            : isMarked ? markedColor
            : tint;
        if (Time.Now > diedAt + LyingSeconds)
            wanted = wanted.WithAlpha(0);
        Body.Color = Color.Lerp(Body.Color, wanted, 1 - MathF.Exp(-FadeRate * Time.UnscaledDelta));
        Body.Highlight =
            diedAt is not null ? Color.Clear
            : isHidden ? hiddenHighlight
            : isMarked ? markedHighlight
            : highlight * tint;
        Body.Flash = flash > 0 ? 0.7f : 0;
        flash -= Time.UnscaledDelta;
    }

    string SoundOf(string occasion) =>
        $"sfx_{Picture.Split('/', '-')[1].ToLowerInvariant()}_{occasion}" is var own && Audio.Has(own)
            ? own
            : $"sfx_zombie_{occasion}";

    DioramaAnimationClips Clips(string action)
    {
        return new()
        {
            RightAnimation = Towards(0),
            UpRightAnimation = Towards(1),
            UpAnimation = Towards(2),
            UpLeftAnimation = Towards(3),
            LeftAnimation = Towards(4),
            DownLeftAnimation = Towards(5),
            DownAnimation = Towards(6),
            MiddleAnimation = Towards(6),
            DownRightAnimation = Towards(7),
        };

        AnimationClip? Towards(int direction) => Sprites.FindClip($"{Picture}/{action}/{direction}");
    }
}
