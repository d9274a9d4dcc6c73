namespace Wrenfield.Dunmarrow.Diorama.Actions;

public sealed partial class ActiveFeature : Feature;

public sealed partial class ActionCostsFeature : Feature;

[Children(
    """
        ConfirmAdWatchFeature
        ConfirmBuyResourcesFeature
        ConfirmBuyCurrenciesFeature
        """
)]
public sealed partial class ConfirmationFeature : Feature;

public sealed partial class ConfirmAdWatchFeature : Feature;

public sealed partial class ConfirmBuyResourcesFeature : Feature;

public sealed partial class ConfirmBuyCurrenciesFeature : Feature;

public sealed partial class SimpleCommandActionsFeature : Feature;

public sealed partial class SimpleMessageActionsFeature : Feature;

public sealed partial class WaitForMessageActionFeature : Feature;
