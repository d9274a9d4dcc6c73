using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        UpdateSubscriptionOnUpdateSubscriptionEndtimeResponseSystem
        """
)]
public sealed partial class UpdateSubscriptionEndTimeResponseFeature : Feature;
