/*
 * Counts how many instances of each asset path the pools should hold before a fight. The two Of
 * methods feed the same Add methods: one reads the core context, the other a saved village and
 * player. Units, survivors, consumables and the weather lead on to their shots or effects, whose
 * paths are looked up in the balance data. The counts end in two tables by path, which
 * AssetPreLoaderService turns into circular and growing pools.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>How many instances of which asset path a fight will show at once.</summary>
public sealed class CombatViews
{
    const string Folder = "Moulds/DunmarrowEngineMoulds/PoolResources/";
    const int AFew = 5;
    /// <summary>
    /// The pierce of a shot that has no limit of hits. AddShots puts HitsOfEndlessPierce in its
    /// place, since -1 is no number to multiply by.
    /// </summary>
    const int EndlessPierce = -1;
    const int HitsOfEndlessPierce = 10;

    readonly IBalanceValuesProvider balance;
    readonly OrderedDictionary<string, int> circular = [];
    readonly OrderedDictionary<string, int> growing = [];

    CombatViews(IBalanceValuesProvider balance) => this.balance = balance;

    /// <summary>Short-lived effects, of which the oldest may be cut off.</summary>
    public IReadOnlyDictionary<string, int> Circular => circular;
    public IReadOnlyDictionary<string, int> Default => growing;

    /// <summary>The views of those whom the player leads. He sees and picks up the picture of their whole body.</summary>
    public HashSet<string> Led { get; } = [];

    public static CombatViews Of(CoreContext core, MetaContext meta)
    {
        var views = new CombatViews(meta.Balance);
        // These calls fill the tables besides returning a number. A night goes before a raid; with
        // neither, the health bars get an entry of 0.
        var groups =
            core.HasNight ? views.AddNight(core.Night.ID)
            : core.HasRaid ? views.AddRaiders(core)
            : 0;
        Add(views.growing, $"{Folder}UI/HealthBarUI.mould", groups);
        Add(views.growing, $"{Folder}Fx/Focus.mould", 1);
        Add(views.circular, $"{Folder}UI/HitMissIndicator_View.mould", AFew);
        Add(views.circular, $"{Folder}UI/HitCritIndicator_View.mould", AFew);

        foreach (
            var survivor in core.GetGroup(CoreMatcher.AllOf(CoreMatcher.ActiveSurvivor, CoreMatcher.AvailableForNight))
        )
        {
            views.AddSurvivor(Singletons.SurvivorService.GetSurvivorTemplateId(survivor, meta));
            // Range and cooldown come from the weapon in the core context here, not from the
            // balance data. A survivor without a weapon adds no shots.
            if (core.WeaponOf(survivor)?.Weapon is { ProjectileInfo: var shot } weapon)
                views.AddShots(
                    shot.projectileTemplateId,
                    weapon.Range,
                    shot.projectileSpeed,
                    weapon.Cooldown,
                    shot.pierce
                );
        }
        foreach (var consumable in core.GetGroup(CoreMatcher.ConsumableEquippedInSlot))
            views.AddConsumable(consumable.ConsumableTemplate.TemplateId);
        views.AddFixedItems();
        return views;
    }

    public static CombatViews Of(
        VillageConfig village,
        PlayerConfig player,
        NightInfo night,
        IBalanceValuesProvider balance
    )
    {
        var views = new CombatViews(balance);
        views.AddNight(night.id);
        foreach (var (id, survivor) in village.survivor.survivors)
        {
            if (!night.activeSurvivor.Contains(id))
                continue;

            views.AddSurvivor(survivor.templateId);
            var weaponId = player.survivor.survivors[survivor.templateId].equippedWeaponId;
            var owned = weaponId.IsEmpty() ? null : player.weapon.weapons[weaponId];
            // A survivor with no weapon equipped gets the default weapon of his balance data, and
            // its shots are taken at upgrade level 0.
            var weapon = balance.GetWeapon(
                owned?.templateId ?? new(balance.GetSurvivor(survivor.templateId).meta.defaultWeaponTemplateId)
            );
            views.AddShots(WeaponRules.GetProjectile(weapon, owned?.upgradeLevel ?? 0), weapon);
        }
        foreach (var consumable in village.consumable.consumables.Values.Where(owned => !owned.slotId.IsEmpty()))
            views.AddConsumable(consumable.templateId);
        views.AddFixedItems();
        return views;
    }

    static void Add(OrderedDictionary<string, int> counts, string? path, int count)
    {
        // Callers pass paths that may be missing; those are dropped here. Counts for the same path
        // add up: 3 and then 2 give 5.
        if (!string.IsNullOrEmpty(path))
            counts[path] = counts.GetValueOrDefault(path) + count;
    }

    // AddNight and AddRaiders return the number of health bars that the fight needs.
    int AddNight(NightId night)
    {
        var values = balance.TryGetNight(night);
        // Lightning and hail are shots of the weather's own weapon.
        if (balance.GetWeather(values.nightDetails.weather).weaponTemplateId is var weaponId && !weaponId.IsEmpty())
        {
            var weapon = balance.GetWeapon(weaponId);
            AddShots(weapon.projectileLevelValues[0].projectileTemplateId, weapon);
        }

        // Sums up the whole night, not its largest wave. Two waves with one group of three equal
        // units each give 6 views, but only 2 health bars, as bars go by group.
        var groups = values.waves.SelectMany(wave => balance.GetWave(wave.wave).unitGroups).ToList();
        foreach (var unit in groups.SelectMany(group => balance.GetUnitGroup(group.unitGroup).unitTemplateIds))
            AddUnits(unit, 1);
        return groups.Count;
    }

    int AddRaiders(CoreContext core)
    {
        var kinds = core.GetGroup(CoreMatcher.AllOf(CoreMatcher.SpawnableUnit, CoreMatcher.AvailableCount));
        foreach (var kind in kinds)
        {
            AddUnits(kind.SpawnableUnit.UnitToSpawn, kind.AvailableCount.Value);
            Led.Add(balance.GetUnit(kind.SpawnableUnit.UnitToSpawn).resource.assetPath);
        }
        // Two bars for each kind, whatever its AvailableCount: 4 kinds give 8.
        return 2 * kinds.count;
    }

    void AddUnits(TemplateId templateId, int count)
    {
        var unit = balance.GetUnit(templateId);
        Add(growing, unit.resource?.assetPath, count);
        Add(circular, unit.SpawnableUnitEffects.deathEffect?.assetPath, count);
        Add(circular, unit.SpawnableUnitEffects.attackEffect?.assetPath, count);
        if (balance.GetWeapon(unit.weaponId) is { projectileLevelValues: [var first, ..] } weapon)
            AddShots(first.projectileTemplateId, weapon);
    }

    void AddShots(TemplateId projectile, WeaponBalanceValues weapon) =>
        AddShots(projectile, weapon.range, weapon.projectileSpeed, weapon.cooldown, weapon.pierce);

    void AddShots(TemplateId projectile, float range, float speed, int cooldownTicks, int pierce)
    {
        // An unknown projectile, or one without a view, has nothing to show and takes no place in
        // the pools.
        if (balance.TryGetProjectile(projectile)?.view is not { } view)
            return;

        // A shot without speed arrives at once, so one is under way at most.
        var flyingAtOnce =
            speed > 0 && cooldownTicks > 0 ? range / speed * DunmarrowSimulation.TicksPerSecond / cooldownTicks : 0;
        // Range / speed is the flight time in seconds. Range 10 at speed 5 flies for 2 seconds;
        // with a cooldown worth half a second, 4 shots are under way. A fifth on top and one more
        // make 5.8, rounded up to 6.
        var shots = (int)MathF.Ceiling(flyingAtOnce * 1.2f + 1);
        // A shot needs one hit view for each target it can pierce. 6 shots with a pierce of 3 need
        // 18, with EndlessPierce 60; a pierce of 0 still counts as one hit per shot.
        var hits = shots * (pierce == EndlessPierce ? HitsOfEndlessPierce : Math.Max(pierce, 1));
        Add(circular, view.shotFiredResource?.assetPath, shots);
        Add(circular, view.projectileResource?.assetPath, shots);
        Add(circular, view.delayedProjectileHitResource?.assetPath, hits);
        Add(circular, view.projectileHitResource?.assetPath, hits);
    }

    void AddSurvivor(TemplateId templateId)
    {
        var survivor = balance.GetSurvivor(templateId);
        Led.Add(survivor.view.resource.assetPath);
        var skill = balance.GetSurvivorSkill(survivor.session.survivorSkillId);
        if (balance.TryGetProjectile(skill.view.projectileId)?.meta is not { } projectile)
            return;

        // Firing and hitting are counted apart, so an effect used for both gets two instances.
        foreach (var effectId in new[] { projectile.shotFiredEffectId, projectile.projectileHitEffectId })
        {
            if (balance.TryGetEffect(effectId) is not { } effect)
                continue;

            Add(circular, effect.resource?.assetPath, 1);
            AddStatus(effect, 1);
            if (effect.createUIMessage)
                Add(circular, $"{Folder}UI/SkillIndicator_View.mould", 1);
            Add(circular, balance.TryGetEffect(effect.delayedDamageEffectTemplateId)?.resource?.assetPath, 1);
        }
    }

    void AddConsumable(TemplateId templateId)
    {
        var consumable = balance.GetConsumable(templateId);
        var effect = balance.GetEffect(consumable.effectId);
        AddStatus(effect, AFew);
        Add(circular, effect.resource?.assetPath, 1);
        Add(growing, consumable.draggingEffectResource?.assetPath, 1);
    }

    void AddStatus(EffectBalanceValues effect, int count)
    {
        // The type is part of the asset path: an effect type X asks for Status_X_FX. An effect
        // without a type adds nothing.
        if (effect.statusEffect?.effectType is { Length: > 0 } type)
            Add(circular, $"{Folder}Views/StatusFX/Status_{type}_FX.mould", count);
    }

    /// <summary>
    /// Both Of methods end with this, for views that depend on no unit, survivor or consumable.
    /// </summary>
    void AddFixedItems()
    {
        Add(circular, $"{Folder}UI/DraggedSurvivorUI_New.mould", 1);
        Add(growing, $"{Folder}UI/HealthBarBuildingUI.mould", AFew);
        Add(growing, $"{Folder}Fx/Destroyed_Fx.mould", AFew);
    }
}
