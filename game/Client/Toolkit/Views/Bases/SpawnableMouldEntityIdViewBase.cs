/*
 * Replaces the base's binding with a pooled child: each change of the id gives the old child back,
 * then requests a new one unless the id is empty. The child arrives in BindChild, at once or after
 * loading, and does its own listening, so InitializeListener stays empty.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes a whole view from a template when it gets an id, and hands the id on to it.</summary>
public abstract class SpawnableMouldEntityIdViewBase<TEntityStateView, TEntityId> : EntityStateViewBase<TEntityId>
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public string objectUiAssetId = "";

    /// <summary>Called with each child once it has its id.</summary>
    public Action<TEntityStateView>? OnReady;

    readonly SceneObjectCreator creator = new();

    /// <inheritdoc cref="ChildViewsBehaviour.Item"/>
    public Template? Item { get; set; }

    protected virtual Transform UseAsParent => Transform;

    /// <summary>
    /// A template in Item wins over objectUiAssetId; PathOf also registers it with the pools.
    /// </summary>
    protected virtual string GetAssetPath(TEntityId entityId) =>
        Item is null ? objectUiAssetId : PooledTemplates.PathOf(Item);

    protected override IProgressResult? OnValueChanged()
    {
        // Must come before the request, because the creator holds one object and logs an error if
        // it is set up while still holding a job.
        CleanUp();
        if (!RawValue.IsEmpty())
            creator.Setup<TEntityStateView>(BindChild, GetAssetPath(RawValue), UseAsParent);
        return null;
    }

    protected override void InitializeListener(TEntityId identifier, IListenerHandle listener) { }

    /// <summary>
    /// A child that has arrived is cleared before it returns to the pool; for one still loading,
    /// the request is dropped and BindChild never runs.
    /// </summary>
    protected override void CleanUp() => creator.Clear<TEntityStateView>(static child => child.Clear());

    void BindChild(TEntityStateView child)
    {
        child.Setup(RawValue);
        OnReady?.Invoke(child);
    }
}

public class SpawnableMouldCoreEntityIdView : SpawnableMouldEntityIdViewBase<CoreEntityStateView, CoreEntityId>;

public class SpawnableMouldMetaEntityIdView : SpawnableMouldEntityIdViewBase<MetaEntityStateView, MetaEntityId>;

public class SpawnableMouldUIEntityIdView : SpawnableMouldEntityIdViewBase<UIEntityStateView, UIEntityId>;

public class SpawnableMouldIAPEntityIdView : SpawnableMouldEntityIdViewBase<IAPEntityStateView, IAPEntityId>;
