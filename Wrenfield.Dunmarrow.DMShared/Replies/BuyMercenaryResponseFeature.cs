using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    """
        DebitCostsForMercenaryOnBuyMercenaryResponseCommandSystem
        CreateAddSurvivorCommandOnBuyMercenaryResponseCommandSystem
        """
)]
public sealed partial class BuyMercenaryResponseFeature : Feature;
