namespace Wrenfield.Dunmarrow.Diorama.Interface;

public sealed partial class UnitTrainingUIFeature : Feature;

public sealed partial class UnitUpgradeUIFeature : Feature;
