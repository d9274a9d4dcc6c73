/*
 * Supplies the texts that come with no description of their own: labels for enumeration values,
 * captions for emojis, mission slots, leaderboards and quest factories, lines for night themes,
 * and notifications. Words gathers them into one sequence of key and phrase, which AddTo copies
 * into tree.Texts. Names makes the enumeration part: it walks the values of a type and takes the
 * replacement given for a value, or lets Spaced turn the value's identifier into words.
 * AddWeaponFacts later looks up the UnitType entries made here, so Words has to be added before it
 * runs.
 */
namespace Balance;

// Single words and lines: the names of enumerations, and the keys that stand in data or code.
static partial class English
{
    /// <summary>
    /// Keys reach tree.Texts exactly as they stand here, so an id needs its full json/ prefix,
    /// unlike the rows of Things, and spelling and case count: RarityType_Luxurios keeps its odd
    /// form although the text is Epic. Keys have to differ, but texts may repeat, as Damage does
    /// for EffectDamage and EffectDelayDamage. A pair in a Names call is needed only where the
    /// value's own name won't do. A value added to one of these enumerations gets a label without
    /// any change here. The list is built anew on each call, with the Names and ProductionLabels
    /// entries spread into it.
    /// </summary>
    static IEnumerable<(string Key, Phrase Text)> Words() =>
        [
            .. Names<WeaponType>((WeaponType.Pistol, "Handgun")),
            .. Names<UnitType>(
                (UnitType.Zombie, "Walker"),
                (UnitType.Exploder, "Bloater"),
                (UnitType.Fanatic, "Leaper"),
                (UnitType.Camo, "Lurker"),
                (UnitType.Dog, "Hound")
            ),
            .. Names<RarityType>((RarityType.Trash, "Junk"), (RarityType.Luxurios, "Epic")),
            .. Names<WeaponRarity>(),
            .. Names<DamageType>((DamageType.Default, "Normal"), (DamageType.Electro, "Shock")),
            .. Names<SurvivorStatType>((SurvivorStatType.Food, "Appetite"), (SurvivorStatType.Intelligence, "Wits")),
            .. Names<SurvivorStatusType>(
                (SurvivorStatusType.Available, "Free"),
                (SurvivorStatusType.Mission, "On a mission")
            ),
            .. Names<MissionDifficultyType>(
                (MissionDifficultyType.One, "A stroll"),
                (MissionDifficultyType.Two, "Easy"),
                (MissionDifficultyType.Three, "Tricky"),
                (MissionDifficultyType.Four, "Risky"),
                (MissionDifficultyType.Five, "Reckless")
            ),
            .. Names<MissionType>(
                (MissionType.SurvivorMission, "Rescue"),
                (MissionType.TutorialMission, "Scouting"),
                (MissionType.ResourcesMission, "Materials"),
                (MissionType.WeaponsMission, "Weapons"),
                (MissionType.BagsMission, "Salvage"),
                (MissionType.ConsumablesMission, "Gear"),
                (MissionType.GoldMission, "Gold")
            ),
            .. Names<BuildingBonusType>(
                (BuildingBonusType.Range, "Extra range"),
                (BuildingBonusType.Defense, "Armour"),
                (BuildingBonusType.ResourceStorage, "Wood storage"),
                (BuildingBonusType.EffectDamage, "Damage"),
                (BuildingBonusType.EffectDelayDamage, "Damage"),
                (BuildingBonusType.MissionSlot, "Missions"),
                (BuildingBonusType.ProductionDaily, "Income"),
                (BuildingBonusType.SurvivorSlot, "Beds"),
                (BuildingBonusType.UnitStorage, "Raiders")
            ),
            .. ProductionLabels(),
            ("Label_WonInSeasons", "Won in seasons"),
            ("Label_WonInChallenges", "Won in challenges"),
            ("json/emojis/Emoji_Hello", "Hello"),
            ("json/emojis/Emoji_Thanks", "Thanks"),
            ("json/emojis/Emoji_Help", "Help!"),
            ("json/emojis/Emoji_Win", "We held"),
            ("json/emojis/Emoji_Love", "Love it"),
            ("json/emojis/Emoji_Laugh", "Ha!"),
            ("json/emojis/Emoji_Fright", "They're here"),
            ("json/emojis/Emoji_Party", "Let's celebrate"),
            ("json/missionSlots/MissionSlot_1", "Survive the first night"),
            ("json/missionSlots/MissionSlot_2", "Build a radio tower"),
            ("json/missionSlots/MissionSlot_3", "Upgrade the radio tower"),
            ("json/missionSlots/MissionSlot_4", "One more slot, for good"),
            ("json/leaderboards/Leaderboard_League", "My league"),
            ("json/leaderboards/Leaderboard_Score", "All players"),
            ("json/leaderboards/Leaderboard_Previous", "Last season"),
            ("json/leaderboards/Leaderboard_Clans", "Clans"),
            ("json/questFactories/Factory_Kill", "Defeat enemies"),
            ("json/questFactories/Factory_Mission", "Finish missions"),
            ("json/questFactories/Factory_Harvest", "Collect harvests"),
            ("NightTheme_Torches", "Torches on the ridge. They leap the last few steps."),
            ("NightTheme_Bears", "Something heavy is awake, and it is no longer a bear."),
            ("NightTheme_Storm", "Thunder tonight. Lightning strikes your roofs."),
            ("NightTheme_Song", "Somebody out there is singing. Mind the high note."),
            ("NightTheme_Boss", "The ground is shaking. The big one carries something useful."),
            ("NightTheme_Ghosts", "They float over the fence as if it weren't there."),
            ("NightTheme_Fuses", "Acid and bangs. Keep them far from the walls."),
            ("NightTheme_Bandits", "Some of them are alive, and they have guns."),
            ("NightTheme_Hidden", "Eyes in the grass, and a chill above it."),
            ("NightTheme_Chief", "The bandits' chief has brought a pet."),
            ("NightTheme_Pack", "Barking, and something that growls lower."),
            ("NightTheme_Acid", "Everybody out there is clearing their throat."),
            ("NightTheme_Hail", "Hail tonight, and wings in front of it."),
            ("NightTheme_Choir", "The singer has found a choir. It can jump."),
            ("NightTheme_Horns", "Two pairs of horns, side by side."),
            ("NightTheme_Wings", "Nobody comes on foot tonight. Nearly nobody."),
            ("NightTheme_Siege", "They have brought everything that breaks walls."),
            ("NightTheme_Raid", "Hounds first, then those who hold the leash."),
            ("NightTheme_Stampede", "They are running tonight. All of them."),
            ("NightTheme_Parade", "Walkers, bears and divas on parade, and the two biggest lead it."),
            ("NightTheme_Embers", "Small red lights on the hill. They are not lanterns."),
            ("NightTheme_Wards", "Somebody out there looks after the wounded."),
            ("NightTheme_Thunder", "Thunder, and the last of them won't wait their turn."),
            ("NightTheme_Ravens", "Red wings over the ridge. They are after your guards."),
            ("NightTheme_Bells", "Church bells, from a village that has no church."),
            ("NightTheme_Mist", "Mist on the meadow. Some of it walks."),
            ("NightTheme_Barrels", "They are rolling barrels down the road. The barrels have legs."),
            ("NightTheme_Kennels", "One howl, and then all of them at once."),
            ("NightTheme_Doors", "Somebody has brought a door. Shots won't do much behind it."),
            ("NightTheme_Feast", "Smoke, acid and bells. It sounds like a fair."),
            ("NightTheme_Steps", "Footsteps, and nobody who makes them."),
            ("NightTheme_Pyres", "Something burns out there, and it is coming closer."),
            ("NightTheme_Ice", "Hail on the roofs, and a door that walks through it."),
            ("NightTheme_Cellars", "They have emptied every cellar in the valley."),
            ("NightTheme_Procession", "Fire in front, bells behind. Stay off the road."),
            ("NightTheme_Snow", "The first snow, and a storm that numbs your guards."),
            ("NightTheme_Feathers", "Look up tonight. Most of it has feathers."),
            ("NightTheme_Dens", "White fur between the white hills. Hard to tell apart."),
            ("NightTheme_Smoke", "Everything that burns comes at the same time."),
            ("NightTheme_Avalanche", "The snow on the slope has begun to growl."),
            ("NightTheme_Whiteout", "You won't see your own fence. They will."),
            ("NightTheme_Lullaby", "A song, a nurse and a barrel. Don't fall asleep."),
            ("NightTheme_Scopes", "Something glints on the far ridge. Heads down."),
            ("NightTheme_Ashes", "Warm wind tonight, and ashes in it."),
            ("NightTheme_Gallows", "Two fires, side by side, and marksmen behind them."),
            ("NightTheme_Drifts", "Deep snow, and the big ones don't mind it."),
            ("NightTheme_Sappers", "They want your walls first, and then you."),
            ("NightTheme_Hunt", "They hunt in packs, and at the end in one."),
            ("NightTheme_Vigil", "Quiet until midnight. They are waiting for something."),
            ("NightTheme_Last", "All of them, and a light that nobody carries."),
            ("power_low", "low"),
            ("power_medium", "medium"),
            ("power_high", "high"),
            ("notification_Mission_title", "Back from the mission"),
            ("notification_Mission_text", "Come and see what they brought."),
            ("notification_Construction_title", "Building finished"),
            ("notification_Construction_text", "The last nail is in."),
            ("notification_UpgradeBuilding_title", "Upgrade finished"),
            ("notification_UpgradeBuilding_text", "Bigger, and still standing."),
            ("notification_GatherResource_title", "Ground cleared"),
            ("notification_GatherResource_text", "It's all stacked and waiting for you."),
            ("notification_night_title", "The sun is down"),
            ("notification_night_text", "Your guards are at their posts."),
            ("text_name_unknown", "Stranger"),
            ("text_get_survivors", "Find more survivors"),
        ];

