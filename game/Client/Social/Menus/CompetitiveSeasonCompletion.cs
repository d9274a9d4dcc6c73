using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Where the player stood when a season ended and, once its reward is collected, where in the next one.</summary>
public sealed class CompetitiveSeasonCompletion
    : UIMenu<CompetitiveSeasonCompletionArgs>,
        IRewardResponseCommandGroupEventListener,
        ICurrentActiveCompetitiveSeasonContextStateListener
{
    public TemplateIdViews TemplateIdViews = new();
    public IntViews CompetitiveSeasonNumber = new();
    public IntViews NewCompetitiveSeasonNumber = new();
    public FloatViews OldTrophiesRatingViews = new();
    public TemplateIdViews OldLeagueTemplateIdViews = new();
    public FloatViews NewTrophiesRatingViews = new();
    public TemplateIdViews NewLeagueTemplateIdViews = new();
    public IntViews RankViews = new();
    public FloatViews RankPercentageViews = new();
    public IntViews TotalEntriesViews = new();
    public TriggerViews RewardResponseViews = new();
    public TriggerViews JoinCompetitiveSeasonScreenViews = new();

    IListenerHandle? listener;

    /// <summary>The menu is made anew after the case with the reward, so its entity remembers that.</summary>
    bool IsRewardAskedFor => MenuEntity is { IsUIMenuHideWhenInactive: true };

    public override void Init(CompetitiveSeasonCompletionArgs args)
    {
        if (args.completedCompetitiveSeason is not { competitiveSeasonTemplateId: var season, stats: { } stats })
        {
            CloseMenu();
            return;
        }

        TemplateIdViews.Value = season;
        if (NumberOf(season) is { } number)
            CompetitiveSeasonNumber.Value = number;
        OldTrophiesRatingViews.Value = stats.trophiesRating.trophies;
        OldLeagueTemplateIdViews.Value = stats.leagueTemplateId;
        RankViews.Value = stats.rank;
        RankPercentageViews.Value = stats.rankPercentage;
        TotalEntriesViews.Value = stats.totalEntries;

        var handle = ListenerHandles.Take(ref listener);
        handle.AddRewardResponseCommandGroupEventListener(this);
        handle.AddCurrentActiveCompetitiveSeasonContextStateListener(this);
    }

    public void CollectReward()
    {
        if (MenuEntity is not { } menu)
            return;

        menu.ReplaceUIMenuDestroyWhenOtherMenuCloses(Singletons.MenuService.Loot_Case_Menu);
        menu.IsUIMenuHideWhenInactive = true;
        NewAction().IsCollectRewardAndTryJoinNextCompetitiveSeasonMessageAction = true;
    }

    public void RewardResponseCommandAdded(CommandEntityId entityId, RewardResponseCommandComponent component)
    {
        RewardResponseViews.Trigger();
        ShowNextSeason();
    }

    public void RewardResponseCommandRemoved(CommandEntityId entityId, RewardResponseCommandComponent component) =>
        RewardResponseViews.Clear();

    public void CurrentActiveCompetitiveSeasonChanged(MetaEntityId newValue) => ShowNextSeason();

    public void CurrentActiveCompetitiveSeasonRemoved() { }

    protected override void CleanUp() => ListenerHandles.Return(ref listener);

    /// <summary>
    /// A player who comes back later finds the next season running already. The result stays until he has asked for its reward.
    /// </summary>
    void ShowNextSeason()
    {
        if (!IsRewardAskedFor || !Meta.HasCurrentActiveCompetitiveSeason)
            return;

        var season = Meta.GetEntityWithId(
            Meta.CurrentActiveCompetitiveSeason.Value
        ).CompetitiveSeason.CompetitiveSeasonTemplateId;
        if (NumberOf(season) is not { } number || number == CompetitiveSeasonNumber.Value)
            return;

        (NewLeagueTemplateIdViews.Value, NewCompetitiveSeasonNumber.Value) = (season, number);
        if (Core.PlayerIdEntity is { HasPlayerTrophiesRating: true } player)
            NewTrophiesRatingViews.Value = player.PlayerTrophiesRating.PowerRating;
        JoinCompetitiveSeasonScreenViews.Trigger();

        // With this component the menu would close together with the case that lies over it, and nobody would see the
        // new season.
        if (MenuEntity is { HasUIMenuDestroyWhenOtherMenuCloses: true } menu)
            menu.RemoveUIMenuDestroyWhenOtherMenuCloses();
    }

    static int? NumberOf(TemplateId season) => Meta.Balance.TryGetCompetitiveSeason(season)?.competitiveSeasonNumber;
}
