using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        FirstTargetInRangeStartToRollSystem
        ExploderChangesWalkspeedOnRollSystem
        CreateShotFiredWhenExploderDiedSystem
        ExploderLooseHealthOnDelayedShotFiredSystem
        """
)]
public sealed partial class ExploderAIFeature : Feature;
