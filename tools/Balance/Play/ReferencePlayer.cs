namespace Balance;

/// <summary>One day of the reference player, up to the start of its night.</summary>
/// <param name="LongestWait">Real seconds without anything to buy, gather or harvest.</param>
/// <param name="Troubles">What he lacked: food, ammunition, a bed, anything to do.</param>
/// <param name="Used">The goods that he spent up to the end of the night.</param>
/// <param name="Quest">What the story asked for in the morning.</param>
public sealed record PlayedDay(
    int Number,
    TemplateId Night,
    Account Evening,
    int RealSeconds,
    int LongestWait,
    int MainLevel,
    IReadOnlyList<string> Bought,
    IReadOnlyList<string> Troubles,
    ResourceConfig Used,
    TemplateId Quest
);

/// <summary>
/// A steady player who spends no money, goes on no mission and wins every night. He buys the first wish that he can
/// pay, saves when the main building is next, gathers in between, and starts the night when only waiting is left.
/// </summary>
public sealed partial class ReferencePlayer(BalanceTree tree, Account account)
{
    /// <summary>Game seconds from one of his clicks to the next.</summary>
    const int Step = 4 * Tuning.TimeScale;

    /// <summary>Work that takes longer he leaves for the night.</summary>
    const int Patience = 200 * Tuning.TimeScale;

    /// <summary>He has something to do for so long each day.</summary>
    const int ShortestDay = 120 * Tuning.TimeScale;

    /// <summary>About how long a night takes him. Trees grow meanwhile.</summary>
    const int NightSeconds = 120;

    /// <summary>After so much of the day he leaves what isn't planned for tomorrow, however many fences he could still pay.</summary>
    const int Enough = 150 * Tuning.TimeScale;

    sealed record Job(BuildingId Building, int End, Action Finish);

    readonly List<Wish> wishes = Wishes.All();
    readonly List<Job> jobs = [];
    readonly StoryProgress story = new(tree, account);
    readonly Dictionary<BuildingId, int> growingSince = [];
    List<string> bought = [];
    List<string> troubles = [];
    ResourceConfig used;
    int lastRating;
    int now;

    /// <summary>What another player builds in his place.</summary>
    internal IEnumerable<Wish> Plan
    {
        init => wishes = [.. value];
    }

    /// <summary>What another player pays for first, once the planned days are over. The rest gets what that leaves.</summary>
    internal Spending? First { get; init; }

    /// <summary>Whether he also goes on missions, hires people, trains raiders and does research.</summary>
    internal bool DoesAll { get; init; }

    public ReferencePlayer(BalanceTree tree)
        : this(tree, NewAccount.Make(tree, withTutorialNight: false)) { }

    public List<PlayedDay> PlayAllDays() => [.. Enumerable.Range(0, Tuning.Nights).Select(_ => PlayDay())];

    /// <summary>Plays the day, and takes the night for won.</summary>
    public PlayedDay PlayDay()
    {
        (bought, troubles, used) = ([], [], default);
        story.Refresh();
        var quest = story.Current;
        var (morning, lastAction, longestWait) = (now, now, 0);
        for (; now < morning + Tuning.DaySeconds; now += Step)
        {
            FinishJobs();
            story.Refresh();
            if (DoesAll && story.AsksFor(QuestTypes.GatherCollect) && jobs.Count < Village.workers.maxWorkers)
                Gather();
            if (Harvest() || Train() || (jobs.Count < Village.workers.maxWorkers && (Build() || Gather())))
                lastAction = now;
            else if (!jobs.Exists(job => job.End - now <= Patience))
                break;
            longestWait = Math.Max(longestWait, now - lastAction);
        }
        if (now - morning < ShortestDay)
            troubles.Add($"nothing left to do after {(now - morning) / Tuning.TimeScale} seconds");
        if (!CanPay(Skip))
            troubles.Add("can't pay for skipping the rest of the day");
        if (DoesAll)
            GoOut();
        PackGear();

        var night = tree.Get<DayData>(Village.days).days[Today].night;
        var day = new PlayedDay(
            Today,
            night,
            account.Copy(),
            (now - morning) / Tuning.TimeScale,
            longestWait / Tuning.TimeScale,
            MainLevel,
            bought,
            troubles,
            default,
            quest
        );
        now = morning + Tuning.DaySeconds;
        CountTrophies();
        WinNight(tree.Get<NightBalanceData>(night));
        GrowNature(day.RealSeconds + NightSeconds);
        return day with { Used = used };
    }

