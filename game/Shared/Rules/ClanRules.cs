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

    /// <summary>
    /// How far a project is, from 0 to 1. A piece of wood counts as much as a gem or a night, and a project that needs
    /// nothing has everything.
    /// </summary>
    public static float GetProgress(ClanProjectBalanceValues project, long paidInAll)
    {
        var needed = GetCostLines(project, Costs.Empty, null).Sum(line => (long)line.Needed);
        return needed > 0 ? (float)paidInAll / needed : 1;
    }

    /// <summary>
    /// The level of a clan. Each level asks for its own experience on top of what the levels before it took.
    /// </summary>
    public static ClansLevelConfig GetLevel(ClansBalanceValues clans, float experience)
    {
        var index = 0;
        while (index + 1 < clans.clanLevels.Length && experience >= clans.clanLevels[index].expToLevelUp)
            experience -= clans.clanLevels[index++].expToLevelUp;
        return clans.clanLevels[index];
    }

    public static float GetVoteShare(int votes, int memberCount) => memberCount > 0 ? (float)votes / memberCount : 0;

    /// <summary>What a member has given to the clan's projects, with one more contribution.</summary>
    public static ClanProjectContributionDetails Add(
        ClanProjectContributionDetails given,
        ClanProjectCostTypes type,
        int amount,
        ClanProjectContributionScoreBalanceValues weights
    )
    {
        var sum = Json.Copy(given);
        switch (type)
        {
            case ResourceFood:
                sum.contributedFood += amount;
                break;
            case ResourceWood:
                sum.contributedWood += amount;
                break;
            case ResourceAmmo:
                sum.contributedAmmo += amount;
                break;
            case ResourceStone:
                sum.contributedStone += amount;
                break;
            case ResourceWeaponParts:
                sum.contributedWeaponParts += amount;
                break;
            case CurrencyGold:
                sum.contributedGold += amount;
                break;
            case CurrencyGem:
                sum.contributedGems += amount;
                break;
            case Zombies:
                sum.killedZombies += amount;
                break;
            case Nights:
                sum.playedNights += amount;
                break;
        }
        sum.contributionScore = (int)(
            sum.contributedFood * weights.food
            + sum.contributedWood * weights.wood
            + sum.contributedAmmo * weights.ammo
            + sum.contributedStone * weights.stone
            + sum.contributedWeaponParts * weights.weaponParts
            + sum.contributedGold * weights.gold
            + sum.contributedGems * weights.gem
            + sum.killedZombies * weights.zombies
            + sum.playedNights * weights.nights
        );
        return sum;
    }
}
