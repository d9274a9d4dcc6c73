using static Wrenfield.Dunmarrow.DMShared.ClanProjectCostTypes;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>One kind of contribution to a clan project.</summary>
public readonly record struct ClanProjectCostLine(ClanProjectCostTypes Type, int Paid, int Needed);

/// <summary>Costs and votes of clan projects.</summary>
public static class ClanRules
{
    /// <summary>What the project asks for, in the order in which it is shown.</summary>
    public static IEnumerable<ClanProjectCostLine> GetCostLines(
        ClanProjectBalanceValues project,
        Costs paid,
        Dictionary<ClanProjectCostTypes, AdditionalCost>? paidAdditional
    )
    {
        var needed = project.costs;
        ClanProjectCostLine[] goods =
        [
            new(CurrencyGem, paid.currency.gem, needed.currency.gem),
            new(CurrencyGold, paid.currency.gold, needed.currency.gold),
            new(ResourceAmmo, paid.resource.ammo, needed.resource.ammo),
            new(ResourceFood, paid.resource.food, needed.resource.food),
            new(ResourceStone, paid.resource.stone, needed.resource.stone),
            new(ResourceWood, paid.resource.wood, needed.resource.wood),
            new(ResourceWeaponParts, paid.resource.weaponParts, needed.resource.weaponParts),
            new(ResourceMetal, paid.resource.metal, needed.resource.metal),
            new(ResourceWire, paid.resource.wire, needed.resource.wire),
        ];
        var deeds = project
            .additionalCosts.Where(row => row.type != None)
            .Select(row => new ClanProjectCostLine(
                row.type,
                paidAdditional?.GetValueOrDefault(row.type)?.value ?? 0,
                row.additionalCost.value
            ));
        return goods.Where(line => line.Needed > 0).Concat(deeds);
    }

    /// <summary>A piece of wood counts as much as a gem or a night. A project that needs nothing has everything.</summary>
    public static float GetProgress(ClanProjectBalanceValues project, long paidInAll)
    {
        var needed = GetCostLines(project, Costs.Empty, null).Sum(line => (long)line.Needed);
        return needed > 0 ? (float)paidInAll / needed : 1;
    }

    public static float GetVoteShare(int votes, int memberCount) => memberCount > 0 ? (float)votes / memberCount : 0;
}
