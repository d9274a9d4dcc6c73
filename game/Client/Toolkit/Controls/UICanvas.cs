using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gives its canvas an entity, through which systems lock or hide it. One of each kind may be enabled.</summary>
public abstract class UICanvas<T> : UIEntityStateView, ICanvasLockedStateListener, IHideCanvasStateListener
    where T : UICanvas<T>
{
    public static T? Instance => EngineHost.Current.Service<Slot>().Canvas;

    public CanvasGroup CanvasGroup
    {
        get => field ??= Get<CanvasGroup>() ?? SceneObject.Add<CanvasGroup>();
        set;
    }

    public void IsCanvasLockedChanged(bool newValue) => CanvasGroup.Interactable = CanvasGroup.BlocksRays = !newValue;

    /// <summary>Does nothing, because the views on the canvas hide themselves.</summary>
    public void IsHideCanvasChanged(bool newValue) { }

    protected abstract void AddCanvasComponent(UIEntity entity);

    protected abstract void RemoveCanvasComponent(UIEntity entity);

    protected override void InitializeListener(UIEntityId id, IListenerHandle listenerHandle)
    {
        listenerHandle.AddCanvasLockedStateListener(id, this);
        listenerHandle.AddHideCanvasStateListener(id, this);
    }

    protected override void CleanUp() => IsCanvasLockedChanged(false);

    protected override void OnEnable()
    {
        base.OnEnable();
        Host.Service<Slot>().Canvas = (T)this;
        var entity = UI.CreateEntity();
        AddCanvasComponent(entity);
        RawValue = entity.id;
    }

    protected override void OnDisable()
    {
        if (Instance == this)
            Host.Service<Slot>().Canvas = null;

        if (UI.TryGetEntityWithId(RawValue) is { } entity)
        {
            entity.IsDestroy = true;
            RemoveCanvasComponent(entity);
        }
        base.OnDisable();
    }

    sealed class Slot
    {
        public T? Canvas { get; set; }
    }
}

/// <summary>The canvas over all menus: for dragged things, guidance and transitions.</summary>
public sealed class OverlayUICanvas : UICanvas<OverlayUICanvas>
{
    protected override void AddCanvasComponent(UIEntity entity) => UI.SetOverlayUICanvas(entity);

    protected override void RemoveCanvasComponent(UIEntity entity) => UI.UnsetOverlayUICanvas();
}

/// <summary>The canvas for heads-up displays, menus and pop-ups.</summary>
public sealed class ScreenSpaceUICanvas : UICanvas<ScreenSpaceUICanvas>
{
    protected override void AddCanvasComponent(UIEntity entity) => UI.SetScreenSpaceUICanvas(entity);

    protected override void RemoveCanvasComponent(UIEntity entity) => UI.UnsetScreenSpaceUICanvas();
}

/// <summary>The canvas for panels that follow things in the world.</summary>
public sealed class WorldUICanvas : UICanvas<WorldUICanvas>
{
    protected override void AddCanvasComponent(UIEntity entity) => UI.SetWorldUICanvas(entity);

    protected override void RemoveCanvasComponent(UIEntity entity) => UI.UnsetWorldUICanvas();
}
