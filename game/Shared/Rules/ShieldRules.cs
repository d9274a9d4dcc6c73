namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A shield keeps raiders away; the guard goes on for a while after it.</summary>
public static class ShieldRules
{
    public static Costs GetCosts(ShieldBalanceValues shield, IBalanceValuesProvider balance) =>
        balance.GetRewardBag(shield.rewardBagTemplateId).costs;

    public static bool IsCoolingDown(ShieldBalanceValues shield, long boughtUtcSeconds, long nowUtcSeconds) =>
        boughtUtcSeconds + shield.shieldCooldownSeconds >= nowUtcSeconds;

    /// <summary>
    /// When the shield and the guard end after a purchase. What is bought begins where the running shield ends.
    /// </summary>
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

    /// <summary>
    /// When the shield and the guard end once a newcomer has a name. A longer shield that was bought before stays.
    /// </summary>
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

    /// <summary>A village that was raided is left in peace for a while, and watched a little longer.</summary>
    public static void Grant(VillageShieldConfig shields, int seconds, RaidBalanceValues raid, long nowUtcSeconds)
    {
        shields.attacksConducted = 0;
        shields.shieldEndUtcSeconds = nowUtcSeconds + seconds;
        shields.villageGuardEndUtcSeconds = shields.shieldEndUtcSeconds + raid.villageGuardDurationSeconds;
    }

    /// <summary>Takes a part of the player's own shield for raiding others, and more with each raid.</summary>
    public static void Deduct(
        VillageShieldConfig shields,
        TemplateId leagueTemplateId,
        RaidBalanceValues raid,
        long nowUtcSeconds
    )
    {
        if (shields.shieldEndUtcSeconds <= nowUtcSeconds)
        {
            shields.attacksConducted = 0;
            return;
        }

        var seconds =
            raid.shieldDeductions[Math.Min(shields.attacksConducted++, raid.shieldDeductions.Length - 1)]
            + raid.shieldLeagueDeductions.Where(row => row.leagueTemplateId == leagueTemplateId)
                .Sum(row => row.deductionSeconds);
        seconds = Math.Min(seconds, raid.maxShieldDeductionSeconds);
        shields.shieldEndUtcSeconds -= seconds;
        shields.villageGuardEndUtcSeconds -= seconds;
    }

    public static bool IsProtected(VillageShieldConfig shields, long nowUtcSeconds) =>
        Math.Max(shields.shieldEndUtcSeconds, shields.villageGuardEndUtcSeconds) > nowUtcSeconds;
}
