namespace Wrenfield.Dunmarrow.DMShared;

public partial class BorderTypeBalanceData : VersionedData<BorderTypeBalanceValues>;

public partial class BorderTypeBalanceValues;

public partial class GroundTypeBalanceData : VersionedData<GroundTypeBalanceValues>;

public partial class GroundTypeBalanceValues;
