using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        DefeatStateFeature
        NightStartFeature
        NightFinishFeature
        """
)]
public sealed partial class NightFeature : Feature;

[Children(
    """
        SetDefeatStateSystem
        """
)]
public sealed partial class DefeatStateFeature : Feature;

[Children(
    """
        DeselectAllBuildingsSystem
        UpdatePrognosticNightTrophiesSystem
        """
)]
public sealed partial class NightStartFeature : Feature;

[Children(
    """
        WinFeature
        DefeatFeature
        """
)]
public sealed partial class NightFinishFeature : Feature;

[Children(
    """
        CheckForNightFinishedSystem
        ProgressDaySystem
        SetBuildingsImmortalOnWinNightSystem
        IncreaseSurvivorExperienceOnWinNightSystem
        IncreasePlayerExperienceOnWinNightSystem
        UpdateStorySystem
        FlagDestroyNightSystem
        """
)]
public sealed partial class WinFeature : Feature;

[Children(
    """
        SetDefeatSystem
        SetVillageNeedsRepairSystem
        """
)]
public sealed partial class DefeatFeature : Feature;

[Children(
    """
        CreateNightCombatSystem
        CreateRaidCombatSystem
        DeselectEntitiesSystem
        """
)]
public sealed partial class CombatFeature : Feature;
