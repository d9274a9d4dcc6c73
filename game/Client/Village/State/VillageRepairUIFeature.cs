namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(LoadVillageRepairPopupSystem))]
public sealed partial class VillageRepairUIFeature : Feature;

/// <summary>A village that was left in ruins starts its next day from the weather in its record, once for each record.</summary>
public sealed class LoadVillageRepairPopupSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IMenuService menus,
    IMetaVillageService villages
)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.VillageConfig.Added()),
        core.CreateCollector(CoreMatcher.VillageNeedsRepair.Added())
    )
{
    protected override void ExecuteOnce()
    {
        // A defeat that is still open may yet be undone by another try.
        if (
            core.HasDefeat
            || core.HasNightDefeatResult
            || core.VillageEntity is not { IsVillageNeedsRepair: true, IsStrangerVillage: false } village
            || meta.TryGetEntityWithVillageId(village.Village.VillageId)
                is not { HasVillageConfig: true, VillageConfig.Value.day: { } day } record
        )
            return;

        ui.ReplaceStartDayInfo(
            new()
            {
                seasonTemplateId = day.season,
                dayWeatherTemplateId = day.weather,
                forecastWeatherTemplateId = day.forecastWeather,
            }
        );
        menus.OpenRepairVillage_PopUp();
        villages.ClearVillageConfig(record);
    }
}
