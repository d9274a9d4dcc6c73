namespace Wrenfield.Dunmarrow.DMShared;

public enum AttackStateType
{
    OnProjectile = 0,
    OnProjectileHit = 1,
    OnApplyDamage = 2,
}

public enum BaitTargetType
{
    None = 0,
    Survivor = 1,
    Unit = 2,
}

public enum BuildingClass
{
    MainBuilding = 0,
    Bunker = 1,
    Tower = 2,
    Shed = 3,
    Fence = 4,
    Plant = 5,
    Trench = 6,
    FoodStorage = 7,
    AmmoStorage = 8,
    Bus = 9,
    RadioTower = 10,
    Cellar = 11,
    Mine = 12,
    CryoMine = 13,
    MegaTurret = 14,
    TeslaCoil = 15,
    Scarecrow = 16,
    Treegroup = 17,
    Tree = 18,
    Bunker2 = 19,
    Tower2 = 20,
    Tower3 = 21,
    Shed2 = 22,
    Fence2 = 23,
    Shed3 = 24,
    BorderX = 25,
    BorderY = 26,
    Stone01 = 27,
    Stone02 = 28,
    Stone03 = 29,
    Stone04 = 30,
    Stone05 = 31,
    Stone06 = 32,
    Axt = 33,
    Bank = 34,
    Bones01 = 35,
    Bones02 = 36,
    Bones03 = 37,
    Bones04 = 38,
    PlantCorn = 39,
    PlantPumpkin = 40,
    PlantTomato = 41,
    Lantern = 42,
    Log01 = 43,
    Log02 = 44,
    Mushroom01 = 45,
    Mushroom02 = 46,
    Mushroom03 = 47,
    Saw = 48,
    TreeFinSmall = 49,
    TreeFinBig = 50,
    Woodstack = 51,
    Spikes = 52,
    BearTrap = 53,
    Warehouse = 54,
    Flowerbed = 55,
    Treegroup01 = 56,
    Treegroup02 = 57,
    Tree01 = 58,
    Tree02 = 59,
    Tree03 = 60,
    Flag = 61,
    Banner = 62,
    Statue = 63,
    Statue02 = 64,
    Statue03 = 65,
    Floodlight = 66,
    Piggybank = 67,
    GemMine = 68,
    AmmoFactory = 69,
    Lumbermill = 70,
    Gift = 71,
    Christmas = 72,
    Easter = 73,
    Halloween = 74,
    Sickbay = 75,
    Dynamite = 76,
    Challenge = 77,
    Statue04 = 78,
    ChineseStatue = 79,
    Quarry = 80,
    ArmyCamp = 81,
    HunterHouse = 82,
    CloneLaboratory = 83,
    ResearchLab = 84,
}

public enum BuildingGroup
{
    Environment = 0,
    Player = 1,
}

public enum ConsumableClass
{
    None = 0,
    Grenade = 1,
    Flare = 2,
    Molotov = 3,
    Repairkit = 4,
    Flash = 5,
    Turret = 6,
}

public enum DamageTargetType
{
    None = 0,
    Unit = 1,
    Building = 2,
    All = 3,
}

public enum DamageType
{
    Default = 0,
    Fire = 1,
    Electro = 2,
    Explosive = 3,
    Acid = 4,
    Hail = 5,
}

public enum LeaderboardType
{
    Score = 0,
    League = 1,
    Clan = 2,
}

public enum MembershipValueType
{
    Mercenary = 0,
    ExperienceBoost = 1,
    DailyLoginBonus = 2,
}

public enum MissionDifficultyType
{
    One = 0,
    Two = 1,
    Three = 2,
    Four = 3,
    Five = 4,
}

public enum MissionFailRewardType
{
    None = 0,
    Small = 1,
    Medium = 2,
}

public enum MissionSuccessRewardType
{
    None = 0,
    Default = 1,
    Always = 2,
}

