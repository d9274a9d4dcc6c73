/*
 * Works out the handbook's contents from the balance data on each call and stores nothing.
 * ChapterOf reads the kind of thing from the id's folder, and the chapter decides where
 * FirstLevelOf, CostsOf and FactsOf look the id up. PagesOf goes the other way and lists the ids
 * of a chapter, which lets the page view step through them. The balance data must be loaded, and
 * the buildings chapter also asks the core context for the home.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The chapters of the handbook, in the order of their tabs.</summary>
public enum HandbookChapter
{
    Enemies,
    Buildings,
    Weapons,
    Gear,
}

/// <summary>One figure of a page, and the key of the text that names it.</summary>
public readonly record struct HandbookFact(string Label, string Value);

/// <summary>What the handbook says. A page is about one thing of the balance data and has its id.</summary>
static class HandbookPages
{
    const int SecondsPerMinute = 60;

    /// <summary>
    /// Takes the second part of the path: "json/units/x" splits into json, units and x, so it
    /// belongs to Enemies. An id without a slash already fails at the index.
    /// </summary>
    public static HandbookChapter ChapterOf(TemplateId page) =>
        page.value.Split('/')[1] switch
        {
            "units" => HandbookChapter.Enemies,
            "buildings" => HandbookChapter.Buildings,
            "weapons" => HandbookChapter.Weapons,
            "consumables" => HandbookChapter.Gear,
            _ => throw new ArgumentException($"The handbook has no page about {page}."),
        };

    /// <summary>Things that can be improved have one page, that of their first level.</summary>
    public static List<TemplateId> PagesOf(HandbookChapter chapter) =>
        chapter switch
        {
            HandbookChapter.Enemies =>
            [
                .. IdsIn("json/units/")
                    .Where(unit => FirstLevelOf(unit) == unit)
                    .OrderBy(unit => Meta.Balance.GetUnit(unit).complexity),
            ],
            HandbookChapter.Buildings =>
            [
                .. Core.MainTargetEntity is { } home
                    ? [FirstLevelOf(home.BuildingTemplate.TemplateId)]
                    : Array.Empty<TemplateId>(),
                .. Meta.Balance.GetBuildingShop().shopItems,
                .. Meta.Balance.GetDecorationBuildingShop().shopItems,
            ],
            HandbookChapter.Weapons => [.. Meta.Balance.GetWeaponShop().shopItems],
            _ => [.. IdsIn("json/consumables/").Where(gear => FirstLevelOf(gear) == gear)],
        };

    /// <summary>
    /// Weapons come back unchanged. PagesOf compares the result with the id itself to leave out the
    /// higher levels of enemies and gear.
    /// </summary>
    public static TemplateId FirstLevelOf(TemplateId page) =>
        ChapterOf(page) switch
        {
            HandbookChapter.Enemies => Meta.Balance.GetUnit(page).upgradeConfig.firstLevelTemplateId,
            HandbookChapter.Buildings => Meta.Balance.GetBuilding(page).meta.firstLevelBuildingTemplateId,
            HandbookChapter.Gear => Meta.Balance.GetConsumable(page).firstLevelConsumableTemplateId,
            _ => page,
        };

    /// <summary>
    /// Enemies and weapons have no price here and give Costs.Empty, which turns hasCostsViews off
    /// on the page.
    /// </summary>
    public static Costs CostsOf(TemplateId page) =>
        ChapterOf(page) switch
        {
            HandbookChapter.Buildings => BuildRules.GetPrice(Meta.Balance.GetBuilding(page)),
            HandbookChapter.Gear => Meta.Balance.GetConsumable(page).shop.costs,
            _ => Costs.Empty,
        };

    public static List<HandbookFact> FactsOf(TemplateId page) =>
        [
            .. ChapterOf(page) switch
            {
                HandbookChapter.Enemies => DescribeEnemy(page),
                HandbookChapter.Buildings => DescribeBuilding(page),
                HandbookChapter.Weapons => DescribeWeapon(page),
                _ => [new("Label_Handbook_Carried", $"{Meta.Balance.GetConsumable(page).maxAmount}")],
            },
        ];

    /// <summary>
    /// The damage is that of the enemy's weapon. The speed is counted per tick and scaled up to a
    /// minute: at 30 ticks a second, 0.01 would become 0.01 × 30 × 60 = 18.
    /// </summary>
    static IEnumerable<HandbookFact> DescribeEnemy(TemplateId page)
    {
        var unit = Meta.Balance.GetUnit(page);
        var weapon = Meta.Balance.GetWeapon(unit.weaponId);
        yield return new("Label_Handbook_Health", Write(unit.health));
        yield return new("Label_Weapon_Damage", Write(weapon.damage));
        yield return new(
            "Label_Handbook_Speed",
            Write(unit.walkSpeed * DunmarrowSimulation.TicksPerSecond * SecondsPerMinute, "N0")
        );
        if (FindFirstNight(page) is { } night)
            yield return new("Label_Handbook_FirstNight", $"{night}");
    }

    static IEnumerable<HandbookFact> DescribeBuilding(TemplateId page)
    {
        var building = Meta.Balance.GetBuilding(page);
        foreach (var type in new[] { building.view.firstBuildingBonusType, building.view.secondBuildingBonusType })
        {
            if (type == BuildingBonusType.None)
                continue;

            // The calculation lives in the view class, so a fresh one is filled for each bonus and
            // its type, value and percent flag are read back.
            var bonus = new BuildingBonusViewClass();
            bonus.SetBuildingBonus(page, type, building);
            yield return new(
                $"BuildingBonusType_{bonus.type.Value}",
                Write(bonus.current.Value, "#,0.##") + (bonus.isPercent.Value ? "%" : "")
            );
        }
        if (building.meta.spotCount > 0)
            yield return new("Label_GuardSpots", $"{building.meta.spotCount}");
        yield return new("Label_Handbook_Size", $"{building.meta.size.x} × {building.meta.size.y}");
    }

    static IEnumerable<HandbookFact> DescribeWeapon(TemplateId page)
    {
        var weapon = Meta.Balance.GetWeapon(page);
        // Level 0 is asked for, whatever level the player's own weapon has. Singletons.Client must
        // be set by now.
        var stats = Singletons.Client!.WeaponStatsService.GetCompareStatsForLevel(weapon, 0);
        yield return new("Label_Weapon_Damage", Write(stats.damage));
        yield return new("Label_Weapon_Rate", Write(Singletons.TickTimeConverter.ShotsPerMinute(stats), "N0"));
        yield return new("Label_Weapon_Range", Write(stats.range * WeaponComparison.RangePerCell, "N0"));
        yield return new("Label_Weapon_Ammo", $"{weapon.ammoPerDay}");
    }

    /// <summary>
    /// The default format keeps at most one decimal and groups thousands: 1234.56 becomes 1,234.6
    /// in a culture that writes numbers the English way.
    /// </summary>
    static string Write(float number, string format = "#,0.#") => number.ToString(format, Localization.Culture);

    /// <summary>Counted from 1, as on the screen; null for an enemy that no night of the story brings.</summary>
    static int? FindFirstNight(TemplateId enemy)
    {
        // Days count from 0 and the first missing one ends the search, so the nights must be
        // numbered without gaps. A find on day 0 returns 1.
        for (var day = 0; Meta.Balance.TryGetNightByDayNumber(day) is { } night; day++)
        {
            // Comparing with true passes over a night without details or unit list, for which the
            // chain gives null.
            if (night.nightDetails?.unitTypeTemplateIds?.Contains(enemy) == true)
                return day + 1;
        }
        return null;
    }

    /// <summary>
    /// The folder must end in a slash, since the test is a plain match of the id's start.
    /// </summary>
    static IEnumerable<TemplateId> IdsIn(string folder) =>
        Meta
            .Balance.GetAllJSONIds()
            .Where(id => id.StartsWith(folder, StringComparison.Ordinal))
            .Select(id => new TemplateId(id));
}
