/*
 * Each true flag starts a tween from HitColor to RestingColor, and false is ignored. The
 * subclasses supply the two colours, either fixed or made from the sprite's present colour with
 * another alpha. Enabling puts the sprite in its resting colour, and disabling ends a running
 * tween.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Flashes a sprite: each true gives it a colour from which it fades back.</summary>
public abstract class BoolViewGetHitAnimation : BoolEventView
{
    public float animLength;

    Tween? fading;

    public SpriteRenderer Sprite
    {
        get => field = Found(field);
        set;
    }

    protected abstract Color HitColor { get; }
    protected abstract Color RestingColor { get; }
    /// <summary>
    /// Two hits in a row both arrive as true, and the second must flash too.
    /// </summary>
    protected override bool UpdateOnEqualValue => true;

    protected override void Show()
    {
        if (!Value)
            return;
        // The old tween must stop first, or two would write the same colour.
        fading?.Kill();
        Sprite.Color = HitColor;
        fading = Tween.Color(Sprite, RestingColor, animLength);
    }

    protected override void OnEnable() => Sprite.Color = RestingColor;

    protected override void OnDisable() => fading?.Kill(complete: true);
}

public sealed class BoolViewGetHitAlphaAnimation : BoolViewGetHitAnimation
{
    public float effectStrength;
    public float targetStrength = 1;

    /// <summary>
    /// Computed at each read, so the sprite keeps the red, green and blue it has then and only its
    /// alpha flashes.
    /// </summary>
    protected override Color HitColor => Sprite.Color.WithAlpha(effectStrength);
    protected override Color RestingColor => Sprite.Color.WithAlpha(targetStrength);
}

public sealed class BoolViewGetHitColorAnimation : BoolViewGetHitAnimation
{
    public Color startColor = Color.White;
    public Color endColor = Color.White;

    protected override Color HitColor => startColor;
    protected override Color RestingColor => endColor;
}
