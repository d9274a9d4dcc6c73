/*
 * Fills the survivor details screen. Items are created once per survivor, while the slots of the
 * panel are rebuilt in full whenever villagers, beds or assignments change. A slot points to its
 * owner's item through AssignedValue, and adding that value makes the last system compute costs
 * and power anew. Items and slots depend on the screen's entity. Items are listed before the panel
 * because a slot can only be joined to an item that exists.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>The survivors of the account as items of a list, and the beds of the village into which they can be put.</summary>
[Children(
    typeof(SurvivorDetailsWeaponBarFeature),
    typeof(CreateSurvivorDetailItemsSystem),
    typeof(CreateOrUpdatePanelSystem),
    typeof(SurvivorDetailItemSortingFeature),
    typeof(UpdateReplaceSurvivorDetailsSystem)
)]
public sealed partial class SurvivorDetailsUIFeature : Feature;

/// <summary>One item for each survivor of the account. One who joins while the screen is open gets one too.</summary>
public sealed class CreateSurvivorDetailItemsSystem(
    UIContext ui,
    MetaContext meta,
    CoreContext core,
    IDragDroppableFactory items
)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.SurvivorDetails.Added()),
        meta.CreateCollector(MetaMatcher.SurvivorTemplate.Added())
    )
{
    readonly IGroup<MetaEntity> survivors = meta.GetGroup(MetaMatcher.SurvivorTemplate);

    protected override void ExecuteOnce()
    {
        if (ui.SurvivorDetailsEntity is not { } screen)
            return;

        foreach (var survivor in survivors)
        {
            // The system also runs when someone joins while the screen is open, so survivors who
            // have an item are skipped.
            if (ui.ItemOf(survivor.id) is not null)
                continue;
            var item = items.CreateMeta(ui, survivor.id, true, screen.id);
            item.IsSurvivorDetailsItem = true;
            // A survivor who lives in the village also gets the core id, which the panel uses to
            // tell villagers from the rest.
            if (core.TryGetEntityWithActiveSurvivor(survivor.id) is { } villager)
                item.AddDragDroppableCoreInfo(villager.id);
        }
        // An order that has been chosen already is kept.
        if (!ui.HasSurvivorDetailsSortingType)
            ui.SetSurvivorDetailsSortingType(SurvivorDetailsSortingType.PowerRating);
    }
}

public sealed class CreateOrUpdatePanelSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ISurvivorReplaceService replacement,
    ISurvivorSlotService cellars
)
    : ChangeSystem(
        ui.CreateCollector(UIMatcher.AssignedSurvivorInfo.AddedOrRemoved(), UIMatcher.SurvivorDetails.Added()),
        core.CreateCollector(
            CoreMatcher.ActiveSurvivor.AddedOrRemoved(),
            CoreMatcher.SurvivorMaxCount.Added(),
            FreeBeds.AddedOrRemoved()
        )
    )
{
    readonly IGroup<CoreEntity> villagers = core.GetGroup(CoreMatcher.ActiveSurvivor);
    readonly IGroup<CoreEntity> freeBeds = core.GetGroup(FreeBeds);
    readonly IGroup<UIEntity> itemsOfVillagers = ui.GetGroup(
        UIMatcher.AllOf(UIMatcher.SurvivorDetailsItem, UIMatcher.DragDroppableCoreInfo)
    );
    readonly SurvivorIdComparer order = new();

    static IMatcher<CoreEntity> FreeBeds { get; } =
        CoreMatcher.AllOf(CoreMatcher.EmptySurvivorSlot).NoneOf(CoreMatcher.Destroy);

    protected override void ExecuteOnce()
    {
        if (ui.SurvivorDetailsEntity is not { } screen)
            return;

        // The old slots go first, so that the new ones can count their places from 0 again. The
        // array is a copy, apart from the lookup's own collection.
        foreach (var slot in ui.GetEntitiesWithAssignableElement(screen.id).ToArray())
            Retire(slot);

        var present = villagers.Order(order).ToList();
        // An item whose villager has left loses the core id, or it would still pass for someone in
        // the village.
        foreach (var item in itemsOfVillagers)
        {
            if (!present.Exists(villager => villager.id == item.DragDroppableCoreInfo.CoreEntityId))
                item.RemoveDragDroppableCoreInfo();
        }

        // Places run on through villagers, free beds and the offer of a new bed. With 3 villagers
        // and 2 free beds, these take 0 to 2 and 3 to 4, and the offer takes 5.
        var count = 0;
        foreach (var villager in present)
            House(villager, AddSlot());
        foreach (var bed in freeBeds)
            AddSlot().AddDetailsPanelEmptySurvivor(bed.id);
        if (cellars.CanAddSurvivorSlot(core))
        {
            var offer = AddSlot();
            offer.IsDetailsPanelAddSurvivorSlot = offer.IsLocked = true;
        }

        UIEntity AddSlot()
        {
            var slot = ui.CreateEntity();
            slot.AddAssignableElement(screen.id, count++);
            slot.AddDependency(screen.id);
            return slot;
        }
    }

    /// <summary>
    /// The entity is only marked for destruction, so its contents are removed at once. Otherwise a
    /// lookup by value could find the old slot beside the new one. The checks allow a slot to be
    /// retired twice.
    /// </summary>
    static void Retire(UIEntity slot)
    {
        if (slot.HasAssignedValue)
            slot.RemoveAssignedValue();
        if (slot.HasDetailsPanelVillageSurvivor)
            slot.RemoveDetailsPanelVillageSurvivor();
        if (slot.HasDetailsPanelEmptySurvivor)
            slot.RemoveDetailsPanelEmptySurvivor();
        slot.IsDetailsPanelAddSurvivorSlot = false;
        slot.IsDestroy = true;
    }

    /// <summary>
    /// Describes the villager on the slot and joins it to his item. He must have an entity in the
    /// account, but may lack an item; then the slot stays without an assigned value.
    /// </summary>
    void House(CoreEntity villager, UIEntity slot)
    {
        var account = meta.GetEntityWithId(villager.ActiveSurvivor.Value);

        // The screen compares bed and item at each change. An item without its bed's owner would count as a newcomer.
        slot.AddDetailsPanelVillageSurvivor(
            villager.id,
            villager.Survivor.SurvivorId,
            account.SurvivorTemplate.TemplateId
        );
        slot.IsSelectable = true;
        slot.IsLocked = !replacement.CanBeReplaced(villager);
        if (ui.ItemOf(account.id) is not { } item)
            return;

        // One who came to the village after his item was made gets the core id here.
        if (!item.HasDragDroppableCoreInfo)
            item.AddDragDroppableCoreInfo(villager.id);
        // This comes last because it triggers the calculation of costs and power.
        slot.AddAssignedValue(item.id);
    }
}

/// <summary>What the change would cost, and how strong the village would be.</summary>
public sealed class UpdateReplaceSurvivorDetailsSystem(
    UIContext ui,
    MetaContext meta,
    CoreContext core,
    ISurvivorReplaceService replacement,
    IPowerRatingService ratings
) : ChangeSystem(ui.CreateCollector(UIMatcher.AssignedValue.Added()))
{
    protected override void ExecuteOnce()
    {
        // Values are assigned to slots on other screens as well; those changes don't concern this
        // one.
        if (!ui.IsSurvivorDetails)
            return;

        ui.ReplaceReplaceSurvivorCosts(replacement.CalculateReplaceCosts(ui, meta));
        ui.ReplaceReplaceSurvivorPowerRating(replacement.CalculateReplacePowerRating(ui, meta, core, ratings));
    }
}

/// <summary>
/// Items marked for destruction are passed over, so a survivor whose old item is about to go can
/// get a new one.
/// </summary>
file static class DetailsItems
{
    /// <summary>The survivor's item in the list, not the large view of him.</summary>
    public static UIEntity? ItemOf(this UIContext ui, MetaEntityId survivor) =>
        ui.GetEntitiesWithDragDroppableMetaInfo(survivor)
            .FirstOrDefault(item => item is { IsSurvivorDetailsItem: true, IsDestroy: false });
}
