using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        EndSubscriptionOnEndSubscriptionResponseCommandSystem
        """
)]
public sealed partial class EndSubscriptionResponseFeature : Feature;
