/*
 * Runs survivor skills from request to end, and the adrenaline that makes them usable. A pending
 * skill becomes active, which sets its times and releases its effects; each tick shortens the
 * duration, and at 0 the active flag falls and the times are removed. That removal resets the
 * adrenaline to 0, which then grows in steps until it is full and makes the skill activable again.
 * The systems pass work on through components and flags on the survivor, so their listed order
 * matters.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    typeof(UnlockSurvivorSkillOnSurvivorLevelUpSystem),
    typeof(SurvivorSkillActivationPendingTickSystem),
    typeof(SurvivorSkillActiveTickSystem),
    typeof(SetSurvivorSkillTimesOnSurvivorSkillActiveSystem),
    typeof(ActivateSurvivorSkillOnSurvivorSkillIsActiveSystem),
    typeof(ResetSurvivorSkillActiveOnSurvivorSkillDurationPassedSystem),
    typeof(RemoveSurvivorSkillDurationOnSurvivorSkillActiveRemoved),
    typeof(ResetSurvivorSkillIsActivableOnrSurvivorSkillActivationPendingSystem),
    typeof(ResetSurvivorSkillIsActivableAfterSurvivorSkillActivatedSystem),
    typeof(RemoveSurvivorSkillValuesOnNightRemovedSystem)
)]
public sealed partial class SurvivorSkillsFeature : Feature;

[Children(
    typeof(StartAdrenalineGainSystem),
    typeof(AdrenalineRecoveryRateSystem),
    typeof(GainAdrenalineTickGroupSystem),
    typeof(ResetAdrenalineAfterSkillSystem),
    typeof(AdrenalineFullSystem),
    typeof(EnableSurvivorSkillOnMaxAdrenalineSystem),
    typeof(EndAdrenalineGainSystem)
)]
public sealed partial class AdrenalineFeature : Feature;

/// <summary>
/// Checks all skilled survivors again whenever an account's level or a skilled survivor changes.
/// The flag is written both ways, so a level below the limit also locks the skill.
/// </summary>
sealed class UnlockSurvivorSkillOnSurvivorLevelUpSystem(CoreContext core, MetaContext meta)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.Level, MetaMatcher.SurvivorTemplate)),
        core.CreateCollector(Skilled)
    )
{
    /// <summary>
    /// Static because the base constructor's arguments use it, and these cannot read instance
    /// members.
    /// </summary>
    static readonly IMatcher<CoreEntity> Skilled = CoreMatcher.AllOf(
        CoreMatcher.ActiveSurvivor,
        CoreMatcher.SurvivorSkill
    );

    readonly IGroup<CoreEntity> survivors = core.GetGroup(Skilled);

    protected override void ExecuteOnce()
    {
        foreach (var survivor in survivors)
        {
            if (meta.AccountOf(survivor) is { HasLevel: true } account)
                account.IsSurvivorSkillUnlocked =
                    account.Level.Value >= meta.Balance.GetMisc().survivorSkillLevelUnlock.level;
        }
    }
}

/// <summary>
/// The matcher holds back the knocked out and those still moving. They stay pending and are looked
/// at again once that has passed.
/// </summary>
sealed class SurvivorSkillActivationPendingTickSystem(CoreContext core, MetaContext meta)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(CoreMatcher.Survivor, CoreMatcher.SurvivorSkillActivationPending, CoreMatcher.AvailableForNight)
            .NoneOf(CoreMatcher.Knockedout, CoreMatcher.MoveDelay)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // Outside combat the skill goes on waiting. A missing target holds it back only if the
        // skill needs one, so other skills start here without a target.
        if (
            !Core.IsCombat
            || !survivor.HasAimTarget && meta.Balance.GetSurvivorSkill(survivor.SurvivorSkill.TemplateId).needsAimTarget
        )
            return;

        survivor.IsSurvivorSkillActive = true;
        survivor.IsSurvivorSkillActivationPending = false;
    }
}

/// <summary>A skill runs out at its end tick, whatever has become of the survivor.</summary>
sealed class SurvivorSkillActiveTickSystem(CoreContext core) : TickEntitySystem(core, CoreMatcher.SurvivorSkillEndTick)
{
    /// <summary>
    /// The duration is worked out anew from the end tick, not counted down. With end tick 150 it is
    /// 30 at tick 120; from tick 150 on it is 0, never negative.
    /// </summary>
    protected override void ExecuteOnEach(CoreEntity survivor) =>
        survivor.ReplaceSurvivorSkillDuration(
            (int)Math.Max(survivor.SurvivorSkillEndTick.Value - Core.Tick.CurrentTick, 0)
        );
}

/// <summary>
/// Stores the length three ways: as remaining duration, as the total that stays fixed, and as the
/// end tick from which the remainder is computed. Started at tick 100 with 50 ticks, the skill ends
/// at tick 150.
/// </summary>
sealed class SetSurvivorSkillTimesOnSurvivorSkillActiveSystem(CoreContext core, MetaContext meta)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.SurvivorSkillActive, CoreMatcher.SurvivorSkill))
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        var ticks = meta.Balance.GetSurvivorSkill(survivor.SurvivorSkill.TemplateId).duration;
        survivor.ReplaceSurvivorSkillDuration(ticks);
        survivor.ReplaceSurvivorTotalSkillDuration(ticks);
        survivor.ReplaceSurvivorSkillEndTick(Core.Tick.CurrentTick + ticks);
    }
}

sealed class ActivateSurvivorSkillOnSurvivorSkillIsActiveSystem(
    CoreContext core,
    MetaContext meta,
    IEffectFactory effects,
    ISurvivorSkillService skills
)
    : AddedSystem(
        core,
        CoreMatcher.AllOf(CoreMatcher.SurvivorSkillActive, CoreMatcher.ActiveSurvivor, CoreMatcher.SurvivorSkill)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // Only the effects hang on combat and the unlock; the times are set by the system before,
        // which checks neither.
        if (Core.IsCombat && meta.AccountOf(survivor) is { IsSurvivorSkillUnlocked: true })
            skills.ActivateSurvivorSkill(Core, meta, effects, survivor.id);
    }
}

/// <summary>
/// Listed after the system that releases the effects, so a skill with duration 0 still gets them
/// before it ends here.
/// </summary>
sealed class ResetSurvivorSkillActiveOnSurvivorSkillDurationPassedSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.SurvivorSkillDuration)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (survivor.SurvivorSkillDuration.Value < 1)
            survivor.IsSurvivorSkillActive = false;
    }
}

/// <summary>
/// Taking away the duration is also the signal for ResetAdrenalineAfterSkillSystem and lets
/// adrenaline grow again.
/// </summary>
sealed class RemoveSurvivorSkillDurationOnSurvivorSkillActiveRemoved(CoreContext core)
    : RemovedSystem(core, CoreMatcher.SurvivorSkillActive)
{
    protected override void ExecuteOnEach(CoreEntity survivor) => survivor.RemoveSkillTimes();
}

/// <summary>
/// From the request on, the skill is no longer activable, even if it has to wait before it starts.
/// </summary>
sealed class ResetSurvivorSkillIsActivableOnrSurvivorSkillActivationPendingSystem(CoreContext core)
    : CoreReactiveSystem(core, CoreMatcher.SurvivorSkillActivationPending, GroupEvent.Added)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (survivor.IsSurvivorSkillActivable)
            survivor.IsSurvivorSkillActivable = false;
    }
}

/// <summary>
/// Needed beside the system above because the command can make a skill active at once, without a
/// pending step.
/// </summary>
sealed class ResetSurvivorSkillIsActivableAfterSurvivorSkillActivatedSystem(CoreContext core)
    : CoreReactiveSystem(core, CoreMatcher.SurvivorSkillActive, GroupEvent.Added)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        if (survivor.IsSurvivorSkillActivable)
            survivor.IsSurvivorSkillActivable = false;
    }
}

/// <summary>
/// Clears the skill state at a win, a defeat or the end of combat, whichever comes, so no skill or
/// waiting request is carried into the next fight.
/// </summary>
sealed class RemoveSurvivorSkillValuesOnNightRemovedSystem(CoreContext core)
    : ChangeSystem(
        core.CreateCollector(CoreMatcher.Win.Added(), CoreMatcher.Defeat.Added(), CoreMatcher.Combat.Removed())
    )
{
    readonly IGroup<CoreEntity> survivors = core.GetGroup(CoreMatcher.Survivor);

    protected override void ExecuteOnce()
    {
        foreach (var survivor in survivors)
        {
            survivor.IsSurvivorSkillActivable = false;
            survivor.IsSurvivorSkillActive = false;
            survivor.IsSurvivorSkillActivationPending = false;
            // The times are removed here directly. The system that reacts to the cleared active
            // flag may call this again, which does no harm as each component is checked first.
            survivor.RemoveSkillTimes();
        }
    }
}

/// <summary>
/// Gives the survivors available for the night their first adrenaline when combat begins. Those
/// whose skill is still locked are passed over.
/// </summary>
sealed class StartAdrenalineGainSystem(CoreContext core, MetaContext meta) : AddedSystem(core, CoreMatcher.Combat)
{
    readonly IGroup<CoreEntity> fighters = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.Survivor, CoreMatcher.AvailableForNight, CoreMatcher.AdrenalineRecoveryRate)
    );

    protected override void ExecuteOnEach(CoreEntity combat)
    {
        foreach (var survivor in fighters)
        {
            if (meta.AccountOf(survivor) is not { IsSurvivorSkillUnlocked: true })
                continue;

            survivor.ScheduleAdrenaline(Core);
            survivor.ReplaceAdrenalineCurrent(Skills.StartAdrenaline);
        }
    }
}

/// <summary>
/// Covers combat together with a recovery rate, such as a survivor who gets his rate during the
/// fight. The next gain is scheduled by that rate.
/// </summary>
sealed class AdrenalineRecoveryRateSystem(CoreContext core) : RelativeReactiveSystems<CoreEntity, CoreContext>(core)
{
    protected override IMatcher<CoreEntity> ReferenceMatcher => CoreMatcher.Combat;
    protected override IMatcher<CoreEntity> TargetMatcher => CoreMatcher.AdrenalineRecoveryRate;

    protected override void ExecuteOnEach(CoreEntity combat, CoreEntity survivor)
    {
        survivor.ScheduleAdrenaline(context);
        // Adrenaline already gained is kept; the starting amount is for those who have none.
        if (!survivor.HasAdrenalineCurrent)
            survivor.AddAdrenalineCurrent(Skills.StartAdrenaline);
    }
}

/// <summary>
/// Adrenaline stands still while the survivor is knocked out or his skill has a duration, as the
/// matcher leaves him out.
/// </summary>
sealed class GainAdrenalineTickGroupSystem(CoreContext core, MetaContext meta)
    : TickEntitySystem(
        core,
        CoreMatcher
            .AllOf(
                CoreMatcher.Survivor,
                CoreMatcher.AvailableForNight,
                CoreMatcher.AdrenalineCurrent,
                CoreMatcher.AdrenalineNextRecoverTick
            )
            .NoneOf(CoreMatcher.Knockedout, CoreMatcher.SurvivorSkillDuration)
    )
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        var adrenaline = survivor.AdrenalineCurrent.Value;
        // Returning here does not move the next recovery tick. A gain that is due waits and is
        // paid in the first tick in which all conditions hold.
        if (
            Core.Tick.CurrentTick < survivor.AdrenalineNextRecoverTick.Value
            || adrenaline >= survivor.AdrenalineMax.Value
            || !Core.HasNight
            || !Core.IsNightSpawningStart
            || meta.AccountOf(survivor) is not { IsSurvivorSkillUnlocked: true }
        )
            return;

        // Engaged survivors get both gains. From 6000, with a passive gain of 100 and an active
        // one of 50, they reach 6150 and the others 6100. The sum is not cut at the maximum, so
        // test for full with >=, not with equality.
        adrenaline += survivor.AdrenalinePassiveGain.Value;
        if (survivor.IsEngage)
            adrenaline += survivor.AdrenalineActiveGain.Value;
        survivor.ReplaceAdrenalineCurrent(adrenaline);
        survivor.ScheduleAdrenaline(Core);
    }
}

sealed class ResetAdrenalineAfterSkillSystem(CoreContext core, MetaContext meta, ISurvivorService survivors)
    : RemovedSystem(core, CoreMatcher.SurvivorSkillDuration)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // The template is found through the account, so without one nothing is reset.
        if (meta.AccountOf(survivor) is not { } account)
            return;

        // The check matters because Replace also adds a missing component, and a survivor outside
        // a fight would then get adrenaline.
        if (survivor.HasAdrenalineCurrent)
            survivor.ReplaceAdrenalineCurrent(0);
        // The maximum goes back to the balance value of his template, whatever it was before.
        survivor.ReplaceAdrenalineMax(
            meta.Balance.GetSurvivor(survivors.GetSurvivorTemplateId(account, meta)).session.adrenalineMax
        );
    }
}

sealed class AdrenalineFullSystem(CoreContext core)
    : AddedSystem(core, CoreMatcher.AllOf(CoreMatcher.AdrenalineCurrent, CoreMatcher.AdrenalineMax))
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // The flag is set both ways, so the reset to 0 after a skill also clears it. A survivor
        // not available for the night keeps the flag he had.
        if (survivor.IsAvailableForNight)
            survivor.IsAdrenalineFull = survivor.AdrenalineCurrent.Value >= survivor.AdrenalineMax.Value;
    }
}

sealed class EnableSurvivorSkillOnMaxAdrenalineSystem(CoreContext core)
    : ChangedSystem(core, CoreMatcher.AdrenalineFull)
{
    protected override void ExecuteOnEach(CoreEntity survivor)
    {
        // Without adrenaline the flag is ignored. So when EndAdrenalineGainSystem removes the
        // adrenaline and clears the full flag, this system leaves the skill as it is.
        if (survivor.HasAdrenalineCurrent)
            survivor.IsSurvivorSkillActivable = survivor.IsAdrenalineFull;
    }
}

sealed class EndAdrenalineGainSystem(CoreContext core) : AfterCombatSystem(core, CoreMatcher.AdrenalineCurrent)
{
    protected override void Reset(CoreEntity survivor)
    {
        // The matcher asks for current adrenaline alone, so the recovery tick may be missing and
        // is checked.
        if (survivor.HasAdrenalineNextRecoverTick)
            survivor.RemoveAdrenalineNextRecoverTick();
        survivor.RemoveAdrenalineCurrent();
        survivor.IsAdrenalineFull = false;
    }
}

file static class Skills
{
    /// <summary>
    /// Shared by the two systems that can give a survivor his first adrenaline, so both start him
    /// at the same amount.
    /// </summary>
    public const float StartAdrenaline = 6000;

    /// <summary>
    /// The recovery rate is a wait in ticks, so a higher one means slower growth. A rate of 30 at
    /// tick 100 allows the next gain from tick 130.
    /// </summary>
    public static void ScheduleAdrenaline(this CoreEntity survivor, CoreContext core) =>
        survivor.ReplaceAdrenalineNextRecoverTick(
            core.Tick.CurrentTick + Maths.RoundToEven(survivor.AdrenalineRecoveryRate.Value)
        );

    /// <summary>
    /// Each component is checked on its own, so this may be called for a survivor with some or none
    /// of them.
    /// </summary>
    public static void RemoveSkillTimes(this CoreEntity survivor)
    {
        if (survivor.HasSurvivorSkillDuration)
            survivor.RemoveSurvivorSkillDuration();
        if (survivor.HasSurvivorTotalSkillDuration)
            survivor.RemoveSurvivorTotalSkillDuration();
        if (survivor.HasSurvivorSkillEndTick)
            survivor.RemoveSurvivorSkillEndTick();
    }
}
