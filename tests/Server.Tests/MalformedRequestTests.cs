/*
 * Builds one valid sample request for each call in a JSON table, then sends it whole and with each
 * nested field replaced in turn by wrong values, and fails if the server answers InternalError.
 * ReadCalls and the two SampleOf methods make the samples, the second from the serializer's own
 * metadata. PathsIn lists the places to spoil, Find reads the value there and Replace puts a wrong
 * one into a copy. The samples are shared by both runs of the test, so nothing may change them in
 * place.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Wrenfield.Dunmarrow.GameServer.Tests;

/// <summary>
/// Sends each call of the table with each of its fields spoilt, however deep it lies in a record. A client's mistake, or a
/// stranger's attempt, must never end as a fault of the server's own.
/// </summary>
public sealed class MalformedRequestTests
{
    /// <summary>
    /// SampleOf counts down from here and gives null at zero, which ends the descent into record
    /// types that contain themselves.
    /// </summary>
    const int MaxDepth = 6;

    static readonly (string Id, JsonObject Sample)[] Samples = ReadCalls();

    /// <summary>
    /// The second run repeats all the requests with a raid and a night begun and with the player in
    /// a clan, so that calls which depend on such a state are reached in it too.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ASpoiltFieldIsNeverAnInternalError(bool fights)
    {
        // On a debug server all calls can be undone, so each of them finds the same village.
        await using var server = await TestServer.Start(Prepare, configure: settings =>
            settings with
            {
                Debug = true,
                HasTestStore = true,
                HasAdvertisements = true,
            }
        );
        // The sample campaign has the id "1", the same that the other samples use, and an end far
        // in the future, so requests that name a campaign can find one that is still running.
        await server.Send(
            new("SyncParleyCampaigns", Samples.Single(call => call.Id == "SyncParleyCampaigns").Sample),
            Skip(Evening)
        );
        if (fights)
        {
            await server.Send(
                new("FindMatch", new { reroll = 0, buyResources = 0 }),
                new("StartPendingRaid"),
                StartNight()
            );
            // The samples' ids name this clan, which the player leads.
            server.Query(
                """
                INSERT INTO clan (id, document) VALUES ('1', '{"name":"Watch"}');
                INSERT INTO clan_member SELECT id, '1', $1, 0, '{}' FROM player;
                """,
                (int)ClanRole.Leader
            );
            // The SQL above fills only the clan tables. The player's own record has to name the
            // same clan as well.
            await server.Edit((player, _) => player.clanId = new("1"));
        }

        // Faults are gathered instead of asserted one by one, so a single run shows them all.
        var faults = new List<string>();
        foreach (var (id, sample) in Samples)
        {
            // The unspoilt sample goes first, then three requests for each path. A sample
            // {"a":"1","b":[1]} has the paths a, b and b/0, which makes 1 + 3 * 3 = 10 requests.
            await Try(id, sample);
            foreach (var path in PathsIn(sample, []))
            foreach (var value in Spoil(Find(sample, path)))
                await Try(id, Replace(sample, path, value));
        }
        // Log lines with " at " are those of stack traces, added to show where the faults arose.
        Assert.True(
            faults.Count == 0,
            string.Join('\n', faults.Concat(server.Log.Where(line => line.Contains(" at "))))
        );

        // Success and any other refusal are both fine here. Only InternalError counts as a fault.
        async Task Try(string id, JsonObject parameters)
        {
            var answer = await server.Try(new(id, parameters), scriptData: new { isFakeCall = true });
            if (answer.Error == "InternalError")
                faults.Add($"{id} {parameters.ToJsonString()}");
        }
    }

    static void Prepare(PlayerConfig player, VillageConfig village)
    {
        Garrison(player, village);
        var walker = Unit("Zombie_Default");
        village.units.trainedUnits[TestWorld.ReadBalance().GetUnit(walker).subUnitType] = new()
        {
            unitTemplateId = walker,
            availableCount = 5,
        };
    }

    /// <summary>Nothing, something of another kind, and an empty list.</summary>
    static JsonNode?[] Spoil(JsonNode? value) =>
        [null, value?.GetValueKind() == JsonValueKind.String ? -1 : "?", new JsonArray()];

    /// <summary>Each call that the server answers, with a value of the right kind in each field.</summary>
    static (string Id, JsonObject Sample)[] ReadCalls()
    {
        var file = Path.Combine(ContentFolder.Root, "../docs/tables/server-calls.json");
        // A call needs an entry both in the table and in CallTable to be tried, so a new call has
        // to be added to the table too.
        var answered = CallTable.Families.SelectMany(calls => calls).Select(call => call.Id).ToHashSet();
        return
        [
            .. from call in JsonNode.Parse(File.ReadAllText(file))!["calls"]!.AsArray()
            let id = (string)call!["id"]!
            where answered.Contains(id)
            let fields = call["request"]!.AsArray()
            select (
                id,
                new JsonObject(
                    fields.Select(field =>
                        KeyValuePair.Create((string)field!["name"]!, SampleOf((string)field["type"]!))
                    )
                )
            ),
        ];
    }

    /// <summary>
    /// Turns the table's type notation into a value: "int[]" loses its last two characters and
    /// gives [1], "string to int" gives {"1":1}. A bool is the number 1 at this level, but true
    /// inside a record. Any other name must match exactly one public type of the server's assembly,
    /// or Single throws.
    /// </summary>
    static JsonNode? SampleOf(string type) =>
        type switch
        {
            "bool" or "bool?" => 1,
            "string" => "1",
            "int" or "long" => 1,
            "array" => new JsonArray(1),
            "ParleyCampaignConfig" => new JsonObject { ["campaignId"] = "1", ["endTimeUtcSeconds"] = 4_000_000_000 },
            _ when type.EndsWith("[]", StringComparison.Ordinal) => new JsonArray(SampleOf(type[..^2])),
            _ when type.Split(" to ") is [_, var value] => new JsonObject { ["1"] = SampleOf(value) },
            _ => SampleOf(
                typeof(PlayerConfig).Assembly.GetTypes().Single(each => each.Name == type && each.IsPublic),
                MaxDepth
            ),
        };

    static JsonNode? SampleOf(Type type, int depth)
    {
        // An int? is thereby sampled like an int, not as an object with fields of its own.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Asking the serializer for the fields gives them the names that it reads, so the samples
        // can't drift from the record types.
        var form = JsonForms.Records.GetTypeInfo(type);
        return depth == 0
            ? null
            : form.Kind switch
            {
                JsonTypeInfoKind.Enumerable => new JsonArray(SampleOf(form.ElementType!, depth - 1)),
                JsonTypeInfoKind.Dictionary => new JsonObject { ["1"] = SampleOf(form.ElementType!, depth - 1) },
                JsonTypeInfoKind.Object => new JsonObject(
                    form.Properties.Select(field =>
                        KeyValuePair.Create(field.Name, SampleOf(field.PropertyType, depth - 1))
                    )
                ),
                // Names and ids are texts or numbers. What can be null is a text.
                _ when type == typeof(bool) => true,
                _ => type.IsValueType
                && JsonSerializer.SerializeToNode(Activator.CreateInstance(type), type, JsonForms.Records)
                    is JsonValue { } value
                && value.GetValueKind() == JsonValueKind.Number
                    ? 1
                    : "1",
            };
    }

    /// <summary>
    /// Yields the path of each node below the given one, a parent before its children, with list
    /// positions written as text. The root itself has no path, so Replace never gets an empty one.
    /// </summary>
    static IEnumerable<string[]> PathsIn(JsonNode? node, string[] parent)
    {
        var children = node switch
        {
            JsonObject fields => fields.Select(field => (field.Key, field.Value)),
            JsonArray items => items.Select((item, index) => ($"{index}", item)),
            _ => [],
        };
        foreach (var (name, child) in children.ToList())
        {
            string[] path = [.. parent, name];
            yield return path;
            foreach (var deeper in PathsIn(child, path))
                yield return deeper;
        }
    }

    /// <summary>
    /// An empty path gives the node itself, which is how Replace finds the parent of a top-level
    /// field.
    /// </summary>
    static JsonNode? Find(JsonNode? node, ReadOnlySpan<string> path)
    {
        foreach (var name in path)
            node = node is JsonArray items ? items[int.Parse(name, null)] : node![name];
        return node;
    }

    static JsonObject Replace(JsonObject sample, string[] path, JsonNode? value)
    {
        // The clone keeps the shared sample whole for the next path. The new value must not belong
        // to another tree yet, since a JsonNode has only one parent; Spoil creates fresh nodes for
        // each path.
        var copy = sample.DeepClone().AsObject();
        var parent = Find(copy, path.AsSpan(..^1))!;
        if (parent is JsonArray items)
            items[int.Parse(path[^1], null)] = value;
        else
            parent[path[^1]] = value;
        return copy;
    }
}
