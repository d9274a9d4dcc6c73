using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        AngryFeature
        """
)]
public sealed partial class ZombieAIFeature : Feature;

[Children(
    """
        ZombieCanGetAngryOnHitSystem
        """
)]
public sealed partial class AngryFeature : Feature;
