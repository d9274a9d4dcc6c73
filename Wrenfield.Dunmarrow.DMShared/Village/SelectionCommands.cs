using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        UnfocusDeadUnitsSystem
        UnfocusUnitsWhenNewUnitIsFocusedSystem
        FocusUnitSystem
        """
)]
public sealed partial class FocusFeature : Feature;

[Children(
    """
        DeselectSystem
        DeselectMetaSystem
        """
)]
public sealed partial class DeselectFeature : Feature;

[Children(
    """
        SelectEntityOnSelectCommandSystem
        SelectMetaEntityOnSelectMetaCommandSystem
        DeselectAllEntitiesWithSameLayerAsSelectedEntitySystem
        DeselectAllEntitiesOnDeselectSelectedLayerCommandSystem
        DeselectAllEntitiesOnDeselectMetaSelectedLayerCommandSystem
        DeselectAllMetaEntitiesWithSameLayerAsMetaSelectedEntitySystem
        """
)]
public sealed partial class SelectFeature : Feature;
