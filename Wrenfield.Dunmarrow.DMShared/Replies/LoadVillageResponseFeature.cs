using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        CleanupOldVillageMetaOnResponseSystem
        CreateOrReplaceVillageMetaOnResponseSystem
        CreateLoadVillageCommandOnResponseSystem
        """
)]
public sealed partial class LoadVillageResponseFeature : Feature;
