/*
 * Keeps badges as entities in the player setting context and mirrors each in a string setting,
 * with the prefix and id as key and the type and ignored flag as value. Adding goes from call to
 * setting and entity; LoadIndicator goes from stored setting to entity. Removal only flags the
 * entity, so TryRevive can bring back one that is still there instead of making a second for the
 * same id.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The badges that point at something new. They are kept as player settings, so they outlast a restart.</summary>
public interface IIndicatorService
{
    string IndicatorPrefix { get; }

    /// <summary>Makes the badge that this setting stores.</summary>
    void LoadIndicator(PlayerSettingEntity entity);
    void AddIndicator(string indicatorId, IndicatorType indicatorType);
    void RemoveIndicator(string indicatorId);
    int GetIndicatorCount(IndicatorType indicatorType, bool ignoreIgnoredIndicators = true);

    /// <summary>Takes the badge out of the count of its group. It stays on its own thing.</summary>
    void IgnoreIndicatorInGroup(string indicatorId);
    void IgnoreAllIndicatorsInGroup(IndicatorType indicatorGroupType);
}

public sealed class IndicatorService(PlayerSettingContext context, IPlayerSettingsService settings) : IIndicatorService
{
    public string IndicatorPrefix => "Indicator: ";

    public void LoadIndicator(PlayerSettingEntity entity)
    {
        if (entity.IsPlayerSettingsDeleted)
            return;

        // The caller must have checked the prefix. "Indicator: MissionIndicator12" loses its first
        // 11 characters and leaves "MissionIndicator12".
        var id = entity.PlayerSettingsStringKey.Value[IndicatorPrefix.Length..];
        // AddIndicator's own setting can lead back here, when the badge already exists.
        if (TryRevive(id))
            return;

        var parts = entity.PlayerSettingsStringTemp.Value.Split(',');
        var indicator = context.CreateEntity();
        // "Mission,True" gives an ignored Mission badge; an unknown type name gives None.
        indicator.AddIndicator(id, Enum.TryParse(parts[0], out IndicatorType type) ? type : IndicatorType.None);
        // A missing second part reads as not ignored. Parsing disregards case, so "false" and
        // "True" both work.
        indicator.IsIgnoreIndicatorInGroup = bool.TryParse(parts.ElementAtOrDefault(1), out var isIgnored) && isIgnored;
    }

    public void AddIndicator(string indicatorId, IndicatorType indicatorType)
    {
        settings.Change(IndicatorPrefix + indicatorId, $"{indicatorType},false");
        if (!TryRevive(indicatorId))
            context.CreateEntity().AddIndicator(indicatorId, indicatorType);
    }

    public void RemoveIndicator(string indicatorId)
    {
        if (context.TryGetEntityWithIndicator(indicatorId) is not { } indicator)
            return;

        settings.DeleteKey(IndicatorPrefix + indicatorId);
        indicator.IsDestroy = true;
    }

    /// <summary>
    /// With three badges of which one is ignored, the default gives 2, and passing false gives 3.
    /// </summary>
    public int GetIndicatorCount(IndicatorType indicatorType, bool ignoreIgnoredIndicators = true)
    {
        var count = 0;
        foreach (var indicator in context.GetEntitiesWithIndicator(indicatorType))
            count += ignoreIgnoredIndicators && indicator.IsIgnoreIndicatorInGroup ? 0 : 1;
        return count;
    }

    public void IgnoreIndicatorInGroup(string indicatorId)
    {
        // A badge flagged for destruction is left out, because Change would clear the deleted mark
        // on its setting and so undo the removal.
        if (context.TryGetEntityWithIndicator(indicatorId) is not { IsDestroy: false } indicator)
            return;

        indicator.IsIgnoreIndicatorInGroup = true;
        settings.Change(IndicatorPrefix + indicatorId, $"{indicator.Indicator.IndicatorType},True");
    }

    public void IgnoreAllIndicatorsInGroup(IndicatorType indicatorGroupType)
    {
        foreach (var indicator in context.GetEntitiesWithIndicator(indicatorGroupType))
            IgnoreIndicatorInGroup(indicator.Indicator.IndicatorId);
    }

    /// <summary>
    /// Cancels a pending destruction. False means that no entity has this id and the caller has to
    /// create one.
    /// </summary>
    bool TryRevive(string id)
    {
        var indicator = context.TryGetEntityWithIndicator(id);
        indicator?.IsDestroy = false;
        return indicator is not null;
    }
}
