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

/// <summary>One benefit of a membership. Its type says which kind of document <c>templateId</c> names.</summary>
public partial class MembershipValue
{
    public MembershipValueType type;
    public TemplateId templateId;
}

/// <summary>The terms on which a survivor can be hired.</summary>
public partial class MercenaryBalanceData : VersionedData
{
    /// <summary>The survivor.</summary>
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
    /// <summary>The terms hold from this level of the player on.</summary>
    public int playerRank;

    /// <summary>The level with which the mercenary comes.</summary>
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
        /// <summary>The factors of several boosts multiply.</summary>
        public float experienceMultiplier;
        public bool boostPlayerExperience;
        public bool boostSurvivorExperience;
    }
}
