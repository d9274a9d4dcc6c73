using Wrenfield.Dunmarrow.Diorama.Listener.Core;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The health of the building whose fall ends the night: as numbers for views, and as events for state graphs.</summary>
public sealed class MainBuildingHealthUIBehaviour
    : UIListenerBaseBehaviour,
        IMainTargetEventListener,
        IDamageTargetListener,
        IHealthStateListener,
        IMaxHealthStateListener
{
    const float DangerShare = 1 / 3f;
    const float SideSeconds = 4;

    // The building counts as attacked for this long after a hit, because attackers pause between two blows and take
    // each other's place.
    const float AttackSeconds = 3;
    const string HealthEvent = "InflictDamage";
    const string MaxHealthEvent = "Set_Max_HP";
    const string BarEvent = "refresh";

    /// <summary>The sides as the board counts angles: from +x towards +y.</summary>
    static readonly (string TextKey, Int2 Way)[] sides =
    [
        ("Side_East", new(1, 0)),
        ("Side_North", new(0, 1)),
        ("Side_West", new(-1, 0)),
        ("Side_South", new(0, -1)),
    ];

    public StateGraphFSM? stateGraphCurrentHP;
    public StateGraphFSM? stateGraphMaxHP;
    public StateGraphFSM? stateGraphHPBar;
    public IntViews currentHealthViews = new();
    public IntViews maxHealthViews = new();
    public FloatViews shareViews = new();
    public TriggerViews damageTakenViews = new();

    /// <summary>The text key of the side from which the home is attacked.</summary>
    public StringViews attackedSideViews = new();

    /// <summary>
    /// Whether a guard on another side has nothing to shoot at, and the attacked one has a free post for him.
    /// </summary>
    public BoolViews isGuardFreeViews = new();

    /// <summary>
    /// Whether the building is attacked while little health is left. In a night that can't be lost the damage stops
    /// there, though the attack goes on.
    /// </summary>
    public BoolViews isInDangerViews = new();

    readonly float[] damageBySide = new float[sides.Length];

    /// <summary>The part of it that was done while nobody stood on that side.</summary>
    readonly float[] unguardedDamage = new float[sides.Length];
    float health;
    float maxHealth;
    float sideStaysUntil;
    float attackedUntil;

    public void MainTargetAddedOrRemoved(ICollection<CoreEntityId> entityIds) => FollowMainTarget();

    public void DamageAdded(CoreEntityId entityId, DamageComponent component)
    {
        var core = ViewContexts.Core;
        if (
            core.MainTargetEntity is not { HasTransform: true } home
            || core.TryGetEntityWithId(component.InstigatorEntityId)
                is not { IsUnit: true, HasTransform: true } attacker
        )
            return;

        var side = SideOf(attacker);
        damageBySide[side] += component.Value.damage;
        if (IsUnguarded())
            unguardedDamage[side] += component.Value.damage;
        var worst = Array.IndexOf(damageBySide, damageBySide.Max());
        ViewContexts.UI.ReplaceMostDamagedHomeSide(
            sides[worst].TextKey,
            sides[worst].Way,
            newWasUnguarded: unguardedDamage[worst] > damageBySide[worst] / 2
        );

        // Each hit may come from another side. The player needs time to read one.
        if (Time.Now < sideStaysUntil)
            return;

        attackedSideViews.Value = sides[side].TextKey;
        isGuardFreeViews.Value =
            core.GetGroup(SurvivorSpotService.IdleSurvivors)
                .Any(guard => core.SpotOf(guard) is { HasTransform: true } spot && SideOf(spot) != side)
            && core.GetGroup(SurvivorSpotService.SafeSpots)
                .Any(spot => spot.HasTransform && core.OccupantOf(spot) is null && SideOf(spot) == side);
        sideStaysUntil = Time.Now + SideSeconds;

        bool IsUnguarded() =>
            core.GetGroup(CoreMatcher.AllOf(CoreMatcher.SurvivorSpot, CoreMatcher.Transform))
                .Where(post => SideOf(post) == side)
                .All(post => core.OccupantOf(post) is null);

        int SideOf(CoreEntity entity)
        {
            var quarter = (entity.Transform.Value.Position - home.Transform.Value.Position).ToRadians() * 2 / MathF.PI;
            return ((int)MathF.Round(quarter) + sides.Length) % sides.Length;
        }
    }

    public void DamageRemoved(CoreEntityId entityId, DamageComponent component) { }

    public void HealthChanged(float newValue)
    {
        if (newValue < health)
        {
            attackedUntil = Time.Now + AttackSeconds;
            damageTakenViews.Trigger();
        }
        Show(newValue, maxHealth);
        stateGraphCurrentHP?.SendWhenRunning(HealthEvent);
        stateGraphHPBar?.SendWhenRunning(BarEvent);
    }

    public void HealthRemoved() { }

    public void MaxHealthChanged(float newValue)
    {
        Show(health, newValue);
        stateGraphMaxHP?.SendWhenRunning(MaxHealthEvent);
        stateGraphHPBar?.SendWhenRunning(BarEvent);
    }

    public void MaxHealthRemoved() { }

    public void MainBuildingChanged(float newHealth, float newMaxHealth)
    {
        Show(newHealth, newMaxHealth);
        stateGraphHPBar?.SendWhenRunning(BarEvent);
        stateGraphCurrentHP?.SendWhenRunning(HealthEvent);
        stateGraphMaxHP?.SendWhenRunning(MaxHealthEvent);
    }

    protected override void Initialize(IListenerHandle listener)
    {
        // The health that the last night left must not count as a hit in this one.
        (health, attackedUntil, sideStaysUntil) = (0, 0, 0);
        Array.Clear(damageBySide);
        Array.Clear(unguardedDamage);
        listener.AddMainTargetEventListener(this);
        FollowMainTarget();
    }

    protected override void OnUpdate()
    {
        if (
            ViewContexts.Core.MainTargetEntity is { } home
            && ViewContexts.Core.GetEntitiesWithAimTarget(home.id).Count > 0
        )
            attackedUntil = Time.Now + AttackSeconds;
        isInDangerViews.Value = shareViews.Value is > 0 and <= DangerShare && Time.Now < attackedUntil;
    }

    void Show(float newHealth, float newMaxHealth)
    {
        (health, maxHealth) = (Math.Max(0, newHealth), newMaxHealth);
        StateGraphGlobals.Set("MB_HP_Current", health);
        StateGraphGlobals.Set("MB_Max_HP", maxHealth);
        currentHealthViews.Value = (int)MathF.Ceiling(health);
        maxHealthViews.Value = (int)MathF.Ceiling(maxHealth);
        shareViews.Value = maxHealth > 0 ? health / maxHealth : 1;
    }

    void FollowMainTarget()
    {
        if (EntityIdService.HasMainTarget)
        {
            listener?.ReplaceMaxHealthStateListener(EntityIdService.GetMainTarget(), this);
            listener?.ReplaceHealthStateListener(EntityIdService.GetMainTarget(), this);
            listener?.ReplaceDamageTargetListener(EntityIdService.GetMainTarget(), this);
        }
        else
        {
            listener?.TryRemoveMaxHealthStateListener();
            listener?.TryRemoveHealthStateListener();
            listener?.TryRemoveDamageTargetListener();
        }
    }
}
