/*
 * Simulates a night tick by tick and reports whether the main building stood, how much health it
 * kept and how long it took. Each call to Play builds a new Fight, which reads guards, spots and
 * grenades from the account into its own fields and then runs the waves in order. In each tick
 * attackers move or strike, guards shoot or change spots, a grenade may fly, and the dead are
 * removed last. All chance comes from one seeded Random, so the same input and seed give the same
 * night.
 */
namespace Balance;

/// <summary>
/// A night in a plain model, fast enough for tuning. Enemies walk straight at the main building and guards change to
/// the spots that see them. Fences, skills and all other buildings are left out, so it errs against the player.
/// </summary>
public sealed class QuickNight(BalanceTree tree) : INightRunner
{
    /// <summary>
    /// Ten minutes in ticks, counted over the whole night and not for each wave.
    /// </summary>
    const int LongestNight = 10 * 60 * Tuning.TicksPerSecond;

    /// <summary>Cells per tick for a walking force of 1.</summary>
    const float SpeedPerForce = 1.5f;
    const int WalkBetweenSpots = 25;
    const int CrowdWorthAGrenade = 4;

    public NightResult Play(Account evening, TemplateId night, bool throwsGrenades, int seed) =>
        new Fight(tree, evening, tree.Get<NightBalanceData>(night), throwsGrenades, new(seed)).Play();

    /// <summary>
    /// LeastCosine is the cosine of half the attack angle: 90 degrees give cos 45, about 0.71.
    /// Being a record, a spot is compared by value when Defend looks for a free one.
    /// </summary>
    sealed record Spot(Vector2 Place, Vector2 Facing, float LeastCosine, float RangeFactor);

    /// <summary>
    /// Damage already includes the average gain from critical hits, so Shoot rolls only for
    /// accuracy. ReadyAt is a tick of the night, not a remaining time.
    /// </summary>
    sealed class Guard(WeaponBalanceValues weapon, Spot spot)
    {
        public WeaponBalanceValues Weapon => weapon;
        public Spot Spot { get; set; } = spot;
        public required float Damage { get; init; }
        public required float Range { get; init; }
        public required float Accuracy { get; init; }
        public required int Cooldown { get; init; }
        public int ReadyAt { get; set; }
        public int Shots { get; set; }
    }

    /// <summary>
    /// AppearsAt is a tick of the night. Until then the attacker is in the list but neither moves
    /// nor can be hit.
    /// </summary>
    sealed class Attacker(UnitBalanceValues unit, WeaponBalanceValues weapon)
    {
        public UnitBalanceValues Unit => unit;
        public WeaponBalanceValues Weapon => weapon;
        public required int AppearsAt { get; init; }
        public required Vector2 Place { get; set; }
        public required float Health { get; set; }
        public bool IsHidden { get; set; } = unit.isHidden;
        public int ReadyAt { get; set; }
    }

    sealed class Fight
    {
        readonly BalanceTree tree;
        readonly NightBalanceData night;
        /// <summary>
        /// Spawn angles and shots draw from the same sequence, so an added or reordered draw
        /// changes the outcome of every later one for a given seed.
        /// </summary>
        readonly Random dice;
        readonly AutoDefendAIBalanceValues defence;
        readonly List<Spot> spots = [];
        readonly List<Guard> guards = [];
        readonly List<Attacker> attackers = [];
        readonly Vector2 centre;
        readonly float wall;
        readonly float spawnDistance;
        readonly float fullHealth;
        readonly ConsumableBalanceValues grenade;
        float health;
        int grenades;
        int grenadeReadyAt;
        int tick;

        public Fight(BalanceTree tree, Account evening, NightBalanceData night, bool throwsGrenades, Random dice)
        {
            (this.tree, this.night, this.dice) = (tree, night, dice);
            defence = tree.Misc.autoDefendAIBalanceValues;
            foreach (var building in evening.Buildings.Values)
            {
                var values = tree.Building(building.templateId);
                var middle = new Vector2(
                    building.position.x + values.meta.size.x / 2f,
                    building.position.y + values.meta.size.y / 2f
                );
                // The cosine of half the angle is the X of its heading, which lets CanHit test the
                // cone without computing an angle.
                spots.AddRange(
                    values.session.survivorSpots.Select(spot => new Spot(
                        middle + spot.position,
                        Heading(spot.attackRange.direction),
                        Heading(spot.attackRange.angle / 2).X,
                        spot.attackRangeMultiplier
                    ))
                );
                if (values.meta.buildingClass != BuildingClass.MainBuilding)
                    continue;

                // Takes the last row that began before today, so the rows must be in ascending
                // order: with rows for 0, 5 and 10, day 7 uses row 5, and day 5 still uses row 0.
                // Last throws if no row fits.
                var offset = tree.Misc.pathfinding.unitSpawnDistanceOffsetByNight.Last(row =>
                    row.night < evening.Village.day!.number
                );
                (centre, wall, fullHealth) = (middle, values.meta.size.x / 2f, values.meta.health);
                spawnDistance = values.session.lightAreaRadius + offset.distanceOffset;
            }
            health = fullHealth;

            // Survivors take the spots in list order, one each, and those beyond the number of
            // spots sit the night out.
            foreach (var (i, survivor) in evening.Survivors.Take(spots.Count).Index())
                guards.Add(Arm(survivor.Own.stats, survivor.Weapon, spots[i]));

            // The grenade is looked up even when none may be thrown, so the account needs an entry
            // for that class either way. A count of 0 is what keeps ThrowGrenade from being
            // called.
            var owned = evening.Village.consumable.consumables[ConsumableClass.Grenade];
            grenade = tree.Get<ConsumableBalanceData>(owned.templateId).balanceValues;
            grenades = throwsGrenades ? owned.amount : 0;
        }

