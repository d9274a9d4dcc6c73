/*
 * Steps, opens and closes the pop-up through actions. A previous or next action leads to an open
 * action with the neighbour's id, and OpenSurvivorInfoSystem passes that id to the menu service,
 * so stepping and opening share one path. When the menu's component is added, or the selected
 * survivor stops matching, a select action follows for the shown survivor. A close action marks
 * the menu's entity for destruction.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>The pop-up that shows one survivor, and steps through all who have joined.</summary>
[Children(
    typeof(PreviousSurvivorInfoSystem),
    typeof(NextSurvivorInfoSystem),
    typeof(OpenSurvivorInfoSystem),
    typeof(SelectSurvivorInfoSurvivorSystem),
    typeof(CloseSurvivorInfoSystem)
)]
public sealed partial class SurvivorInfoFeature : Feature;

/// <summary>
/// Finds the shown survivor in the sorted list of those who have joined and asks for its neighbour;
/// subclasses supply only the action they hear and the arithmetic of Step.
/// </summary>
abstract class StepSurvivorInfoSystem(
    ActionContext actions,
    IMatcher<ActionEntity> kind,
    UIContext ui,
    CoreContext core,
    MetaContext meta
) : ActionSystem(actions, kind)
{
    readonly MetaSurvivorComparer order = new(core);
    readonly IGroup<MetaEntity> joined = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked)
    );

    /// <param name="shown">-1 when the shown survivor isn't in the list.</param>
    protected abstract int Step(int shown, int count);

    protected sealed override void ExecuteOnEach(ActionEntity action)
    {
        // An empty list has no neighbour: Next would divide by zero, and Previous would give the
        // index -1.
        if (!ui.HasSurvivorInfoMenu || joined.count == 0)
            return;

        // The list is sorted anew for each action, so it includes survivors who joined while the
        // pop-up was open.
        var survivors = joined.Order(order).ToList();
        var shown = survivors.FindIndex(survivor => survivor.id == ui.SurvivorInfoMenu.survivorEntityId);
        Actions.CreateEntity().AddOpenSurvivorInfoAction(survivors[Step(shown, survivors.Count)].id);
    }
}

sealed class PreviousSurvivorInfoSystem(ActionContext actions, UIContext ui, CoreContext core, MetaContext meta)
    : StepSurvivorInfoSystem(actions, ActionMatcher.SelectPreviousAction, ui, core, meta)
{
    /// <summary>
    /// With 4 survivors, 2 gives 1, while 0 wraps round to 3. A shown index of -1 also gives 3, the
    /// last one.
    /// </summary>
    protected override int Step(int shown, int count) => shown > 0 ? shown - 1 : count - 1;
}

sealed class NextSurvivorInfoSystem(ActionContext actions, UIContext ui, CoreContext core, MetaContext meta)
    : StepSurvivorInfoSystem(actions, ActionMatcher.SelectNextAction, ui, core, meta)
{
    /// <summary>
    /// With 4 survivors, 3 wraps round to 0. A shown index of -1 gives 0, the first one.
    /// </summary>
    protected override int Step(int shown, int count) => (shown + 1) % count;
}

sealed class OpenSurvivorInfoSystem(ActionContext actions, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.OpenSurvivorInfoAction)
{
    // If the menu is open already, this only changes the survivor that it shows.
    protected override void ExecuteOnEach(ActionEntity action) =>
        menus.OpenSurvivorInfoMenu(action.OpenSurvivorInfoAction.SurvivorEntityId, true);
}

/// <summary>The shown survivor stays the selected one, for whom the weapons are chosen.</summary>
sealed class SelectSurvivorInfoSurvivorSystem(ActionContext actions, UIContext ui, MetaContext meta)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.SurvivorInfoMenu.Added()),
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.Selected).Removed())
    )
{
    protected override void ExecuteOnce()
    {
        // Nothing is asked for when the id leads to no survivor or he is selected already, so an
        // unchanged selection causes no further action.
        if (
            ui.HasSurvivorInfoMenu
            && meta.TryGetEntityWithId(ui.SurvivorInfoMenu.survivorEntityId)
                is { HasSurvivorTemplate: true, IsSelected: false } survivor
        )
            actions.CreateEntity().AddSelectSurvivorAction(survivor.id);
    }
}

sealed class CloseSurvivorInfoSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CloseSurvivorInfoAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.SurvivorInfoMenuEntity?.IsDestroy = true;
}
