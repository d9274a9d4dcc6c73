namespace Balance;

/// <summary>
/// Villages that the game made up, all after the reference player's own evenings. Raiders find the deserted ones when no
/// player fits; an outpost belongs to the player who has earned it.
/// </summary>
static class Villages
{
    // How the balance data name the outposts, whatever village each is for each player.
    public const string Ferry = "ferry";
    public const string Tannery = "tannery";
    public const string Dam = "dam";
    public const string Lighthouse = "lighthouse";
    public const string SaltMine = "saltmine";

    /// <summary>
    /// What lies in a deserted village, as a share of what its stores hold. It has one guard, no fence and no trap, so that
    /// a camp brings home about as much as from a player with the same main building, who has more.
    /// </summary>
    const float Hoard = 0.4f;

    /// <summary>Two for each level of the main building: as it stood when it was new, and at its end.</summary>
    static readonly string[] Deserted =
    [
        "Last Orchard",
        "Crow's Acre",
        "Mill Hollow",
        "Stony Ford",
        "Cinder Farm",
        "Widow's Bend",
        "Gallows Green",
        "Rustwater",
        "Saint Elmo's",
        "The Tannery",
        "Old Garrison",
        "Bitter End",
    ];

    /// <summary>Reads the documents, so it comes after all others.</summary>
    public static void AddTo(BalanceTree tree, IReadOnlyList<PlayedDay> days)
    {
        var plans = days.GroupBy(day => day.MainLevel)
            .SelectMany(level => new[] { (Day: level.First(), IsTurned: false), (Day: level.Last(), IsTurned: true) });
        tree.Add(
            FixedIds.ShadowVillages,
            new ShadowVillagesBalanceData
            {
                balanceValues = new()
                {
                    villageTemplateIds =
                    [
                        .. plans.Zip(Deserted, (plan, name) =>
                            Add(tree, name, plan.Day.Evening, plan.IsTurned, guards: 1)
                        ),
                    ],
                },
            }
        );
        tree.Add(
            FixedIds.SubVillages,
            new SubVillageBalanceData
            {
                balanceValues = new()
                {
                    enabled = true,
                    subVillages =
                    [
                        AddOutpost(Ferry, "The Ferry", day: 8, Needs.MainBuilding(3)),
                        AddOutpost(Tannery, "The Tan Pits", day: 16, Needs.NightWon(29)),
                        AddOutpost(Lighthouse, "The Lighthouse", day: 24, Needs.NightWon(49)),
                        AddOutpost(Dam, "The Old Dam", day: 34, Needs.NightWon(54)),
                        AddOutpost(SaltMine, "The Salt Mine", day: 42, Needs.NightWon(57)),
                    ],
                },
            }
        );

        // Each stands as the reference player's village did on the evening of that day.
        SubVillage AddOutpost(string id, string name, int day, Requirement requirement) =>
            new()
            {
                villageMappingId = id,
                requirement = requirement,
                villageTemplateId = Add(tree, name, days[day].Evening, isTurned: true, guards: 2),
                maxRoamingUnits = 6,
            };
    }

    /// <param name="isTurned">The same plan along the other axis, which looks like another village.</param>
    static TemplateId Add(BalanceTree tree, string name, Account evening, bool isTurned, int guards)
    {
        var id = Id.Of("villages", $"Village_{string.Concat(name.Where(char.IsLetter))}");
        // The fences have long fallen, and every trap has gone off. Behind them a camp of raiders would be helpless.
        var plots = evening
            .Buildings.Where(building =>
                tree.Building(building.Value.templateId).meta
                    is { buildingClass: not BuildingClass.Fence, hasTriggerableEffect: false }
            )
            .OrderBy(building => building.Key.value)
            .ToList();
        tree.Texts.Add(id.value, name);
        return tree.Add(
            id,
            new VillageTemplateBalanceData
            {
                balanceValues = new()
                {
                    name = name,
                    day = evening.Village.day!.number,
                    resource = VillageRules.GetStorage(evening.Village, tree.Provider) * Hoard,
                    buildings = [.. plots.Select(plot => Place(tree, plot.Value, isTurned))],
                    guards =
                    [
                        .. evening
                            .Village.survivor.survivors.Values.Take(guards)
                            .Select(guard => new VillageTemplateGuard
                            {
                                survivor = SurvivorRules.DescribeUntrained(guard.templateId, tree.Provider),
                                spot = guard.stationedInSpotId with
                                {
                                    buildingId = new(
                                        plots.FindIndex(plot => plot.Key == guard.stationedInSpotId.buildingId) + 1
                                    ),
                                },
                            }),
                    ],
                },
            }
        );
    }

    static VillageTemplateBuilding Place(BalanceTree tree, BuildingConfig building, bool isTurned)
    {
        var (place, canTurn) = (building.position, tree.Building(building.templateId).meta.rotatable);
        return new()
        {
            templateId = building.templateId,
            position = isTurned ? new(place.y, place.x) : place,
            rotated = building.rotated ^ (isTurned && canTurn),
        };
    }
}
