/*
 * Plays out fights between the enemies of the balance data and a village with a guard on his
 * tower. The shared field has already gone through nightfall when a test begins, so tests spawn
 * enemies at a distance before the guard and tick until something happens. Tests that need other
 * values before nightfall, or no night at all, build their own field or village. Where a test ends
 * in TickUntil without an assertion, reaching the condition within the limit is what it checks.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

/// <summary>The game's own enemies and weapons, in a village.</summary>
public sealed class VillageFightTests
{
    readonly Battlefield night = new Battlefield().Nightfall();

    SmallVillage Village => night.Village;
    CoreEntity Guard => night.Guard;
    CoreEntity Spot => night.Spot;

    [Fact]
    public void AnEnemyWhoIsShotAtTurnsOnTheGuardsSpotAndDies()
    {
        var zombie = SpawnBeforeGuard("Zombie_Default");

        Village.World.TickUntil(() => zombie.HasAggroTarget, limit: 300);
        Village.World.Tick(2);
        // The shot makes the guard the enemy's grudge, but the path has to lead to the spot he
        // stands on. The two ticks before give pathfinding time to follow.
        Assert.Equal(Spot.id, zombie.PathfindingTarget.Target);

        Village.World.TickUntil(() => zombie.IsDead, limit: 1000);
        Assert.Equal(Guard.id, zombie.KilledBy.InstigatorId);
    }

    [Fact]
    public void AnEnemyForgetsAGuardWhoHasLostHisSpot()
    {
        var zombie = SpawnBeforeGuard("Zombie_Default");
        // The guard leaves first and the grudge comes a tick later, so the enemy gets a target who
        // no longer has a spot to walk to.
        Guard.RemoveStationedInSurvivorSpot();
        Village.World.Tick();

        // His last shot hits only now.
        zombie.AddAggroTarget(Guard.id);
        Village.World.Tick(2);

        Assert.False(zombie.HasAggroTarget);
        Assert.NotEqual(Guard.id, zombie.PathfindingTarget.Target);
    }

    [Theory]
    [InlineData("Zombie_Default")]
    [InlineData("Dog_Default")]
    [InlineData("Spitter_Starter")]
    [InlineData("Exploder_Default")]
    [InlineData("Camo_Default")]
    [InlineData("Brute_Default")]
    [InlineData("Crow_Default")]
    [InlineData("Charger_Default")]
    [InlineData("Fanatic_Default")]
    public void EveryKindOfEnemyCanRuinTheTower(string kind)
    {
        // One point of health lets the first blow decide, however weak the kind is. The enemy is
        // invulnerable because the guard would otherwise shoot it on its way.
        Village[Tower].ReplaceHealth(1);
        var enemy = SpawnBeforeGuard(kind);
        enemy.IsInvulnerable = true;
        enemy.AddAggroTarget(Guard.id);

        Village.World.TickUntil(() => !Village[Tower].IsBuilding, limit: 1000);
    }

    [Fact]
    public void AnEnemyWhoIsWedgedBetweenTreesGetsOut()
    {
        // A village of its own, with combat switched on by hand, keeps the guard's night and its
        // waves out of this. The brute starts on a corner of the block of firs, and finding
        // something to aim at shows that it isn't stuck.
        var village = new SmallVillage();
        village.Core.IsCombat = true;
        foreach (var cell in new CellRange(new(26, 26), new(28, 28)))
            village.Add("Fir_00", cell.x, cell.y);
        var brute = village.World.Services.UnitFactory.Create(
            new() { Position = new(28, 28), UnitToSpawn = NightStage.Brute }
        );
        brute.IsInvulnerable = true;

        village.World.TickUntil(() => brute.HasAimTarget, limit: 2000);
    }

    /// <summary>
    /// The enemy is after a spot on the other side of the house, and no guard sees him before he strikes. If he pushed
    /// against the fence for ever, the night would never end.
    /// </summary>
    [Fact]
    public void AHiddenEnemyBehindAFenceAtTheHouseComesToStrike()
    {
        // Range takes a start and a count, so the fence runs from x 17 to 21. The enemy starts at
        // y 14, below it, and the spot with the greatest y lies on the far side of the house.
        foreach (var x in Enumerable.Range(17, 5))
            Village.Add("Fence_00", x, 16);
        var farSpot = night.Core.SpotsOf(Village[Main]).MaxBy(spot => spot.Transform.Value.Position.Y)!;
        var camo = night.Spawn("Camo_Default", new(19, 14));
        camo.AddAggroTarget(farSpot.id);

        night.World.TickUntil(() => camo.HasAimTarget, limit: 2000);
    }

    [Fact]
    public void AnEffectStunsAndStrengthensOnlyThoseInItsAreaAndOnlyForItsTime()
    {
        var world = Village.World;
        var effectId = world.Balance.GetConsumable(new("json/consumables/Grenade_00")).effectId;
        var effect = world.Balance.GetEffect(effectId);
        (effect.initialDamage, effect.survivorStunDurationTicks) = (0, 20);
        effect.shape = new() { shapeType = ShapeType.Circle, radius = 1 };
        effect.survivorStatModification = new()
        {
            duration = 20,
            survivorStatModificators = [new() { survivorStatType = SurvivorStatType.Weapons, statAdd = 5 }],
        };
        var weapon = Village.Core.WeaponOf(Guard)!;
        var bonus = weapon.DamageBonus.Value;

        world.Services.EffectFactory.CreateEffectProjectileInstance(
            world.Core,
            world.Meta,
            CoreEntityId.Empty,
            effectId,
            Spot.Transform.Value
        );
        // After 8 ticks the effect has landed and is in force. It lasts 20, so 20 ticks later, at
        // 28, it must be over, and the bonus must be back at exactly its old value.
        world.Tick(8);
        Assert.Equal((true, false), (Guard.IsStunned, Village[Mara].IsStunned));
        Assert.True(weapon.DamageBonus.Value > bonus);

        world.Tick(20);
        Assert.Equal((false, bonus), (Guard.IsStunned, weapon.DamageBonus.Value));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHunterByInstinctTurnsOnlyOnAMannedSpot(bool isManned)
    {
        // Spot and place are read before the guard leaves, so that both cases use the same ones.
        // The hunter stands at 6, just within its instinct of 6.5, and nobody shoots at it, since
        // a shot could turn it on the guard as well.
        var (spot, place) = (Spot, night.BeforeGuard(6));
        if (!isManned)
            Guard.RemoveStationedInSurvivorSpot();
        var hunter = night.Dummy(place, isTarget: false);

        hunter.AddPathfindingInstinct(6.5f);
        night.World.Tick(2);

        Assert.Equal(isManned, hunter.PathfindingTarget.Target == spot.id);
    }

    [Theory]
    [InlineData("strikes")]
    [InlineData("is hurt")]
    public void AHiddenEnemyIsLeftAloneUntilItGivesItselfAway(string how)
    {
        var camo = night.Spawn("Camo_Default", night.BeforeGuard(3));
        camo.AddAggroTarget(Guard.id);
        night.World.Tick(10);
        Assert.True(camo.IsHidden && !Guard.HasAimTarget);

        // The damage is an entity of its own with no instigator, so the guard can't have caused
        // it.
        if (how == "is hurt")
            night.Core.CreateEntity().AddDamage(new() { damage = 1 }, camo.id, CoreEntityId.Empty);
        // Being hurt must reveal the enemy within 2 ticks. To strike, it first has to walk up,
        // which gets up to 600.
        night.World.TickUntil(() => Guard.HasAimTarget, limit: how == "is hurt" ? 2 : 600);

        Assert.True(camo is { IsHidden: false, IsAimTargetableBySurvivors: true });
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(12, false)]
    public void ATauntDrawsTheFireOfThoseWhoCanReachTheTaunter(float distance, bool draws)
    {
        // The guard first aims at the nearer dummy, so a change of target can only come from the
        // taunt. A taunter at 3 is within his reach, and one at 12 is not.
        var (near, taunter) = (night.Dummy(night.BeforeGuard(2)), night.Dummy(night.BeforeGuard(distance)));
        Assert.Equal(near.id, Guard.AimTarget.EntityId);
        var effectId = night.World.Balance.GetConsumable(new("json/consumables/Flare_00")).effectId;
        var taunt = night.World.Balance.GetEffect(effectId);
        (taunt.baitTargetType, taunt.setTargetOfBaitToInstigatorOfEffect, taunt.duration) = (
            BaitTargetType.Survivor,
            true,
            20
        );

        night.World.Services.EffectFactory.CreateEffectProjectileInstance(
            night.Core,
            night.World.Meta,
            taunter.id,
            effectId,
            Spot.Transform.Value
        );
        // Ten ticks fall within the taunt's 20, and with 15 more it has run out.
        night.World.Tick(10);
        Assert.Equal(((draws ? taunter : near).id, draws), (Guard.AimTarget.EntityId, Guard.HasBaitTarget));

        night.World.Tick(15);
        Assert.False(Guard.HasBaitTarget);
    }

    [Theory]
    [InlineData(true, 4, true)]
    [InlineData(true, 8, false)]
    [InlineData(false, 4, false)]
    public void AShotIsHeardNearbyAndOnlyForAMoment(bool isNoiseOn, float distance, bool isHeard)
    {
        night.Core.IsNoiseCanBeMade = isNoiseOn;
        var gun = night.Core.WeaponOf(Guard)!;
        gun.IsCanMakeNoise = true;
        // The noise is a circle of 4 and the hearing one of 1, so they meet up to a distance of 5:
        // a listener at 4 hears the shot, and one at 8 doesn't.
        gun.ReplaceMakeNoiseShape(Shape2D.Circle(Vector2.Zero, 4));
        var listener = night.Dummy(night.BeforeGuard(distance));
        listener.IsCanHearNoise = true;
        listener.AddHearNoiseShape(Shape2D.Circle(Vector2.Zero, 1));
        // Hearing lasts only a moment and is gone when the test looks. The collector keeps whoever
        // heard something, and must therefore exist before the shot.
        var heard = night.Core.CreateCollector(CoreMatcher.HeardNoise);

        var target = night.Dummy(night.BeforeGuard(2));
        night.World.TickUntil(() => Battlefield.IsHurt(target), limit: 600);

        Assert.Equal((isHeard, false, false), (heard.count > 0, listener.IsHeardNoise, gun.IsMakeNoise));
    }

    [Fact]
    public void TheWeatherStrikesOneBuildingOfItsClassesAfterTheOther()
    {
        // The weather's weapon has to be set before nightfall, so the shared field is of no use
        // here. Damage of 1 leaves the buildings standing to be looked at, and the plant is the
        // control, as its class is not among the targets.
        var storm = new Battlefield();
        var balance = storm.World.Balance;
        var weaponId = balance.GetUnit(NightStage.Zombie).weaponId;
        balance.GetWeapon(weaponId).perShotBuildingTargets = [BuildingClass.Tower, BuildingClass.MainBuilding];
        balance.GetWeapon(weaponId).damage = 1;
        balance.GetWeather(balance.TryGetNightByDayNumber(0)!.nightDetails.weather).weaponTemplateId = weaponId;
        var plant = storm.Village.Add("Plant_00", 24, 22);

        storm.Nightfall().World.Tick(900);

        Assert.Equal(
            [true, true, false],
            ((BuildingId[])[Main, Tower, plant]).Select(id => Battlefield.IsHurt(storm.Village[id]))
        );
    }

    CoreEntity SpawnBeforeGuard(string kind) => night.Spawn(kind, night.BeforeGuard(4));
}
