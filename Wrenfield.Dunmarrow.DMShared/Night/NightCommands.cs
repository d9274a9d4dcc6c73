using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        NextWaveSystem
        """
)]
public sealed partial class NextWaveFeature : Feature;

[Children(
    """
        SetAvailabilityOfSurvivorForNightSystem
        """
)]
public sealed partial class NightPreparationFeature : Feature;

[Children(
    """
        LoadNightSystem
        OnLoadNightRemoveNotAvailableSurvivorFromSpotsSystem
        PayForNightSystem
        """
)]
public sealed partial class StartNightFeature : Feature;

[Children(
    """
        ConsumeFoodSystem
        SetBuildingsToBeMortalSystem
        StartDayFromProceedWithDaySystem
        """
)]
public sealed partial class ProceedDayFeature : Feature;

[Children(
    """
        FinishNightSystem
        """
)]
public sealed partial class FinishNightCommandFeature : Feature;

[Children(
    """
        CreateWavesForNightSystem
        SetNightFirstSpawnOnStartNightSpawnSystem
        RecordNightStartTicksOnStartNightSpawnSystem
        """
)]
public sealed partial class StartNightSpawnFeature : Feature;

[Children(
    """
        ToggleAutoDefendCommandSystem
        """
)]
public sealed partial class AutoDefendFeature : Feature;

[Children(
    """
        CollectLootDropSystem
        """
)]
public sealed partial class LootDropFeature : Feature;

[Children(
    """
        DebitRetryNightCostsSystem
        IncrementNightRetryCountSystem
        RetryNightSystem
        RebuildDestroyedBuildingsSystem
        """
)]
public sealed partial class RetryNightCommandFeature : Feature;
