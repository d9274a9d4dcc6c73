/*
 * Keeps the village's survivor limit in step with its cellars and shows the unused part of it as
 * placeholder entities. When buildings change, the first system adds the slots of the cellars to
 * the starter count and stores the sum in SurvivorMaxCount. A change to that value, or to the
 * active survivors, has the second system replace the placeholders.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(UpdateSurvivorMaxSlotsSystem), typeof(UpdateEmptySurvivorSlotSystem))]
public sealed partial class SurvivorSlotsFeature : Feature;

sealed class UpdateSurvivorMaxSlotsSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(core.CreateCollector(CoreMatcher.BuildingTemplate.AddedOrRemoved()))
{
    protected override void ExecuteOnce()
    {
        if (!core.HasSurvivorMaxCount)
            return;

        var slots = meta.Balance.GetMisc().maxSurvivorSlotsStarterCount;
        foreach (var cellar in core.GetEntitiesWithBuildingTemplate(BuildingClass.Cellar))
        {
            // Ruined cellars count too, since they are rebuilt in the morning. Otherwise a survivor who joins that
            // night would be turned away.
            if (cellar.IsBuilding || cellar.IsRuin)
                slots += SurvivorRules.GetSlotsOfCellar(meta.GetTemplateOf(cellar).meta.level);
        }
        // Replacing an equal value would still trigger the collector on SurvivorMaxCount and
        // rebuild the placeholders for nothing.
        if (slots != core.SurvivorMaxCount.Value)
            core.ReplaceSurvivorMaxCount(slots);
    }
}

sealed class UpdateEmptySurvivorSlotSystem(CoreContext core)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.SurvivorMaxCount.AddedOrRemoved(), CoreMatcher.ActiveSurvivor.AddedOrRemoved())
    )
{
    readonly IGroup<CoreEntity> placeholders = core.GetGroup(CoreMatcher.EmptySurvivorSlot);
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.ActiveSurvivor);

    protected override void ExecuteOnce()
    {
        foreach (var placeholder in placeholders)
            placeholder.IsDestroy = true;

        var slots = core.HasSurvivorMaxCount ? core.SurvivorMaxCount.Value : 0;
        // With 3 active survivors and 5 slots this runs for 3 and 4, so two placeholders; with 6
        // survivors it makes none.
        for (var slot = survivors.count; slot < slots; slot++)
            core.CreateEntity().IsEmptySurvivorSlot = true;
    }
}
