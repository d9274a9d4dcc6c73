using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        ClampConsumableAtMaxSystem
        ConsumableSlotsFeature
        ClearConsumableCooldownsOnNightSystem
        DisableConsumablePurchasableInTutorialSystem
        """
)]
public sealed partial class ConsumablesFeature : Feature;

[Children(
    """
        AddConsumableSlotIfLevelReachedSystem
        """
)]
public sealed partial class ConsumableSlotsFeature : Feature;
