namespace Wrenfield.Dunmarrow.DMShared;

[Compose(typeof(DunmarrowSimulation), typeof(SimulationServices))]
public static partial class DunmarrowSimulationFactory;
