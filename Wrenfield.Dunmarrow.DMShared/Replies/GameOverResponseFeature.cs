using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        AddGameOverExperienceToPlayerSystem
        SetGameOverStatisticsOnGameOverResponseSystem
        """
)]
public sealed partial class GameOverResponseFeature : Feature;
