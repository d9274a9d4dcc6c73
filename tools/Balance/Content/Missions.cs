/*
 * Defines the errands, their difficulties, and the slots in which they are offered, and adds them
 * all to the balance tree. AddTo goes from the bottom up: errands and difficulties first, then
 * weighted lists of offers, then slots that choose a list by the player's level, and last the list
 * of slots. The parts refer to each other by ids, which IdOf and DifficultyId make from a name or
 * a number, so the same errand gets the same id wherever it is used. NewAccount reads the finished
 * slots, so it has to run after this.
 */
namespace Balance;

/// <summary>Errands outside the village. Times are game seconds.</summary>
static class Missions
{
    /// <summary>
    /// An errand's Difficulty has to lie between 1 and this number. Above it, the offer would name
    /// a difficulty that is never added.
    /// </summary>
    const int Difficulties = 5;

    /// <summary>An offer stays for so long, unless somebody takes it.</summary>
    const int OfferSeconds = 36_000;

    /// <summary>
    /// Name becomes part of the errand's id, and Reward is the name of a reward, not an id.
    /// Difficulty counts from 1, and its entry adds to the Food given here. UntilDusk lets the
    /// errand end with the day instead of after Seconds.
    /// </summary>
    sealed record Errand(
        string Name,
        MissionType Type,
        int Seconds,
        int Food,
        string Reward,
        int Experience,
        int Difficulty,
        bool UntilDusk = false
    );

    /// <summary>
    /// It costs no food, and difficulty 1 adds none, so a village with empty stores can send
    /// somebody too.
    /// </summary>
    static readonly Errand Scout = new(
        "Scout",
        MissionType.TutorialMission,
        1200,
        Food: 0,
        "Wood",
        Experience: 10,
        Difficulty: 1
    );
    static readonly Errand Wood = new(
        "Wood",
        MissionType.ResourcesMission,
        7200,
        Food: 4,
        "Wood",
        Experience: 12,
        Difficulty: 1
    );
    static readonly Errand Stone = new(
        "Stone",
        MissionType.ResourcesMission,
        10_800,
        Food: 6,
        "Stone",
        Experience: 15,
        Difficulty: 2
    );
    static readonly Errand Supplies = new(
        "Supplies",
        MissionType.ConsumablesMission,
        10_800,
        Food: 6,
        "Consumable",
        Experience: 15,
        Difficulty: 2
    );
    static readonly Errand Gold = new(
        "Gold",
        MissionType.GoldMission,
        7200,
        Food: 8,
        "Gold",
        Experience: 18,
        Difficulty: 2
    );
    /// <summary>
    /// Seconds is 0 because the end of the day sets the duration.
    /// </summary>
    static readonly Errand Rounds = new(
        "Rounds",
        MissionType.BagsMission,
        Seconds: 0,
        Food: 4,
        "Salvage",
        Experience: 22,
        Difficulty: 2,
        UntilDusk: true
    );
    static readonly Errand Scrap = new(
        "Scrap",
        MissionType.ResourcesMission,
        7200,
        Food: 8,
        "Scrap",
        Experience: 20,
        Difficulty: 3
    );
    static readonly Errand Weapon = new(
        "Weapon",
        MissionType.WeaponsMission,
        10_800,
        Food: 10,
        "Weapon",
        Experience: 25,
        Difficulty: 4
    );
    static readonly Errand Survivor = new(
        "Survivor",
        MissionType.SurvivorMission,
        14_400,
        Food: 12,
        "SurvivorChest",
        Experience: 30,
        Difficulty: 5
    );

    public static void AddTo(BalanceTree tree)
    {
        // Scout is left out here and added just for the loop below, so it gets its entry but
        // doesn't come up in the "All" list.
        Errand[] regular = [Wood, Stone, Supplies, Gold, Rounds, Scrap, Weapon, Survivor];
        foreach (var errand in regular.Prepend(Scout))
            tree.Add(IdOf(errand), new MissionBalanceData { balanceValues = new() { meta = Values(errand) } });
        // Ids count from 1, while the values are computed from 0: "Difficulty_1" holds the values
        // of index 0.
        for (var i = 0; i < Difficulties; i++)
            tree.Add(DifficultyId(i + 1), new MissionDifficultyBalanceData { values = Difficulty(i) });

        var first = AddOffers(tree, "First", (Scout, 1));
        // The weights are relative and needn't make 100. Here they add up to 115, so Wood comes up
        // in about 35 of 100 draws. In "All" the eight errands weigh the same, one in eight each.
        var early = AddOffers(tree, "Early", (Wood, 40), (Stone, 25), (Supplies, 20), (Gold, 15), (Rounds, 15));
        var all = AddOffers(tree, "All", [.. regular.Select(errand => (errand, 1))]);
        // The first slot offers just Scout up to player level 3 and the early errands from level
        // 4, so the two ranges meet without a gap or an overlap. The others use one list for all
        // levels.
        TemplateId[] slots =
        [
            AddSlot(tree, 1, Needs.NightWon(1), Offers(first, 0, 3), Offers(early, 4)),
            AddSlot(tree, 2, Needs.Building(BuildingClass.RadioTower, 0), Offers(all, 0)),
            AddSlot(tree, 3, Needs.Building(BuildingClass.RadioTower, 1), Offers(all, 0)),
            AddSlot(tree, 4, Needs.Payment(10.Gems), Offers(early, 0)),
        ];
        // A slot that isn't in this list isn't given to a new account, even if it is in the tree.
        tree.Add(
            FixedIds.MissionSlots,
            new MissionSlotsSetupBalanceData { balanceValues = new() { slotTemplateIds = slots } }
        );
    }