        public NightResult Play()
        {
            foreach (var wave in night.waves)
            {
                Summon(wave);
                // The next wave is summoned only when the last attacker of this one is gone.
                // Attackers still waiting to appear also keep the loop going.
                for (; attackers.Count > 0; tick++)
                {
                    if (health <= 0 || tick > LongestNight)
                        return new(Won: false, MainHealthLeft: 0, tick);

                    attackers.ForEach(Advance);
                    guards.ForEach(Defend);
                    if (grenades > 0 && tick >= grenadeReadyAt && tick % Tuning.TicksPerSecond == 0)
                        ThrowGrenade();
                    // Removal waits until here because a list must not change during its own
                    // ForEach. Until then the dead stay in the list, which is why CanHit checks
                    // health.
                    attackers.RemoveAll(attacker => attacker.Health <= 0);
                }
            }
            // The last attacker can fall in the same tick as the building, which ends the loop
            // before the check for defeat, so health is tested again and a negative share is
            // raised to 0.
            return new(Won: health > 0, Math.Max(0, health / fullHealth), tick);
        }

        static Vector2 Heading(float degrees) =>
            new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));

        /// <summary>
        /// Critical hits are averaged instead of rolled. For example, 10 damage with a 20% bonus, a
        /// critical chance of 0.1 and a multiplier of 2 gives 10 * 1.2 * 1.1 = 13.2.
        /// </summary>
        Guard Arm(IntStatValues stats, WeaponConfig owned, Spot spot)
        {
            var weapon = tree.Get<WeaponBalanceValues>(owned.templateId);
            var upgraded = WeaponRules.GetStats(weapon, owned.upgradeLevel);
            var critical = upgraded.crit + stats.eyesight * PerPoint(SurvivorStatEffectType.CriticalHitChanceBonus);
            return new(weapon, spot)
            {
                Damage =
                    upgraded.damage
                    * (1 + stats.weapons * PerPoint(SurvivorStatEffectType.DamageBonus))
                    * (1 + critical * (upgraded.critMultiplier - 1)),
                Range = upgraded.range,
                Accuracy = upgraded.accuracy + stats.eyesight * PerPoint(SurvivorStatEffectType.AccuracyBonus),
                Cooldown = upgraded.cooldown,
            };

            float PerPoint(SurvivorStatEffectType effect) =>
                tree
                    .Provider.GetSurvivorStats()
                    .survivorStats.Values.SelectMany(rows => rows)
                    .First(row => row.survivorStatEffectType == effect)
                    .value;
        }

        void Summon(WaveSpawningData wave)
        {
            foreach (var group in tree.Get<WaveData>(wave.wave).unitGroups)
            {
                var area = tree.Get<SpawningAreaData>(new(group.spawnArea.assetPaths[0]));
                foreach (
                    var unit in tree.Get<UnitGroupData>(group.unitGroup)
                        .unitTemplateIds.Select(tree.Get<UnitBalanceValues>)
                )
                {
                    // Delays count from the tick in which the wave is summoned: at tick 1000,
                    // delays of 50 and 25 give 1075. Each unit rolls its own angle within the
                    // area, at the same distance from the centre.
                    attackers.Add(
                        new(unit, tree.Get<WeaponBalanceValues>(unit.weaponId))
                        {
                            AppearsAt = tick + wave.spawnDelay + group.waveSpawnDelay,
                            Place =
                                centre + Heading(area.fromAngle + area.angleRange * dice.NextSingle()) * spawnDistance,
                            Health = unit.health * night.unitModifierBase.healthMultiplier,
                        }
                    );
                }
            }
        }

        void Advance(Attacker attacker)
        {
            if (tick < attacker.AppearsAt)
                return;

            var way = centre - attacker.Place;
            // The larger of the two axis distances measures from the sides of a square, so an
            // attacker coming from a corner stops at the same line as one coming head-on.
            if (Math.Max(Math.Abs(way.X), Math.Abs(way.Y)) > wall + attacker.Weapon.range)
            {
                attacker.Place += way.Normalize() * (attacker.Unit.walkSpeed * SpeedPerForce);
                // Each step pushes the first blow back, so it lands only after the weapon's delay
                // has passed since the last step.
                attacker.ReadyAt = tick + attacker.Weapon.delay;
            }
            else if (tick >= attacker.ReadyAt)
            {
                health -= attacker.Weapon.damage * night.unitModifierBase.damageMultiplier;
                attacker.ReadyAt = tick + attacker.Weapon.cooldown;
                attacker.IsHidden = false;
                if (attacker.Unit.unitType == UnitType.Exploder)
                    attacker.Health = 0;
            }
        }

        void Defend(Guard guard)
        {
            if (tick < guard.ReadyAt)
                return;

            if (attackers.Exists(attacker => CanHit(guard, guard.Spot, attacker)))
            {
                Shoot(guard);
                return;
            }

            // Takes the first free spot in list order that has a target, not the nearest. Guards
            // act in turn, so a spot left by one is open to the next in the same tick.
            var better = spots.Find(spot =>
                !guards.Exists(other => other.Spot == spot)
                && attackers.Exists(attacker => CanHit(guard, spot, attacker))
            );
            // The guard changes spots at once, and the walk is paid for as time in which it can't
            // act. Without a better spot it only waits until its next look round.
            guard.ReadyAt =
                tick + (better is null ? defence.defendAITick : defence.basePositionSwitchDelay + WalkBetweenSpots);
            guard.Spot = better ?? guard.Spot;
        }

        /// <summary>
        /// Needs at least one attacker in sight, which Defend has checked. The shot goes to the
        /// nearest one and can also hit others close to it, up to the weapon's pierce; a miss uses
        /// up one of these places too.
        /// </summary>
        void Shoot(Guard guard)
        {
            var (weapon, from) = (guard.Weapon, guard.Spot.Place);
            var inSight = attackers.FindAll(attacker => CanHit(guard, guard.Spot, attacker));
            var target = inSight.MinBy(attacker => (attacker.Place - from).Length())!.Place;
            var width = weapon.effectAngle > 0 ? 1.2f : 0.5f;
            foreach (
                var hit in inSight
                    .Where(attacker => (attacker.Place - target).Length() <= width)
                    .OrderBy(attacker => (attacker.Place - target).Length())
                    .Take(weapon.pierce)
            )
            {
                if (dice.NextSingle() < guard.Accuracy)
                    hit.Health -= guard.Damage;
            }
            // Every shot counts towards the magazine, hit or miss: with a capacity of 6, shots 6,
            // 12 and so on add the reload time.
            guard.ReadyAt =
                tick
                + guard.Cooldown
                + (++guard.Shots % weapon.magazine.capacity == 0 ? weapon.magazine.reloadTime : 0);
        }

        bool CanHit(Guard guard, Spot spot, Attacker attacker)
        {
            if (
                tick < attacker.AppearsAt
                || attacker.IsHidden
                || attacker.Health <= 0
                || (attacker.Unit.isFlying && !guard.Weapon.canDamageFlying)
            )
                return false;

            var line = attacker.Place - spot.Place;
            var distance = line.Length();
            // The dot product is the distance times the cosine of the angle off the facing, so
            // scaling LeastCosine by the distance avoids a division, even at distance 0.
            return distance <= guard.Range * spot.RangeFactor
                && Vector2.Dot(line, spot.Facing) >= spot.LeastCosine * distance;
        }

        void ThrowGrenade()
        {
            var effect = tree.Get<EffectBalanceData>(grenade.effectId).balanceValues;
            var close = attackers.FindAll(attacker =>
                tick >= attacker.AppearsAt && (attacker.Place - centre).Length() < 2 * wall
            );
            // Tries each attacker near the building as the middle of the blast and keeps the
            // fullest circle. With nobody near, MaxBy gives null, which the pattern below also
            // turns away.
            var crowd = close
                .Select(middle =>
                    close.FindAll(other => (other.Place - middle.Place).Length() <= effect.areaOfEffectRadius)
                )
                .MaxBy(found => found.Count);
            if (crowd is not { Count: >= CrowdWorthAGrenade })
                return;

            // Summon scales health by the same multiplier, so a grenade takes the same share at
            // any setting: 50 of 100, or 75 of 150 at 1.5.
            crowd.ForEach(attacker =>
                attacker.Health -= effect.initialDamage * night.unitModifierBase.healthMultiplier
            );
            grenades--;
            grenadeReadyAt = tick + grenade.cooldown;
        }
    }
}
