using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A handful of icons that jump out at the start of a route and fly in an arc to its end, or to a site that they pay for.</summary>
public sealed class FlightView : TriggerView
{
    const float JumpSeconds = 0.25f;
    const float ArcSeconds = 0.7f;
    const float SecondsApart = 0.06f;
    const float JumpDistance = 44;

    /// <summary>The icons that fly. The first one leads, and may carry a label.</summary>
    public List<Image> icons = [];
    public TutorialDragHandEntityStateView route = null!;

    Vector2? site;
    bool isFlying;
    Pixel start;
    string sound = "";
    float seconds;
    float firstAngle;
    int count;
    int landed;

    public SceneEvent Arrived { get; } = new();

    [SceneIgnore]
    public void Carry(RewardObjectType type, int amount, Vector2 boardPosition)
    {
        (site, amount) = amount < 0 ? (boardPosition, -amount) : ((Vector2?)null, amount);
        var name = type switch
        {
            RewardObjectType.PlayerXP => "experience",
            RewardObjectType.Gems => "gem",
            RewardObjectType.WeaponParts => "weaponParts",
            RewardObjectType.DunmarrowCoin => "gold",
            _ => type.ToString().ToLowerInvariant(),
        };
        var isExperience = type == RewardObjectType.PlayerXP;
        var (sprite, color) = type switch
        {
            RewardObjectType.PlayerXP => ("ui/sign/star", new Color(0.45f, 0.78f, 1)),
            // The coin counts for the week's challenge, and is no money.
            RewardObjectType.DunmarrowCoin => ("ui/sign/medal", new Color(1, 0.82f, 0.3f)),
            _ => ($"icon/{name}", Color.White),
        };
        foreach (var icon in icons)
            (icon.Sprite, icon.Color) = (Sprites.Get(sprite), color);

        // Kinds that leave one place together jump in different directions.
        firstAngle = isExperience ? MathF.PI * 0.9f : MathF.PI * 0.1f + (int)type % 3 * 0.6f;
        (sound, count) = (
            $"sfx_collect_{name}",
            Math.Clamp(1 + (int)MathF.Sqrt(amount), 1, Math.Min(amount, icons.Count))
        );
    }

    public override void Clear()
    {
        (site, isFlying, count) = (null, false, 0);
        foreach (var icon in icons)
            Alive(icon)?.SceneObject.SetActive(false);
    }

    protected override void OnTrigger() =>
        (start, seconds, landed, isFlying) = (new(route.From.Value.X, route.From.Value.Y), 0, 0, true);

    protected override void OnUpdate()
    {
        if (isFlying)
        {
            seconds += Time.UnscaledDelta;
            Move();
            while (landed < count && seconds >= JumpSeconds + ArcSeconds + landed * SecondsApart)
                Land();
        }
        else if (count > 0)
        {
            // One end of the route was gone before the flight could start, so the reward counts as arrived.
            Arrived.Invoke();
        }
    }

    void Move()
    {
        var unit = Transform.LossyScale.Y;
        var end =
            site is { } cell && Camera.Main is { } camera
                ? camera.ToScreen(BoardSpace.ToWorld(cell))
                : new(route.To.Value.X, route.To.Value.Y);
        // Up there an upward jump would lead off the screen.
        var isAtTop = start.Y > Screen.Height - 2 * JumpDistance * unit;
        for (var i = 0; i < count; i++)
        {
            var jump = Ease.OutBack.Apply(Math.Min(1, seconds / JumpSeconds));
            var arc = Ease.InOutQuad.Apply(Math.Clamp((seconds - JumpSeconds - i * SecondsApart) / ArcSeconds, 0, 1));
            var (sin, cos) = MathF.SinCos(firstAngle + i * 2.4f);
            var from =
                start
                + new Pixel(cos, sin + (isAtTop ? -1.6f : 0.6f))
                    * (JumpDistance * unit * jump * (i == 0 ? 1.2f : 0.7f));
            var bend = new Pixel(float.Lerp(from.X, end.X, 0.85f), float.Lerp(from.Y, end.Y, 0.15f));
            var at = Pixel.Lerp(Pixel.Lerp(from, bend, arc), Pixel.Lerp(bend, end, arc), arc);
            icons[i].SceneObject.SetActive(arc < 1);
            icons[i].Transform.Position = new(at, 0);
            icons[i].Transform.LocalScale = new(float.Lerp(0.3f, 1, jump) - 0.2f * arc);
        }
    }

    void Land()
    {
        if (landed++ == 0 && sound != "")
        {
            Audio.Play(sound);
            if (
                site is null
                && route.ReferenceInteractableUI
                    is DioramaBehaviour { IsDestroyed: false, Transform.Parent: { } counter }
            )
                counter.SceneObject.GetOrAdd<TriggerViewPop>().Trigger();
        }
        if (landed == count)
            Arrived.Invoke();
    }
}