    /// <summary>The key is <c>Type_Value</c>; the text is the value's own name unless another is given.</summary>
    static IEnumerable<(string, Phrase)> Names<T>(params (T Value, string Text)[] renamed)
        where T : struct, Enum
    {
        // The replacements become a lookup by enumeration value. Naming the same value twice in
        // one call throws an ArgumentException here, as soon as Names is called and before any
        // label is made. With no pairs at all, as for WeaponRarity, the lookup is empty and all
        // labels come from Spaced. The pairs may stand in any order, because the order of the
        // result follows Enum.GetValues.
        var texts = renamed.ToDictionary();
        // The key is made of the type's name and the value's identifier, never of the replacement:
        // UnitType.Zombie gives UnitType_Zombie with the text Walker, and UnitType.Dog gives
        // UnitType_Dog with Hound. Renaming the type or a member in code therefore changes the
        // key, and whoever looks it up must follow. A value without a replacement yields null from
        // the lookup, and then Spaced steps in. An empty replacement is not null, so it would be
        // kept as the label. Two members with the same number would print the same name and so
        // produce one key twice.
        return Enum.GetValues<T>()
            .Select(value =>
                ($"{typeof(T).Name}_{value}", (Phrase)(texts.GetValueOrDefault(value) ?? Spaced(value.ToString())))
            );
    }

    /// <summary>
    /// Puts a space before each capital after the first letter and makes that capital small, so
    /// that an identifier reads like a label. ResourceStorage would become "Resource storage": the
    /// R at index 0 stays as it is, and the S at index 8 turns into a space and a small s. Capitals
    /// in a row are split one by one, so an identifier such as AB would come out as "A b"; give
    /// such a value a replacement in Names. Digits and underscores pass through unchanged, and an
    /// empty name stays empty. The invariant lowering keeps labels the same under any system
    /// language.
    /// </summary>
    static string Spaced(string name) =>
        string.Concat(
            name.Select(
                (letter, i) => i > 0 && char.IsUpper(letter) ? $" {char.ToLowerInvariant(letter)}" : $"{letter}"
            )
        );
}
