/*
 * Decides whether a player search, a like or the withdrawal of a like may go ahead, and reports
 * the reason for a refusal through the out error. The Can methods hold the rules on plain values;
 * the Filter methods unpack an action entity and call them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// Searches for players, and likes for villages.
public static partial class ActionFilterImplementations
{
    const int MaxPlayerQueryLength = 16;

    public static bool CanSearchPlayer(string searchQuery, int skip, int limit, out FilterActionError error) =>
        Singletons.TextService.IsValidPlayerDisplayNameQuery(searchQuery, MaxPlayerQueryLength)
            ? Pass(out error)
            : RefuseQuery(searchQuery, MaxPlayerQueryLength, out error);

    /// <summary>
    /// Refuses only a village known to be liked already. One that is not loaded passes, because
    /// null does not match the pattern.
    /// </summary>
    public static bool CanLikeVillage(VillageId villageId, PlayerId actorPlayerId, out FilterActionError error) =>
        Require(Meta.TryGetEntityWithVillageId(villageId) is not { IsLoadedPlayerLikedVillage: true }, null, out error);

    /// <summary>
    /// The mirror case: an unknown village passes here too.
    /// </summary>
    public static bool CanUnLikeVillage(VillageId villageId, PlayerId actorPlayerId, out FilterActionError error) =>
        Require(
            Meta.TryGetEntityWithVillageId(villageId) is not { IsLoadedPlayerLikedVillage: false },
            null,
            out error
        );

    public static bool FilterSearchPlayerAction(ActionEntity entity, out FilterActionError error)
    {
        var search = entity.SearchPlayerMessageAction;
        return CanSearchPlayer(search.searchQuery, search.skip, search.limit, out error);
    }

    public static bool FilterLikeVillageMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanLikeVillage(
            entity.LikeVillageMessageAction.villageId,
            entity.LikeVillageMessageAction.actorPlayerId,
            out error
        );

    public static bool FilterUnLikeVillageMessageAction(ActionEntity entity, out FilterActionError error) =>
        CanUnLikeVillage(
            entity.UnLikeVillageMessageAction.villageId,
            entity.UnLikeVillageMessageAction.actorPlayerId,
            out error
        );

    /// <summary>
    /// Runs after a query has failed and picks the reason, blank text first. With a limit of 16, 17
    /// letters are too long, while 16 can only have failed for their characters. A null limit skips
    /// the length test.
    /// </summary>
    static bool RefuseQuery(string query, int? maxLength, out FilterActionError error)
    {
        error = new(
            string.IsNullOrWhiteSpace(query) ? InputIsTooShort
            : query.Length > maxLength ? InputIsTooLong
            : InvalidInputCharacters
        );
        return false;
    }
}
