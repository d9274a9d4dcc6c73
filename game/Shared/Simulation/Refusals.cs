namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>A command that can't be carried out changes nothing and leaves a line in the log.</summary>
public static class Refusals
{
    public static void Refused(this ILog log, CommandEntity command, string reason) =>
        log.Debug($"Refused {command}: {reason}");

    /// <summary>Passes on what the command names, and leaves the line when that is missing.</summary>
    public static T? Require<T>(this ILog log, CommandEntity command, T? named)
        where T : Entity
    {
        if (named is null)
            log.Refused(command, "it names something that doesn't exist");
        return named;
    }

    /// <summary>Takes the whole price, or nothing.</summary>
    public static bool TryPay(this ICurrenciesAndResourcesService wallet, Costs price, CommandEntity command, ILog log)
    {
        if (!wallet.CanAfford(price))
        {
            log.Refused(command, $"the player can't afford {price}");
            return false;
        }
        wallet.Subtract(price);
        return true;
    }
}
