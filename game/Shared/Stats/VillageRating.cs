namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Keeps the rating of the village at the sum of its fighters, their weapons and its buildings.</summary>
public sealed class VillageRating(
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    IPowerRatingService ratings,
    ICorePowerRatingStatService ratingStats
)
{
    public void Update()
    {
        if (core.VillageEntity is { IsDestroy: false } village)
            ratingStats.ReplaceStat(
                stats,
                village,
                ratings.CalculateVillageTotalPowerRating(core, meta, village.id, meta.Balance)
            );
    }

    /// <summary>A lost village keeps the rating with which it fought.</summary>
    public void UpdateUnlessDefeated()
    {
        if (!core.HasDefeat)
            Update();
    }
}
