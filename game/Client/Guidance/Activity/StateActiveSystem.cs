namespace Wrenfield.Dunmarrow.Diorama.Guidance;

/// <summary>
/// Marks the states of one type while their screens are shown. It asks for that in every frame, which costs a few
/// comparisons, and a state that is made while its screen is open is right at once.
/// </summary>
public abstract class StateActiveSystem(DioramaContexts contexts, UIStateType type) : IExecuteSystem
{
    protected UIContext UI => contexts.UI;
    protected CoreContext Core => contexts.Contexts.core;
    protected MetaContext Meta => contexts.Contexts.meta;
    protected bool IsDayShown => contexts.UIState.Screen(UIStateType.HUDDay).IsActive;

    /// <summary>Whether the screen is shown. This is asked once for all states of the type.</summary>
    protected abstract bool IsShown { get; }

    public void Execute()
    {
        var isShown = IsShown;
        foreach (var state in contexts.UIState.GetEntitiesWithState(type))
        {
            if (!state.IsDestroy)
                state.IsActive =
                    isShown && IsFor(state.HasActiveStateQuery ? state.ActiveStateQuery.EntityQuery : default);
        }
    }

    /// <summary>Whether the screen shows the thing of that state.</summary>
    protected virtual bool IsFor(EntityQuery thing) => true;
}
