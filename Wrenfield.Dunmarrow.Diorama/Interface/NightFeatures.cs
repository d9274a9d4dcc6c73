namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class NightStatisticsFeature : Feature;

public sealed partial class NightProgressAnimationFeature : Feature;

[Children(
    """
        NightPreparationConsumablesFeature
        """
)]
public sealed partial class NightPreparationUIFeature : Feature;

public sealed partial class NightPreparationConsumablesFeature : Feature;

public sealed partial class FloatingTextFeature : Feature;

public sealed partial class CombatPoolingFeature : Feature;

public sealed partial class LootDropFeature : Feature;

public sealed partial class FinishNightFeature : Feature;

public sealed partial class AutoDefendUIFeature : Feature;

public sealed partial class NightMenuUIFeature : Feature;

public sealed partial class GameOverUIFeature : Feature;

public sealed partial class RetryNightAdWatchUiFeature : Feature;