public enum MissionType
{
    None = 0,
    Limited = 1,
    SurvivorMission = 2,
    TutorialMission = 3,
    ResourcesMission = 4,
    WeaponsMission = 5,
    BagsMission = 6,
    ConsumablesMission = 7,
    GoldMission = 8,
}

public enum ModifierType
{
    Additive = 0,
    Multiply = 1,
    Set = 2,
}

public enum PathfindingType
{
    Default = 0,
    Aggressive = 1,
    Reactionary = 2,
    Instinct = 3,
    MainBuilding = 4,
}

public enum PriorityType
{
    None = 0,
    Low = 1,
    Middle = 2,
    High = 3,
}

public enum QuestConsumableClass
{
    None = 0,
    Grenade = 1,
    Flare = 2,
    Molotov = 3,
    Repairkit = 4,
    Flash = 5,
    Turret = 6,
}

public enum RarityType
{
    Trash = -1,
    Common = 0,
    Valuable = 1,
    Rare = 2,
    Luxurios = 3,
    Supreme = 4,
    Experimental = 5,
}

public enum ShapeType
{
    Circle = 0,
    Rect = 1,
    Cone = 2,
    Point = 3,
}

public enum ShopMenuHiddenSubCategory
{
    None = 0,
    Emoji = 1,
    Subscription = 2,
}

public enum ShopMenuSubCategory
{
    None = 0,
    Housing = 1,
    Defense = 2,
    Decoration = 3,
    Survivor = 4,
    Weapon = 5,
    Resource = 6,
    Consumable = 7,
    Promotion = 8,
    SurvivorChest = 9,
    ResourceBag = 10,
    WeaponCrate = 11,
    Gem = 12,
    Gold = 13,
    Shield = 14,
}

public enum StatModifierType
{
    BaseAdd = 0,
    BaseMultiply = 1,
    StackMultiply = 2,
    Add = 3,
    ResultMultiply = 4,
    Set = 5,
}

public enum SubUnitTypes
{
    DefaultZombie = 0,
    AngryZombie = 1,
    FireZombie = 2,
    IceZombie = 3,
    WaterZombie = 4,
    DefaultBrute = 5,
    AngryBrute = 6,
    DefaultCamo = 7,
    DefaultCrow = 8,
    AngryCrow = 9,
    DefaultSpitter = 10,
    IceSpitter = 11,
    FireSpitter = 12,
    AcidSpitter = 13,
    DefaultExploder = 14,
    IceExploder = 15,
    AcidExploder = 16,
    FireExploder = 17,
    DefaultDog = 18,
    AngryDog = 19,
    DefaultGhost = 20,
    AngryGhost = 21,
    DefaultDiva = 22,
    AngryDiva = 23,
    DefaultBear = 24,
    IceBear = 25,
    DefaultCharger = 26,
    AngryCharger = 27,
    FireCharger = 28,
    DefaultFanatic = 29,
    AngryFanatic = 30,
    AcidFanatic = 31,
    ShadowFanatic = 32,
    BanditShotgun = 33,
    BanditAssault = 34,
    BanditSniper = 35,
    AlphaDog = 36,
    AngryZombie2 = 37,
    EliteBanditDefault = 38,
    EliteBanditQuillon = 39,
    EliteBanditTorvane = 40,
    EliteBanditSanta = 41,
    EliteBanditScarrow = 42,
    EliteBearDefault = 43,
    EliteBearXP = 44,
    EliteBruteDefault = 45,
    EliteCamoDefault = 46,
    EliteChargerDefault = 47,
    EliteCrowDefault = 48,
    EliteDivaDefault = 49,
    EliteDogDefault = 50,
    EliteExploderDefault = 51,
    EliteFanaticDefault = 52,
    EliteGhostDefault01 = 53,
    EliteGhostDefault02 = 54,
    EliteGhostDefault03 = 55,
    EliteSpitterDefault = 56,
    EliteZombieDefault = 57,
    EliteZombieAngry = 58,
    ZombieDefault = 59,
    ZombieAngry = 60,
    ZombieAngry02 = 61,
    ZombieStarter = 62,
    ZombieTutorial = 63,
    BanditAssault02 = 64,
    BearDefault = 65,
    BearBig = 66,
    BruteDefault = 67,
    BruteAngry = 68,
    CamoDefault = 69,
    ChargerDefault = 70,
    ChargerAngry = 71,
    ChargerBurning = 72,
    CrowDefault = 73,
    CrowRaven = 74,
    CrowXP = 75,
    DivaDefault = 76,
    DivaDonna = 77,
    DogDefault = 78,
    DogAlpha = 79,
    ExploderDefault = 80,
    ExploderAcid = 81,
    ExploderBurning = 82,
    ExploderGold = 83,
    ExploderSmoke = 84,
    FanaticDefault = 85,
    FanaticAcid = 86,
    FanaticAngry = 87,
    FanaticShadow = 88,
    GhostDefault = 89,
    SpitterDefault = 90,
    SpitterAcid = 91,
    SpitterBurning = 92,
    SpitterSmoke = 93,
    SpitterStarter = 94,
}

