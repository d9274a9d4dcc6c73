namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(
    typeof(SetFinishNightScreenInfosSystem),
    typeof(RemoveFinishNightScreenInfosSystem),
    typeof(LoadResultPicturesSystem)
)]
public sealed partial class FinishNightFeature : Feature;

/// <summary>
/// Stars and the first win's reward are noted as they were before the night; the trophies follow to its end. In a night
/// that begins anew after a restart, the stars are known only later.
/// </summary>
public sealed class SetFinishNightScreenInfosSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IStoryService stories
)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Night.Added(), CoreMatcher.PlayerTrophiesRating.Added()),
        meta.CreateCollector(MetaMatcher.StarCount.Added())
    )
{
    readonly IGroup<CoreEntity> ratings = core.GetGroup(CoreMatcher.PlayerTrophiesRating);
    readonly IGroup<CoreEntity> streaks = core.GetGroup(CoreMatcher.PlayerLongestStreak);

    protected override void ExecuteOnce()
    {
        if (!core.HasNight || ratings.GetEntities() is not [{ PlayerTrophiesRating.Trophies: var trophies }, ..])
            return;

        // By the time the night's result changes the trophies, it has changed the day's stars too. So the stars that
        // were noted before stay.
        if (
            (core.HasWin || core.HasDefeat)
            && ui is { HasFinishNightScreenInfos: true, FinishNightScreenInfos: var noted }
        )
        {
            ui.ReplaceFinishNightScreenInfos(
                noted.NightType,
                noted.StarCount,
                noted.NightDifficultyIndex,
                trophies,
                noted.NightRewardCosts
            );
            return;
        }

        var night = core.Night;
        var (template, record) = (new TemplateId(night.ID.value), meta.Balance.TryGetNight(night.ID));
        var stars = meta.TryGetEntityWithDayTemplateId(template) is { HasStarCount: true } day
            ? day.StarCount.Value
            : 0;
        var streak = streaks.GetEntities() is [var player, ..] ? player.PlayerLongestStreak.Day : 0;
        var reward = stories.IsFirstTimeRewardAvailable(meta, core, record, template, night.DifficultyIndex, streak)
            ? record.difficulties[night.DifficultyIndex].firstTimeRewardCosts
            : default;
        ui.ReplaceFinishNightScreenInfos(night.NightType, stars, night.DifficultyIndex, trophies, reward);
    }
}

public sealed class RemoveFinishNightScreenInfosSystem(CoreContext core, UIContext ui)
    : AddedSystem(core, CoreMatcher.Day)
{
    protected override void ExecuteOnEach(CoreEntity day) => ui.FinishNightScreenInfosEntity?.IsDestroy = true;
}

/// <summary>
/// The player looks at the village for a moment before he goes on to the result. Its pictures come meanwhile.
/// </summary>
public sealed class LoadResultPicturesSystem(CoreContext core, MetaContext meta, UIContext ui)
    : ChangeSystem(core.CreateCollector(CoreMatcher.Win.Added(), CoreMatcher.Defeat.Added()))
{
    protected override void ExecuteOnce()
    {
        Sprites.Preload(NightOutcome.PictureOf(core, meta, ui));
        Sprites.Preload("figure/loot/");
    }
}
