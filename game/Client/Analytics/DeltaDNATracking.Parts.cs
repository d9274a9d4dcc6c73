/*
 * Supplies the pieces from which larger events are put together. The caller makes an id with
 * NewId, records the main event with it as baseId, and hands the same id to the helpers here,
 * which send it as parentId in events of their own. That id is the link between the parts and the
 * whole.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// What several events have in common. An event with parts has an id, and each part is an event that names it.
public sealed partial class DeltaDNATracking
{
    /// <summary>
    /// Builds a new list at each read, so an event gets the campaign known when it is put together.
    /// </summary>
    IEnumerable<(string Name, object? Value)> Campaign =>
        [("gs_campaign", campaign), ("gs_campaignSegment", campaignSegment)];

    /// <summary>
    /// Runs only as it is enumerated, so the values are read from the kit at that time; a null or
    /// empty one is left out.
    /// </summary>
    IEnumerable<(string Name, object? Value)> KnownAddresses
    {
        get
        {
            if (kit.PushNotificationToken is { Length: > 0 } token)
                yield return ("pushNotificationToken", token);
            if (kit.AndroidRegistrationId is { Length: > 0 } id)
                yield return ("androidRegistrationID", id);
        }
    }

    static string NewId() => Guid.NewGuid().ToString();

    /// <summary>
    /// Records one event for each value, in the order given; a null or empty collection records
    /// none.
    /// </summary>
    void RecordEach(string name, string parentId, string detail, IEnumerable<TemplateId>? values)
    {
        foreach (var value in values ?? [])
            Record(new(name) { { "parentId", parentId }, { detail, value } });
    }

    void RecordConsumables(string name, string parentId, IReadOnlyDictionary<ConsumableClass, int>? used)
    {
        foreach (var (consumable, amount) in used ?? new Dictionary<ConsumableClass, int>())
            Record(
                new(name)
                {
                    { "parentId", parentId },
                    { "consumable", consumable },
                    { "amount", amount },
                }
            );
    }

    /// <summary>
    /// The type is sent as the name the service finds for group and type together, while the group
    /// goes out as it is.
    /// </summary>
    void RecordLoot(string name, string parentId, IRewardLootService service, IEnumerable<RewardLoot>? loots)
    {
        foreach (var loot in loots ?? [])
        {
            var item = loot.bag.itemId;
            Record(
                new(name)
                {
                    { "parentId", parentId },
                    { "lootId", loot.id },
                    { "lootGroup", item.group },
                    { "lootType", service.GetNameOfTypeByGroup(item.group, item.type) },
                    { "loot", item.templateId },
                    { "lootQuality", loot.bag.quality },
                    { "amount", loot.bag.amount },
                }
            );
        }
    }

    /// <summary>
    /// For events whose costs travel as a part; others add the costs to their own details.
    /// </summary>
    void RecordCosts(string name, string parentId, Costs costs) =>
        Record(new(name) { { "parentId", parentId }, costs });

    /// <summary>What the player owns goes out under the names of the snapshot's fields, in their order.</summary>
    void RecordSnapshot(string parentId, PlayerEconomySnapshot snapshot) =>
        Record(
            new("playerEconomySnapshot")
            {
                { "parentId", parentId },
                typeof(PlayerEconomySnapshot)
                    .GetFields()
                    .OrderBy(field => field.MetadataToken)
                    .Select(field => (field.Name, field.GetValue(snapshot))),
            }
        );
}
