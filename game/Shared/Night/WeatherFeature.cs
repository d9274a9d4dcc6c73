/*
 * Switches the weather with day and night and gives active weather its weapon. The start of a day
 * or night activates the matching weather entity, and the end takes the active flag away. The
 * weapon systems react to that flag and not to day or night, so they also serve weather that is
 * activated elsewhere. A win clears the aim of the weather that is active at that time.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(SetDayWeatherIsActiveOnDayStartSystem),
    typeof(SetDayWeatherIsNotActiveOnDayEndSystem),
    typeof(SetNightWeatherIsActiveOnNightStartSystem),
    typeof(SetNightWeatherIsNotActiveOnNightEndSystem),
    typeof(CreateWeatherWeaponOnActiveWeatherSystem),
    typeof(DestroyWeatherWeaponOnRemoveActiveWeatherSystem),
    typeof(RemoveWeatherAimTargetOnFinishNightSystem)
)]
public sealed partial class WeatherFeature : Feature;

sealed class SetDayWeatherIsActiveOnDayStartSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day)
    {
        // A day already marked for destruction must not bring its weather back.
        if (Core.DayWeatherEntity is { IsActiveWeather: false } weather && !day.IsDestroy)
            Core.ActivateWeather(weather);
    }
}

sealed class SetDayWeatherIsNotActiveOnDayEndSystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Day.Removed()))
{
    protected override void ExecuteOnce()
    {
        // Looks at the present state, not at the day that was removed. If a new day began in the
        // same pass, its weather must stay on.
        if (!core.IsDay)
            core.DayWeatherEntity?.IsActiveWeather = false;
    }
}

sealed class SetNightWeatherIsActiveOnNightStartSystem(CoreContext core, MetaContext meta, IWeatherFactory weathers)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        var templateId = meta.Balance.TryGetNight(night.Night.ID).nightDetails.weather;
        // Night weather left from before is used again. It still holds the old template and the
        // old night as its parent, so both are replaced below.
        var weather = Core.NightWeatherEntity ?? weathers.Create(templateId, Core, meta);
        weather.ReplaceWeather(templateId);
        weather.IsNightWeather = true;
        Core.ActivateWeather(weather);
        weather.ReplaceDependency(night.id);
    }
}

sealed class SetNightWeatherIsNotActiveOnNightEndSystem(CoreContext core)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Night.Removed()))
{
    protected override void ExecuteOnce()
    {
        if (!core.HasNight)
            core.NightWeatherEntity?.IsActiveWeather = false;
    }
}

/// <summary>Hail and lightning are weapons that the weather itself holds.</summary>
sealed class CreateWeatherWeaponOnActiveWeatherSystem(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IWeaponFactory weapons
) : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Weather, CoreMatcher.ActiveWeather))
{
    protected override void ExecuteOnEach(CoreEntity weather)
    {
        // The old weapon goes first, because this also runs when active weather gets another
        // template. Without it, the weather would hold two weapons.
        Armoury.Discard(Core.WeaponOf(weather));
        var weaponId = meta.Balance.GetWeather(weather.Weather.TemplateId).weaponTemplateId;
        // Weather without a weapon template simply stays unarmed.
        if (!weaponId.IsEmpty())
            weapons.CreateEquippedWeapon(Core, meta, stats, weather.id, weaponId);
    }
}

/// <summary>
/// Weather that was created but not yet activated matches as well, not just weather that has been
/// switched off.
/// </summary>
sealed class DestroyWeatherWeaponOnRemoveActiveWeatherSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.Weather).NoneOf(CoreMatcher.ActiveWeather))
{
    protected override void ExecuteOnEach(CoreEntity weather) => Armoury.Discard(Core.WeaponOf(weather));
}

sealed class RemoveWeatherAimTargetOnFinishNightSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Win)
{
    protected override void ExecuteOnEach(CoreEntity win)
    {
        // The weather stays active and keeps its weapon, which goes when the active flag does.
        if (Core.ActiveWeatherEntity is { HasAimTarget: true } weather)
            weather.RemoveAimTarget();
    }
}
