/*
 * Puts an upgrade's price, duration and target on one UI entity. Create first retires the entity
 * shown before, then reads the template's balance values, works out price and duration through
 * BuildRules, and returns a new entity with three components. AssignBuilderUI listens for these
 * components.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes the entity from which the upgrade dialogue shows price and duration.</summary>
public interface IUpgradeBuildingInfoFactory
{
    /// <param name="buildingId">Empty for a building that is yet to be bought.</param>
    UIEntity Create(
        UIContext uiContext,
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId buildingTemplateId,
        ICurrenciesAndResourcesService currenciesAndResourcesService,
        BuildingId buildingId
    );
}

public sealed class UpgradeBuildingInfoFactory : IUpgradeBuildingInfoFactory
{
    public UIEntity Create(
        UIContext uiContext,
        MetaContext metaContext,
        CoreContext coreContext,
        TemplateId buildingTemplateId,
        ICurrenciesAndResourcesService currenciesAndResourcesService,
        BuildingId buildingId
    )
    {
        if (uiContext.UpgradeBuildingUIEntity is { } shown)
        {
            // The flag marks the old entity for destruction, and taking off the component at once
            // keeps the context from still finding it as the upgrade shown.
            shown.IsDestroy = true;
            shown.RemoveUpgradeBuildingUI();
        }

        var template = metaContext.Balance.GetBuilding(buildingTemplateId);
        // A building that finishes at the end of the day takes what is left of the day at this
        // moment, not its buildDurationSeconds.
        var seconds = template.meta.endOfDayFinish
            ? BuildRules.GetSecondsUntilEndOfDay(coreContext.GameTime.Value, coreContext.MaxGameTime.Value)
            : template.meta.buildDurationSeconds;
        var info = uiContext.CreateEntity();
        info.AddUICosts(BuildRules.GetPrice(template));
        // Initial and calculated duration start equal, so the dialogue shows a time difference of
        // 0.
        info.AddDurationForBuildingInfo(seconds, seconds);
        info.AddUpgradeBuildingInfo(buildingTemplateId, BuildRules.IsInstant(template), buildingId);
        return info;
    }
}
