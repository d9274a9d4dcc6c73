/*
 * Shows short-lived markers over the board for floating texts and raid resources. A group view
 * prepares a circular pool when enabled, listens for its component and passes each added entity to
 * ComponentAdded. The marker for that entity reads the component in Initialize, starts at age 0
 * through RiseFrom, and rises and fades in DoUpdate. Removal of the component is ignored, since
 * the marker's age alone drives the fade.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows its markers from a ring of that many, which outlasts the clearing of the pools.</summary>
public abstract class FloatingMarkersView<TMarker>(int prepared) : UIEntityGroupEventView<TMarker>
    where TMarker : FloatingMarker
{
    // Whoever asks first decides the kind of a pool, so this comes before the base's request.
    protected override void OnEnable()
    {
        // Without a pool singleton the preparation is skipped and the base is still enabled.
        Singletons.AsyncPool?.Prepare(
            AssetPath.FromPath(ItemPath),
            prepared,
            PoolingTypes.Circular,
            dontClearOnCleanup: true
        );
        base.OnEnable();
    }
}

/// <summary>
/// With a circular pool of 20, a burst of more texts than that has to reuse markers.
/// </summary>
public sealed class FloatingTextView()
    : FloatingMarkersView<FloatingTextEntityStateView>(prepared: 20),
        IFloatingTextGroupEventListener
{
    public void FloatingTextAdded(UIEntityId entityId, FloatingTextComponent component) => ComponentAdded(entityId);

    public void FloatingTextRemoved(UIEntityId entityId, FloatingTextComponent component) { }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.FloatingText;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceFloatingTextGroupEventListener(this);

    protected override bool Filter(UIEntity entity) => entity.HasFloatingText;
}

/// <summary>
/// The ring is larger than that of the texts, 42 against 20.
/// </summary>
public sealed class FloatingRaidResourceView()
    : FloatingMarkersView<FloatingRaidResourceEntityEventView>(prepared: 42),
        IFloatingRaidResourceGroupEventListener
{
    public void FloatingRaidResourceAdded(UIEntityId entityId, FloatingRaidResourceComponent component) =>
        ComponentAdded(entityId);

    public void FloatingRaidResourceRemoved(UIEntityId entityId, FloatingRaidResourceComponent component) { }

    protected override IMatcher<UIEntity> GetMatcher() => UIMatcher.FloatingRaidResource;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceFloatingRaidResourceGroupEventListener(this);

    protected override bool Filter(UIEntity entity) => entity.HasFloatingRaidResource;
}

/// <summary>Rises from a place of the board and fades.</summary>
public abstract class FloatingMarker : UIEntityEventView
{
    const float Rise = 40;

    /// <summary>
    /// Runs from 0 to 1 as a share of despawnTime. With a despawnTime of 2, a step of 0.5 seconds
    /// adds 0.25.
    /// </summary>
    float age;

    BoardPin Pin => field ??= SceneObject.GetOrAdd<BoardPin>();
    CanvasGroup Group => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    public override void DoUpdate()
    {
        ShowAge(age + Time.Delta / despawnTime);
        base.DoUpdate();
    }

    /// <summary>
    /// A reused marker still holds the age of its last showing, so it goes back to 0 here. The
    /// board's X and Y give the place, and the negated Z goes to the pin as a separate value.
    /// </summary>
    protected void RiseFrom(Vector3 boardPosition)
    {
        ShowAge(0);
        Pin.Place(new(boardPosition.X, boardPosition.Y), -boardPosition.Z);
    }

    /// <summary>
    /// The only place that writes age, so lift and alpha stay in step with it. The cap at 1 keeps a
    /// long last frame from overshooting. At age 0.5 the eased lift is 0.75 * 40 = 30 and alpha is
    /// still 1; the fade fills only the last quarter.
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