    static TemplateId IdOf(Errand errand) => Id.Of("missions", $"Mission_{errand.Name}");

    static TemplateId DifficultyId(int number) => Id.Of("missionDifficulties", $"Difficulty_{number}");

    /// <summary>
    /// The names "Small" and "Medium" are those of the consolation types in the mission chances,
    /// and both are the same for all errands.
    /// </summary>
    static MissionBalanceValues.Meta Values(Errand errand) =>
        new()
        {
            missionType = errand.Type,
            durationSeconds = errand.Seconds,
            endOfDayFinish = errand.UntilDusk,
            availableForSeconds = OfferSeconds,
            rewardLootIds = [Id.Reward(errand.Reward)],
            smallFailRewardLootIds = [Id.Reward("Small")],
            mediumFailRewardLootIds = [Id.Reward("Medium")],
            experienceGain = errand.Experience,
            costsBase = errand.Food.Food,
        };

    /// <summary>
    /// From the first to the fifth difficulty the base chance falls from 0.5 to 0.1, the experience
    /// factor rises from 1 to 3, and the extra food from 0 to 8. Together with 0.3 and 0.2 for two
    /// survivors the chance adds up to 1 at the easiest and 0.6 at the hardest, before any level
    /// bonus. Survivor, at difficulty 5, costs 12 + 8 = 20 food.
    /// </summary>
    static MissionDifficultyBalanceValues Difficulty(int index) =>
        new()
        {
            type = (MissionDifficultyType)index,
            successChanceBase = Curve.Line(0.5, -0.1, index),
            successChanceFirstSurvivor = 0.3f,
            successChanceSecondSurvivor = 0.2f,
            experienceGainMultiplier = Curve.Line(1, 0.5, index),
            firstSurvivorLevelBonusChance = 0.03f,
            secondSurvivorLevelBonusChance = 0.02f,
            costsAddition = (2 * index).Food,
        };

    static TemplateId AddOffers(BalanceTree tree, string name, params (Errand Errand, int Weight)[] offers)
    {
        // The difficulty comes from the errand and not from the list, so an errand is equally hard
        // in whichever slot it appears.
        var rows = offers.Select(offer => new MissionsPerSlot
        {
            mission = IdOf(offer.Errand),
            difficulty = DifficultyId(offer.Errand.Difficulty),
            weight = offer.Weight,
        });
        return tree.Add(
            Id.Of("missionsPerSlot", $"Missions_{name}"),
            new MissionsPerSlotBalanceData { balanceValues = new() { missionsPerSlot = [.. rows] } }
        );
    }

    /// <summary>
    /// Both levels belong to the range. Without an upper one it has no end.
    /// </summary>
    static MissionSlotLevelSetup Offers(TemplateId offers, int fromPlayerLevel, int toPlayerLevel = int.MaxValue) =>
        new()
        {
            minLevel = fromPlayerLevel,
            maxLevel = toPlayerLevel,
            missionSlotTemplateId = offers,
        };

    static TemplateId AddSlot(
        BalanceTree tree,
        int number,
        Requirement requirement,
        params MissionSlotLevelSetup[] offers
    )
    {
        var id = Id.Of("missionSlots", $"MissionSlot_{number}");
        // The requirement carries the id of its own slot. It is set before the requirement goes
        // into the row, from where NewAccount takes it over into the village.
        requirement.requirementString = id.value;
        return tree.Add(
            id,
            new MissionsSlotSetupBalanceData
            {
                balanceValues = new()
                {
                    slotSetup = new() { levelSetups = offers },
                    requirement = requirement,
                    rerollConfig =
                    [
                        new()
                        {
                            active = true,
                            intervalUtcSeconds = OfferSeconds / 2,
                            rerollCosts = 3.Gold,
                        },
                    ],
                },
            }
        );
    }
}
