/*
 * Answers how many more survivors the village can take, from three counts: survivors, spots and
 * slots. Questions about adding survivors go through GetRoom, where a negative result means there
 * are too many, while returning survivors are measured against free spots alone. It keeps no
 * state, so each call counts the entities of both contexts again.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Room for survivors: spots on buildings and slots of the village.</summary>
public interface ISurvivorSpaceService
{
    bool CanNotAddAnySurvivors(CoreContext coreContext, MetaContext metaContext);
    bool HasTooManySurvivors(CoreContext coreContext, MetaContext metaContext);
    int GetSurvivorExceedCount(CoreContext coreContext, MetaContext metaContext);
    bool CanAddSurvivors(CoreContext coreContext, MetaContext metaContext, int count);

    /// <summary>Whether so many survivors can return. They need spots, not slots.</summary>
    bool CanReturnSurvivors(CoreContext coreContext, MetaContext metaContext, int count);

    int GetFreeSpotsCount(CoreContext coreContext, MetaContext metaContext);
    int GetFreeSlotsCount(CoreContext coreContext, MetaContext metaContext);
}

public sealed class SurvivorSpaceService : ISurvivorSpaceService
{
    static readonly IMatcher<CoreEntity> Staying = CoreMatcher.AllOf(CoreMatcher.Survivor).NoneOf(CoreMatcher.Destroy);

    public bool CanNotAddAnySurvivors(CoreContext coreContext, MetaContext metaContext) =>
        GetRoom(coreContext, metaContext) < 1;

    public bool HasTooManySurvivors(CoreContext coreContext, MetaContext metaContext) =>
        GetRoom(coreContext, metaContext) < 0;

    /// <summary>
    /// A room of -2 gives 2; a room of 3 is cut off to 0.
    /// </summary>
    public int GetSurvivorExceedCount(CoreContext coreContext, MetaContext metaContext) =>
        Math.Max(-GetRoom(coreContext, metaContext), 0);

    public bool CanAddSurvivors(CoreContext coreContext, MetaContext metaContext, int count) =>
        GetRoom(coreContext, metaContext) >= count;

    public bool CanReturnSurvivors(CoreContext coreContext, MetaContext metaContext, int count) =>
        GetFreeSpotsCount(coreContext, metaContext) >= count;

    /// <summary>
    /// Goes below zero when survivors outnumber spots: 5 survivors on 3 spots give -2.
    /// </summary>
    public int GetFreeSpotsCount(CoreContext coreContext, MetaContext metaContext) =>
        CountSpots(coreContext, metaContext) - CountSurvivors(coreContext, metaContext);

    public int GetFreeSlotsCount(CoreContext coreContext, MetaContext metaContext) =>
        CountSlots(coreContext) - CountSurvivors(coreContext, metaContext);

    static int GetRoom(CoreContext core, MetaContext meta) =>
        SurvivorRules.GetRoom(CountSurvivors(core, meta), CountSpots(core, meta), CountSlots(core));

    static int CountSpots(CoreContext core, MetaContext meta) => core.AllSpotIds(meta).Count();

    static int CountSlots(CoreContext core) => core.HasSurvivorMaxCount ? core.SurvivorMaxCount.Value : 0;

    /// <summary>
    /// With 10 staying, 1 of them about to be removed and 1 hired without an entity yet, the count
    /// is 10 - 1 + 1 = 10.
    /// </summary>
    static int CountSurvivors(CoreContext core, MetaContext meta)
    {
        var count = core.GetGroup(Staying).count;
        foreach (var leaving in meta.GetGroup(MetaMatcher.SurvivorToBeRemoved))
        {
            // The group above already leaves out survivors marked with Destroy. Without the second
            // check, one who is both marked and listed for removal would be taken off twice.
            if (
                core.TryGetEntityWithId(leaving.SurvivorToBeRemoved.EntityId) is { } survivor
                && Staying.Matches(survivor)
            )
                count--;
        }
        foreach (var mercenary in meta.GetGroup(MetaMatcher.MercenaryHired))
        {
            // One who was only just ordered needs a bed as well.
            if (core.TryGetEntityWithActiveSurvivor(mercenary.id) is null)
                count++;
        }
        return count;
    }
}
