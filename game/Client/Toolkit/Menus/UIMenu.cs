namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The behaviour on the root of a menu's file. It ties the object to the menu's entity while it is enabled.</summary>
public abstract partial class UIMenu : DioramaBehaviour, IUIMenu, IUpdatable
{
    /// <summary>
    /// The state graph that animates the closing. While its state can be left by "Clicked" or "Close", closing the menu
    /// only sends these events, and the graph closes it for good.
    /// </summary>
    public StateGraphFSM? CloseFSM;
    public BoolViews IsActivatedViews = new();

    UIContext? ui;
    MenuConfig? config;
    float fadeSecondsLeft;
    bool isSteppedBack;

    protected abstract MenuKind Kind { get; }
    protected IMatcher<UIEntity> MenuMatcher => Kind.Matcher;

    /// <summary>
    /// The menu's entity; null before this object has attached itself, and after the menu was closed.
    /// </summary>
    protected UIEntity? MenuEntity =>
        ui is not null && Kind.EntityIn(ui) is { HasUIMenuReference: true } menu && menu.UIMenuReference.UIMenu == this
            ? menu
            : null;

    CanvasGroup CanvasGroup => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    [SceneIgnore]
    public MenuConfig GetMenuConfigForThisMenu() =>
        config ?? throw new DioramaBehaviourException(this, "The menu is not open.");

    public virtual void CloseMenu()
    {
        if (Alive(CloseFSM) is { } graph && IsWaitingForClose(graph))
        {
            Trace(GetType().Name, "Send closeEvent to StateGraph");
            graph.Send("Clicked");
            graph.Send("Close");
            return;
        }

        if (MenuEntity is { } menu)
        {
            if (Get<Appear>() is not null)
                Afterimage.Leave(SceneObject);
            menu.RemoveUIMenuReference();
            if (!menu.IsUIMenuHideUntilActive)
            {
                menu.RemoveComponent(Kind.ComponentIndex);
                menu.IsDestroy = true;
            }

            Trace(GetType().Name, "Close Menu");
            if (config!.playSoundOnClose)
                Audio.Play("sfx_button_close", volume: 0.5f);
            if (config.destroyCollectableOnClose)
                DioramaContexts.SharedInstance.Action.CreateEntity().IsDestroyAllCollectablesAction = true;
        }
        Release();
    }

    public virtual void GoBack() => CloseMenu();

    [SceneIgnore]
    public virtual void ActivateMenu()
    {
        Trace(GetType().Name, "Activate Menu");
        Apply(GetMenuConfigForThisMenu(), ui!);
        if (isSteppedBack)
            ActivateGui(CanvasGroup);
        isSteppedBack = false;
        IsActivatedViews.Value = true;
    }

    [SceneIgnore]
    public virtual void DeactivateMenu() => IsActivatedViews.Value = false;

    [SceneIgnore]
    public virtual void DoUpdate()
    {
        if (fadeSecondsLeft <= 0)
            return;
        fadeSecondsLeft -= Time.Delta;
        CanvasGroup.Alpha = 1 - Math.Clamp(fadeSecondsLeft / config!.fadeInTime, 0, 1);
    }

    internal static void Trace(string? subject, string step)
    {
        if (Singletons.InitializationContext?.build?.Debug == true)
            Log.Info($"[Menu] {subject}: {step}");
    }

    /// <summary>Called when the menu has attached itself and got its arguments.</summary>
    protected virtual void Init() { }

    /// <summary>
    /// Called when an attached menu is disabled. Its views and action buttons are cleared afterwards.
    /// </summary>
    protected virtual void CleanUp() { }

    protected override void OnEnable()
    {
        // A preview has no game behind it, and only shows the layout.
        if (Singletons.ClientContext is null)
            return;

        var contextOfMenus = DioramaContexts.SharedInstance.UI;
        if (Kind.EntityIn(contextOfMenus) is not { HasUIMenuReference: false } menu)
        {
            Release();
            return;
        }

        (ui, config) = (contextOfMenus, menu.UIMenuConfig.MenuConfig);
        UpdateManager.AddSafeUpdateListener(this);
        HotReload.Current.Replacing += HandOver;
        menu.AddUIMenuReference(this);

        // The arguments may have made the menu close again.
        if (MenuEntity is null)
            return;

        Trace(GetType().Name, "On Enable");
        Init();
        StepBackWhatCovers(menu);
        fadeSecondsLeft = config.fadeIn ? config.fadeInTime : 0;
    }

    protected override void OnDisable()
    {
        if (ui is null)
            return;

        UpdateManager.RemoveSafeUpdateListener(this);
        HotReload.Current.Replacing -= HandOver;
        if (MenuEntity is { } menu)
        {
            menu.RemoveUIMenuReference();
            menu.IsDestroy |= !menu.IsUIMenuHideUntilActive;
        }
        ui = null;
        CleanUp();
        Views.ClearAllOf(this);
    }

    // Only an object that a load has made holds its bundle. After a hot reload there are others.
    void Release()
    {
        if (Get<BundleHold>() is { IsHeld: true } && Singletons.AssetArc is { } counter)
        {
            counter.ReleaseObject(SceneObject);
            return;
        }
        SceneObject.SetActive(false);
        Destroy(SceneObject);
    }

    bool IsWaitingForClose(StateGraphFSM graph) =>
        graph.Started
            ? graph.CanLeaveBy("Clicked") || graph.CanLeaveBy("Close")
            : throw new ArgumentException($"CloseFSM for menu: {GetType().Name} is in no state.");

    void HandOver(SceneObject old, SceneObject fresh)
    {
        if (old == SceneObject)
            MenuEntity?.RemoveUIMenuReference();
    }

    // A pop-up's layer lies above that of the full-screen menus, also when one of them was opened from it.
    void StepBackWhatCovers(UIEntity menu)
    {
        while (
            menu.HasUIMenuStackDependency
            && ui?.TryGetEntityWithId(menu.UIMenuStackDependency.LowerStackEntry) is { } lower
        )
        {
            if (
                lower is { IsUIMenuActive: false, HasUIMenuReference: true, UIMenuReference.UIMenu: UIMenu other }
                && other.Transform.Parent?.Parent is { } otherLayer
                && Transform.Parent?.Parent is { } layer
                && otherLayer.Parent == layer.Parent
                && otherLayer.SiblingIndex > layer.SiblingIndex
            )
            {
                DeactivateGui(other.CanvasGroup);
                other.isSteppedBack = true;
            }
            menu = lower;
        }
    }
}

/// <summary>A menu's own class derives from this. The menu is found by the type of its arguments.</summary>
public abstract class UIMenu<TMenuArgs> : UIMenu
{
    protected sealed override MenuKind Kind => MenuKind.Of<TMenuArgs>();

    /// <summary>
    /// Called when the menu is shown, and each time it is opened again with other arguments. The arguments belong to
    /// the entity: copy what you need later.
    /// </summary>
    [SceneIgnore]
    public abstract void Init(TMenuArgs args);

    internal static void Deliver(UIEntity menu)
    {
        var index = MenuKind.Of<TMenuArgs>().ComponentIndex;
        if (
            menu.HasComponent(index)
            && menu is { HasUIMenuReference: true, UIMenuReference.UIMenu: UIMenu<TMenuArgs> shown }
        )
            shown.Init((TMenuArgs)menu.GetComponent(index));
    }
}
