/*
 * Lifts a marker from a place on the board and fades it out over despawnTime, for texts and for
 * raid resources. A subclass reads its component in Initialize, calls RiseFrom to reset the age
 * and place the pin, and fills its views. DoUpdate then advances the age, and CleanUp empties the
 * views.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Rises from a place of the board and fades.</summary>
public abstract class FloatingMarker : UIEntityEventView
{
    const float Rise = 40;

    /// <summary>
    /// Share of the lifetime that has passed, from 0 to 1, not seconds.
    /// </summary>
    float age;

    BoardPin Pin => field ??= SceneObject.GetOrAdd<BoardPin>();
    CanvasGroup Group => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    public override void DoUpdate()
    {
        ShowAge(age + Time.Delta / despawnTime);
        base.DoUpdate();
    }

    protected void RiseFrom(Vector3 boardPosition)
    {
        ShowAge(0);
        Pin.Place(new(boardPosition.X, boardPosition.Y), -boardPosition.Z);
    }

    /// <summary>
    /// Alpha stays at 1 up to age 0.75 and then falls evenly: age 0.9 gives 4 * 0.1 = 0.4.
    /// </summary>
    void ShowAge(float share)
    {
        age = Math.Min(1, share);
        (Pin.lift, Group.Alpha) = (Rise * Ease.OutQuad.Apply(age), Math.Min(1, 4 * (1 - age)));
    }
}

public sealed class FloatingTextEntityStateView : FloatingMarker
{
    public StringViews textViews = new();
    public StringViews identifierViews = new();

    protected override void Initialize(UIEntity entity)
    {
        RiseFrom(entity.FloatingText.WorldPosition);
        (identifierViews.Value, textViews.Value) = (entity.FloatingText.Identifier, entity.FloatingText.Text);
    }

    protected override void CleanUp() => Views.Clear(identifierViews, textViews);
}

public sealed class FloatingRaidResourceEntityEventView : FloatingMarker
{
    public EnumViews identifierViews = new();

    protected override void Initialize(UIEntity entity)
    {
        RiseFrom(entity.FloatingRaidResource.WorldPosition);
        identifierViews.Value = entity.FloatingRaidResource.Identifier;
    }

    protected override void CleanUp() => identifierViews.Clear();
}
