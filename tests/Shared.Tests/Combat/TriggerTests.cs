/*
 * Checks when a trigger releases its effect, for a trap in the village and for an enemy who
 * carries an aura. The balance values are changed first, then the building or the enemy that is to
 * carry them is created, and StingsOf lets time pass and reads the releases off as lost health.
 * One health per release makes the two numbers equal. The cooldown sets both the trigger's pace
 * and the length of that wait.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>Triggers on real buildings and enemies. Each release costs those nearby one point of health.</summary>
public sealed class TriggerTests
{
    const int Cooldown = 10;
    static readonly TemplateId Effect = new("json/effects/Sting");
    static readonly TemplateId Trigger = new("json/effectTriggers/Sting");
    static readonly ShapeBalanceValues Area = new() { shapeType = ShapeType.Circle, radius = 3 };
    static readonly Vector2 BesideTheTrap = new(26, 22);

    readonly Battlefield night = new(
        new EffectBalanceData
        {
            id = Effect.value,
            balanceValues = new()
            {
                shape = Area,
                duration = 5,
                areaOfEffectRadius = 3,
                initialDamage = 1,
                initialDamageTargetType = DamageTargetType.Unit,
                canDamageFlying = true,
            },
        },
        new EffectTriggerBalanceData
        {
            id = Trigger.value,
            balanceValues = new() { shape = Area, cooldown = Cooldown },
        }
    );

    [Theory]
    [InlineData(2, true)]
    [InlineData(9, false)] // used only in part
    public void ATrapShowsItselfWhenItFiresAndIsRefilledInTheMorning(int uses, bool isSpent)
    {
        var trap = BuildTrap(uses);
        trap.RemoveResource();
        trap.IsHidden = true;
        Assert.False(trap.IsEffectTriggerEnabled);

        night.Nightfall();
        var stings = StingsOf(Intruder());
        // Nine uses outlast the five releases of the wait, and two don't. What is left must match
        // the health lost, so a release that costs no use, or two, fails here.
        Assert.Equal((uses - stings, isSpent), (trap.TriggerableAmount.Value, !trap.IsEffectTriggerActive));
        Assert.True(trap is { IsHidden: false, HasResource: true });

        night.Core.GetGroup(CoreMatcher.DelayedWaveSpawn).Single().IsDead = true;
        night.World.Tick(3);
        night.Stage.Morning();
        Assert.Equal((uses, false), (trap.TriggerableAmount.Value, trap.IsEffectTriggerEnabled));

        // A new intruder comes with full health. Had the morning not refilled the trap with two
        // uses, he would lose nothing.
        night.Stage.Dusk();
        Assert.Equal(stings, StingsOf(Intruder()));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void OnlyATrapThatIsMadeForThemAnswersToFliers(bool isForFliers, int stings)
    {
        night.World.Balance.GetEffectTrigger(Trigger).isTriggerableByFlying = isForFliers;
        night.World.Balance.GetUnit(NightStage.Zombie).isFlying = true;
        BuildTrap(uses: 1);
        night.Nightfall();

        Assert.Equal(stings, StingsOf(Intruder()));
    }

    [Fact]
    public void AnAuraFiresAfterEachCooldownAndEndsWithItsBearer()
    {
        // The victim is created before the zombie's values change, so that the aura belongs to the
        // bearer alone.
        night.Nightfall();
        var victim = Intruder();
        night.World.Balance.GetEffectTrigger(Trigger).type = EffectTriggerType.Passive;
        night.World.Balance.GetUnit(NightStage.Zombie).triggerableEffect = new()
        {
            triggerId = Trigger,
            effectId = Effect,
        };
        var bearer = Intruder();

        // The first wait gets the aura going. After it, any 55 ticks hold five releases of 11
        // ticks each, wherever in its cooldown the aura stands.
        var before = StingsOf(victim);
        Assert.Equal(before + 5, StingsOf(victim));

        bearer.IsDead = true;
        night.World.TickUntil(() => !bearer.IsUnit, limit: 300);
        night.World.Tick(3);
        // With no ticks this only reads the health, as the starting point for a wait in which
        // nothing more may be lost.
        before = StingsOf(victim, ticks: 0);
        Assert.Equal(before, StingsOf(victim));
    }

    /// <summary>An enemy beside the trap, at whom no survivor shoots.</summary>
    CoreEntity Intruder() => night.Dummy(BesideTheTrap, isTarget: false);

    CoreEntity BuildTrap(int uses)
    {
        var values = night.World.Balance.GetBuilding(Template("Plant_00")).meta;
        values.hasTriggerableEffect = true;
        values.triggerableEffect = new()
        {
            triggerId = Trigger,
            effectId = Effect,
            maxAmount = uses,
        };
        var id = night.Village.Add("Plant_00", 23, 21);
        night.World.Tick(2);
        return night.Village[id];
    }

    /// <summary>
    /// Returns the health that the enemy has lost, after waiting as long as five releases need.
    /// </summary>
    float StingsOf(CoreEntity enemy, int ticks = 5 * (Cooldown + 1))
    {
        night.World.Tick(ticks);
        // Counts from full health, not from the start of the wait, so for an enemy hurt before,
        // the caller has to subtract the earlier result.
        return enemy.MaxHealth.Value - enemy.Health.Value;
    }
}
