/*
 * Handles the commands that bring survivors into the account and the village and take them out
 * again. AddSurvivorCommand creates the account entity and, where there is room, the village
 * survivor; the systems listed after that flag mercenaries as hired and announce new survivors
 * with a NewSurvivorCommand. In the other direction, a NewSurvivorCommand about a known survivor
 * who is missing from the village can lead to an AddSurvivorCommand. Removal goes through
 * DestroySurvivorCommand, which first takes the survivor off his mission and then marks him for
 * destruction.
 */
namespace Wrenfield.Dunmarrow.DMShared.Command;

[Children(
    typeof(RemoveSurvivorSystem),
    typeof(KeepBedForOrderedMercenarySystem),
    typeof(AddSurvivorFeature),
    typeof(ReplaceSurvivorFeature)
)]
public sealed partial class SurvivorFeature : Feature;

[Children(
    typeof(SetSurvivorExperienceSystem),
    typeof(TryAddAlreadyUnlockedSurvivorSystem),
    typeof(AddSurvivorSystem),
    typeof(FlagMercenarySurvivorTemplateAsHiredOnAddSurvivorCommandAddedSystem),
    typeof(CreateNewSurvivorCommandOnAddSurvivorCommandSystem)
)]
public sealed partial class AddSurvivorFeature : Feature;

[Children(typeof(RemoveOnMissionFromSurvivorOnDestroySurvivorCommandSystem), typeof(DestroySurvivorSystem))]
public sealed partial class DestroySurvivorFeature : Feature;

/// <summary>
/// Only passes the request on, so that a removal and a replacement end in the same
/// DestroySurvivorCommand.
/// </summary>
sealed class RemoveSurvivorSystem(CommandContext commands)
    : CommandSystem(commands, CommandMatcher.RemoveSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        Commands.CreateEntity().AddDestroySurvivorCommand(command.RemoveSurvivorCommand.EntityId);
}

/// <summary>
/// Counts a mercenary as hired with his order. The player could hire him again, or give his bed to another one, while
/// the answer is under way, and the server would refuse that.
/// </summary>
sealed class KeepBedForOrderedMercenarySystem(CommandContext commands, MetaContext meta)
    : CommandSystem(commands, CommandMatcher.BuyMercenaryCommand)
{
    protected override void ExecuteOnEach(CommandEntity command) =>
        meta.TryGetEntityWithSurvivorTemplate(command.BuyMercenaryCommand.MercenaryTemplateId)?.IsMercenaryHired = true;
}

sealed class SetSurvivorExperienceSystem(
    CommandContext commands,
    MetaContext meta,
    IExperienceService experience,
    ILog log
) : CommandSystem(commands, CommandMatcher.SetSurvivorExperienceForUnlockedSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var reward = command.SetSurvivorExperienceForUnlockedSurvivorCommand;
        if (meta.TryGetEntityWithSurvivorTemplate(reward.SurvivorTemplateId) is not { } account)
        {
            log.Refused(command, "no such survivor");
            return;
        }
        // Level and experience are set outright, not added to the old ones, and no boost applies.
        account.ReplaceLevel(reward.Level.level);
        experience.ReplaceExperience(account, reward.Level.experience);
    }
}

sealed class TryAddAlreadyUnlockedSurvivorSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ISurvivorSpaceService space
) : CommandSystem(commands, CommandMatcher.NewSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var news = command.NewSurvivorCommand;
        // Goes on only for an unlocked survivor who isn't new and has no village entity yet, and
        // only if the village has room.
        if (
            news.IsNew
            || news.VillageSurvivorEntityId != CoreEntityId.Empty
            || meta.TryGetEntityWithId(news.PlayerSurvivorEntityId) is not { IsSurvivorUnlocked: true } account
            || space.CanNotAddAnySurvivors(core, meta)
        )
            return;

        // Both flags are false, so the command isn't marked as new: no weapon is created for it,
        // and no further NewSurvivorCommand follows that could start the round again.
        Commands
            .CreateEntity()
            .AddAddSurvivorCommand(
                account.SurvivorTemplate.TemplateId,
                account.GetStats(),
                account.GetLevelConfig(),
                false,
                false,
                WeaponId.Empty
            );
    }
}

