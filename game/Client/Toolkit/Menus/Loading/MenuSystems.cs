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
