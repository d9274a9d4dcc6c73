/*
 * Keeps a use count on the entity itself and stamps the time when the last user lets go. Retain
 * raises the count and wipes the stamp; Release lowers it, so each Retain needs one matching
 * Release.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>Counts who still needs an entity with data of other players; only the client asks.</summary>
public interface IRetainService
{
    void Retain(MetaEntityId entityId);
    void Release(MetaEntityId entityId);
}

public sealed class RetainService(MetaContext meta, IUtcTimeService time) : IRetainService
{
    public void Retain(MetaEntityId entityId)
    {
        if (meta.TryGetEntityWithId(entityId) is not { } entity)
            return;

        entity.ReplaceRetainCountNumber(entity.HasRetainCountNumber ? entity.RetainCountNumber.Value + 1 : 1);
        if (entity.HasReleaseTimeUtcSeconds)
            entity.RemoveReleaseTimeUtcSeconds();
    }

    public void Release(MetaEntityId entityId)
    {
        // An entity without a count is left alone, so a surplus Release neither goes below zero
        // nor renews the stamp.
        if (meta.TryGetEntityWithId(entityId) is not { HasRetainCountNumber: true } entity)
            return;

        // A count of 2 drops to 1 without a stamp; at 1 the component is removed and the time is
        // set.
        if (entity.RetainCountNumber.Value > 1)
        {
            entity.ReplaceRetainCountNumber(entity.RetainCountNumber.Value - 1);
            return;
        }

        entity.RemoveRetainCountNumber();
        entity.ReplaceReleaseTimeUtcSeconds((int)time.NowInSeconds);
    }
}
