/*
 * Works out the village's game time, the end of its day, the price of skipping time and the text
 * of the countdown. It keeps no state: each call reads the village entity and the balance values
 * it is given and leaves the arithmetic to GameTimeRules. The current time and the end of the day
 * use the same offset, so the two can be compared, and their difference is what the countdown
 * shows.
 */
using static System.FormattableString;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The village's own time and the price of skipping it.</summary>
public interface IGameTimeService
{
    Costs GetCostsForTimeSkipTo(GameTime currentGameTime, GameTime targetGameTime, MetaContext metaContext);
    Costs GetCostsForTimeSkipAmount(long seconds, MetaContext metaContext);
    int GetAdTimeSkipAmount(MetaContext metaContext);
    TimeSkipBehaviours GetTimeSkipBehaviour(MetaContext metaContext);
    int CalculateGameTimeSeconds(CoreContext coreContext, MetaContext metaContext, IUtcTimeService utcTimeService);
    GameTime GetMaxGameTime(CoreContext coreContext, MetaContext metaContext);

    /// <summary>The time that is left of the day, as 01:25.</summary>
    string CalculateDisplayTimeString(long currentSeconds, long maxGameTime);
}

public sealed class GameTimeService : IGameTimeService
{
    const string ZeroWidthSpace = "\u200B";

    /// <summary>
    /// Needs a village entity with a day start, since neither is checked here.
    /// </summary>
    public int CalculateGameTimeSeconds(
        CoreContext coreContext,
        MetaContext metaContext,
        IUtcTimeService utcTimeService
    )
    {
        var (village, now) = (coreContext.VillageEntity!, utcTimeService.NowInSeconds);
        // A stopped day holds the clock at the moment it stopped. With the stop at 900, a now of
        // 1000 counts as 900, while a now of 850 stays 850.
        return GameTimeRules.Now(
            village.HasDayStoppedUtcSeconds ? Math.Min(now, village.DayStoppedUtcSeconds.Value) : now,
            village.DayStartUtcSeconds.Value,
            village.GameTimeConfig.Factor,
            OffsetOf(village),
            metaContext.Balance.GetGameTimeBalanceValues()
        );
    }

    public GameTime GetMaxGameTime(CoreContext coreContext, MetaContext metaContext) =>
        new()
        {
            seconds = GameTimeRules.EndOfDay(
                OffsetOf(coreContext.VillageEntity!),
                metaContext.Balance.GetGameTimeBalanceValues()
            ),
        };

    /// <summary>
    /// The subtraction is done in long, so it can't overflow an int. Going from 3800 to 5000 prices
    /// 1200 seconds, and a target in the past hands a negative amount to SkipPrice.
    /// </summary>
    public Costs GetCostsForTimeSkipTo(GameTime currentGameTime, GameTime targetGameTime, MetaContext metaContext) =>
        GetCostsForTimeSkipAmount((long)targetGameTime.seconds - currentGameTime.seconds, metaContext);

    public Costs GetCostsForTimeSkipAmount(long seconds, MetaContext metaContext) =>
        GameTimeRules.SkipPrice(seconds, metaContext.Balance.GetTime());

    public int GetAdTimeSkipAmount(MetaContext metaContext) => metaContext.Balance.GetTime().adTimeSkipAmountInSeconds;

    public TimeSkipBehaviours GetTimeSkipBehaviour(MetaContext metaContext) =>
        metaContext.Balance.GetTime().timeSkipBehaviour;

    public string CalculateDisplayTimeString(long currentSeconds, long maxGameTime)
    {
        // Without a maximum there is no countdown to show. This must come before the clamping
        // below, which would turn it into 00:00.
        if (maxGameTime == 0)
            return "";

        // Time past the end of the day counts as nothing left, so the text stops at 00:00. Under a
        // minute the last two digits are seconds, so 45 gives 00:45, while from 60 on they are
        // minutes.
        var left = Math.Max(maxGameTime - currentSeconds, 0);
        if (left < 60)
            return Invariant($"00:{left:00}");

        // The text always has five characters, also where the first isn't seen.
        var (hours, minutes) = (left / 3600 % 100, left % 3600 / 60);
        // For 5100 seconds left this gives 1:25, with the invisible space in front of the 1. Hours
        // wrap at 100, so 360000 seconds read 0:00.
        return Invariant($"{(hours < 10 ? ZeroWidthSpace : "")}{hours}:{minutes:00}");
    }

    /// <summary>
    /// The fixed offset from the config plus the village's own. Both the clock and the end of the
    /// day must use this sum, or they would drift apart.
    /// </summary>
    static int OffsetOf(CoreEntity village) => village.GameTimeConfig.Offset + village.GameTimeOffset.Value;
}
