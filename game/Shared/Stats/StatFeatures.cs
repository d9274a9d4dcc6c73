namespace Wrenfield.Dunmarrow.DMShared.Stat;

[Children(
    """
        AdrenalineActiveGainStatChangedSystem
        AdrenalinePassiveGainStatChangedSystem
        AdrenalineRecoveryRateStatChangedSystem
        BuildResourceEfficiencyStatChangedSystem
        BuildSpeedStatChangedSystem
        TotalCooldownStatChangedSystem
        MissionSuccessBonusStatChangedSystem
        WalkSpeedStatChangedSystem
        CorePowerRatingStatChangedSystem
        MoveSpeedStatChangedSystem
        SurvivorWalkSpeedStatChangedSystem
        SurvivorAccuracyStatChangedSystem
        SurvivorCritChanceStatChangedSystem
        SurvivorCritDamageBonusStatChangedSystem
        SurvivorDamageBonusStatChangedSystem
        AccuracyStatChangedSystem
        CritChanceStatChangedSystem
        CritDamageBonusStatChangedSystem
        DamageBonusStatChangedSystem
        MetaPowerRatingStatChangedSystem
        """
)]
public sealed partial class StatFeatures : Feature;

/// <summary>Copies a computed stat of one kind into its target's own component.</summary>
public abstract class StatChangedSystem(StatContext stats, IMatcher<StatEntity> kind)
    : EntityReactiveSystem<StatEntity, StatContext>(stats)
{
    protected override IMatcher<StatEntity> Matcher => StatMatcher.AllOf(StatMatcher.Stat, kind);
    protected override bool UseMatcherFilter => true;
}