/// <summary>A survivor for whom the village has no room joins the account only.</summary>
sealed class AddSurvivorSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    StatContext stats,
    ISurvivorFactory factory,
    ISurvivorSpaceService space,
    IPowerRatingService ratings,
    IMetaPowerRatingStatService ratingStats,
    IExperienceService experience,
    IWeaponFactory weapons,
    Newcomers newcomers
) : CommandSystem(commands, CommandMatcher.AddSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        var add = command.AddSurvivorCommand;
        var templateId = add.SurvivorTemplateId;
        var saved = new PlayerSurvivorConfig
        {
            unlocked = true,
            level = add.SurvivorLevel,
            stats = add.SurvivorStats,
        };
        // Has to come first, since the weapon check and the village lookup below go by the id of
        // this account.
        var account = factory.CreatePlayerSurvivor(
            core,
            meta,
            stats,
            templateId,
            saved,
            ratings,
            ratingStats,
            experience
        );

        if (add.IsNew)
        {
            // A mercenary who is hired again still holds the weapon of the last time.
            var weaponTemplateId = new TemplateId(meta.Balance.GetSurvivor(templateId).meta.defaultWeaponTemplateId);
            // The weapon is created either way. If the account already has one equipped, the new
            // one gets an empty holder.
            var holder = meta.TryGetEntityWithEquippedBy(account.id) is null ? templateId : TemplateId.Empty;
            weapons.CreateMetaWeapon(meta, weaponTemplateId, add.DefaultWeaponId, holder, meta.Balance);
        }

        // False while the player looks at another village or has none loaded; the survivor then
        // joins the account only. The check for an active survivor keeps him from being placed
        // twice.
        var isHome = core.HasVillage && !core.IsStrangerVillage;
        if (isHome && core.TryGetEntityWithActiveSurvivor(account.id) is null && space.CanAddSurvivors(core, meta, 1))
            newcomers.Add(templateId, command);
    }
}

/// <summary>
/// Relies on AddSurvivorSystem, which is listed before it and has created the account by now, so a
/// mercenary who arrives with this very command is found too.
/// </summary>
sealed class FlagMercenarySurvivorTemplateAsHiredOnAddSurvivorCommandAddedSystem(
    CommandContext commands,
    MetaContext meta
) : CommandSystem(commands, CommandMatcher.AddSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            meta.TryGetEntityWithSurvivorTemplate(command.AddSurvivorCommand.SurvivorTemplateId) is
            { IsMercenary: true } account
        )
            account.IsMercenaryHired = true;
    }
}

sealed class CreateNewSurvivorCommandOnAddSurvivorCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta
) : CommandSystem(commands, CommandMatcher.AddSurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        if (
            !command.AddSurvivorCommand.IsNew
            || meta.TryGetEntityWithSurvivorTemplate(command.AddSurvivorCommand.SurvivorTemplateId) is not { } account
        )
            return;

        // He has no village entity if there was no room for him or the player wasn't at home. The
        // command then carries the empty id.
        var survivorId = core.TryGetEntityWithActiveSurvivor(account.id)?.id ?? CoreEntityId.Empty;
        Commands.CreateEntity().AddNewSurvivorCommand(account.id, survivorId, account.GetLevelConfig(), 0, true);
    }
}

/// <summary>The mission commands have run in this pass, so a mission that nobody is left on is removed here.</summary>
sealed class RemoveOnMissionFromSurvivorOnDestroySurvivorCommandSystem(
    CommandContext commands,
    CoreContext core,
    MetaContext meta,
    ILog log
) : CommandSystem(commands, CommandMatcher.DestroySurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // Somebody without a mission needs nothing here and is left to DestroySurvivorSystem.
        if (
            log.Require(command, core.TryGetEntityWithId(command.DestroySurvivorCommand.EntityId))
            is not { HasOnMission: true } survivor
        )
            return;

        // The id is kept because the next line removes the component it comes from. The removal
        // has to precede the count: of two survivors on a mission, one is then left and the
        // mission stays; with a single one the count is 0 and it goes.
        var missionId = survivor.OnMission.MissionId;
        survivor.RemoveOnMission();
        if (core.GetEntitiesWithOnMission(missionId).Count > 0)
            return;

        // The mission entity may be gone already. The slots are emptied all the same.
        core.TryGetEntityWithMission(missionId)?.IsDestroy = true;
        foreach (var entity in meta.GetEntitiesWithMissionSlot(missionId))
        {
            var slot = entity.MissionSlot;
            // Empties just the mission id. Replacing sets the component as a whole, so the roll
            // times, the unlocking, the requirement and the order are handed over again.
            entity.ReplaceMissionSlot(
                MissionId.Empty,
                slot.LastRolledGameTime,
                slot.NextRollGameTime,
                slot.Unlocked,
                slot.Requirement,
                slot.Order
            );
        }
    }
}

sealed class DestroySurvivorSystem(CommandContext commands, CoreContext core)
    : CommandSystem(commands, CommandMatcher.DestroySurvivorCommand)
{
    protected override void ExecuteOnEach(CommandEntity command)
    {
        // No message here, since the system listed before this one has already put the same lookup
        // through log.Require.
        if (core.TryGetEntityWithId(command.DestroySurvivorCommand.EntityId) is not { } survivor)
            return;

        // Somebody who was replaced arrives without a spot, because Vacate has taken it from him
        // for the successor.
        if (survivor.HasStationedInSurvivorSpot)
            survivor.RemoveStationedInSurvivorSpot();
        // The weapon is found through its survivor and goes together with him.
        Armoury.Discard(core.WeaponOf(survivor));
        survivor.IsDestroy = true;
    }
}

file static class Accounts
{
    /// <summary>
    /// Expects an account that has both a level and experience, as neither is checked. The list of
    /// rewards to claim is empty, not null.
    /// </summary>
    public static LevelConfig GetLevelConfig(this MetaEntity account) =>
        new()
        {
            level = account.Level.Value,
            experience = account.Experience.Value,
            levelsToClaimReward = [],
        };
}