public enum SurvivorStatEffectType
{
    DamageBonus = 0,
    CriticalHitChanceBonus = 1,
    BuildTimeReduction = 2,
    MissionSuccessBonus = 3,
    ExtraDamageOnLowHPBonus = 4,
    PositionSwitchTimeReduction = 5,
    CriticalHitDamageBonus = 6,
    AccuracyBonus = 7,
    ResourceCostReduction = 8,
    MissionRewardBonus = 9,
    FocusGenerationBonus = 10,
    MissionTimeReduction = 11,
    WalkSpeedBonus = 12,
    AdrenalineGainAmountIncrease = 13,
    AdrenalinePassiveAmountIncrease = 14,
}

public enum SurvivorStatType
{
    Weapons = 0,
    Eyesight = 1,
    Speed = 2,
    Crafting = 3,
    Food = 4,
    Morale = 5,
    Intelligence = 6,
}

public enum UnitType
{
    Zombie = 0,
    Exploder = 1,
    Fanatic = 2,
    Spitter = 3,
    Brute = 4,
    Charger = 5,
    Camo = 6,
    Dog = 7,
    Bandit = 8,
    Crow = 9,
    Diva = 10,
    Bear = 11,
    Ghost = 12,
}

public enum WeaponType
{
    Melee = 0,
    Pistol = 1,
    Flamethrower = 2,
    Shotgun = 3,
    Sniper = 4,
    Heavy = 5,
    Assault = 6,
    Launcher = 7,
    Enemy = 10,
}

public partial class IdData
{
    public string id;
}

public partial class VersionedData : IdData
{
    public int version;
}

public partial class VersionedData<T> : VersionedData
{
    public T balanceValues;
}

public partial class StatValues<T>
{
    public T weapons;
    public T eyesight;
    public T speed;
    public T crafting;
    public T food;
    public T morale;
    public T intelligence;

    public T this[SurvivorStatType type]
    {
        get => Field(type);
        set => Field(type) = value;
    }

    ref T Field(SurvivorStatType type)
    {
        switch (type)
        {
            case SurvivorStatType.Weapons:
                return ref weapons;
            case SurvivorStatType.Eyesight:
                return ref eyesight;
            case SurvivorStatType.Speed:
                return ref speed;
            case SurvivorStatType.Crafting:
                return ref crafting;
            case SurvivorStatType.Food:
                return ref food;
            case SurvivorStatType.Morale:
                return ref morale;
            case SurvivorStatType.Intelligence:
                return ref intelligence;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, null);
        }
    }
}

public partial class IntStatValues : StatValues<int>;

public partial class FloatStatValues : StatValues<float>;

public partial class StringDuo
{
    public string stringOne;
    public string stringTwo;

    public StringDuo(string stringOne, string stringTwo)
    {
        this.stringOne = stringOne;
        this.stringTwo = stringTwo;
    }
}
