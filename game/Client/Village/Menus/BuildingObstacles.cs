/*
 * Turns the reasons that block a building into error values, and those into text for the player.
 * The factory members pick a localization key and its arguments, adding 1 to levels on the way;
 * Describe then translates the key and fills the arguments in. Nothing is stored: levels and
 * balance values are read at each call.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Why a building can't be built or upgraded. Levels come counted from 0, and are told counted from 1.</summary>
static class BuildingObstacles
{
    /// <summary>
    /// A missing player entity or level counts as 0, the lowest level, so callers need no null
    /// check.
    /// </summary>
    public static int PlayerLevel => Meta.LoadedPlayerEntity is { HasLevel: true } player ? player.Level.Value : 0;
    public static int MainBuildingLevel => Core.MainTargetEntity is { HasLevel: true } main ? main.Level.Value : 0;

    /// <summary>The first level of the main building that allows one of a kind of building.</summary>
    public static int MainBuildingLevelFor(TemplateId building) =>
        Array
            .Find(Meta.Balance.GetBuilding(building).meta.maxCount, row => row.maxCount > 0)!
            .mainBuildingLevelRequirement;

    public static FilterActionError Storage => new("Building_StorageTooSmall");

    public static FilterActionError MainBuilding(int level) => new("Building_NeedsMainBuilding", level + 1);

    public static FilterActionError Player(int level) => new("Building_NeedsPlayerLevel", level + 1);

    /// <summary>
    /// A kind of requirement not listed here is told as a main building level.
    /// </summary>
    public static FilterActionError Of(Requirement requirement) =>
        requirement.requirement switch
        {
            RequirementTypes.BuildingClassLevel => new(
                "Building_NeedsOther",
                Localization.Translate(NameOf(requirement.buildingClass)),
                requirement.buildingLevel + 1
            ),
            RequirementTypes.SubVillage => new(
                "NeedsOutpost",
                Localization.Translate($"Outpost_{requirement.subVillageMappingId}")
            ),
            _ => MainBuilding(requirement.buildingLevel),
        };

    /// <summary>
    /// Null means that no later level allows more. Level 0 is still a value and is told as 1.
    /// </summary>
    public static FilterActionError Full(int? nextAtMainLevel) =>
        nextAtMainLevel is { } level ? new("Building_MoreWithMainBuilding", level + 1) : new("Building_AllBuilt");

    public static string Describe(FilterActionError obstacle) =>
        obstacle.IsEmpty
            ? ""
            : string.Format(
                Localization.Culture,
                Localization.Translate($"Error_{obstacle.error}"),
                obstacle.formatStrings
            );

    /// <summary>
    /// Uses the id of the first shop item of this class as the name's localization key. First
    /// throws if the shop holds none.
    /// </summary>
    static string NameOf(BuildingClass kind) =>
        Meta
            .Balance.GetBuildingShop()
            .shopItems.First(template => Meta.Balance.GetBuilding(template).meta.buildingClass == kind)
            .value;
}
