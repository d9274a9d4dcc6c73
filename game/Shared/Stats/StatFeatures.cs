namespace Wrenfield.Dunmarrow.DMShared.Stat;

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
