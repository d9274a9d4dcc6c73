namespace Wrenfield.Dunmarrow.DMShared;

public enum MembershipValueType
{
    Mercenary = 0,
    ExperienceBoost = 1,
    DailyLoginBonus = 2,
}

public partial class MembershipBalanceData : VersionedData
{
    public MembershipBalanceValues balanceValues;
}

public partial class MembershipBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public MembershipValue[] memberships;
    }
}

public partial class MembershipValue
{
    public MembershipValueType type;
    public TemplateId templateId;
}

public partial class MercenaryBalanceData : VersionedData
{
    public TemplateId mercenary;
    public MercenaryBalanceValues balanceValues;
}

public partial class MercenaryBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public MercenaryLevelBalanceValues[] mercenaryLevels;
    }
}

public partial class MercenaryLevelBalanceValues
{
    public int playerRank;
    public LevelConfig level;
    public CurrencyConfig costs;
}

public partial class ExperienceBoostBalanceData : VersionedData
{
    public ExperienceBoostBalanceValues balanceValues;
}

public partial class ExperienceBoostBalanceValues
{
    public Meta meta = new();

    public partial class Meta
    {
        public float experienceMultiplier;
        public bool boostPlayerExperience;
        public bool boostSurvivorExperience;
    }
}
