namespace Wrenfield.Dunmarrow.DMShared;

public enum ClanChatNotificationType
{
    ClanChatNotificationPlayerUpdate = 0,
    ClanChatNotificationClanLevelUp = 1,
    ClanChatNotificationMemberRoleUpdate = 2,
    ClanChatNotificationClanProjectUpdate = 3,
}

public enum ClanRole
{
    Leader = 0,
    CoLeader = 1,
    Member = 2,
}

public enum ClanProjectCostTypes
{
    None = 0,
    ResourceFood = 1,
    ResourceWood = 2,
    ResourceAmmo = 3,
    ResourceStone = 4,
    ResourceWire = 5,
    ResourceMetal = 6,
    ResourceWeaponParts = 7,
    CurrencyGold = 8,
    CurrencyGem = 9,
    Zombies = 10,
    Nights = 11,
}

public enum ClanProjectSubTypes
{
    None = 0,
    Main = 1,
    Piggy = 2,
    Vault = 3,
    RadioTower = 4,
    Sickbay = 5,
    Bunker = 6,
    Shed = 7,
    Tower = 8,
    Fence = 9,
    Plant = 10,
    AmmoFactory = 11,
    Lumbermill = 12,
    Quarry = 13,
}

public enum ClanProjectTypes
{
    Permanent = 0,
    Temporary = 1,
}

/// <summary>What the system tells in a clan's chat. <c>type</c> says which of the other fields count.</summary>
public partial class ClanChatNotification
{
    public ClanChatNotificationType type;
    public string action;
    public PlayerId playerId;
    public int newLevel;
    public PlayerId actingPlayerId;
    public ClanRole newRole;
    public TemplateId clanProjectTemplateId;
}

public partial class AdditionalCost
{
    /// <summary>How many of them, or how much.</summary>
    public int value;
}

/// <summary>Deeds that a clan project asks for besides goods, such as won nights.</summary>
public partial class AdditionalCostsConfig
{
    public ClanProjectCostTypes type;
    public AdditionalCost additionalCost;
}

/// <summary>What the parts of a banner can be chosen from. A new clan gets the first of each.</summary>
public partial class ClanBannerBalanceValues
{
    public TemplateId[] pattern1;
    public TemplateId[] pattern2;
    public TemplateId[] backgroundColor;
    public TemplateId[] pattern1Color;
    public TemplateId[] pattern2Color;
    public TemplateId[] iconColor;
    public TemplateId[] icon;
}

public partial class ClanChatConfig
{
    public int maxCharsPerMessage;

    /// <summary>How many messages a member can write in <c>maxSendTimeSpanSeconds</c>.</summary>
    public int maxSend;

    /// <summary>In real seconds.</summary>
    public int maxSendTimeSpanSeconds;

    /// <summary>How many messages a clan keeps.</summary>
    public int maxMessagesOnClient;
}

public partial class ClanProjectBalanceData : VersionedData<ClanProjectBalanceValues>;

public partial class ClanProjectBalanceValues
{
    /// <summary>The real seconds from the last payment until it is built.</summary>
    public int durationSeconds;

    /// <summary>Has no effect.</summary>
    public ClanProjectTypes type;

    /// <summary>What the members give together.</summary>
    public Costs costs;

    /// <summary>All must be met before the clan can choose it.</summary>
    public List<Requirement> requirements;

    /// <summary>The real seconds after which a part of the goods rots, again and again until all is paid.</summary>
    public int decayAfterSeconds;

    /// <summary>The share that rots each time, from 0 to 1.</summary>
    public float decayPercentage;
    public List<AdditionalCostsConfig> additionalCosts;

    /// <summary>Decides a vote that ends in a draw: the highest wins.</summary>
    public int priority;

    /// <summary>Of all projects with the same subtype, only the last one built gives its bonus.</summary>
    public ClanProjectSubTypes subType;

    /// <summary>The project that can be built after this one.</summary>
    public TemplateId nextProjectTemplateId;

    /// <summary>What every member gains as long as it stands.</summary>
    public TemplateId bonusTemplateId;
}

/// <summary>The points that a member earns with each piece that he gives to a clan project.</summary>
public partial class ClanProjectContributionScoreBalanceValues
{
    public float ammo;
    public float food;
    public float stone;
    public float wood;
    public float gold;
    public float gem;
    public float weaponParts;

    /// <summary>For each won night.</summary>
    public float nights;

    /// <summary>For each enemy killed.</summary>
    public float zombies;
}

public partial class ClanProjectSlotBalanceData : VersionedData<ClanProjectSlotBalanceValues>;

public partial class ClanProjectSlotBalanceValues
{
    /// <summary>Whether the slot is open from the start. Otherwise <c>requirement</c> opens it.</summary>
    public bool unlocked;
    public Requirement requirement;

    /// <summary>The first project of the chain that the slot builds without a vote. Empty: the clan votes.</summary>
    public TemplateId preSelectedProjectTemplateId;

    /// <summary>How many projects the clan can choose from.</summary>
    public int maxSelections;

    /// <summary>In real seconds.</summary>
    public int votingDurationSeconds;

    /// <summary>A project with this share of all members' votes wins at once, from 0 to 1.</summary>
    public float votingThreshold;

    /// <summary>Has no effect.</summary>
    public int votingCooldown;
}

public partial class ClansBalanceData : VersionedData
{
    public ClansBalanceValues balanceValues;
}

public partial class ClansBalanceValues
{
    /// <summary>In real seconds, also for applications.</summary>
    public int invitationExpireSeconds;

    /// <summary>Has no effect.</summary>
    public int minCharsClanName;
    public int maxCharsClanName;
    public int maxCharsClanDescription;
    public ClansLevelConfig[] clanLevels;

    /// <summary>Every clan has room for so many members, whatever its level says.</summary>
    public int startMemberCount;
    public Costs creationCosts;
    public ClanBannerBalanceValues banner;
    public ClanChatConfig chat;
}

public partial class ClansLevelConfig : LevelConfig
{
    /// <summary>The experience for the next level, on top of what the levels before took.</summary>
    public float expToLevelUp;
    public int maxMemberCount;
}
