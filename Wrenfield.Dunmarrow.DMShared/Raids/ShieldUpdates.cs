using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Update;

[Children(
    """
        GrantVillageShieldSystem
        """
)]
public sealed partial class VillageShieldUpdateFeature : Feature;
