using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        CreateOrReplacePlayerMetaOnResponseSystem
        CreateLoadPlayerCommandOnResponseSystem
        """
)]
public sealed partial class LoadPlayerResponseFeature : Feature;
