/*
 * Describes login rewards as plain data: a row of daily rewards, and a separate versioned document
 * for the bonus.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial record struct DailyLoginBalanceValues
{
    /// <summary>One for each day. After the last they start again.</summary>
    public DailyLoginReward[] rewards;
}

public partial class DailyLoginBonusBalanceData : VersionedData<DailyLoginBonusBalanceValues>;

public partial class DailyLoginBonusBalanceValues
{
    /// <summary>
    /// Starts as an object, so its field can be read before anything fills it.
    /// </summary>
    public Meta meta = new();

    public partial class Meta
    {
        public TemplateId rewardTemplateId;
    }
}

public partial record struct DailyLoginReward
{
    public LootTableOrBag reward;
}
