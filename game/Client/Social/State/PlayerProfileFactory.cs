/*
 * Fills the player profile pop-up from a server reply. Create clears what depended on a pop-up
 * that is already open, asks the menu service to open it, and then replaces its profile
 * components. The three competitive season runs become entities of their own, tied to the pop-up
 * by a dependency, which is how the next call finds and clears them.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IPlayerProfileFactory
{
    /// <summary>Opens the profile pop-up with what the reply tells, and returns its entity.</summary>
    UIEntity Create(
        UIContext uiContext,
        MetaContext metaContext,
        GetPlayerProfileResponse response,
        IMenuService menuService
    );
}

public sealed class PlayerProfileFactory : IPlayerProfileFactory
{
    public UIEntity Create(
        UIContext uiContext,
        MetaContext metaContext,
        GetPlayerProfileResponse response,
        IMenuService menuService
    )
    {
        // Without this, the run entities of the profile shown before would stay beside the new
        // ones. The pop-up's own entity is not marked.
        if (uiContext.Player_Profile_PopUpEntity is { } open)
        {
            foreach (var shown in uiContext.GetEntitiesWithDependency(open.id))
                shown.IsDestroy = true;
        }

        menuService.OpenPlayer_Profile_PopUp(asGlobalPopup: true);
        // Relies on the pop-up's entity being there as soon as the menu service returns.
        var popup = uiContext.Player_Profile_PopUpEntity!;
        // The player named in the reply must already have an entity in the meta context, because
        // its id is read without a check.
        popup.ReplacePlayerProfilePublicPlayerInfo(
            metaContext.GetEntityWithPlayerId(response.publicPlayerInfo.playerId).id
        );
        popup.ReplacePlayerProfileActiveVillage(new(response.activeVillageId));
        popup.ReplacePlayerProfileCurrentCompetitiveSeasonRun(CreateRun(response.currentCompetitiveSeasonRun));
        popup.ReplacePlayerProfilePreviousCompetitiveSeasonRun(CreateRun(response.previousCompetitiveSeasonRun));
        popup.ReplacePlayerProfileBestCompetitiveSeasonRun(CreateRun(response.bestCompetitiveSeasonRun));
        return popup;

        UIEntityId CreateRun(PlayerProfileCompetitiveSeasonConfig? run)
        {
            // A season the player has no run for becomes an entity with default values, so the
            // pop-up can count on three runs.
            run ??= new();
            var entity = uiContext.CreateEntity();
            entity.AddDependency(popup.id);
            entity.AddPlayerProfileCompetitiveSeasonRun(
                run.competitiveSeasonTemplateId,
                run.leagueId,
                run.leagueTemplateId,
                run.trophies
            );
            return entity.id;
        }
    }
}

public sealed partial class ClientServices
{
    public IPlayerProfileFactory PlayerProfileFactory { get; init; } = new PlayerProfileFactory();
}
