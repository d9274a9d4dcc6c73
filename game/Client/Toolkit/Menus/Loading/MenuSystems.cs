namespace Wrenfield.Dunmarrow.Diorama.Interface;

// The generator derives a class for each menu from each of these.

public abstract class MenuSystems : Systems
{
    protected MenuSystems(ISystem notifyOnInfoChange, ISystem notifyOnAdded, ISystem load)
    {
        Add(notifyOnInfoChange);
        Add(notifyOnAdded);
        Add(load);
    }
}

/// <summary>Hands new arguments to a menu that is on the screen.</summary>
public abstract class NotifyMenuOnInfoChangeSystem<TArgs>(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => MenuKind.Of<TArgs>().Matcher;

    protected override void ExecuteOnEach(UIEntity menu) => UIMenu<TArgs>.Deliver(menu);
}

/// <summary>Hands the arguments to a menu's object while it attaches itself.</summary>
public abstract class NotifyMenuOnAddedSystem<TArgs>(UIContext ui) : GroupEventSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.UIMenuReference;

    protected override void EntityAdded(UIEntity menu) => UIMenu<TArgs>.Deliver(menu);
}

public abstract class LoadMenuSystem<TArgs>(UIContext ui, IMenuService menus)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    static MenuKind Kind => MenuKind.Of<TArgs>();

    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(Kind.Matcher).NoneOf(UIMatcher.UIMenuReference, UIMatcher.UIMenuHideUntilActive);

    protected override bool Filter(UIEntity menu) =>
        !menu.HasUIMenuReference && !menu.IsDestroy && menu.HasComponent(Kind.ComponentIndex);

    // Systems also run without a screen to load into, as in tests. Menus are then entities without an object.
    protected override void ExecuteOnEach(UIEntity menu)
    {
        if (Singletons.Executor is { } executor && Singletons.AssetContext is not null)
            executor.Execute(new LoadMenuJob().Init(menus.ConfigOf(Kind.Name), executor, menu.id));
    }
}
