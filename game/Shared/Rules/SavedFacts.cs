/*
 * Answers questions about progress from the player and village records and the balance templates.
 * It stores no answer but works each one out when asked, so the same object gives new answers once
 * the records change. It writes nothing.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Answers requirements from the saved records.</summary>
public sealed class SavedFacts(PlayerConfig player, VillageConfig village, IBalanceValuesProvider balance)
    : IRequirementFacts,
        IMilestoneFacts
{
    public int PlayerLevel => player.level.level;

    /// <summary>
    /// Without a day record it is day 0.
    /// </summary>
    public int Day => village.day?.number ?? 0;

    public int Trophies => (int)player.trophiesRating.trophies;

    /// <summary>
    /// The cast to a nullable makes Max return null instead of throwing when there is no such
    /// building.
    /// </summary>
    public int? GetHighestLevel(BuildingClass buildingClass) =>
        VillageRules.GetAll(buildingClass, village, balance).Max(template => (int?)template.level);

    /// <summary>
    /// ContainsKey would throw on null, so a missing id counts as locked.
    /// </summary>
    public bool IsSubVillageUnlocked(string mappingId) =>
        mappingId is not null && player.subVillages.ContainsKey(mappingId);

    public int Workers => village.workers.maxWorkers;

    public int CountBuildings(QuestBalanceValues quest) =>
        village.building.buildings.Values.Count(building =>
            !VillageRules.IsSite(building)
            && balance.GetBuilding(building.templateId).meta is var template
            && template.buildingClass == quest.buildingClass
            && QuestRules.CountsBuilding(quest, template.level, building.buildAction is not null)
        );

    public int CountSurvivors(int level) => player.survivor.survivors.Keys.Count(id => HasLevel(id, level));

    public bool HasLevel(TemplateId survivor, int level) =>
        player.survivor.survivors.GetValueOrDefault(survivor) is { unlocked: true } account
        && account.level.level >= level;

    /// <summary>
    /// False when a free weapon of his type rates higher than his own: against a 50, a free 60
    /// counts, another 50 doesn't.
    /// </summary>
    public bool IsWellArmed(TemplateId survivor)
    {
        if (player.survivor.survivors.GetValueOrDefault(survivor) is not { } account)
            return false;

        var type = balance.GetSurvivor(survivor).meta.equippableWeaponType;
        var held = player.weapon.weapons.GetValueOrDefault(account.equippedWeaponId);
        return held is null
            || !player.weapon.weapons.Values.Any(other =>
                other.equippedBySurvivorTemplate.IsEmpty()
                && balance.GetWeapon(other.templateId).weaponTypeId == type
                && RatingOf(other) > RatingOf(held)
            );

        int RatingOf(WeaponConfig weapon)
        {
            var template = balance.GetWeapon(weapon.templateId);
            return PowerRatingRules.OfWeapon(template, WeaponRules.GetTotalLevel(template, weapon.upgradeLevel));
        }
    }
}