    /// <summary>
    /// Counts the trophies of the day for the quests: as many as his power rating has grown, and as many more as days
    /// have passed.
    /// </summary>
    void CountTrophies()
    {
        var rating = account.PowerRating(tree);
        story.Count(QuestTypes.TrophiesCollect, Math.Max(0, rating - lastRating) + Today);
        lastRating = rating;
    }

    void GrowNature(int realSeconds)
    {
        var values = tree.Get<NatureSpawnBalanceData>(FixedIds.NatureSpawn).balanceValues;
        var tries = Math.Min(realSeconds / values.utcSecondsSpawnInterval, values.maxNatureSpawnIterations);
        NatureRules.Grow(Village, tries, tree.Provider, new RandomNumberService(Today));
    }

    VillageConfig Village => account.Village;

    int Today => Village.day!.number;

    IEnumerable<(BuildingId Id, BuildingBalanceValues.Meta Meta)> Buildings =>
        account
            .Buildings.OrderBy(entry => entry.Key.value)
            .Select(entry => (entry.Key, tree.Building(entry.Value.templateId).meta));

    IEnumerable<(BuildingId Id, BuildingBalanceValues.Meta Meta)> IdleBuildings =>
        Buildings.Where(building => !jobs.Exists(job => job.Building == building.Id));

    int MainLevel => tree.Building(account.Buildings[new(1)].templateId).meta.level;

    ResourceConfig Room =>
        account.Buildings.Values.Aggregate(ResourceConfig.Empty, (sum, building) => sum + building.storage)
        - Village.resource;

    bool CanPay(Costs costs) => WalletRules.CanAfford(WalletRules.Owned(account.Player, Village), costs);

    bool TryPay(Costs costs)
    {
        if (!WalletRules.TryPay(account.Player, Village, costs))
            return false;

        used += costs.resource;
        return true;
    }

    void Earn(Income income) =>
        WalletRules.Credit(
            account.Player,
            Village,
            income with
            {
                resource = ResourceConfig.Min(income.resource, Room),
            }
        );

    bool HasRoomFor(Income income) => ResourceConfig.Min(income.resource, Room) == income.resource;

    void FinishJobs()
    {
        foreach (var job in jobs.FindAll(job => job.End <= now))
        {
            jobs.Remove(job);
            job.Finish();
        }
    }

    bool Harvest()
    {
        foreach (var (id, meta) in IdleBuildings.Where(building => building.Meta.isHarvestable))
        {
            var stacks = Math.Min(
                (now - growingSince.GetValueOrDefault(id)) / meta.isHarvestableAfterSeconds,
                meta.maxHarvestStacks
            );
            if (stacks == 0 || !HasRoomFor(meta.harvestIncome))
                continue;

            Earn(meta.harvestIncome * stacks);
            growingSince[id] = now;
            story.Count(QuestTypes.HarvestCollect);
            return true;
        }
        return false;
    }

