/*
 * Splits the storage that is free among buildings, or takes everything when space doesn't matter.
 * The sharing itself is done by HarvestRules, which fills the result and works in at most a set
 * number of passes. The service wraps it and reports when those passes didn't suffice.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Shares free storage between harvested buildings; only the client asks.</summary>
public interface IHarvestService
{
    /// <summary>Drains the fullest first. The list then holds what is left.</summary>
    Dictionary<BuildingId, Income> HarvestEqually(
        List<(BuildingId Id, Income Income)> storedIncomes,
        Income availableStorage
    );

    Dictionary<BuildingId, Income> HarvestFull(List<(BuildingId Id, Income Income)> storedIncomes);
}

public sealed class HarvestService(ILog log) : IHarvestService
{
    public Dictionary<BuildingId, Income> HarvestEqually(
        List<(BuildingId Id, Income Income)> storedIncomes,
        Income availableStorage
    )
    {
        var taken = new Dictionary<BuildingId, Income>();
        if (!HarvestRules.TryShareOut(storedIncomes, ref availableStorage, taken))
        {
            // The failure is logged, not thrown, so the caller still gets what was shared out up
            // to then. The message shows the incomes as they are after the passes.
            log.Exception(
                new HarvestServiceException(
                    $"Had to exit HarvestEqually after {HarvestRules.MaxSharingPasses} tries to prevent a dead loop. "
                        + $"AvailableStorage: {Json.Serialize(availableStorage)}. "
                        + $"StoredIncomes: {Json.Serialize(HarvestFull(storedIncomes))}"
                )
            );
        }

        return taken;
    }

    /// <summary>
    /// Each building may appear once, since a repeated id makes ToDictionary throw.
    /// </summary>
    public Dictionary<BuildingId, Income> HarvestFull(List<(BuildingId Id, Income Income)> storedIncomes) =>
        storedIncomes.ToDictionary();
}

public sealed class HarvestServiceException(string message, Exception? innerException = null)
    : Exception(message, innerException);
