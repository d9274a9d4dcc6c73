namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    """
        BuildingUIFeature
        PurchaseBuildingUIFeature
        CurrenciesAndResourcesFeature
        DurationFeature
        RushBuildingUIFeature
        DestroyRuinUIFeature
        """
)]
public sealed partial class BuildingUIsFeature : Feature;

public sealed partial class BuildingUIFeature : Feature;

public sealed partial class PurchaseBuildingUIFeature : Feature;

public sealed partial class CurrenciesAndResourcesFeature : Feature;

public sealed partial class DurationFeature : Feature;

public sealed partial class RushBuildingUIFeature : Feature;

public sealed partial class DestroyRuinUIFeature : Feature;

public sealed partial class BuildShopFeature : Feature;

public sealed partial class GameBoardUIFeature : Feature;

public sealed partial class BaseEditorFeature : Feature;
