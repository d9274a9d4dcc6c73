using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        UpdatePlayerNameOnClaimPlayerDisplayNameResponseSystem
        """
)]
public sealed partial class ClaimPlayerDisplayNameResponseFeature : Feature;
