/*
 * Walks through the played days in order and notes on which of them something turns up that the
 * player has not met before. Judge gathers candidates from Things, for the evening's account, and
 * from Night, for enemies and weather, and turns each into a string with NatureOf. One set of
 * these strings lasts through the whole run and starts with what a new account offers, so a
 * candidate counts only on the first day its string appears. As Describe drops amounts and names,
 * a thing that merely grows stronger is usually no news.
 */
using System.Text;

namespace Balance;

/// <summary>At least every second day, the player meets, gets or can buy something new.</summary>
static class News
{
    const int LongestPause = 2;

    /// <summary>
    /// Fields that hold amounts, names or the order of things. The rest of a record says what the thing does.
    /// </summary>
    static readonly HashSet<string> unimportant =
    [
        "version",
        "level",
        "quality",
        "rarity",
        "subUnitType",
        "buildingClass",
        "consumableType",
        "trainingConfig",
        "upgradeConfig",
        "upgrade",
        "upgradeValues",
        "upgradeTemplateId",
        "firstLevelBuildingTemplateId",
        "firstLevelConsumableTemplateId",
        "shop",
        "cost",
        "storage",
        "maxCount",
        "mainBuildingLevelRequirement",
        "buildingParts",
        "powerRating",
        "view",
        "magazine",
        "crit",
        "isDefaultWeapon",
    ];

    /// <summary>
    /// The kind goes in front of the description, so records of two kinds stay apart even if their
    /// descriptions are equal.
    /// </summary>
    sealed record Thing(string Kind, IdData Record);

    public static Verdict Judge(BalanceTree tree, IReadOnlyList<PlayedDay> days)
    {
        var asked = AskedLevels(tree);
        var seen = new HashSet<string>(Things(tree, NewAccount.Make(tree, withTutorialNight: false)).Select(NatureOf));
        var (notes, broken) = (new List<string>(), new List<string>());
        var (last, enemies, all) = (0, 0, 0);
        foreach (var day in days)
        {
            // Add answers true only for a string that the set lacked, so this filter tests and
            // records at once. ToList makes it run a single time; a second pass would find nothing
            // fresh.
            var fresh = Things(tree, day.Evening)
                .Concat(Night(tree, day))
                .Where(thing => seen.Add(NatureOf(thing)))
                .ToList();
            if (fresh.Count == 0)
                continue;

            var number = day.Number + 1;
            // Until the first news, last is 0. After news on day 3, day 5 is in time, but day 6
            // breaks the rule, as 6 - 3 = 3.
            if (number - last > LongestPause)
                broken.Add($"nothing new between day {last} and day {number}");
            (last, all) = (number, all + fresh.Count);
            enemies += fresh.Count(thing => thing.Record is UnitBalanceValues);
            notes.Add($"{number, 3}  {string.Join(", ", fresh.Select(thing => Id.Item(new(thing.Record.id))))}");
        }
        // The end of the run closes the last pause: of 60 days, last news on day 58 breaks the
        // rule, on day 59 it does not.
        if (days.Count - last >= LongestPause)
            broken.Add($"nothing new after day {last}");
        // Ten enemies among 19 new things break the rule, ten among 20 do not. Weather counts only
        // towards the total.
        if (2 * enemies > all)
            broken.Add($"{enemies} of {all} new things are enemies");
        return new("News", notes, broken);

        // People are told apart by id. So is a building whose class and level some requirement in
        // the tree asks for, since reaching it opens something else even if the building itself
        // only gets bigger numbers. The rest is judged by what it does.
        string NatureOf(Thing thing) =>
            thing.Record switch
            {
                SurvivorBalanceData => thing.Record.id,
                BuildingBalanceData building
                    when asked.Contains(
                        (building.balanceValues.meta.buildingClass, building.balanceValues.meta.level)
                    ) => thing.Record.id,
                _ => $"{thing.Kind}: {Describe(tree, thing.Record, [])}",
            };
    }

    static IEnumerable<Thing> Night(BalanceTree tree, PlayedDay day)
    {
        var details = tree.Get<NightBalanceData>(day.Night).nightDetails;
        foreach (var unit in details.unitTypeTemplateIds)
            yield return new("enemy", tree.Get<UnitBalanceValues>(unit));
        yield return new("weather", tree.Get<WeatherBalanceData>(details.weather));
    }

