namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A shield keeps raiders away; the guard goes on for a while after it.</summary>
public static class ShieldRules
{
    public static Costs GetCosts(ShieldBalanceValues shield, IBalanceValuesProvider balance) =>
        balance.GetRewardBag(shield.rewardBagTemplateId).costs;

    public static bool IsCoolingDown(ShieldBalanceValues shield, long boughtUtcSeconds, long nowUtcSeconds) =>
        boughtUtcSeconds + shield.shieldCooldownSeconds >= nowUtcSeconds;

    /// <summary>Both ends after a purchase. What is bought begins where the running shield ends.</summary>
    public static (long Shield, long Guard) Extend(
        long shieldEndUtcSeconds,
        ShieldBalanceValues bought,
        RaidBalanceValues raid,
        long nowUtcSeconds
    )
    {
        var end = Math.Max(shieldEndUtcSeconds, nowUtcSeconds) + bought.shieldDurationSeconds;
        return bought.onlyGuard ? (shieldEndUtcSeconds, end) : (end, end + raid.villageGuardDurationSeconds);
    }

    /// <summary>Both ends once a newcomer has a name. A longer shield that was bought before stays.</summary>
    public static (long Shield, long Guard) Welcome(
        long shieldEndUtcSeconds,
        long guardEndUtcSeconds,
        RaidBalanceValues raid,
        long nowUtcSeconds
    )
    {
        var end = Math.Max(shieldEndUtcSeconds, nowUtcSeconds + raid.startingPlayersShieldDurationSeconds);
        return (end, Math.Max(guardEndUtcSeconds, end + raid.villageGuardDurationSeconds));
    }

    public static void Buy(
        VillageShieldConfig shields,
        TemplateId templateId,
        IBalanceValuesProvider balance,
        long nowUtcSeconds
    )
    {
        (shields.shieldEndUtcSeconds, shields.villageGuardEndUtcSeconds) = Extend(
            shields.shieldEndUtcSeconds,
            balance.GetShield(templateId),
            balance.GetRaid(),
            nowUtcSeconds
        );
        shields.boughtShields[templateId] = new() { lastTimePurchasedUtcSeconds = nowUtcSeconds };
    }
}
