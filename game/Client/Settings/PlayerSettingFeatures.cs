/*
 * Groups the badge systems with the context's dependency and destroy features, and turns stored
 * settings into badges. LoadIndicatorSystem reacts to string setting keys and passes on those that
 * carry the badge prefix.
 */
namespace Wrenfield.Dunmarrow.Diorama.Settings;

[Children(
    typeof(IndicatorFeature),
    typeof(GenericIndicatorFeature),
    typeof(PlayerSettingContext.DependencyFeature),
    typeof(PlayerSettingContext.DestroyFeature)
)]
public sealed partial class PlayerSettingFeatures : Feature;

[Children(typeof(LoadIndicatorSystem))]
public sealed partial class GenericIndicatorFeature : Feature;

public sealed class LoadIndicatorSystem(PlayerSettingContext settings, IIndicatorService indicators)
    : EntityReactiveSystem<PlayerSettingEntity, PlayerSettingContext>(settings)
{
    protected override IMatcher<PlayerSettingEntity> Matcher => PlayerSettingMatcher.PlayerSettingsStringKey;
    protected override bool UseMatcherFilter => true;

    protected override void ExecuteOnEach(PlayerSettingEntity entity)
    {
        // The exact comparison matters because LoadIndicator cuts the prefix off by its length.
        if (entity.PlayerSettingsStringKey.Value.StartsWith(indicators.IndicatorPrefix, StringComparison.Ordinal))
            indicators.LoadIndicator(entity);
    }
}
