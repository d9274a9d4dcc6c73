using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The ways from a view of a player to that player's profile and villages.</summary>
static class PlayerLinks
{
    /// <summary>Whether the village on the screen belongs to somebody other than this player.</summary>
    public static bool IsStranger(PlayerId player) => !Core.HasPlayerId || Core.PlayerId.Value != player;

    public static void ShowProfile(PlayerId player)
    {
        if (!player.IsEmpty())
            NewAction().AddGetPlayerProfileAction(player);
    }

    public static void Visit(PlayerId player, VillageType village)
    {
        if (!player.IsEmpty())
            Singletons.MenuService.OpenTransitionScreen(
                new TransitionScreenLoadVillageJob(player, VillageId.Empty, village),
                asGlobalPopup: true
            );
    }
}
