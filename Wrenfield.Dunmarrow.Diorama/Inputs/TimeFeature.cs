namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    """
        UnscaledTimeFeature
        ClientTimeFeature
        SimulationTimeFeature
        SimulationTickFeature
        """
)]
public sealed partial class TimeFeature : Feature;

public sealed partial class UnscaledTimeFeature : Feature;

public sealed partial class ClientTimeFeature : Feature;

public sealed partial class SimulationTimeFeature : Feature;

public sealed partial class SimulationTickFeature : Feature;
