using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Statistics;

[Children(
    """
        SetUnitModifierOnNightSystem
        SetSurvivorModifierOnNightSystem
        SetSpawnModifierOnNightSystem
        """
)]
public sealed partial class NightModifierFeature : Feature;

[Children(
    """
        RemoveGameOverStatisticsOnMorningSystem
        """
)]
public sealed partial class GameOverStatisticsFeature : Feature;

[Children(
    """
        ResetKilledUnitCountOnNightStartedSystem
        IncreaseKilledUnitCountOnUnitKilledSystem
        """
)]
public sealed partial class KilledUnitCountFeature : Feature;

[Children(
    """
        ReplaceMaxEnemiesInNightAtNightStartSystem
        """
)]
public sealed partial class MaxEnemiesInNightAtNightStartFeature : Feature;

[Children(
    """
        ReplacePlayerExperienceAtNightStartSystem
        """
)]
public sealed partial class PlayerExperienceAtNightStartFeature : Feature;

[Children(
    """
        ResetNightExperienceOnNightStartedSystem
        IncreaseNightExperienceOfInstigatorOnExperienceOnDeathDiedSystem
        """
)]
public sealed partial class NightExperienceFeature : Feature;

[Children(
    """
        AddSurvivorKnockedoutAtKnockedoutSurvivorSystem
        """
)]
public sealed partial class SurvivorKnockedoutFeature : Feature;

[Children(
    """
        AddSurvivorDiedAtDeadSurvivorSystem
        """
)]
public sealed partial class SurvivorDiedFeature : Feature;

[Children(
    """
        CreateDiscoveredUnitWhenUnitIsUnknownSystem
        """
)]
public sealed partial class DiscoveredUnitFeature : Feature;

[Children(
    """
        SetPowerRatingStatisticsOnNightStartSystem
        """
)]
public sealed partial class PowerRatingFeature : Feature;
