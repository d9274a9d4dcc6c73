/*
 * Wraps one ordered list of template ids in a versioned document.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class ChestCycleBalanceData : VersionedData<ChestCycleBalanceValues>;

public partial class ChestCycleBalanceValues
{
    public List<TemplateId> templateIds;
}