    /// <summary>What the player has, and what he could buy by what he has reached.</summary>
    static IEnumerable<Thing> Things(BalanceTree tree, Account account)
    {
        var (provider, facts) = (tree.Provider, new SavedFacts(account.Player, account.Village, tree.Provider));
        foreach (var person in account.Player.survivor.survivors.Keys)
            yield return new("person", tree.Get<SurvivorBalanceData>(person));
        foreach (var offer in provider.GetMercenaryShop().shopItems.Select(provider.GetMercenary))
        {
            // A negative index means that the mercenary can't be had at this player level.
            if (SurvivorRules.GetMercenaryLevelIndex(offer, account.Player.level.level) >= 0)
                yield return new("person", tree.Get<SurvivorBalanceData>(offer.mercenary));
        }

        foreach (
            var weapon in account
                .Player.weapon.weapons.Values.Select(owned => owned.templateId)
                .Concat(OnSale(tree, account, facts))
        )
            yield return new("weapon", tree.Get<WeaponBalanceValues>(weapon));

        // An entry is enough here, even with an amount of 0. The next level counts once its
        // requirement is met, before the player has bought it.
        foreach (var gear in account.Village.consumable.consumables.Values)
        {
            yield return new("gear", tree.Get<ConsumableBalanceData>(gear.templateId));
            var upgrade = provider.GetConsumable(gear.templateId).upgrade;
            if (!upgrade.next.IsEmpty() && RequirementRules.IsMet(upgrade.requirement, facts))
                yield return new("gear", tree.Get<ConsumableBalanceData>(upgrade.next));
        }

        var main = VillageRules.GetMainBuildingLevel(account.Village, provider);
        // Standing buildings are not listed themselves, only the next level of those in the
        // player's group and what the shop sells, both as far as the main building's level allows.
        // A building without a next level gives an empty id, which has to go before the tree is
        // asked for it.
        var buildings = account
            .Buildings.Values.Select(building => tree.Building(building.templateId).meta)
            .Where(meta => meta.buildingGroup == BuildingGroup.Player)
            .Select(meta => new TemplateId(meta.upgradeTemplateId))
            .Concat(provider.GetBuildingShop().shopItems)
            .Where(id => !id.IsEmpty() && tree.Building(id).meta.mainBuildingLevelRequirement.level <= main);
        foreach (var building in buildings)
            yield return new("building", tree.Get<BuildingBalanceData>(building));

        foreach (var outpost in provider.GetSubVillagesSetup().subVillages)
        {
            if (RequirementRules.IsMet(outpost.requirement, facts))
                yield return new("outpost", tree.Get<VillageTemplateBalanceData>(outpost.villageTemplateId));
        }
    }

    /// <summary>The guns of the daily sale, whatever the date.</summary>
    static IEnumerable<TemplateId> OnSale(BalanceTree tree, Account account, SavedFacts facts)
    {
        var buyer = new RewardBuyer(
            tree.Provider,
            need => RequirementRules.IsMet(need, facts),
            account.Player.survivor.survivors.ContainsKey,
            facts.Day
        );
        // Nothing is drawn by chance: each weapon row in a slot's loot table counts, so a gun is
        // news as soon as it could be on sale. The buyer settles which reward a slot leads to, by
        // the requirements met, the people owned and the day.
        return from slot in tree.Provider.GetDailyOffers().slotTemplateIds
            let reward = buyer
                .Resolve(tree.Provider.GetRewardData(tree.Get<DailyOfferSlotBalanceData>(slot).balanceValues.rewardId))
                .balanceValues
            where !string.IsNullOrEmpty(reward.indexLootTemplateId.value)
            from row in tree.Provider.GetRewardLoot(reward.indexLootTemplateId).balanceValues.rewards
            let item = tree.Provider.GetRewardBag(row.id).itemId
            where item.@group == RewardBagItemGroup.Weapon
            select new TemplateId(item.templateId);
    }

    /// <summary>The levels of buildings without which something else can't be had.</summary>
    static HashSet<(BuildingClass, int)> AskedLevels(BalanceTree tree) =>
        [
            .. new Inspection(tree)
                .Fields.Select(field => field.Value)
                .OfType<Requirement>()
                .Select(need =>
                    need.requirement switch
                    {
                        RequirementTypes.MainBuildingLevel => (BuildingClass.MainBuilding, need.buildingLevel),
                        RequirementTypes.BuildingClassLevel => (need.buildingClass, need.buildingLevel),
                        _ => default,
                    }
                ),
        ];

    /// <summary>What a thing does, with all that its record names, but without amounts, names and pictures.</summary>
    static string Describe(BalanceTree tree, IdData record, HashSet<string> above)
    {
        var text = new StringBuilder();
        // The set holds the ids of the records being described right now, from the outermost down
        // to this one. Records can name each other in a circle; an id that is already there ends
        // the descent with an empty text.
        if (!above.Add(record.id))
            return "";

        foreach (var field in Field.AllIn("", record))
        {
            // The path is cut at dots and brackets, so a listed name drops all that lies beneath
            // it too, not only the field itself.
            if (field.Path.Split('.', '[').Any(unimportant.Contains) || field.Owner is ShapeBalanceValues)
                continue;

            // False, zero and ids that lead to no record give an empty text, which is not written.
            // So an amount that goes from 0 to 5 changes the nature of a thing, while one that
            // goes from 5 to 8 does not. A factor of 0.8 says "less", 1.3 says "more", and 0 or 1
            // says nothing.
            var said = field.Value switch
            {
                true => "yes",
                Enum value when Convert.ToInt32(value) != 0 => value.ToString(),
                float value => Sign(field.Info.Name, value),
                int value => Sign(field.Info.Name, value),
                TemplateId id when tree.Find(id) is { } named => Describe(tree, named, above),
                string id when tree.Find(new(id)) is { } named && named != record => Describe(tree, named, above),
                _ => "",
            };
            if (said.Length > 0)
                text.Append(field.Path).Append('=').Append(said).Append(' ');
        }
        // Taken out again, so that another field naming the same record describes it in full
        // instead of passing for a circle.
        above.Remove(record.id);
        return text.ToString();
    }

    /// <summary>Of an amount only whether there is any, and of a factor whether it helps or harms.</summary>
    static string Sign(string name, float value) =>
        name.EndsWith("Factor", StringComparison.Ordinal) || name.EndsWith("Multiplier", StringComparison.Ordinal)
            ? value.CompareTo(1) switch
            {
                < 0 => value == 0 ? "" : "less",
                0 => "",
                _ => "more",
            }
            : Math.Sign(value) switch
            {
                < 0 => "minus",
                0 => "",
                _ => "some",
            };
}
