namespace Wrenfield.Dunmarrow.Diorama.Interface;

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
