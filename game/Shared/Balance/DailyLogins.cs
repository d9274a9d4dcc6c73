namespace Wrenfield.Dunmarrow.DMShared;

public partial record struct DailyLoginBalanceValues
{
    public DailyLoginReward[] rewards;
}

public partial class DailyLoginBonusBalanceData : VersionedData<DailyLoginBonusBalanceValues>;

public partial class DailyLoginBonusBalanceValues
{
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
