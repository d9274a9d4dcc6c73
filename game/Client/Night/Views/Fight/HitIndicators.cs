/*
 * Lets damage numbers and effect messages rise from places on the board. Each sealed listener view
 * waits for one kind of event and calls Spawn, directly or through ShowDamage. Spawn asks the pool
 * for an indicator, runs the given setup on it and starts the timer for its return. The setup
 * stores the value and ends in ShowAt, which has IndicatorPlaces choose a spot away from recent
 * indicators and from the guards.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets a word or number rise from the board.</summary>
public abstract class IndicatorsViewBase(string assetName) : DioramaBehaviour
{
    const float Seconds = 2;

    public string objectUiAssetId = $"Moulds/DunmarrowEngineMoulds/PoolResources/UI/{assetName}.mould";

    IListenerHandle? listener;

    protected abstract void InitializeListener(IListenerHandle listener);

    /// <summary>
    /// The pool answers later, so the setup passed in should carry its values with it and not look
    /// them up again.
    /// </summary>
    protected void Spawn<TView>(Action<TView> show)
        where TView : IndicatorViewBase
    {
        var job = Singletons.AsyncPool.TryGetAsync(AssetPath.FromPath(objectUiAssetId), Transform);
        job.AddCallback(() =>
        {
            // A cancelled request, or an object without the wanted component, shows nothing.
            if (job.IsCancelled || job.Result?.Get<TView>() is not { } indicator)
                return;
            // The view may have been disabled while the request ran. OnDisable has already removed
            // the children by then, so a late arrival is destroyed here.
            if (!IsActiveAndEnabled)
            {
                Destroy(indicator.SceneObject);
                return;
            }
            show(indicator);
            // A pooled object may still have this component from its last use, so one is added
            // only if it is missing.
            indicator.SceneObject.GetOrAdd<ReturnObjectToPoolAfterTime>().SetUp(indicator.SceneObject, Seconds);
        });
    }

    /// <summary>
    /// Gives up without a word if the hit or its target is gone, or if the target has no transform
    /// to rise from. The damage is calculated at this moment from both entities, and only the
    /// number and the position go into the callback.
    /// </summary>
    protected void ShowDamage(CoreEntityId hitId)
    {
        if (
            Core.TryGetEntityWithId(hitId) is not { } hit
            || Core.TryGetEntityWithId(hit.Damage.TargetEntityId) is not { HasTransform: true } target
        )
            return;

        var damage = Singletons.CalculateDamageService.CalculateDamage(
            Core,
            Meta,
            hit,
            target,
            Singletons.BonusesService
        );
        var position = target.Transform.Value.Position;
        Spawn<HitIndicatorView>(view => view.InitializeListener(damage, position));
    }

    protected override void OnEnable() => InitializeListener(ListenerHandles.Take(ref listener));

    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        // Goes backwards so that a removed child can't shift the ones still to be visited.
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
            Destroy(Transform.Children[i].SceneObject);
    }
}

public sealed class HitCritIndicatorsView()
    : IndicatorsViewBase("HitCritIndicator_View"),
        ICriticalHitAndDamageGroupEventListener
{
    public void CriticalHitAndDamageAdded(CoreEntityId entityId) => ShowDamage(entityId);

    public void CriticalHitRemoved(CoreEntityId entityId) { }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<ICriticalHitAndDamageGroupEventListener>(this);
}

/// <summary>
/// Misses go through ShowDamage as well, so they differ from critical hits only in the event and
/// the asset.
/// </summary>
public sealed class HitMissIndicatorsView()
    : IndicatorsViewBase("HitMissIndicator_View"),
        IMissAndDamageGroupEventListener
{
    public void MissAndDamageAdded(CoreEntityId entityId) => ShowDamage(entityId);

    public void MissAndDamageRemoved(CoreEntityId entityId) { }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.Add<IMissAndDamageGroupEventListener>(this);
}

public sealed class EffectUIMessagesView()
    : IndicatorsViewBase("SkillIndicator_View"),
        IEffectCreatesUIMessageGroupEventListener
{
    public void EffectCreatesUIMessageAdded(CoreEntityId entityId, EffectCreatesUIMessageComponent component)
    {
        var (effectId, position) = (component.EffectId, component.Position);
        Spawn<EffectUIMessageView>(view => view.InitializeListener(effectId, position));
    }

    public void EffectCreatesUIMessageRemoved(CoreEntityId entityId, EffectCreatesUIMessageComponent component) { }

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.AddEffectCreatesUIMessageGroupEventListener(this);
}

public abstract class IndicatorViewBase : DioramaBehaviour
{
    const float HeadHeight = 1.8f;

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

    /// <summary>
    /// The position view gets the true place, while the pin gets the free one beside it. The
    /// trigger comes last, so the motion starts with everything set.
    /// </summary>
    protected void ShowAt(Vector2 position)
    {
        positionViews.Value = new(position.Convert(), 0);
        showIndicatorViews.Value = true;
        pin?.Place(Host.Service<IndicatorPlaces>().Take(position, HeadHeight), HeadHeight);
        shownViews.Trigger();
    }
}

public sealed class HitIndicatorView : IndicatorViewBase
{
    public FloatViews damageStringView = new();

    public void InitializeListener(float damage, Vector2 position)
    {
        // Set before ShowAt, which starts the motion.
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

    /// <summary>
    /// Empties the views when the indicator is disabled, so its next use doesn't begin with the old
    /// message.
    /// </summary>
    protected override void OnDisable() => Views.Clear(showIndicatorViews, positionViews, effectIdViews);
}

/// <summary>Keeps words and numbers that rise from the same place side by side, and off the guards.</summary>
sealed class IndicatorPlaces
{
    const float Seconds = 0.8f;
    /// <summary>
    /// Serves both as the least distance between two places and as the step between tries, in
    /// cells.
    /// </summary>
    const float Reach = 0.7f;
    const int Tries = 9;

    readonly List<(float Until, Vector2 Position)> taken = [];

    /// <summary>The nearest free place, to the left or the right on the screen.</summary>
    public Vector2 Take(Vector2 position, float height)
    {
        // Places older than their 0.8 seconds are dropped first, in unscaled time, so game speed
        // has no effect on them.
        taken.RemoveAll(static place => place.Until < Time.UnscaledNow);
        var free = position;
        // Tries the wanted place first and then up to eight others. The eighth is used without a
        // check, so a crowded spot still gets an answer.
        for (var i = 1; i < Tries && IsTaken(free, height); i++)
        {
            // The integer division makes the steps grow by pairs, with alternating sides: 0.7,
            // -0.7, 1.4, -1.4, up to -2.8. Since x and y move in opposite directions, the first
            // step is about 0.99 cells long, which is more than Reach.
            var aside = Reach * ((i + 1) / 2) * (i % 2 == 0 ? -1 : 1);
            free = position + new Vector2(aside, -aside);
        }
        taken.Add((Time.UnscaledNow + Seconds, free));
        return free;
    }

    /// <summary>
    /// Compares in pixels of the screen, because a guard's body can cover a place that lies on
    /// another cell. Without a main camera no guard is in the way.
    /// </summary>
    static bool MeetsGuard(Vector2 position, float height)
    {
        if (Camera.Main is not { } camera)
            return false;

        // A place is as wide as a number of two digits, and as high as that rises.
        var (low, high) = (BoardSpace.ToWorld(position, height), BoardSpace.ToWorld(position, height + 1));
        var (from, to) = (camera.ToScreen(low), camera.ToScreen(high));
        // One unit of height, as seen on the screen, gives both sides of the square.
        var rise = to.Y - from.Y;
        var area = Rect.Around((from + to) / 2, new(rise, rise));
        return EngineHost.Current.Service<GuardFigures>().FindIn(area, camera) is not null;
    }

    bool IsTaken(Vector2 position, float height)
    {
        foreach (var place in taken)
        {
            if (Vector2.Distance(place.Position, position) < Reach)
                return true;
        }
        // Guards are only looked at once no recent indicator is too near.
        return MeetsGuard(position, height);
    }
}
