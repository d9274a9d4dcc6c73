/*
 * Gives a scrolling list its element views at once, while the objects behind them may come later.
 * Both factories make a wrapper, set its values and call Load, which asks the creator for an
 * object; when that arrives, OnReady copies the wrapper's values to it and the entity view is set
 * up with the id. One factory works by index and borrows its entity ids from a provider; the other
 * reads the id from the element. Removing a wrapper clears its entity view and disposes its
 * creator.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Stands for an element's object while that loads, and binds its entity view when it has come.</summary>
abstract class AsyncScrollSnapView<TEntityId>(TEntityId entityId) : IDisposable
    where TEntityId : struct, IEntityId<TEntityId>
{
    readonly SceneObjectCreator creator = new()
    {
        ReportMissing = static error => Log.Error($"ScrollSnapEntityGroupStateView job hat exception: {error}"),
    };

    public TEntityId EntityId => entityId;

    public void Load(Type stateViewType, AssetPath asset, Transform parent) =>
        creator.Setup(
            stateViewType,
            found =>
            {
                // The list's values reach the object first and the entity is bound after that, so
                // whatever Setup sets off finds them already there.
                var view = (EntityStateViewBase<TEntityId>)found;
                OnReady(view.SceneObject, parent);
                view.Setup(entityId);
            },
            asset.path,
            parent
        );

    public void Dispose()
    {
        creator.Clear<EntityStateViewBase<TEntityId>>(static view => view.Clear());
        creator.Dispose();
    }

    protected abstract void OnReady(SceneObject root, Transform parent);
}

/// <summary>Asks which entity stands at an index, and takes an object for it from the pools.</summary>
public sealed class AsyncPoolScrollSnapFactory<TEntityId>(
    Func<TEntityId, AssetPath> getAssetPath,
    Func<TEntityId, Type> getEntityStateViewType,
    Transform parent,
    float estimatedSize,
    IEntityIdForIndexProvider<TEntityId> provider,
    bool invert
) : IScrollSnapIndexViewFactory
    where TEntityId : struct, IEntityId<TEntityId>
{
    public float EstimatedSize => estimatedSize;

    public IScrollSnapIndexViewInternal CreateFor(int index)
    {
        // Each id required here is given back in Remove, even one that is not positive and for
        // which nothing was loaded.
        var id = provider.RequireEntityIdForIndex(index);
        var view = new AsyncSceneObjectScrollSnapElementView(id)
        {
            Index = index,
            Invert = invert,
            Size = estimatedSize,
        };

        // A place without an entity stays a gap.
        if (id.value > 0)
            view.Load(getEntityStateViewType(id), getAssetPath(id), parent);
        return view;
    }

    public void Remove(IScrollSnapIndexViewInternal view)
    {
        // A view of another type is refused before anything is released.
        var own =
            view as AsyncSceneObjectScrollSnapElementView
            ?? throw new InvalidElementViewTypeException(view, typeof(AsyncSceneObjectScrollSnapElementView));
        // The provider gets the view's current index along with the id, so a change to Index after
        // CreateFor also changes what is released here.
        provider.ReleaseEntityId(own.EntityId, own.Index);
        own.Dispose();
    }

    sealed class AsyncSceneObjectScrollSnapElementView(TEntityId id)
        : AsyncScrollSnapView<TEntityId>(id),
            IScrollSnapIndexViewInternal
    {
        /// <summary>
        /// Null until the object has come. Up to then the setters below only store their values;
        /// afterwards they also pass them on.
        /// </summary>
        GenericScrollSnapElementDioramaViewBase? loaded;

        public int Index
        {
            get;
            set
            {
                field = value;
                loaded?.Index = value;
            }
        }

        public bool Invert
        {
            get;
            set
            {
                field = value;
                loaded?.Invert = value;
            }
        }

        public float Size
        {
            get;
            set
            {
                field = value;
                loaded?.Size = value;
            }
        }

        public float Position
        {
            get;
            set
            {
                field = value;
                loaded?.Position = value;
            }
        }

        protected override void OnReady(SceneObject root, Transform parent)
        {
            // Catches up on what was set during loading, for example a Position assigned just
            // after CreateFor returned.
            loaded = GenericScrollSnapElementDioramaViewBase.On(root, parent);
            (loaded.Index, loaded.Invert, loaded.Size, loaded.Position) = (Index, Invert, Size, Position);
        }
    }
}

/// <summary>Takes an object from the pools for the entity of an element.</summary>
public sealed class AsyncPoolScrollSnapFactory<TEntityStateView, TEntityId>(
    AssetPath assetPath,
    Transform parent,
    float estimatedSize
) : IScrollSnapElementViewFactory<EntityScrollSnapElement<TEntityId>>
    where TEntityStateView : EntityStateViewBase<TEntityId>
    where TEntityId : struct, IEntityId<TEntityId>
{
    public float EstimatedSize => estimatedSize;

    public IScrollSnapElementViewInternal<EntityScrollSnapElement<TEntityId>> CreateFor(
        EntityScrollSnapElement<TEntityId> element
    )
    {
        // Element is set before Load, so it is ready to be copied whenever the object arrives,
        // even during the call to Load.
        var view = new AsyncSceneObjectScrollSnapElementView(element.entityId) { Element = element };
        view.Load(typeof(TEntityStateView), assetPath, parent);
        return view;
    }

    public void Remove(IScrollSnapElementViewInternal<EntityScrollSnapElement<TEntityId>> view)
    {
        var own =
            view as AsyncSceneObjectScrollSnapElementView
            ?? throw new InvalidElementViewTypeException(view, typeof(AsyncSceneObjectScrollSnapElementView));
        // Takes the element away from a loaded view before Dispose gives up its object.
        own.Element = null;
        own.Dispose();
    }

    sealed class AsyncSceneObjectScrollSnapElementView(TEntityId id)
        : AsyncScrollSnapView<TEntityId>(id),
            IScrollSnapElementViewInternal<EntityScrollSnapElement<TEntityId>>
    {
        ScrollSnapElementDioramaViewBase? loaded;

        public EntityScrollSnapElement<TEntityId>? Element
        {
            get;
            set
            {
                field = value;
                loaded?.Element = value;
            }
        }

        public bool Invert
        {
            get;
            set
            {
                field = value;
                loaded?.Invert = value;
            }
        }

        /// <summary>
        /// Both values come from the loaded object and are 0 until it is there, whereas the
        /// index-based view reports the estimated size from the start.
        /// </summary>
        public float Size => loaded?.Size ?? 0;
        public float Position => loaded?.Position ?? 0;

        protected override void OnReady(SceneObject root, Transform parent)
        {
            // The assignments run from left to right, so the object has its Invert before it gets
            // the element.
            loaded = ScrollSnapElementDioramaViewBase.On(root, parent);
            (loaded.Invert, loaded.Element) = (Invert, Element);
        }
    }
}
