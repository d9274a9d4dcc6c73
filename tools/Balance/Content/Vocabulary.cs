/*
 * Gives the content classes one short way to write prices, document ids, requirements, shapes and
 * picture paths. Nothing here holds state or touches the tree: each member builds a value from its
 * arguments. Ids are plain text made of a folder and an item name, so a subject can name a
 * document before another subject has added it. Whoever adds a document and whoever refers to it
 * must arrive at the same text.
 */
namespace Balance;

/// <summary>Prices as a designer says them: <c>120.Wood + 30.Stone</c>.</summary>
public static class Amounts
{
    extension(int amount)
    {
        public Costs Wood => Costs.Wood(amount);
        public Costs Stone => Costs.Stone(amount);
        public Costs Food => Costs.Food(amount);
        public Costs Ammo => Costs.Ammo(amount);
        public Costs Wire => Costs.Wire(amount);
        public Costs Metal => Costs.Metal(amount);
        public Costs Parts => Costs.WeaponParts(amount);
        public Costs Gold => Costs.Gold(amount);
        public Costs Gems => Costs.Gem(amount);
    }

    extension(Costs costs)
    {
        public Income AsIncome => new(costs);

        // Runs the change on all nine amounts, zeros included, and builds a new price from the
        // results. Curve.Grow relies on 0 staying 0: with growth 1.5 at level 1, 120 wood becomes
        // 180 and the other eight stay 0. A change that adds a fixed amount would charge for goods
        // that the price never named.
        public Costs Map(Func<int, int> change)
        {
            var (money, goods) = (costs.currency, costs.resource);
            // The goods go by position and are all int, so a swapped pair would still compile.
            // Ammo comes after metal here, unlike in the properties above.
            return new(
                new CurrencyConfig(change(money.gold), change(money.gem)),
                new ResourceConfig(
                    change(goods.wood),
                    change(goods.stone),
                    change(goods.food),
                    change(goods.wire),
                    change(goods.metal),
                    change(goods.ammo),
                    change(goods.weaponParts)
                )
            );
        }
    }
}

/// <summary>The ids of documents that more than one subject names.</summary>
public static class Id
{
    /// <summary>
    /// An item name must hold no slash, or Item would return only what follows it.
    /// </summary>
    public static TemplateId Of(string folder, string item) => new($"json/{folder}/{item}");

    /// <summary>
    /// Levels start at 0 and fill two digits, so level 3 ends in _03.
    /// </summary>
    public static TemplateId Building(string family, int level = 0) => Of("buildings", $"Building_{family}_{level:00}");

    public static TemplateId Unit(string name) => Of("units", $"Unit_{name}");

    public static TemplateId Weapon(string family, int quality) => Of("weapons", $"{family}_{quality}");

    public static TemplateId Survivor(string name) => Of("survivors", $"Survivor_{name}");

    /// <summary>
    /// The name of the enum member becomes part of the id, so renaming a member renames its
    /// documents.
    /// </summary>
    public static TemplateId Consumable(ConsumableClass kind, int level = 0) => Of("consumables", $"{kind}_{level:00}");

    public static TemplateId Effect(string name) => Of("effects", $"Effect_{name}");

    public static TemplateId Projectile(string name) => Of("projectiles", $"Projectile_{name}");

    /// <summary>
    /// Night 7 ends in _007.
    /// </summary>
    public static TemplateId Night(int number) => Of("nights", $"Night_{number:000}");

    public static TemplateId Reward(string name) => Of("rewards", $"Reward_{name}");

    public static TemplateId Bag(string name) => Of("rewardBags", $"Bag_{name}");

    public static TemplateId Quest(string name) => Of("quests", $"Quest_{name}");

    /// <summary>The last part of an id.</summary>
    public static string Item(TemplateId id) => id.value[(id.value.LastIndexOf('/') + 1)..];

    /// <summary>
    /// Villages stores a name under the bare id, so the suffix keeps a description from colliding
    /// with it.
    /// </summary>
    public static string DescriptionKey(TemplateId id) => id.value + ".description";
}

/// <summary>
/// Each requirement sets its type together with the field that goes with it and leaves the rest at
/// their defaults. Payment takes over gold and gems only; goods in its price are dropped.
/// </summary>
static class Needs
{
    /// <summary>A requirement that is always met. One of the type <c>None</c> never is.</summary>
    public static Requirement Nothing => new() { requirement = RequirementTypes.PlayerLevel, playerLevel = 0 };

    public static Requirement NightWon(int night) =>
        new() { requirement = RequirementTypes.StoryNight, storyNight = night };

    public static Requirement MainBuilding(int level) =>
        new() { requirement = RequirementTypes.MainBuildingLevel, buildingLevel = level };

    /// <summary>A requirement that is never met by itself: the player pays for what asks for it.</summary>
    public static Requirement Payment(Costs price) =>
        new() { requirement = RequirementTypes.Premium, premiumCosts = price.currency };

    public static Requirement Building(BuildingClass kind, int level) =>
        new()
        {
            requirement = RequirementTypes.BuildingClassLevel,
            buildingClass = kind,
            buildingLevel = level,
        };

    public static Requirement ClanProject(TemplateId built) =>
        new() { requirement = RequirementTypes.ClanProject, clanProjectTemplateId = built.value };

    /// <summary>
    /// Takes the name by which the balance data know the outpost, such as Villages.Ferry, and not
    /// the id of its village template.
    /// </summary>
    public static Requirement Outpost(string mappingId) =>
        new() { requirement = RequirementTypes.SubVillage, subVillageMappingId = mappingId };
}

static class Shapes
{
    public static ShapeBalanceValues Circle(float radius, float x = 0, float y = 0) =>
        new()
        {
            shapeType = ShapeType.Circle,
            radius = radius,
            offset = new(x, y),
        };

    public static ShapeBalanceValues Square(float side) => new() { shapeType = ShapeType.Rect, size = new(side, side) };

    /// <summary>
    /// The radius is fixed at 1, so callers choose only where the cone points and how wide it
    /// opens.
    /// </summary>
    public static ShapeBalanceValues Cone(float direction, float angle) =>
        new()
        {
            shapeType = ShapeType.Cone,
            radius = 1,
            direction = direction,
            angle = angle,
        };

    public static ShapeBalanceValues Point(float x, float y) =>
        new() { shapeType = ShapeType.Point, offset = new(x, y) };
}

static class Looks
{
    /// <summary>The names of pictures count levels from 1.</summary>
    public static int Step(int level) => level + 1;

    /// <summary>Enemies with moves of their own have a view of their own.</summary>
    public static ViewKind KindOf(UnitType enemy) =>
        enemy switch
        {
            UnitType.Zombie => ViewKind.Zombie,
            UnitType.Brute => ViewKind.Brute,
            UnitType.Exploder => ViewKind.Exploder,
            UnitType.Charger => ViewKind.Charger,
            UnitType.Fanatic => ViewKind.Fanatic,
            _ => ViewKind.Unit,
        };

    public static MouldProperty Of(ViewKind kind, string picture) => new(new ViewPath(kind, picture).ToString());
}
