using System.Collections;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>An event, or a thing that is part of one: a name, and details in the order in which they are sent.</summary>
public sealed class AnalyticsRecord(string name) : IEnumerable<(string Name, object? Value)>
{
    readonly List<(string Name, object? Value)> details = [];

    public string Name => name;

    /// <summary>The game's ids, times and enumerations are sent as plain texts and numbers.</summary>
    public void Add(string detail, object? value) =>
        details.Add(
            (
                detail,
                value switch
                {
                    TemplateId id => id.value,
                    NightId id => id.value,
                    ClanId id => id.value,
                    PlayerId id => id.value,
                    BuildingId id => id.value,
                    QuestId id => id.value,
                    GameTime time => time.seconds,
                    Enum named => named.ToString(),
                    _ => value,
                }
            )
        );

    public void Add(IEnumerable<(string Name, object? Value)> more)
    {
        foreach (var (detail, value) in more)
            Add(detail, value);
    }

    public void Add(Costs costs)
    {
        var (currency, resource) = (costs.currency, costs.resource);
        Add("gold", currency.gold);
        Add("gem", currency.gem);
        Add("wood", resource.wood);
        Add("stone", resource.stone);
        Add("food", resource.food);
        Add("wire", resource.wire);
        Add("metal", resource.metal);
        Add("ammo", resource.ammo);
        Add("weaponParts", resource.weaponParts);
    }

    public IEnumerator<(string Name, object? Value)> GetEnumerator() => details.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
