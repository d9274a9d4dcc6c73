/*
 * Defines the messages for skipping game time, for time-skip energy and for player countdowns. The
 * skips hand the current game time to the game-time base, and two of them add the target time as a
 * detail; the rest carry no payload of their own.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SkipTimeMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    GameTime targetGameTime
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime)
{
    protected override RequestParameters Details => [("targetGameTime", targetGameTime)];
}

/// <summary>
/// Names no target, unlike the other two skips, so the current game time is the only time it passes
/// on.
/// </summary>
public sealed class SkipTimeByAdMessage(IClient client, IUtcTimeService utcTimeService, GameTime gameTime)
    : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime);

public sealed class SkipTimeByEnergyMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    GameTime targetGameTime
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime)
{
    protected override RequestParameters Details => [("targetGameTime", targetGameTime)];
}

public sealed class BuyTimeSkipEnergyMessage(IClient client) : NakamaTypeNamedLogEventMessage(client);

public sealed class RechargeTimeSkipEnergyByAdMessage(IClient client) : NakamaTypeNamedLogEventMessage(client);

public sealed class UpdatePlayerCountdownsMessage(IClient client) : NakamaTypeNamedLogEventMessage(client);
