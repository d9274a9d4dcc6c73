using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        RemoveSelectableFromNonSelectedAtDayEntitiesOnDaySystem
        RemoveSelectableFromNonSelectedAtNightEntitiesOnNightSystem
        AddSelectableToSelectedAtDayEntitiesOnDaySystem
        AddSelectableToSelectedAtNightEntitiesOnNightSystem
        AddSelectableOnSelectableAtDayAddedOnDaySystem
        AddSelectableOnSelectableAtNightAddedOnNightSystem
        SelectMetaSurvivorOnSpotOrSurvivorSelectedSystem
        DeselectMetaSurvivorOnSurvivorOrSpotDeselectedSystem
        """
)]
public sealed partial class SelectFeature : Feature;

[Children(
    """
        FlagBuildingsNotSelectableSystem
        FlagConstructionsNotSelectableSystem
        FlagRuinsNotSelectableSystem
        """
)]
public sealed partial class SelectableFeature : Feature;
