namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The stack of menus: each names the one beneath it, and only the top one is active.</summary>
[Children(
    typeof(SetUIMenuConfigActiveOnAddedSystem),
    typeof(UIMenuStackDependencySystem),
    typeof(DestroyUIMenuOnOtherMenuClosesSystem),
    typeof(DestroyUIMenuOnStackDependencyRemovedSystem),
    typeof(DestroyUIMenuOnStackDependencyDestroySystem),
    typeof(SetUIMenuConfigActiveOnDestroySystem),
    typeof(AddHideUntilActiveSystem),
    typeof(RemoveHideUntilActiveSystem),
    typeof(CloseMenuOnHideUntilActiveSystem),
    typeof(ActivateMenuOnMenuActiveComponentSystem),
    typeof(CallDeactivateWhenUIMenuIsDeactivatedSystem),
    typeof(CloseMenuOnDestroyUIReferenceSystem)
)]
public sealed partial class UIMenuReferenceFeature : Feature;

/// <summary>Puts a menu that has loaded on top of the active one.</summary>
public sealed class SetUIMenuConfigActiveOnAddedSystem(UIContext ui) : GroupEventSystem<UIEntity, UIContext>(ui)
{
    // A menu on its way out is no base for the new one: it would take it along, or leave it standing on nothing.
    readonly IGroup<UIEntity> active = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.UIMenuConfig, UIMatcher.UIMenuActive).NoneOf(UIMatcher.Destroy)
    );

    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.UIMenuConfig, UIMatcher.UIMenuReference).NoneOf(UIMatcher.UIMenuStackDependency);

    protected override void EntityAdded(UIEntity menu)
    {
        if (!menu.HasUIMenuConfig || menu.HasUIMenuStackDependency)
            return;

        var lower = menu.IsUIMenuActive || menu.UIMenuConfig.MenuConfig.setAsNewStack ? null : FirstStackable();
        menu.IsUIMenuActive = true;
        if (lower is null)
            return;

        lower.IsUIMenuActive = false;
        menu.AddUIMenuStackDependency(lower.id);
    }

    UIEntity? FirstStackable()
    {
        foreach (var menu in active)
        {
            if (!menu.UIMenuConfig.MenuConfig.notStackable)
                return menu;
        }
        return null;
    }
}

public sealed class UIMenuStackDependencySystem(UIContext ui) : GroupEventSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.Destroy;

    protected override void EntityAdded(UIEntity destroyed)
    {
        foreach (var above in context.GetEntitiesWithUIMenuStackDependency(destroyed.id))
            above.IsDestroy = true;
        foreach (var dependant in context.GetEntitiesWithDependency(destroyed.id))
            dependant.IsDestroy = true;
    }
}

public sealed class DestroyUIMenuOnOtherMenuClosesSystem(UIContext ui) : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    readonly IGroup<UIEntity> bound = ui.GetGroup(UIMatcher.UIMenuDestroyWhenOtherMenuCloses);

    protected override IMatcher<UIEntity> Matcher => UIMatcher.AllOf(UIMatcher.UIMenuConfig, UIMatcher.Destroy);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnce()
    {
        foreach (var menu in bound)
        {
            if (
                context.TryGetEntityWithUIMenuConfig(menu.UIMenuDestroyWhenOtherMenuCloses.OtherMenu)?.IsDestroy == true
            )
                menu.IsDestroy = true;
        }
    }
}

/// <summary>Destroys a menu that only waited for those on top of it, together with the last of them.</summary>
public abstract class DestroyUIMenuWhenActiveSystem(UIContext ui) : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    readonly IGroup<UIEntity> waiting = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.UIMenuDestroyWhenActive).NoneOf(UIMatcher.Destroy)
    );

    // A whole chain of waiting menus goes in one pass, or the lower ones would be active for a frame.
    protected override void ExecuteOnce()
    {
        for (var before = -1; before != waiting.count; )
        {
            before = waiting.count;
            foreach (var menu in waiting)
                menu.IsDestroy |= !CarriesLiveMenu(menu);
        }
    }

    bool CarriesLiveMenu(UIEntity menu)
    {
        foreach (var above in context.GetEntitiesWithUIMenuStackDependency(menu.id))
        {
            if (!above.IsDestroy)
                return true;
        }
        return false;
    }
}

