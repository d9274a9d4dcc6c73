namespace Wrenfield.Dunmarrow.DMShared.Stat;

// Generated systems that aren't listed run after these, sorted by name, so a new one needs no entry.
// DunmarrowSimulationFactory.g.cs has the whole order.
[Children(
    typeof(AdrenalineActiveGainStatChangedSystem),
    typeof(AdrenalinePassiveGainStatChangedSystem),
    typeof(AdrenalineRecoveryRateStatChangedSystem),
    typeof(BuildResourceEfficiencyStatChangedSystem),
    typeof(BuildSpeedStatChangedSystem),
    typeof(TotalCooldownStatChangedSystem),
    typeof(MissionSuccessBonusStatChangedSystem),
    typeof(WalkSpeedStatChangedSystem),
    typeof(CorePowerRatingStatChangedSystem),
    typeof(MoveSpeedStatChangedSystem),
    typeof(SurvivorWalkSpeedStatChangedSystem),
    typeof(SurvivorAccuracyStatChangedSystem),
    typeof(SurvivorCritChanceStatChangedSystem),
    typeof(SurvivorCritDamageBonusStatChangedSystem),
    typeof(SurvivorDamageBonusStatChangedSystem),
    typeof(AccuracyStatChangedSystem),
    typeof(CritChanceStatChangedSystem),
    typeof(CritDamageBonusStatChangedSystem),
    typeof(DamageBonusStatChangedSystem),
    typeof(MetaPowerRatingStatChangedSystem)
)]
public sealed partial class StatFeatures : Feature;

/// <summary>Copies a computed stat of one kind into its target's own component.</summary>
public abstract class StatChangedSystem(StatContext stats, IMatcher<StatEntity> kind)
    : EntityReactiveSystem<StatEntity, StatContext>(stats)
{
    protected override IMatcher<StatEntity> Matcher => StatMatcher.AllOf(StatMatcher.Stat, kind);
    protected override bool UseMatcherFilter => true;
}
