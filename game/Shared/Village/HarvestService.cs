namespace Wrenfield.Dunmarrow.DMShared;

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

    public Dictionary<BuildingId, Income> HarvestFull(List<(BuildingId Id, Income Income)> storedIncomes) =>
        storedIncomes.ToDictionary();
}

public sealed class HarvestServiceException(string message, Exception? innerException = null)
    : Exception(message, innerException);