public sealed class DestroyUIMenuOnStackDependencyRemovedSystem(UIContext ui) : DestroyUIMenuWhenActiveSystem(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.UIMenuStackDependency;
    protected override GroupEvent GroupEvent => GroupEvent.Removed;
}

public sealed class DestroyUIMenuOnStackDependencyDestroySystem(UIContext ui) : DestroyUIMenuWhenActiveSystem(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.UIMenuStackDependency, UIMatcher.Destroy);
    protected override bool UseMatcherFilter => true;
}

/// <summary>The nearest live menu beneath a closed one becomes active.</summary>
public sealed class SetUIMenuConfigActiveOnDestroySystem(UIContext ui) : ContextReactiveSystem<UIEntity, UIContext>(ui)
{
    readonly IGroup<UIEntity> closing = ui.GetGroup(UIMatcher.AllOf(UIMatcher.UIMenuActive, UIMatcher.Destroy));
    readonly IGroup<UIEntity> staying = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.UIMenuActive, UIMatcher.UIMenuReference).NoneOf(UIMatcher.Destroy)
    );

    // There is no filter: a menu that was opened again in the same frame has taken the settings of the closing one.
    protected override IMatcher<UIEntity> Matcher => UIMatcher.AllOf(UIMatcher.UIMenuConfig, UIMatcher.Destroy);

    protected override void ExecuteOnce()
    {
        foreach (var menu in closing)
        {
            if (LiveMenuBeneath(menu) is { } lower)
            {
                lower.IsUIMenuActive = true;
                continue;
            }

            // All menus of one stack have closed. Those of the other stacks were active all along, but the screen still
            // has the settings of the closed ones.
            foreach (var other in staying)
                other.UIMenuReference.UIMenu.ActivateMenu();
        }
    }

    UIEntity? LiveMenuBeneath(UIEntity? menu)
    {
        while (menu is { IsDestroy: true })
            menu = menu.HasUIMenuStackDependency
                ? context.TryGetEntityWithId(menu.UIMenuStackDependency.LowerStackEntry)
                : null;
        return menu;
    }
}

public sealed class AddHideUntilActiveSystem(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher
            .AllOf(UIMatcher.UIMenuHideWhenInactive)
            .NoneOf(UIMatcher.UIMenuActive, UIMatcher.UIMenuHideUntilActive);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity menu) => menu.IsUIMenuHideUntilActive = true;
}

public sealed class RemoveHideUntilActiveSystem(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.UIMenuActive, UIMatcher.UIMenuHideUntilActive);
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(UIEntity menu) => menu.IsUIMenuHideUntilActive = false;
}

/// <summary>Closing one menu's object can detach another's, so each is looked at again when its turn comes.</summary>
public abstract class CloseMenuObjectSystem(UIContext ui) : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    protected override void ExecuteOnEach(UIEntity menu)
    {
        if (CachedMatcher.Matches(menu))
            menu.UIMenuReference.UIMenu.CloseMenu();
    }
}

public sealed class CloseMenuOnHideUntilActiveSystem(UIContext ui) : CloseMenuObjectSystem(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.UIMenuReference, UIMatcher.UIMenuHideUntilActive).NoneOf(UIMatcher.Destroy);
}

public sealed class ActivateMenuOnMenuActiveComponentSystem(UIContext ui) : GroupEventSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.UIMenuActive, UIMatcher.UIMenuReference, UIMatcher.UIMenuConfig);

    protected override void EntityAdded(UIEntity menu)
    {
        // The arguments may have made the menu close again.
        if (menu.HasUIMenuReference)
            menu.UIMenuReference.UIMenu.ActivateMenu();
    }
}

public sealed class CallDeactivateWhenUIMenuIsDeactivatedSystem(UIContext ui)
    : GroupEventSystem<UIEntity, UIContext>(ui)
{
    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AllOf(UIMatcher.UIMenuReference, UIMatcher.UIMenuConfig).NoneOf(UIMatcher.UIMenuActive);

    // An earlier handler of the same change may have made the menu active again.
    protected override void EntityAdded(UIEntity menu)
    {
        if (menu is { IsUIMenuActive: false, HasUIMenuReference: true })
            menu.UIMenuReference.UIMenu.DeactivateMenu();
    }
}

public sealed class CloseMenuOnDestroyUIReferenceSystem(UIContext ui) : CloseMenuObjectSystem(ui)
{
    protected override IMatcher<UIEntity> Matcher => UIMatcher.AllOf(UIMatcher.UIMenuReference, UIMatcher.Destroy);
}
