namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The steps between day and night that several commands share.</summary>
static class NightTransitions
{
    public static CoreEntity BeginNight(this CoreContext core, NightInfo night)
    {
        core.ReplaceNight(
            night.id,
            night.unitModifiers,
            night.survivorModifiers,
            night.spawnModifiers,
            night.powerRating,
            night.difficultyIndex,
            night.powerRatingRequirement,
            night.storyTemplateId,
            night.nightIndex,
            night.nightType
        );
        return core.NightEntity!;
    }

    public static void ForgetOutcome(this CoreContext core)
    {
        core.WinEntity?.IsDestroy = true;
        core.DefeatEntity?.IsDestroy = true;
    }

    public static void ActivateWeather(this CoreContext core, CoreEntity? weather)
    {
        core.ActiveWeatherEntity?.IsActiveWeather = false;
        weather?.IsActiveWeather = true;
    }

    /// <summary>
    /// Clears the board after a night. What nobody picked up is lost, and the light is worked out anew.
    /// </summary>
    public static void ClearBattlefield(this CoreContext core)
    {
        foreach (var loot in core.GetGroup(CoreMatcher.LootDrop))
            loot.IsDestroy = true;
        core.LightFieldEntity?.IsLightFieldDirty = true;
    }
}
