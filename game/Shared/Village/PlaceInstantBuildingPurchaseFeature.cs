/*
 * Puts a building bought for immediate use on a free place as near to the middle of the village as
 * the grid service offers. The first system weeds out commands that can't be paid; the second
 * finds a cell, pays, creates a site that counts as finished and issues a
 * FinishPlaceInstantBuildingPurchase command with the template, time and cell.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(ApplyBuildResourcesOnConfirmPlaceInstantBuildingPurchaseSystem),
    typeof(PlaceInstantBuildingPurchaseSystem)
)]
public sealed partial class PlaceInstantBuildingPurchaseFeature : Feature;

/// <summary>Drops what the player can't pay. The money is taken with the placing, once a place is found.</summary>
sealed class ApplyBuildResourcesOnConfirmPlaceInstantBuildingPurchaseSystem(
    CommandContext commands,
    MetaContext meta,
    IBuildCostService prices,
    BuildingSites sites,
    ILog log
) : CommandSystem(commands, CommandMatcher.PlaceInstantBuildingPurchase)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            sites.CanPay(
                prices.GetCostsForBuildingWithoutSurvivor(meta, command.PlaceInstantBuildingPurchase.TemplateId)
            )
        )
            return;

        log.Refused(command, "the player can't afford it");
        command.RemovePlaceInstantBuildingPurchase();
    }
}

sealed class PlaceInstantBuildingPurchaseSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    IBuildCostService prices,
    IBuildingIndexService ids,
    IGridSpaceProvider spaces,
    BuildingSites sites,
    ILog log
) : CommandSystem(commands, CommandMatcher.PlaceInstantBuildingPurchase)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var templateId = command.PlaceInstantBuildingPurchase.TemplateId;
        var size = meta.GetBuilding(templateId).meta.size;
        // Places that respect the environment come first. Take(1) draws on the second list just
        // when the first is empty.
        var places = FindPlaces(size, ignoreEnvironment: false).Concat(FindPlaces(size, ignoreEnvironment: true));
        // The pattern fits an array of exactly one cell, so an empty result means that both
        // searches failed.
        if (places.Take(1).ToArray() is not [var cell])
        {
            log.Refused(command, "the village has no room for it");
            return;
        }
        // Can still fail after the earlier check: two purchases in one tick may each be affordable
        // alone but not together.
        if (!sites.TryPay(command, prices.GetCostsForBuildingWithoutSurvivor(meta, templateId)))
            return;

        // The building needs no time and no survivor. It still begins as a site, which the player finishes by a tap.
        var now = core.GameTime.Value;
        var action = BuildRules.CreateAction(BuildActionType.Build, now, now, SurvivorId.Empty);
        sites
            .CreateSite(ids.RequestUniqueBuildingId(core), templateId, cell, rotated: false, action, experience: 0)
            .IsConstructionFinished = true;
        Commands.CreateEntity().AddFinishPlaceInstantBuildingPurchase(templateId, now, cell);
    }

    /// <summary>
    /// Searches outwards from the centre of the board: a grid of 40 by 40 gives 20, 20.
    /// </summary>
    IEnumerable<Int2> FindPlaces(Int2 size, bool ignoreEnvironment) =>
        spaces.GetSpacesNearPosition(size, (core.GameBoard.GridSize / 2).ToVector2(), core, ignoreEnvironment);
}
