/*
 * Adds the survivor's status to the common entity view, keeping its set-up and clearing in step
 * with the base class, and turns a click on the add-slot button into an action.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a survivor does in the village.</summary>
public sealed class CoreEntityIdSurvivorView : CoreEntityStateView
{
    public SurvivorStatusViewClass status = new();

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // The status registers on the same handle as the base class, so both subscriptions share
        // one lifetime.
        base.InitializeListener(identifier, listener);
        status.SetupListener(identifier, listener);
    }

    protected override void CleanUp()
    {
        base.CleanUp();
        status.Clear();
    }
}

/// <summary>Asks for one more bed.</summary>
public sealed class AddSurvivorSlotBehaviour : DioramaBehaviour
{
    public void OnAddSurvivorSlotClicked() => NewAction().IsAddSurvivorSlotAction = true;
}
