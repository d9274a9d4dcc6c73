namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class FloatingRaidResourceFeature : Feature;

public sealed partial class RaidUIFeature : Feature;

public sealed partial class UnitTrainingUIFeature : Feature;

public sealed partial class UnitUpgradeUIFeature : Feature;

public sealed partial class ShieldShopUIFeature : Feature;
