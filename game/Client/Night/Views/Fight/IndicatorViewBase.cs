namespace Wrenfield.Dunmarrow.Diorama;

public abstract class IndicatorViewBase : DioramaBehaviour
{
    const float HeadHeight = 1.8f;

    /// <summary>The width of a critical hit with three digits, in units of the interface.</summary>
    const float Width = 60;

    public ReturnObjectToPoolAfterTime? returnObjectComponent;
    public BoardPin? pin;
    public BoolViews showIndicatorViews = new();

    /// <summary>In cells of the board.</summary>
    public Vector3Views positionViews = new();

    /// <summary>A pool may hand out an indicator that still shows, so its motion starts by this and not by enabling.</summary>
    public TriggerViews shownViews = new();

    /// <summary>Sends the indicator back to its pool after the time that its own component names.</summary>
    [SceneIgnore]
    public void SetupObjectReturn(IAsyncResult<SceneObject> job) =>
        returnObjectComponent?.SetUp(job, returnObjectComponent.time);

    protected void ShowAt(Vector2 position)
    {
        positionViews.Value = new(position.Convert(), 0);
        showIndicatorViews.Value = true;
        var place = Host.Service<IndicatorPlaces>().Take(position, HeadHeight, Width * Transform.LossyScale.X);
        pin?.Place(place, HeadHeight);
        shownViews.Trigger();
    }
}

public sealed class HitIndicatorView : IndicatorViewBase
{
    public FloatViews damageStringView = new();

    public void InitializeListener(float damage, Vector2 position)
    {
        damageStringView.Value = damage;
        ShowAt(position);
    }
}

public sealed class EffectUIMessageView : IndicatorViewBase
{
    public StringViews effectIdViews = new();

    public void InitializeListener(TemplateId effectId, Vector2 position)
    {
        effectIdViews.Value = effectId.value;
        ShowAt(position);
    }

    protected override void OnDisable() => Views.Clear(showIndicatorViews, positionViews, effectIdViews);
}

/// <summary>Keeps words and numbers that rise from the same place side by side, and off the guards.</summary>
sealed class IndicatorPlaces
{
    const float Seconds = 0.8f;
    const int Tries = 9;

    static readonly Vector2 aStepAside = new(1, -1);

    readonly List<(float Until, Vector2 Position)> taken = [];

    /// <summary>The nearest free place, to the left or the right on the screen.</summary>
    /// <param name="width">What each takes of the screen, in pixels. From afar that is more than a cell.</param>
    public Vector2 Take(Vector2 position, float height, float width)
    {
        taken.RemoveAll(static place => place.Until < Time.UnscaledNow);
        var reach = Camera.Main is { } camera
            ? width / (BoardSpace.ToWorld(aStepAside).Length() * camera.PixelsPerUnit)
            : 1;
        var free = position;
        for (var i = 1; i < Tries && IsTaken(free, height, reach); i++)
        {
            var aside = reach * ((i + 1) / 2) * (i % 2 == 0 ? -1 : 1);
            free = position + aStepAside * aside;
        }
        taken.Add((Time.UnscaledNow + Seconds, free));
        return free;
    }

    static bool MeetsGuard(Vector2 position, float height)
    {
        if (Camera.Main is not { } camera)
            return false;

        // A place is as wide as a number of two digits, and as high as that rises.
        var (low, high) = (BoardSpace.ToWorld(position, height), BoardSpace.ToWorld(position, height + 1));
        var (from, to) = (camera.ToScreen(low), camera.ToScreen(high));
        var rise = to.Y - from.Y;
        var area = Rect.Around((from + to) / 2, new(rise, rise));
        return EngineHost.Current.Service<GuardFigures>().FindIn(area, camera) is not null;
    }

    bool IsTaken(Vector2 position, float height, float reach)
    {
        foreach (var place in taken)
        {
            if (Vector2.Distance(place.Position, position) < reach)
                return true;
        }
        return MeetsGuard(position, height);
    }
}
