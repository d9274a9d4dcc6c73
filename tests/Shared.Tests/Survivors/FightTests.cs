/*
 * Follows the survivors through a fight: choosing a target, reach, swapping places, danger and
 * knock-out, adrenaline and skills. The constructor starts combat in a small village and runs one
 * tick, and tests then change components or send commands and tick until the rules have reacted.
 * Targets are bare entities placed inside or outside the guard's range, so nothing else moves or
 * shoots during a test. The adrenaline test uses a Battlefield instead, as it needs the phases of
 * a night.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>The survivors' side of a fight, against dummies that neither walk nor strike.</summary>
public sealed class FightTests
{
    /// <summary>
    /// With the unlock level at 0 the survivors have their skills from the start, which the skill
    /// tests rely on.
    /// </summary>
    readonly SmallVillage village = new(tune: balance => balance.GetMisc().survivorSkillLevelUnlock.level = 0);

    public FightTests()
    {
        village.Core.IsCombat = true;
        village.World.Tick();
    }

    CoreEntity Guard => village[Odell];

    [Fact]
    public void ASurvivorAimsAtTheNearestItCanHurtUnlessThePlayerPointsAtAnother()
    {
        // Rules out the flying dummy at distance 1, though it is the closest, so the expected
        // target is the one at distance 2.
        village.Core.WeaponOf(Guard)!.Weapon.ProjectileInfo.damageInfo.canDamageFlying = false;
        Dummy(distance: 1).IsFlying = true;
        var (far, near, outOfRange) = (Dummy(distance: 3), Dummy(distance: 2), Dummy(distance: 15));
        village.World.Tick(3);
        Assert.Equal(near.id, Guard.AimTarget.EntityId);
        Assert.True(Guard.IsEngage);

        // Both are pointed at, but only the one within reach may end up as the focus; it is
        // preferred although another is nearer.
        village.Send(
            command => command.AddFocusUnitCommand(outOfRange.id),
            command => command.AddFocusUnitCommand(far.id)
        );
        Assert.Equal((far.id, false), (Guard.AimTarget.EntityId, outOfRange.IsFocus));

        // The focus ends with the death of its unit, and the choice goes back to the nearest.
        far.IsDead = true;
        village.World.Tick(2);
        Assert.Equal(near.id, Guard.AimTarget.EntityId);
    }

    [Fact]
    public void TheReachOfASurvivorFollowsItsSpot()
    {
        var (spot, reach) = (village.Core.SpotOf(Guard)!, Guard.AttackRange.Shape.Radius);

        spot.ReplaceSurvivorSpotAttackRangeMultiplier(spot.SurvivorSpotAttackRangeMultiplier.Value * 2);
        village.World.Tick(2);

        Assert.Equal(reach * 2, Guard.AttackRange.Shape.Radius);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // they were sent in its last moment
    public void AfterAFightEverybodyIsBackInThePlaceOfTheDay(bool isOver)
    {
        // The places before the swap are what must be restored. During combat the swap is carried
        // out and undone when the fight ends; if combat is over when the command arrives, nobody
        // moves at all.
        var (mara, odell) = (village.SpotOf(Mara)!.Value, village.SpotOf(Odell)!.Value);
        (village.Core.IsDay, village.Core.IsCombat) = (false, !isOver);
        village.Send(command => command.AddSwapSurvivorsCommand(mara, odell, false));
        Assert.Equal(isOver ? (mara, odell) : (odell, mara), (village.SpotOf(Mara), village.SpotOf(Odell)));

        village.Core.IsCombat = false;
        village.World.Tick(2);

        Assert.Equal((mara, odell), (village.SpotOf(Mara), village.SpotOf(Odell)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyAnArmedSurvivorAnswersAnAttackOnItsBuilding(bool isArmed)
    {
        var attacker = Dummy(distance: 2);
        // Keeps the guard from choosing the dummy by itself, so a target can only come from the
        // attack on the tower.
        attacker.IsAimTargetableBySurvivors = false;
        if (!isArmed)
            village.Send(command => command.AddRemoveDismantledWeaponCommand(new WeaponId(2)));
        village.World.Tick(2);

        attacker.ReplaceTarget(village[Tower].id);
        attacker.ReplaceAimTarget(village[Tower].id);
        village.World.Tick();

        Assert.Equal(isArmed, Guard.HasAimTarget);
    }

    [Fact]
    public void AFallingTowerEndangersAndThenKnocksOutItsGuardUntilTheFightIsOver()
    {
        var (tower, spot) = (village[Tower], village.Core.SpotOf(Guard)!);

        // Low health alone endangers the guard and makes the spot unsafe. Only the tower's death
        // knocks him out and takes him from his spot, and he recovers once combat ends, with his
        // adrenaline component removed.
        tower.ReplaceHealth(1);
        village.World.Tick();
        Assert.True(Guard.IsInDanger && !spot.IsSafeSurvivorSpot);

        tower.IsDead = true;
        village.World.Tick();
        Assert.True(Guard is { IsKnockedout: true, HasStationedInSurvivorSpot: false, IsAvailableForNight: false });
        Assert.False(tower.IsStaticCollider);

        village.Core.IsCombat = false;
        village.World.Tick(2);
        Assert.True(Guard is { IsKnockedout: false, IsAvailableForNight: true, HasAdrenalineCurrent: false });
    }

    [Fact]
    public void AdrenalineRisesOnceTheWavesComeAndFasterInAFight()
    {
        var night = new Battlefield();
        night.Stage.Dusk();
        var guard = night.Guard;
        // The rate is a number of ticks between two gains, so twice the rate spans exactly two of
        // them, wherever the count begins.
        var rate = (int)guard.AdrenalineRecoveryRate.Value;
        Assert.Equal(0, GainInTwoSteps());

        night.Stage.Attack();
        Assert.Equal(2 * guard.AdrenalinePassiveGain.Value, GainInTwoSteps());

        // A target in front of the guard adds the active gain on top of the passive one.
        night.Dummy(night.BeforeGuard(2));
        Assert.Equal(2 * (guard.AdrenalinePassiveGain.Value + guard.AdrenalineActiveGain.Value), GainInTwoSteps());

        // Once the skill can be used the bar is full, and further gains must not add to it.
        night.World.TickUntil(() => guard.IsSurvivorSkillActivable);
        Assert.Equal(0, GainInTwoSteps());

        float GainInTwoSteps()
        {
            var before = guard.AdrenalineCurrent.Value;
            night.World.Tick(2 * rate);
            return guard.AdrenalineCurrent.Value - before;
        }
    }

    [Fact]
    public void ANewRecoveryRateKeepsTheAdrenaline()
    {
        // Moved away from the 6000 it has at the start, so a reset by the new rate would show. The
        // next gain is then counted afresh, 10 ticks from the present one.
        Assert.Equal(6000, Guard.AdrenalineCurrent.Value);
        Guard.ReplaceAdrenalineCurrent(7000);

        Guard.ReplaceAdrenalineRecoveryRate(10);
        village.World.Tick();

        Assert.Equal(
            (7000, village.Core.Tick.CurrentTick + 10),
            (Guard.AdrenalineCurrent.Value, Guard.AdrenalineNextRecoverTick.Value)
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASkillRunsItsTimeAndUsesUpTheAdrenaline(bool isKnockedOutMeanwhile)
    {
        var skill = village.World.Balance.GetSurvivorSkill(Guard.SurvivorSkill.TemplateId);
        (skill.duration, skill.needsAimTarget) = (20, false);
        Guard.ReplaceAdrenalineCurrent(Guard.AdrenalineMax.Value);
        village.World.Tick();
        Assert.True(Guard.IsSurvivorSkillActivable);

        village.World.Send(command => command.AddSurvivorSkillCommand(Guard.id));
        village.World.Tick();
        Assert.True(Guard is { IsSurvivorSkillActive: true, IsSurvivorSkillActivable: false });
        Guard.IsKnockedout = isKnockedOutMeanwhile;

        // The count is the same in both cases: a knock-out does not cut a running skill short. The
        // limit stops the test from ticking on if the skill should fail to end.
        Assert.Equal(20, village.World.TickUntil(() => !Guard.IsSurvivorSkillActive, limit: 100));
        Assert.Equal(0, Guard.AdrenalineCurrent.Value);
    }

    CoreEntity Dummy(float distance)
    {
        var range = Guard.AttackRange.Shape;
        var dummy = village.Core.CreateEntity();
        dummy.IsUnit = true;
        dummy.IsAimTargetableBySurvivors = true;
        dummy.IsRigidBody = true;
        dummy.AddLocalHitbox(Shape2D.Circle(Vector2.Zero, 0.3f));
        // The distance is measured from the centre of the guard's range along its direction. With
        // no velocity and no weapon the dummy stays where it is put.
        dummy.AddLocalTransform(Transform2D.CreateTranslation(range.Offset + range.Direction * distance));
        return dummy;
    }
}
