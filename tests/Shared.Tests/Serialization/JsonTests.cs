/*
 * Pins down the JSON formats by comparing exact texts. Json's ordinary calls handle records, where
 * ids, enums and vectors each have a fixed written form, while its Fast calls mirror a document's
 * fields, maps included. GSJson and GSRequestData read a looser format that tolerates many slips
 * in the text. The tests share only the table of records and texts, which the first theory walks
 * by row number.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class JsonTests
{
    /// <summary>
    /// A changed text here means a changed format, so key order, nulls and the choice between an
    /// enum's name and its number all count: Grenade is written as the key "1", DogAlpha by name.
    /// </summary>
    static readonly (object Record, string Text)[] sent =
    [
        (new SurvivorSpotId(2, new(5)), """{"buildingId":5,"spotIndex":2}"""),
        (new ClanApplication { clanId = ClanId.Empty }, """{"clanId":"","playerId":null,"expirationTime":0}"""),
        (new ClaimPlayerDisplayNameResponse(), """{"displayName":""}"""), // an absent text
        (new ClaimPlayerLevelRewardResponse { loots = [], level = 3 }, """{"loots":[],"level":3}"""), // base first, nothing computed
        (new Dictionary<BuildingId, float> { [new(3)] = 0.5f, [new(-1)] = 1 }, """{"3":0.5,"-1":1}"""),
        (
            new Dictionary<TemplateId, TemplateId> { [new("json/a/Zoë")] = new("json/a/B") },
            """{"json/a/Zoë":"json/a/B"}"""
        ),
        (new Dictionary<ConsumableClass, int> { [ConsumableClass.Grenade] = 3 }, """{"1":3}"""),
        (new Dictionary<SubUnitTypes, int> { [SubUnitTypes.DogAlpha] = 3 }, """{"DogAlpha":3}"""),
        (
            new Dictionary<ClanProjectCostTypes, AdditionalCost>
            {
                [ClanProjectCostTypes.Nights] = new() { value = 2 },
            },
            """{"11":{"value":2}}"""
        ),
        (
            new ClanFilterConfig { rule = ClanRule.InviteOnly, country = ClanCountryRule.National },
            """{"rule":"inviteOnly","country":"national","minTrophies":0}"""
        ),
        (new BuildingPriority { buildingClass = BuildingClass.Tower }, """{"buildingClass":"Tower","weight":0}"""),
        (new ConsumableSlotConfig { consumableClass = ConsumableClass.Flare }, """{"consumableClass":2}"""),
        (
            new BackendParameters { bundlePreloading = BundlePreloadingStrategy.Background },
            """{"debug":null,"trackLatency":null,"bundlePreloading":"Background","strictUpdateLoop":null,"trackMemoryWarning":null,"cleanUnusedAssets":null}"""
        ),
        (ShopMenuHiddenSubCategory.Emoji, "\"Emoji\""),
        (new BuildingState { Position = new(1, 2), Rotated = true }, """{"Position":{"x":1,"y":2},"Rotated":1}"""),
        (new SystemOrPlayerId("system"), "\"system\""),
        (new MouldProperty("Units/Dog"), "\"Units/Dog\""),
    ];

    /// <summary>
    /// Row numbers rather than records go to the theory, since a test runner can serialize an int
    /// and so list each row as its own case. The range follows the table's length, so a new row is
    /// picked up by itself.
    /// </summary>
    public static TheoryData<int> SentCases => [.. Enumerable.Range(0, sent.Length)];

    [Theory]
    [MemberData(nameof(SentCases))]
    public void SentRecordsHaveTheirFormBothWays(int row)
    {
        var (record, text) = sent[row];

        // The first check covers writing alone. The second writes with Serialize, reads the result
        // back as the record's runtime type and writes it again; comparing texts spares the
        // records any need for equality.
        Assert.Equal(text, Json.SerializeCompact(record));
        Assert.Equal(text, Json.SerializeCompact(Json.Deserialize(Json.Serialize(record), record.GetType())));
    }

    [Fact]
    public void DocumentsMirrorTheirFields()
    {
        // Holds no whitespace, because the comparison below strips all of it from the written
        // document. The map is stored as two parallel arrays: key 7 in _keys belongs to the first
        // entry of _values.
        const string text = """
            {"id":"json/dailyOffers/A","version":1,"balanceValues":{"startUtcSeconds":0,"intervalUtcSeconds":0,"rewardId":{"value":""},"overrideDaySetups":{"_keys":[7],"_values":[{"value":"json/rewards/B"}]},"repetitiveOverrideSetups":[],"subCategory":5}}
            """;

        var document = Json.DeserializeFast<DailyOfferSlotBalanceData>(text);

        Assert.Equal(new TemplateId("json/rewards/B"), document.balanceValues.overrideDaySetups[7]);
        Assert.Equal(text, Regex.Replace(Json.SerializeFast(document), @"\s", ""));
    }

    [Fact]
    public void AMapIgnoresSurplusKeysAndRefusesADoubledOne()
    {
        // Key "c" has no value at its position and is dropped, whereas a repeated "a" is an error,
        // not an overwrite.
        Assert.Equal(["a", "b"], Read("""{"_keys":["a","b","c"],"_values":[1,2]}""").Keys);
        Assert.Throws<JsonException>(() => Read("""{"_keys":["a","a"],"_values":[1,2]}"""));

        static SerializableDictionary<string, int> Read(string text) =>
            Json.DeserializeFast<SerializableDictionary<string, int>>(text);
    }

    [Fact]
    public void MissingKeysKeepTheirDefaultsAndUnknownKeysAreSkipped()
    {
        // Names match by exact case: "SpawnChance" counts as unknown, so spawnChance stays at its
        // default of 1 instead of becoming 0.2.
        var group = Json.DeserializeFast<UnitGroupSpawningData>("""{"SpawnChance":0.2,"waveSpawnDelay":4}""");

        Assert.Equal((1f, 4), (group.spawnChance, group.waveSpawnDelay));
    }

    /// <summary>
    /// Enum names are case-sensitive as well: "tower" fails although "Tower" is the written form.
    /// Bad values, bad map keys and cut-off text must all surface as the same exception type with
    /// the same opening words.
    /// </summary>
    [Theory]
    [InlineData("\"CoLeader\"", typeof(ClanRole))]
    [InlineData("\"tower\"", typeof(BuildingClass))]
    [InlineData("7", typeof(ClanId))]
    [InlineData("null", typeof(BuildingId))]
    [InlineData("""{"seven":1}""", typeof(Dictionary<BuildingId, int>))]
    [InlineData("{", typeof(PlayerConfig))]
    public void WhatDoesNotFitFails(string text, Type type) =>
        Assert.StartsWith(
            "Json could not be deserialized. Reason: ",
            Assert.Throws<JsonException>(() => Json.Deserialize(text, type)).Message
        );

    [Fact]
    public void UntypedValuesStayExact()
    {
        // Fractions come back as decimal and whole numbers as long, so 0.1 is written again as 0.1
        // without binary rounding.
        var values = Json.Deserialize<Dictionary<string, object>>("""{"share":0.1,"count":3,"list":["a",true]}""");

        Assert.Equal([0.1m, 3L, new List<object> { "a", true }], values.Values);
        Assert.Equal("""{"share":0.1,"count":3,"list":["a",true]}""", Json.SerializeCompact(values));
    }

    /// <summary>
    /// Row by row: text after the closing brace is ignored, a repeated key keeps its place but
    /// takes the later value, and an unknown escape vanishes; a missing comma is forgiven; an empty
    /// element is skipped. An unquoted key or an unclosed array turns the whole result into null.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,"b":[true,null,"é\/\q"],"a":2.5} rest""", """{"a":2.5,"b":[true,null,"\u00e9/"]}""")]
    [InlineData("""{"a":1 "b":{}}""", """{"a":1,"b":{}}""")]
    [InlineData("[1,,1e3,NaN]", "[1,1000,NaN]")]
    [InlineData("{a:1}", "null")]
    [InlineData("[1,2 ", "null")]
    public void TheWireReaderForgives(string text, string understood) =>
        Assert.Equal(understood, GSJson.To(GSJson.From(text)));

    [Fact]
    public void RequestDataGivesOnlyWhatWasStored()
    {
        var child = new GSObject("Child");
        var request = new GSRequestData("""{"half":2.5,"ids":[1,"x",3.5]}""")
            .AddNumber("wide", 7L)
            .AddObject("child", child);
        // Set after the child was added, yet expected in the request's output below, so the
        // request must hold the object itself and not a snapshot.
        child.AddBoolean("late", true);

        // A value stored as long is not offered as an int, nor a number as a string. 2.5 reads as
        // 2 here and 3.5 as 4 below, which agrees with rounding halves to the even neighbour; "x"
        // is left out of the number lists.
        Assert.Equal(
            (2, null, 7L, null),
            (request.GetInt("half"), request.GetInt("wide"), request.GetNumber("wide"), request.GetString("half"))
        );
        Assert.Equal([1, 4], request.GetIntList("ids"));
        Assert.Equal([1, 4], request.GetLongList("ids"));
        Assert.Equal([1, 3.5f], request.GetFloatList("ids"));
        Assert.Equal(["x"], request.GetStringList("ids"));
        Assert.Equal("""{"@class":"Child","late":true}""", request.GetObject("child")!.JSON);
        // Deep nesting has to end in an exception that can be caught, as a stack overflow would
        // take down the whole test process.
        Assert.Throws<FormatException>(() => GSJson.From(new string('[', 100_000)));
        Assert.Throws<FormatException>(() => GSJson.From("[12abc]"));
    }
}
