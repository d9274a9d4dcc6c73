/*
 * Checks that the English texts and the documents fit each other. Run makes three passes over one
 * shared Inspection: document ids that need a name or description, fields that hold a text key,
 * and the length of the texts themselves. HasName and HasDescription decide by type what the first
 * pass asks for. A failed check only adds a finding, so a later pass still runs after an earlier
 * one has failed.
 */
namespace Balance;

/// <summary>No raw key reaches the screen.</summary>
static class TextChecks
{
    /// <summary>
    /// Holds for names and all other English texts too, since the last pass doesn't ask what a text
    /// is for.
    /// </summary>
    const int LongestDescription = 90;

    /// <summary>The fields that hold a text key.</summary>
    static readonly HashSet<string> KeyFields =
    [
        "titleLocaId",
        "objectiveUIString",
        "guideStartString",
        "guideFinishString",
        "comment",
        "storyString",
        "requirementString",
        "difficulty",
        "titleId",
        "mainRewardLoca",
        "hint",
        "text",
    ];

    public static void Run(Inspection inspection)
    {
        var texts = inspection.Tree.Texts;
        foreach (var document in inspection.Tree.Documents)
        {
            if (HasName(document))
                inspection.Require(texts.ContainsKey(document.id), document, "id", "has no English name");
            // A name lies under the document's id itself, a description under a key derived from
            // that id.
            if (HasDescription(document))
                inspection.Require(
                    texts.ContainsKey(Id.DescriptionKey(new(document.id))),
                    document,
                    "id",
                    "has no English description"
                );
        }

        foreach (var field in inspection.Fields)
        {
            // A null or empty string means that no text is wanted, so it passes. Only a filled key
            // without an entry is refused.
            if (
                field.Value is string { Length: > 0 } key
                && KeyFields.Contains(field.Info.Name)
                && !texts.ContainsKey(key)
            )
                inspection.Refuse(field, $"{key} has no English text");
        }

        // The length is that of the formatted phrase: 90 characters pass, 0 and 91 don't. The
        // finding names the text file and the key, as no document is at hand here.
        foreach (var (key, text) in texts.Select(text => (text.Key, $"{text.Value}")))
            inspection.Require(
                text.Length is > 0 and <= LongestDescription,
                TreeWriter.EnglishFile,
                key,
                $"has {text.Length} characters, not 1 to {LongestDescription}"
            );
    }

    /// <summary>
    /// A type that needs a description needs a name as well, so it belongs only in the list below.
    /// </summary>
    static bool HasName(IdData document) =>
        HasDescription(document)
        || document
            is NightBalanceData
                or EmojiBalanceData
                or LeagueBalanceData
                or RatingBracketBalanceData
                or LeaderboardBalanceData
                or CompetitiveSeasonBalanceData
                or QuestFactoryBalanceData;

    /// <summary>
    /// Weapons of type Enemy match neither list and so need no text.
    /// </summary>
    static bool HasDescription(IdData document) =>
        document
            is BuildingBalanceData
                or UnitBalanceValues
                or SurvivorBalanceData
                or SurvivorSkillBalanceData
                or SurvivorStatBalanceData
                or WeaponBalanceValues { weaponTypeId: not WeaponType.Enemy }
                or ConsumableBalanceData
                or MissionBalanceData
                or QuestBalanceData
                or SeasonBalanceData
                or WeatherBalanceData
                or ShopLootCrateData
                or DailyOfferSlotBalanceData
                or VirtualGoodBalanceData
                or GoldPackageBalanceData
                or VillageWorkersUnlockBalanceData
                or ShieldBalanceData
                or PlayerPortraitBalanceData
                or ClanProjectBalanceData;
}
