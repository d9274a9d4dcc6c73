using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        DragDropCommandFeature
        DeselectAllConsumablesOnSelectConsumableCommandSystem
        SelectConsumableOnSelectConsumableCommandSystem
        DecreaseCurrenciesAndResourcesOnNightBuyConsumableSystem
        IncreaseAmountOnNightBuyConsumableSystem
        UpdateCooldownOnSpawnConsumableSystem
        DecreaseAmountOnSpawnConsumableSystem
        AddUsedConsumableDuringNightOnSpawnConsumableSystem
        AddBoughtConsumableDuringNightOnNightBuyConsumableSystem
        SpawnConsumableCreateInstanceSystem
        """
)]
public sealed partial class ConsumableFeature : Feature;

[Children(
    """
        DragDropConsumableCommandFeature
        DragDropSurvivorCommandFeature
        """
)]
public sealed partial class DragDropCommandFeature : Feature;

[Children(
    """
        ResetConsumableDragSystem
        EndConsumableDragSystem
        """
)]
public sealed partial class DragDropConsumableCommandFeature : Feature;

[Children(
    """
        ResetSurvivorDragSystem
        EndSurvivorDragSystem
        """
)]
public sealed partial class DragDropSurvivorCommandFeature : Feature;

[Children(
    """
        MoveConsumableInSlotFeature
        SwapConsumableSlotFeature
        UnequipConsumableFromSlotFeature
        EquipConsumableInSlotFeature
        """
)]
public sealed partial class ConsumableSlotsFeature : Feature;

[Children(
    """
        UnequipFromSourceSlotIfConsumableIsInSlotSystem
        UnequipDestinationSlotIfConsumableIsInSlotSystem
        EquipConsumableInSlotAfterMoveConsumableSystem
        """
)]
public sealed partial class MoveConsumableInSlotFeature : Feature;

[Children(
    """
        SwapConsumableSlotSystem
        """
)]
public sealed partial class SwapConsumableSlotFeature : Feature;

[Children(
    """
        UnequipConsumableFromSlotSystem
        """
)]
public sealed partial class UnequipConsumableFromSlotFeature : Feature;

[Children(
    """
        EquipConsumableInSlotSystem
        """
)]
public sealed partial class EquipConsumableInSlotFeature : Feature;

[Children(
    """
        DebitCostsForConsumableUpgradeSystem
        UpgradeConsumableSystem
        """
)]
public sealed partial class UpgradeConsumableFeature : Feature;
