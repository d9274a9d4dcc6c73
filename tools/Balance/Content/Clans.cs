/*
 * Adds the rules for clans, the parts of their banners, and the projects they build with the slots
 * that hold them. AddTo writes the general settings and then calls AddProjects, which turns each
 * step of each Chain into a project and a bonus. Projects refer to one another by ids computed
 * from the building and the position, so a project can name its successor before that one is in
 * the tree. Watch stands apart from the other chains: it costs won nights, fills a slot of its own
 * and is required by the last project of the others.
 */
namespace Balance;

/// <summary>What clans may do and what they build together. Times are real seconds.</summary>
static class Clans
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    /// <summary>What the first of a chain costs; each further one costs more, by <see cref="CostGrowth"/>.</summary>
    sealed record Chain(
        ClanProjectSubTypes Building,
        AllBonusTypes Bonus,
        ModifierType Modifier,
        float[] Steps,
        Costs Costs
    )
    {
        /// <summary>Won nights for each of the projects.</summary>
        public int[] Nights { get; init; } = [];
        /// <summary>
        /// Stays 0 unless a chain sets it, as the one for the main building does.
        /// </summary>
        public int Priority { get; init; }

        /// <summary>
        /// Takes an index from 0 and writes a number from 1 with two digits, so index 0 of Watch
        /// becomes Project_Tower_01.
        /// </summary>
        public TemplateId IdOf(int index) => Id.Of("clanProjects", $"Project_{Building}_{index + 1:00}");
    }

    /// <summary>
    /// Handed to Curve.Grow with the index of the project, so the costs given in a Chain are those
    /// of index 0.
    /// </summary>
    const double CostGrowth = 2.5;

    /// <summary>How long each project of a chain is built.</summary>
    static readonly int[] Durations = [Hour, 8 * Hour, Day];

    /// <summary>
    /// Must stand above Chains: static fields are set in the order they are written, and Chains
    /// would otherwise take in null. Nights needs an entry for each of the Steps, because
    /// AddProject reads both with the same index. The steps are added to the range, whereas the
    /// other chains multiply.
    /// </summary>
    static readonly Chain Watch = new(
        ClanProjectSubTypes.Tower,
        AllBonusTypes.RangeTower,
        ModifierType.Additive,
        [0.05f, 0.1f, 0.15f],
        100.Wood
    )
    {
        Nights = [2, 5, 10],
    };

    /// <summary>
    /// No chain may have more Steps than Durations has entries, or AddProject reads past its end.
    /// </summary>
    static readonly Chain[] Chains =
    [
        Watch,
        new(
            ClanProjectSubTypes.Main,
            AllBonusTypes.BonusHealthMainBuilding,
            ModifierType.Multiply,
            [1.1f, 1.2f, 1.25f],
            150.Wood + 50.Food
        )
        {
            Priority = 1,
        },
        new(
            ClanProjectSubTypes.Lumbermill,
            AllBonusTypes.ProductionWood,
            ModifierType.Multiply,
            [1.1f, 1.2f, 1.25f],
            100.Wood + 80.Food
        ),
    ];

    public static void AddTo(BalanceTree tree)
    {
        // The length sets the number of clan levels, and the first entry is also the size a new
        // clan starts with. A sixth entry would add a sixth level.
        int[] members = [10, 12, 15, 20, 25];
        var patterns = AddNumbered<PatternsBalanceData>(tree, "patterns", "Pattern", 6);
        var colours = AddNumbered<ColorsBalanceData>(tree, "colors", "Color", 8);
        var clans = new ClansBalanceValues
        {
            invitationExpireSeconds = 7 * Day,
            maxCharsClanName = 16,
            maxCharsClanDescription = 120,
            clanLevels = Curve.Table(members.Length, i => new ClansLevelConfig
            {
                level = i + 1,
                expToLevelUp = Curve.Grow(300, 2, i),
                maxMemberCount = members[i],
            }),
            startMemberCount = members[0],
            creationCosts = 100.Gold,
            banner = new()
            {
                // A new clan gets the first of each, and they must look well together.
                pattern1 = patterns,
                pattern2 = From(patterns, 4),
                backgroundColor = colours,
                pattern1Color = From(colours, 7),
                pattern2Color = From(colours, 1),
                iconColor = From(colours, 4),
                icon = AddNumbered<IconsBalanceData>(tree, "icons", "Icon", 8),
            },
            chat = new()
            {
                maxCharsPerMessage = 200,
                maxSend = 5,
                maxSendTimeSpanSeconds = 10,
                maxMessagesOnClient = 100,
            },
        };
        tree.Add(FixedIds.ClansDefault, new ClansBalanceData { balanceValues = clans });
        AddProjects(tree);
    }

    /// <summary>The watch has a slot to itself. The clan votes on what fills the other.</summary>
    static void AddProjects(BalanceTree tree)
    {
        // Spreading the query into an array is what runs AddProject, so the projects and their
        // bonuses enter the tree here, chain by chain.
        TemplateId[] projects =
        [
            .. Chains.SelectMany(chain => chain.Steps.Select((_, i) => AddProject(tree, chain, i))),
        ];
        tree.Add(FixedIds.ClanProjects, new SetupBalanceValues { setupTemplateIds = projects });

        // The Watch slot names the first project of its chain at once, while the Vote slot names
        // none and sets the terms of a vote instead.
        TemplateId[] slots =
        [
            AddSlot(
                tree,
                "Vote",
                new()
                {
                    maxSelections = 3,
                    votingDurationSeconds = Day,
                    // More than half of the clan is enough, and so is a member who is alone.
                    votingThreshold = 0.51f,
                }
            ),
            AddSlot(tree, "Watch", new() { preSelectedProjectTemplateId = Watch.IdOf(0) }),
        ];
        tree.Add(FixedIds.ClanProjectSlots, new SetupBalanceValues { setupTemplateIds = slots });
    }

    /// <summary>
    /// Writes into the values it is given: both slots are open from the start, whatever the caller
    /// has set there.
    /// </summary>
    static TemplateId AddSlot(BalanceTree tree, string name, ClanProjectSlotBalanceValues values)
    {
        (values.unlocked, values.requirement) = (true, Needs.Nothing);
        return tree.Add(
            Id.Of("clanProjectSlots", $"Slot_{name}"),
            new ClanProjectSlotBalanceData { balanceValues = values }
        );
    }

    /// <summary>
    /// Adds the bonus first, because the project needs its id. Index 1 of the Main chain becomes
    /// Project_Main_02: it takes 8 hours, multiplies by 1.2, points at Bonus_Main_02 and names
    /// Project_Main_03 as the next.
    /// </summary>
    static TemplateId AddProject(BalanceTree tree, Chain chain, int index)
    {
        var bonus = new BonusModificator
        {
            bonusType = chain.Bonus,
            bonusModificationType = chain.Modifier,
            bonusModificator = chain.Steps[index],
        };
        var values = new ClanProjectBalanceValues
        {
            durationSeconds = Durations[index],
            costs = Curve.Grow(chain.Costs, CostGrowth, index),
            decayAfterSeconds = 3 * Day,
            decayPercentage = 0.1f,
            priority = chain.Priority,
            subType = chain.Building,
            bonusTemplateId = tree.Add(
                Id.Of("bonuses", $"Bonus_{chain.Building}_{index + 1:00}"),
                new BonusBalanceData { balanceValues = new() { bonuses = [bonus] } }
            ),
        };
        // The last project keeps its next id unset, which ends the chain.
        if (index + 1 < chain.Steps.Length)
            values.nextProjectTemplateId = chain.IdOf(index + 1);
        // The last project of a chain stands so high that it needs the lookouts of the watch first.
        if (chain != Watch && index == chain.Steps.Length - 1)
            values.requirements = [Needs.ClanProject(Watch.IdOf(1))];
        // Without Nights the additional costs stay unset. For Watch they are 2, 5 and 10 nights.
        if (chain.Nights.Length > 0)
            values.additionalCosts =
            [
                new()
                {
                    type = ClanProjectCostTypes.Nights,
                    additionalCost = new() { value = chain.Nights[index] },
                },
            ];
        return tree.Add(chain.IdOf(index), new ClanProjectBalanceData { balanceValues = values });
    }

    /// <summary>
    /// Adds empty entries that exist for their ids alone, numbered from 1, and returns the ids in
    /// that order.
    /// </summary>
    static TemplateId[] AddNumbered<T>(BalanceTree tree, string folder, string name, int count)
        where T : IdData, new() => Curve.Table(count, i => tree.Add(Id.Of(folder, $"{name}_{i + 1}"), new T()));

    /// <summary>
    /// Turns the row so that it begins at the given index and loses nothing: six patterns from
    /// index 4 come out as 5, 6, 1, 2, 3, 4. The index must lie between 0 and the length, or the
    /// range throws.
    /// </summary>
    static TemplateId[] From(TemplateId[] choices, int first) => [.. choices[first..], .. choices[..first]];
}
