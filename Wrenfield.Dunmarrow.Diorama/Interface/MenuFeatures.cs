namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        BuyGoldPackageFeature
        """
)]
public sealed partial class MessagesFeature : Feature;

public sealed partial class BuyGoldPackageFeature : Feature;

public sealed partial class WindowFeature : Feature;

public sealed partial class FixedCountScrollSnapFeature : Feature;

public sealed partial class CanvasUIFeature : Feature;

public sealed partial class FSMUpdateEventFeature : Feature;

public sealed partial class BackendPopupFeature : Feature;

public sealed partial class UICostsFeature : Feature;
