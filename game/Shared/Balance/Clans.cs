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
    public int value;
}

public partial class AdditionalCostsConfig
{
    public ClanProjectCostTypes type;
    public AdditionalCost additionalCost;
}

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
    public int maxSend;
    public int maxSendTimeSpanSeconds;
    public int maxMessagesOnClient;
}

public partial class ClanProjectBalanceData : VersionedData<ClanProjectBalanceValues>;

public partial class ClanProjectBalanceValues
{
    public int durationSeconds;
    public ClanProjectTypes type;
    public Costs costs;
    public List<Requirement> requirements;
    public int decayAfterSeconds;
    public float decayPercentage;
    public List<AdditionalCostsConfig> additionalCosts;
    public int priority;
    public ClanProjectSubTypes subType;
    public TemplateId nextProjectTemplateId;
    public TemplateId bonusTemplateId;
}

public partial class ClanProjectContributionScoreBalanceValues
{
    public float ammo;
    public float food;
    public float stone;
    public float wood;
    public float gold;
    public float gem;
    public float weaponParts;
    public float nights;
    public float zombies;
}

public partial class ClanProjectSlotBalanceData : VersionedData<ClanProjectSlotBalanceValues>;

public partial class ClanProjectSlotBalanceValues
{
    public bool unlocked;
    public Requirement requirement;
    public TemplateId preSelectedProjectTemplateId;
    public int maxSelections;
    public int votingDurationSeconds;
    public float votingThreshold;
    public int votingCooldown;
}

public partial class ClansBalanceData : VersionedData
{
    public ClansBalanceValues balanceValues;
}

public partial class ClansBalanceValues
{
    public int invitationExpireSeconds;
    public int minCharsClanName;
    public int maxCharsClanName;
    public int maxCharsClanDescription;
    public ClansLevelConfig[] clanLevels;
    public int startMemberCount;
    public Costs creationCosts;
    public ClanBannerBalanceValues banner;
    public ClanChatConfig chat;
}

public partial class ClansLevelConfig : LevelConfig
{
    public float expToLevelUp;
    public int maxMemberCount;
}