    bool Gather()
    {
        var (id, meta) = IdleBuildings.FirstOrDefault(building =>
            building.Meta.isGatherable
            && building.Meta.playerLevelRequirement.minLevel <= account.Player.level.level
            && IsWanted(building.Meta.gatherIncome)
        );
        if (meta is null)
            return false;

        jobs.Add(new(id, now + meta.gatherDurationSeconds, () =>
            {
                account.Buildings.Remove(id);
                Earn(meta.gatherIncome);
                GainExperience(meta.experienceGain);
                story.Count(QuestTypes.GatherCollect);
            }));
        return true;

        // He leaves the trees standing unless a wish is short of what they give.
        bool IsWanted(Income yield)
        {
            var wanted = wishes
                .Where(wish => wish.Day <= Today)
                .Aggregate(Costs.Empty, (sum, wish) => sum + PriceOf(wish.Building));
            var missing = WalletRules.Missing(WalletRules.Owned(account.Player, Village), wanted).resource;
            return HasRoomFor(yield)
                && (Today > Wishes.LastPlannedDay || ResourceConfig.Min(missing, yield.resource) != default);
        }
    }

    bool Build()
    {
        foreach (var wish in wishes.FindAll(wish => wish.Day <= Today))
        {
            var meta = tree.Building(wish.Building).meta;
            if (TryStart(wish.Building))
                return wishes.Remove(wish);
            if (meta.buildingClass == BuildingClass.MainBuilding && Today > 0)
                return !Fits(PriceOf(wish.Building))
                    && Offers().Where(offer => tree.Building(offer).meta.storage != default).Any(TryStart);
        }
        return Today > Wishes.LastPlannedDay && now % Tuning.DaySeconds < Enough && Offers().Any(TryStart);

        bool Fits(Costs costs) => ResourceConfig.Min(costs.resource, Room + Village.resource) == costs.resource;
    }

    /// <summary>All but the main building, cheapest first. Fences come last: there is always one more.</summary>
    IEnumerable<TemplateId> Offers() =>
        tree.Get<ShopBalanceData>(FixedIds.BuildingShop)
            .balanceValues.shopItems.Concat(
                Buildings
                    .Where(building =>
                        building.Meta
                            is { upgradeTemplateId.Length: > 0, buildingClass: not BuildingClass.MainBuilding }
                    )
                    .Select(building => new TemplateId(building.Meta.upgradeTemplateId))
            )
            .Distinct()
            .OrderBy(offer => KindOf(tree.Building(offer).meta) is not { } kind || kind != First)
            .ThenBy(offer => tree.Building(offer).meta.buildingClass == BuildingClass.Fence)
            .ThenBy(offer => PriceOf(offer).GetAccumulatedCostValues())
            .ToList();

    Costs PriceOf(TemplateId building) => BuildRules.GetPrice(tree.Building(building));

    bool TryStart(TemplateId template)
    {
        var (meta, price) = (tree.Building(template).meta, PriceOf(template));
        if (
            meta.mainBuildingLevelRequirement.level > MainLevel
            || !CanSpare(price, KindOf(meta))
            || (meta.level == 0 ? Site(template) : Upgradable(template)) is not { } id
        )
            return false;

        TryPay(price);
        bought.Add(Id.Item(template)["Building_".Length..]);
        var end = now + meta.buildDurationSeconds;
        jobs.Add(new(id, end, () =>
            {
                account.Raise(tree, id, template);
                growingSince[id] = end;
                GainExperience(meta.experienceGain);
                if (meta.level > 0)
                    story.Count(QuestTypes.UpgradeCollect);
            }));
        return true;
    }

    BuildingId? Upgradable(TemplateId next) =>
        IdleBuildings
            .Where(building => building.Meta.upgradeTemplateId == next.value)
            .Select(building => (BuildingId?)building.Id)
            .FirstOrDefault();

    BuildingId? Site(TemplateId template)
    {
        var meta = tree.Building(template).meta;
        if (
            Buildings.Count(building => building.Meta.buildingClass == meta.buildingClass) >= meta.MaxCountAt(MainLevel)
            || Plots.Find(tree, account, meta) is not { } plot
        )
            return null;

        return account.PlaceOverNature(tree, template, plot);
    }
}
