/*
 * Runs the details screen of the survivors from opening to closing. Opening fills the screen's
 * entity with the head count and sets up costs and power rating beside it. Picking an entry raises
 * SelectSurvivorAction; the large view is selected as soon as it is built and so takes the same
 * path. The screen entity is the shared state: code that needs it looks it up and does nothing
 * when it is absent. Closing flags it for destruction and clears the selected layer.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>The screen with all survivors of the account, and the pop-up for one of them.</summary>
[Children(
    typeof(OpenSurvivorDetailsSystem),
    typeof(DeselectSpotsOnSurvivorDetailsSystem),
    typeof(UpdateSurvivorDetailsSystem),
    typeof(SelectPickedSurvivorSystem),
    typeof(DeselectSpecialSurvivorDetailsItemSystem),
    typeof(SelectSpecialSurvivorDetailsItemSystem),
    typeof(CloseSurvivorDetailsSystem),
    typeof(SurvivorInfoFeature),
    typeof(SurvivorDetailsWeaponBarActionFeature),
    typeof(CreateMoveWeaponCommandOnSurvivorDetailsEquipWeaponToSurvivorActionSystem)
)]
public sealed partial class SurvivorDetailsActionFeature : Feature;

sealed class OpenSurvivorDetailsSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.OpenSurvivorDetailsAction)
{
    readonly IGroup<MetaEntity> selected = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.Selected)
    );
    readonly IGroup<CoreEntity> villagers = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.ActiveSurvivor)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        menus.OpenSurvivorDetails(true);
        if (ui.SurvivorDetailsEntity is not { } screen)
            return;

        // With three villagers and room for five this stores 3 and 5.
        screen.ReplaceAssignSurvivorInfo(villagers.count, core.SurvivorMaxCount.Value);
        ui.ReplaceReplaceSurvivorCosts(Costs.Empty);
        // The replace above makes sure that the unique entity exists, which this line relies on.
        // The dependency ties the costs to this screen.
        ui.ReplaceSurvivorCostsEntity!.ReplaceDependency(screen.id);
        ui.ReplaceReplaceSurvivorPowerRating(core.VillageEntity!.CorePowerRating.Value);
        ui.ReplaceSurvivorPowerRatingEntity!.ReplaceDependency(screen.id);

        // The screen always shows somebody's figures, so without a choice it is the first villager's.
        if (selected.count == 0 && villagers.FirstOrDefault() is { } first)
            Actions.CreateEntity().AddSelectSurvivorAction(first.ActiveSurvivor.Value);
    }
}

sealed class DeselectSpotsOnSurvivorDetailsSystem(UIContext ui, CommandContext commands)
    : UIAddedSystem(ui, UIMatcher.SurvivorDetails)
{
    protected override void ExecuteOnEach(UIEntity screen) =>
        commands.CreateEntity().AddDeselectSelectedLayerCommand(SelectedLayerType.SurvivorSpots);
}

sealed class UpdateSurvivorDetailsSystem(CoreContext core, UIContext ui)
    : ChangeSystem(core.CreateCollector(CoreMatcher.SurvivorMaxCount.Added()))
{
    readonly IGroup<CoreEntity> villagers = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.ActiveSurvivor)
    );

    protected override void ExecuteOnce()
    {
        // A screen that has no info yet gets its first one from OpenSurvivorDetailsSystem. The
        // maximum is tested because it may have been removed since the change was collected.
        if (ui.SurvivorDetailsEntity is { HasAssignSurvivorInfo: true } screen && core.HasSurvivorMaxCount)
            screen.ReplaceAssignSurvivorInfo(villagers.count, core.SurvivorMaxCount.Value);
    }
}

/// <summary>The survivor who is picked, in the list or in bed, is the one whose figures are shown.</summary>
sealed class SelectPickedSurvivorSystem(UIContext ui, ActionContext actions)
    : UIAddedSystem(
        ui,
        UIMatcher
            .AllOf(UIMatcher.Selected)
            .AnyOf(
                UIMatcher.SurvivorDetailsItem,
                UIMatcher.SpecialSelectedSurvivorDetailsItem,
                UIMatcher.DetailsPanelVillageSurvivor
            )
    )
{
    protected override void ExecuteOnEach(UIEntity picked)
    {
        // A picked slot stands for the item it holds, any other entity for itself. A missing item,
        // or one without meta info, selects nobody.
        var item = picked.HasAssignedValue ? UI.TryGetEntityWithId(picked.AssignedValue.UIEntityId) : picked;
        if (item is { HasDragDroppableMetaInfo: true })
            actions.CreateEntity().AddSelectSurvivorAction(item.DragDroppableMetaInfo.MetaEntityId);
    }
}

sealed class DeselectSpecialSurvivorDetailsItemSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.DeselectSpecialSurvivorDetailsItemAction)
{
    /// <summary>
    /// Static, so that the select system can clear the old view in the same step instead of raising
    /// an action and waiting.
    /// </summary>
    public static void Deselect(UIContext ui)
    {
        if (ui.SpecialSelectedSurvivorDetailsItemEntity is not { } special)
            return;

        // The flag just marks the entity. Unsetting then frees the unique component at once, so a
        // new view can take it.
        special.IsDestroy = true;
        ui.UnsetSpecialSelectedSurvivorDetailsItem();
    }

    protected override void ExecuteOnEach(ActionEntity action) => Deselect(ui);
}

/// <summary>The large view of a survivor can be placed like the list's item, and moves that one.</summary>
sealed class SelectSpecialSurvivorDetailsItemSystem(
    ActionContext actions,
    UIContext ui,
    MetaContext meta,
    IDragDroppableFactory items
) : ActionSystem(actions, ActionMatcher.SelectSpecialSurvivorDetailsItemAction)
{
    /// <summary>
    /// Leaves out the large view, which must not become its own target.
    /// </summary>
    readonly IGroup<UIEntity> listed = ui.GetGroup(
        UIMatcher
            .AllOf(UIMatcher.DragDroppableMetaInfo, UIMatcher.SurvivorDetailsItem)
            .NoneOf(UIMatcher.SpecialSelectedSurvivorDetailsItem)
    );

    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The old view goes first, even if no new one can follow.
        DeselectSpecialSurvivorDetailsItemSystem.Deselect(ui);
        var templateId = action.SelectSpecialSurvivorDetailsItemAction.SurvivorTemplateId;
        if (
            ui.SurvivorDetailsEntity is not { } screen
            || meta.TryGetEntityWithSurvivorTemplate(templateId) is not { } survivor
        )
            return;

        var special = items.CreateMeta(ui, survivor.id, true, screen.id);
        // ItemBehind follows this link, so dropping the large view moves the list's item. Without
        // a listed item there is no link, and the large view itself is what gets placed.
        if (listed.FirstOrDefault(item => item.DragDroppableMetaInfo.MetaEntityId == survivor.id) is { } item)
            special.AddOtherDragDroppableTarget(item.id);
        special.IsAssignable = true;
        ui.SetSpecialSelectedSurvivorDetailsItem(special, templateId);
        // SelectDragDroppableInfoAction clears the other marks before it sets this one, and
        // SelectPickedSurvivorSystem answers the new mark with a SelectSurvivorAction.
        Actions.CreateEntity().AddSelectDragDroppableInfoAction(special.id);
    }
}

sealed class CloseSurvivorDetailsSystem(ActionContext actions, UIContext ui, CommandContext commands)
    : ActionSystem(actions, ActionMatcher.CloseSurvivorDetailsAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Without a screen the selected layer is left alone too.
        if (ui.SurvivorDetailsEntity is not { } screen)
            return;

        screen.IsDestroy = true;
        commands.CreateEntity().AddDeselectSelectedLayerCommand(SelectedLayerType.Survivors);
    }
}
