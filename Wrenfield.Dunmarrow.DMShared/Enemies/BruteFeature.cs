using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        BruteEnrageOnFirstHitSystem
        BruteEnrageToEnragedTickSystem
        BruteRegainsHealthOnEnragedSystem
        BruteChangesWeaponCooldownOnEnragedSystem
        BruteChangesWalkspeedOnEnragedSystem
        """
)]
public sealed partial class BruteAIFeature : Feature;
