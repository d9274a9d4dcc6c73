/*
 * Prepares a night when it begins, decides how it ends and applies the consequences. Each death is
 * checked twice: CheckForNightFinishedSystem sets Win when no live wave is left, and
 * SetDefeatSystem sets Defeat when the main target falls. Both act only while neither outcome is
 * set, so the first one stands. The added Win then drives the date, the buildings, the experience
 * and the story, while Defeat marks the village for repair. Either outcome flags the night entity
 * for destruction.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(DefeatStateFeature), typeof(NightStartFeature), typeof(NightFinishFeature))]
public sealed partial class NightFeature : Feature;

[Children(typeof(SetDefeatStateSystem))]
public sealed partial class DefeatStateFeature : Feature;

[Children(
    typeof(DeselectAllBuildingsSystem),
    typeof(UpdatePrognosticNightTrophiesSystem),
    typeof(ReadBalanceAheadOfTheFightSystem)
)]
public sealed partial class NightStartFeature : Feature;

[Children(typeof(WinFeature), typeof(DefeatFeature))]
public sealed partial class NightFinishFeature : Feature;

[Children(
    typeof(CheckForNightFinishedSystem),
    typeof(ProgressDaySystem),
    typeof(SetBuildingsImmortalOnWinNightSystem),
    typeof(IncreaseSurvivorExperienceOnWinNightSystem),
    typeof(IncreasePlayerExperienceOnWinNightSystem),
    typeof(UpdateStorySystem),
    typeof(FlagDestroyNightSystem)
)]
public sealed partial class WinFeature : Feature;

[Children(typeof(SetDefeatSystem), typeof(SetVillageNeedsRepairSystem))]
public sealed partial class DefeatFeature : Feature;

/// <summary>A village that was saved after a lost night comes back as lost.</summary>
sealed class SetDefeatStateSystem(CoreContext core)
    : ChangeSystem(
        core.CreateCollector(
            CoreMatcher.Night.Added(),
            CoreMatcher.NightDefeatResult.Added(),
            CoreMatcher.Village.Added()
        )
    )
{
    /// <summary>
    /// Night, defeat result and village may arrive in any order, so the check runs on each arrival
    /// and acts only when all three are present. Asking for no Defeat keeps it from being set a
    /// second time.
    /// </summary>
    protected override void ExecuteOnce()
    {
        if (core is { HasNight: true, HasNightDefeatResult: true, HasVillage: true, HasDefeat: false })
            core.SetDefeat(core.Night.ID, core.Night.NightType);
    }
}

sealed class DeselectAllBuildingsSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Combat)
{
    readonly IGroup<CoreEntity> selected = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Selected));

    protected override void ExecuteOnEach(CoreEntity combat)
    {
        foreach (var building in selected)
            building.IsSelected = false;
    }
}

sealed class UpdatePrognosticNightTrophiesSystem(CoreContext core, MetaContext meta, IBonusesService bonuses)
    : AddedSystem(core, CoreMatcher.Night)
{
    protected override void ExecuteOnEach(CoreEntity night)
    {
        // One is added after the bonus: if the bonus leaves a night index of 4 at 4, the rating
        // becomes 5. Without a player id no rating is stored.
        if (Core.HasPlayerId)
            Core.ReplacePrognosticNightTrophiesRating(
                bonuses.ApplyBonus(meta, night.Night.NightIndex, AllBonusTypes.Activity) + 1
            );
    }
}

sealed class CheckForNightFinishedSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Dead)
{
    /// <summary>
    /// Waves that still count down are in the group as well as those on the field, so a pending
    /// wave keeps the night open. A wave leaves the group once it is marked Dead.
    /// </summary>
    readonly IGroup<CoreEntity> liveWaves = core.GetGroup(
        CoreMatcher.AnyOf(CoreMatcher.WaveSpawn, CoreMatcher.DelayedWaveSpawn).NoneOf(CoreMatcher.Dead)
    );

    /// <summary>
    /// Runs for any entity that dies, not just for waves. Which one it was does not matter, because
    /// the count of live waves decides.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity dead)
    {
        // The night is won when no wave is left. There is none before the spawning starts either, but that is no win.
        if (liveWaves.count == 0 && Core is { IsNightSpawningStart: true, HasWin: false, HasDefeat: false })
            Core.SetWin(Core.Night.ID, Core.Night.DifficultyIndex, Core.Night.NightType);
    }
}

sealed class ProgressDaySystem(CoreContext core, MetaContext meta, IStoryService story)
    : AddedSystem(core, CoreMatcher.Win)
{
    protected override void ExecuteOnEach(CoreEntity win)
    {
        // The day can only move when player, village, date and night are all present, as the rule
        // below needs both the date and the night's id.
        if (Core is not { HasPlayerId: true, HasVillage: true, HasDate: true, HasNight: true })
            return;

        var today = Core.Date.Day;
        var next = NightRules.GetDayAfterWin(meta.Balance, story.GetCurrentStoryType(meta, Core), today, Core.Night.ID);
        // The date is written only when the rule moves it, so a win that keeps the day leaves the
        // component untouched.
        if (next != today)
            Core.ReplaceDate(next);
    }
}

/// <summary>
/// Once the night is won, no building can be damaged. A shot that is still in the air could otherwise turn the win into
/// a defeat.
/// </summary>
sealed class SetBuildingsImmortalOnWinNightSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Win)
{
    readonly IGroup<CoreEntity> buildings = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Building, CoreMatcher.Health));

    protected override void ExecuteOnEach(CoreEntity win)
    {
        if (!Core.HasPlayerId)
            return;

        // The buildings stay immortal until SetBuildingsToBeMortalSystem reverses this on the
        // command that proceeds with the day.
        foreach (var building in buildings)
            building.IsMortal = false;
    }
}

sealed class IncreaseSurvivorExperienceOnWinNightSystem(
    CoreContext core,
    MetaContext meta,
    StatisticsContext statistics,
    IExperienceService experience
) : AddedSystem(core, CoreMatcher.Win)
{
    readonly IGroup<StatisticsEntity> earned = statistics.GetGroup(StatisticsMatcher.NightExperience);

    protected override void ExecuteOnEach(CoreEntity win)
    {
        var factor = meta.Balance.GetMisc().survivorXPMultiplier;
        foreach (var record in earned)
        {
            // A record belongs to whoever made the kills, which need not be a survivor. Killers
            // that no longer exist or have no Survivor component are passed over. With a factor of
            // 0.5, a record of 40 asks the service for 20.
            if (Core.TryGetEntityWithId(record.NightExperience.TargetId) is { HasSurvivor: true } survivor)
                experience.GrantSurvivorExperienceCapped(
                    meta,
                    Core,
                    meta.Balance,
                    survivor,
                    record.NightExperience.Value * factor
                );
        }
    }
}

sealed class IncreasePlayerExperienceOnWinNightSystem(
    CoreContext core,
    MetaContext meta,
    StatisticsContext statistics,
    IExperienceService experience
) : AddedSystem(core, CoreMatcher.Win)
{
    protected override void ExecuteOnEach(CoreEntity win)
    {
        // The player is granted the sum over all the records, without the survivor multiplier and
        // including killers that the survivor system passes over.
        if (Core.HasPlayerId && meta.LoadedPlayerEntity is { } player)
            experience.GrantPlayerExperience(Core, meta.Balance, player, statistics.SumNightExperience());
    }
}

sealed class UpdateStorySystem(CoreContext core, MetaContext meta, IStoryService story)
    : AddedSystem(core, CoreMatcher.Win)
{
    protected override void ExecuteOnEach(CoreEntity win)
    {
        // The night's id is also the template id of its story day. A night with no matching day
        // leaves the story as it is.
        if (meta.TryGetEntityWithDayTemplateId(new(win.Win.NightId.value)) is not { } day)
            return;

        // Stars only go up: a day with 2 stars keeps them after a win worth 1 and gets 3 after a
        // win worth 3. A checkpoint story changes no stars, but the next day is still unlocked
        // below.
        if (story.GetCurrentStoryType(meta, Core) != StoryType.Checkpoint)
        {
            var stars = story.DifficultyIndexToStarCount(win.Win.DifficultyIndex);
            if (day.StarCount.Value < stars)
                day.ReplaceStarCount(stars);
        }

        var storyId = day.DayOfStory.StoryEntityId;
        // The next day must exist and still be locked. After the last day of a story, or when a
        // night is won again and its next day is already open, the current day therefore stays
        // where it is.
        if (meta.TryGetEntityWithDayOfStory(storyId, day.DayOfStory.Index + 1) is not { IsDayUnlocked: false } next)
            return;

        next.IsDayUnlocked = true;
        if (next.IsCurrentDay)
            return;

        // The old current day is looked up and cleared before the new one is marked. The other way
        // round, the story would have two current days and the lookup could find the wrong one.
        meta.TryGetEntityWithCurrentDayOfStory(storyId)?.IsCurrentDay = false;
        next.IsCurrentDay = true;
    }
}

sealed class FlagDestroyNightSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AnyOf(CoreMatcher.Win, CoreMatcher.Defeat))
{
    /// <summary>
    /// The night is only flagged here, because other systems that react to the same outcome still
    /// read it: ProgressDaySystem, for one, does nothing without a night.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity outcome) => Core.NightEntity?.IsDestroy = true;
}

sealed class SetDefeatSystem(CoreContext core) : AddedSystem(core, CoreMatcher.Dead)
{
    protected override void ExecuteOnEach(CoreEntity dead)
    {
        // Only the main target decides the night; losing any other building does not. Asking for
        // no Win means that a main target falling after the victory cannot undo it.
        if (
            dead is { IsBuilding: true, IsMainTarget: true }
            && Core is { HasNight: true, HasWin: false, HasDefeat: false }
        )
            Core.SetDefeat(Core.Night.ID, Core.Night.NightType);
    }
}

sealed class SetVillageNeedsRepairSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.Defeat)
{
    /// <summary>
    /// The balance switch is copied as it stands, so when it is off a defeat also clears a repair
    /// mark that was set before.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity defeat) =>
        Core.VillageEntity?.IsVillageNeedsRepair = meta.Balance.GetMisc().repairVillageAfterLoseEnabled;
}
