/*
 * Runs the leaderboard screen: opening and closing it, choosing a board, and searching for players
 * or clans. The selected board is shared through the UI context, where the opening and selecting
 * systems write it and both searches require it. A search is sent as a command, and cancelling it
 * removes the FilteredLeaderboard component from the boards concerned. Opening is split over two
 * systems that react to the same action, one for the selection and one for the menu.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(SelectFirstAvailableLeaderboardOnOpenLeaderboardActionSystem),
    typeof(SelectLeaderboardOnSelectLeaderboardActionSystem),
    typeof(CreateLeaderboardUIOnOpenLeaderboardActionSystem),
    typeof(SearchPlayerActionSystem),
    typeof(SearchClanActionSystem),
    typeof(CancelPlayerSearchActionSystem),
    typeof(CancelClanSearchActionSystem),
    typeof(FlagLeaderboardUIDestroyOnCloseLeaderboardActionSystem)
)]
public sealed partial class LeaderboardFeature : Feature;

/// <summary>The screen opens with the first of its tabs, and with fresh ranks.</summary>
sealed class SelectFirstAvailableLeaderboardOnOpenLeaderboardActionSystem(
    ActionContext actions,
    MetaContext meta,
    UIContext ui,
    ILeaderboardService leaderboards
) : ActionSystem(actions, ActionMatcher.OpenLeaderboardAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // With no active board the selection stays as it was; the menu is opened by another system
        // all the same.
        if (leaderboards.GetFirstActiveLeaderboardItemEntityOrNull(meta) is not { } first)
            return;

        // A request already under way is not doubled. Otherwise the ranks are asked for from
        // offset 0, as many as the board's entry count.
        if (!first.IsLeaderboardUpdateRequested)
            leaderboards.SetLeaderboardUpdateRequest(first, 0, first.LeaderboardEntryCount.Value);
        ui.ReplaceSelectedLeaderboard(first.id);
    }
}

sealed class SelectLeaderboardOnSelectLeaderboardActionSystem(
    ActionContext actions,
    MetaContext meta,
    UIContext ui,
    ILeaderboardService leaderboards,
    IUtcTimeService time
) : ActionSystem(actions, ActionMatcher.SelectLeaderboardAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A template without a board is ignored, and the earlier selection stays.
        if (meta.TryGetEntityWithLeaderboardItem(action.SelectLeaderboardAction.TemplateId) is not { } board)
            return;

        // Unlike on opening, ranks are fetched here only if the service finds them out of date.
        leaderboards.UpdateLeaderboardIfNotUpToDate(board, time, offset: 0, board.LeaderboardEntryCount.Value);
        ui.ReplaceSelectedLeaderboard(board.id);
    }
}

sealed class CreateLeaderboardUIOnOpenLeaderboardActionSystem(ActionContext actions, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.OpenLeaderboardAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => menus.OpenLeaderboard(asGlobalPopup: true);
}

sealed class SearchPlayerActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.SearchPlayerMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The command below names the selected board, so without one there is nothing to search
        // in.
        if (!ui.HasSelectedLeaderboard)
            return;

        var search = action.SearchPlayerMessageAction;
        // A refused query sends no command; the error from the filter goes to the handler instead.
        if (ActionFilterImplementations.FilterSearchPlayerAction(action, out var error))
            commands
                .CreateEntity()
                .AddSearchPlayerCommand(
                    ui.SelectedLeaderboard.LeaderboardEntityId,
                    search.searchQuery,
                    search.skip,
                    search.limit
                );
        else
            errors.HandleError(error);
    }
}

sealed class SearchClanActionSystem(
    ActionContext actions,
    UIContext ui,
    CommandContext commands,
    IActionErrorHandler errors
) : ActionSystem(actions, ActionMatcher.SearchClanMessageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // A selected board is required here too, although the clan command does not carry its id.
        if (!ui.HasSelectedLeaderboard)
            return;

        var search = action.SearchClanMessageAction;
        if (ActionFilterImplementations.FilterSearchClanAction(action, out var error))
            commands.CreateEntity().AddSearchClanCommand(search.searchQuery, search.skip, search.limit);
        else
            errors.HandleError(error);
    }
}

sealed class CancelPlayerSearchActionSystem(ActionContext actions, MetaContext meta)
    : ActionSystem(actions, ActionMatcher.CancelPlayerSearchAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Player searches name a board, so several boards can be filtered at once. All of them are
        // reset except the clan board, which has its own cancel action.
        foreach (var board in meta.GetEntities(MetaMatcher.FilteredLeaderboard))
            if (!board.IsClanLeaderboard)
                board.RemoveFilteredLeaderboard();
    }
}

sealed class CancelClanSearchActionSystem(ActionContext actions, MetaContext meta)
    : ActionSystem(actions, ActionMatcher.CancelClanSearchAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The pattern covers both a missing clan board and one without a filter, so cancelling
        // twice does no harm.
        if (meta.ClanLeaderboardEntity is { HasFilteredLeaderboard: true } board)
            board.RemoveFilteredLeaderboard();
    }
}

sealed class FlagLeaderboardUIDestroyOnCloseLeaderboardActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.CloseLeaderboardAction)
{
    /// <summary>
    /// Only flags the screen for destruction; nothing happens if it is not open.
    /// </summary>
    protected override void ExecuteOnEach(ActionEntity action) => ui.LeaderboardEntity?.IsDestroy = true;
}
