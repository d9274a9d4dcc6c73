/*
 * Turns a hit into a number over its target. While enabled, a subclass listens for hits and passes
 * their ids to ShowDamage, which works out damage and position and lets Spawn ask the pool for an
 * indicator. That arrives in a callback, where it is filled first and then given its time to
 * return.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets a word or number rise from the board.</summary>
public abstract class IndicatorsViewBase(string assetName) : DioramaBehaviour
{
    const float Seconds = 2;

    public string objectUiAssetId = $"Moulds/DunmarrowEngineMoulds/PoolResources/UI/{assetName}.mould";

    IListenerHandle? listener;

    protected abstract void InitializeListener(IListenerHandle listener);

    protected void Spawn<TView>(Action<TView> show)
        where TView : IndicatorViewBase
    {
        var job = Singletons.AsyncPool.TryGetAsync(AssetPath.FromPath(objectUiAssetId), Transform);
        job.AddCallback(() =>
        {
            if (job.IsCancelled || job.Result?.Get<TView>() is not { } indicator)
                return;
            // The request may finish after OnDisable has emptied the children, so an indicator
            // that comes too late is destroyed here, or it would stay behind.
            if (!IsActiveAndEnabled)
            {
                Destroy(indicator.SceneObject);
                return;
            }
            show(indicator);
            indicator.SceneObject.GetOrAdd<ReturnObjectToPoolAfterTime>().SetUp(indicator.SceneObject, Seconds);
        });
    }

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
        // Damage and position are taken before the wait, so the callback needs neither entity to
        // exist still.
        var position = target.Transform.Value.Position;
        Spawn<HitIndicatorView>(view => view.InitializeListener(damage, position));
    }

    protected override void OnEnable() => InitializeListener(ListenerHandles.Take(ref listener));

    protected override void OnDisable()
    {
        ListenerHandles.Return(ref listener);
        // Counts down, so that a child leaving the list does not shift those still to come.
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
            Destroy(Transform.Children[i].SceneObject);
    }
}
