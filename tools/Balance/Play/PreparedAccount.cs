/*
 * Builds an account from lines of text and can save it as the two record files of a new player.
 * Make starts from a new account and hands each line to Grant, which changes what the lines before
 * it left, so their order matters. Grant knows a few commands and takes any other line with a
 * value as the path of a stored field, which Set changes through JSON. Production times are set
 * last, when the day and the buildings are final.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Balance;

/// <summary>
/// The account that a played story begins with: the reference player's on the morning of some day, and then what the
/// story's lines change in it.
/// </summary>
public sealed class PreparedAccount
{
    /// <summary>The goods that a line may name as the game's scripts do, with their places in the records.</summary>
    static readonly Dictionary<string, string> goods = new(StringComparer.OrdinalIgnoreCase)
    {
        ["gold"] = "player.currency.gold",
        ["gem"] = "player.currency.gem",
        ["food"] = "village.resource.food",
        ["wood"] = "village.resource.wood",
        ["ammo"] = "village.resource.ammo",
        ["stone"] = "village.resource.stone",
        ["wire"] = "village.resource.wire",
        ["metal"] = "village.resource.metal",
        ["weaponParts"] = "village.resource.weaponParts",
    };

    readonly BalanceTree tree = GameContent.Make();
    /// <summary>
    /// "tutorial" and Set replace the whole account, so don't keep it or its village from one line
    /// to the next. "tutorial" also drops what earlier lines did.
    /// </summary>
    Account account;

    PreparedAccount() => account = NewAccount.Make(tree, withTutorialNight: false);

    /// <summary>Writes it where a <see cref="BalanceFolder"/> finds the account of new players.</summary>
    /// <exception cref="FormatException">It names the line and the reason.</exception>
    public static void Write(IEnumerable<string> wishes, string folder)
    {
        // All lines are applied before anything is saved, so a bad line leaves the files in the
        // folder as they were.
        var account = Make(wishes);
        Save(TreeWriter.PlayerFile, account.Player);
        Save(TreeWriter.VillageFile, account.Village);

        void Save<T>(string file, T record)
        {
            var path = Path.Combine(folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, Json.Serialize(record));
        }
    }

    /// <exception cref="FormatException">It names the line and the reason.</exception>
    public static Account Make(IEnumerable<string> wishes)
    {
        var prepared = new PreparedAccount();
        foreach (var wish in wishes)
        {
            try
            {
                // Words are split at every single space. "day  3" with two spaces has three words,
                // so it misses the "day" command and fails as an unknown field.
                prepared.Grant(wish.Split(' '));
            }
            catch (Exception exception) when (exception is FormatException or KeyNotFoundException or JsonException)
            {
                // Wrong numbers, unknown names and bad JSON are reported with their line. Other
                // kinds of exception pass through unchanged.
                throw new FormatException($"save {wish}: {exception.Message}");
            }
        }
        // Must follow the last line, since any line may add a building or move the day.
        prepared.StartProduction();
        return prepared.account;
    }

    void Grant(string[] words)
    {
        // A command matches only with its exact number of words; otherwise the line falls through
        // to the field case. That case must stay below the commands, as it would take them too. An
        // empty line ends in the default.
        switch (words)
        {
            case ["day", var day]:
                PlayUntil(int.Parse(day, CultureInfo.InvariantCulture));
                break;
            case ["tutorial"]:
                account = NewAccount.Make(tree, withTutorialNight: true);
                break;
            case ["full", "stores"]:
                // Replaces the goods instead of adding to them, and counts only buildings that
                // stand by now. Put it after the "building" lines.
                account.Village.resource = account.Buildings.Values.Aggregate(ResourceConfig.Empty, (sum, building) =>
                    sum + building.storage
                );
                break;
            case ["survivor", var name]:
                var spot = account.FreeSpot(tree);
                if (spot == default)
                    throw new FormatException("No building has a free place for him. 'benched' needs none.");
                account.Join(tree, NewSurvivor(name), spot);
                break;
            case ["benched", var name]:
                account.Own(tree, NewSurvivor(name));
                break;
            case ["weapon", var name]:
                var weapon = Id.Of("weapons", name);
                // The values aren't used. The lookup gives a wrong name the chance to fail before
                // the account changes.
                _ = tree.Get<WeaponBalanceValues>(weapon);
                account.Player.weapon.weapons[new(account.Player.weapon.index++)] = new() { templateId = weapon };
                break;
            case ["quest", var name, var amount]:
                // Rewrites the quest in the story slot and keeps its id. The goal comes from the
                // new quest's data, and the amount isn't compared with it.
                var quest = account.Player.quest.quests[account.Player.quest.slots[Quests.StorySlot].questId];
                quest.currentQuest = Id.Quest(name);
                quest.goalAmount = tree.Get<QuestBalanceData>(quest.currentQuest).balanceValues.amount;
                quest.currentAmount = int.Parse(amount, CultureInfo.InvariantCulture);
                break;
            case ["campaign", var id]:
                var prize = new QuestConfig
                {
                    questId = new(account.Player.quest.index++),
                    currentQuest = FixedIds.CampaignQuest,
                    goalAmount = tree.Get<QuestBalanceData>(FixedIds.CampaignQuest).balanceValues.amount,
                    parleyCampaignId = id,
                    parleyReward = new(),
                };
                // The campaign quest begins with its goal already reached. It gets a new id and is
                // put in no slot.
                prize.currentAmount = prize.goalAmount;
                account.Player.quest.quests[prize.questId] = prize;
                break;
            case ["raiders", var count, var unit]:
                var raider = tree.Get<UnitBalanceValues>(Id.Unit(unit));
                // Stored by sub-type, so a second line for the same sub-type replaces the first
                // count and doesn't add to it.
                account.Village.units.trainedUnits[raider.subUnitType] = new()
                {
                    unitTemplateId = new(raider.id),
                    availableCount = int.Parse(count, CultureInfo.InvariantCulture),
                };
                break;
            case ["building", var family, var level]:
                Build(family, int.Parse(level, CultureInfo.InvariantCulture));
                break;
            case [var place, .. { Length: > 0 } value]:
                // "gold 500" sets player.currency.gold to 500. A name that isn't among the goods
                // is used as the path itself, and the words of the value are joined again, so a
                // text may have spaces.
                Set(goods.GetValueOrDefault(place, place), string.Join(' ', value));
                break;
            default:
                throw new FormatException("It needs a value.");
        }
    }

    TemplateId NewSurvivor(string name) =>
        account.Player.survivor.survivors.ContainsKey(Id.Survivor(name))
            ? throw new FormatException("The player has him already.")
            : Id.Survivor(name);

    /// <summary>Plays the days before this one, counted from 1 as on the screen, and wins their nights.</summary>
    void PlayUntil(int day)
    {
        // The stored day counts from 0: "day 4" plays three days and stops at number 3. A day that
        // has already passed plays nothing and doesn't turn back.
        var (village, days) = (account.Village, tree.Get<DayData>(account.Village.days).days);
        // One more day follows the last night.
        if (day < 1 || day > days.Count + 1)
            throw new FormatException($"There are the days 1 to {days.Count + 1}.");

        // The player works on this same account, and the loop ends because his days move on the
        // village read here.
        var player = new ReferencePlayer(tree, account);
        while (village.day!.number < day - 1)
            player.PlayDay();
        if (village.day.number > Wishes.LastPlannedDay)
            Plots.MakeRoom(tree, account);

        var (today, time) = (village.day, tree.Provider.GetGameTimeBalanceValues());
        today.gameTimeOffset = today.number * time.maxSecondsPerDay;
        // The day after the last night has no entry of its own and borrows the last one. With 30
        // days, "day 31" has number 30 and reads entry 29, for its weather and its forecast alike.
        var setup = days[Math.Min(today.number, days.Count - 1)];
        (today.weather, today.season) = (setup.dayWeather, setup.season);
        today.forecastWeather = days[Math.Min(today.number + 1, days.Count - 1)].dayWeather;
        account.Player.longestStreak.day = today.number;
        // Adds 1 for the first day, 2 for the second and so on: 6 at number 3, and 0 on the first
        // day.
        account.Player.trophiesRating.activityBonus = Enumerable.Range(1, today.number).Sum();
        account.Player.limitedTimeSkipsUnlocked = today.number >= tree.Misc.limitedTimeSkipDay;
    }

    /// <summary>Fields and mills were emptied at dawn. Time 0 would mean that they have never been started.</summary>
    void StartProduction()
    {
        // At offset 0 the dawn becomes 1. The loop covers all buildings, so it also overwrites a
        // lastProductionTime that a line has set.
        var dawn = new GameTime(Math.Max(1, account.Village.day!.gameTimeOffset));
        foreach (var building in account.Buildings.Values)
            building.lastProductionTime = tree.Building(building.templateId).meta.isHarvestable ? dawn : default;
    }

    /// <summary>Raises the lowest one of the family to this level, or builds one where there is room.</summary>
    void Build(string family, int level)
    {
        var template = Id.Building(family, level);
        var meta = tree.Building(template).meta;
        // With levels 1, 2 and 3 standing and 3 wanted, the first is raised straight to 3 and the
        // second stays. If none is lower, a new one is built. The list is complete before Raise
        // changes the buildings.
        var lower = account
            .Buildings.Where(entry =>
                tree.Building(entry.Value.templateId).meta is var own
                && own.buildingClass == meta.buildingClass
                && own.level < meta.level
            )
            .OrderBy(entry => tree.Building(entry.Value.templateId).meta.level)
            .ToList();
        if (lower is [var (id, _), ..])
            account.Raise(tree, id, template);
        else
            account.PlaceOverNature(
                tree,
                template,
                Plots.Find(tree, account, meta) ?? throw new FormatException("The board has no room for it.")
            );
    }

    /// <summary>Sets a field of the stored records, such as <c>player.quest.killCollectFactor</c>.</summary>
    void Set(string place, string value)
    {
        // The change is made in a JSON copy of both records, so any stored field can be reached by
        // name without code of its own.
        var records = new JsonObject
        {
            ["player"] = JsonNode.Parse(Json.Serialize(account.Player)),
            ["village"] = JsonNode.Parse(Json.Serialize(account.Village)),
        };
        var (owner, steps) = (records, place.Split('.'));
        // Walks all steps but the last, which names the field to set. Only objects can be passed
        // through, not lists or plain values.
        foreach (var step in steps[..^1])
            owner = owner[KeyOf(owner, step)] as JsonObject ?? throw new FormatException($"'{step}' has no fields.");

        var key = KeyOf(owner, steps[^1]);
        // The present value decides how the new one is read. A text field takes the words as they
        // are; anything else, also a field that is null, must be given as JSON, so text there
        // needs quotes.
        var isText = owner[key]?.GetValueKind() == JsonValueKind.String;
        owner[key] = isText ? value : JsonNode.Parse(value);
        account = new(
            Json.Deserialize<PlayerConfig>(records["player"]!.ToJsonString()),
            Json.Deserialize<VillageConfig>(records["village"]!.ToJsonString())
        );
    }

    /// <summary>An entry with a long id is found by its last word: "Mara" is <c>json/survivors/Survivor_Mara</c>.</summary>
    static string KeyOf(JsonObject owner, string name)
    {
        // The exact name wins over an ending, and among several endings the first in the record.
        // Case matters here, unlike in the names of goods. Since an unknown name fails, no line
        // can add a new field.
        var keys = owner.Select(field => field.Key).ToList();
        return keys.Find(key => key == name)
            ?? keys.Find(key => key.EndsWith($"_{name}", StringComparison.Ordinal))
            ?? throw new FormatException($"There is no '{name}', only {string.Join(", ", keys)}.");
    }
}
