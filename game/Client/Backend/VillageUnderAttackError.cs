namespace Wrenfield.Dunmarrow.Diorama;

public sealed class VillageUnderAttackError(VillageUnderAttackException exception, DateTimeOffset? now = null)
    : ErrorMessageBase(
        ErrorMessageType.VillageUnderAttack,
        "VillageUnderAttack",
        ("RemainingTimeDurationInMinutes", MinutesLeft(exception.attackInfo, now ?? WallTime)),
        ("AttackerDisplayName", exception.attackInfo.attackerDisplayName)
    )
{
    // Returns the minutes until the attack is over, rounded up to a multiple of five so that nobody comes back too
    // early.
    static string MinutesLeft(RaidAttackInfo attack, DateTimeOffset now)
    {
        var minutes = (attack.attackEndUtcSeconds - now.ToUnixTimeSeconds()) / 60;
        return (minutes - minutes % 5 + 5).ToString(Localization.Culture);
    }
}
