/*
 * These views show the state of a running night: its phase, auto-defend, the kill count, the main
 * target's health and the defeat screen. Each registers its listeners in Initialize and turns
 * callbacks into view values. The phase view ignores what the callbacks carry and reads everything
 * again from Core, while the others mostly store the value they are handed. Requests go the other
 * way, as actions, and the views change when the state answers. EntityIdService finds the main
 * target and buildings for the health view and for other callers.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Command;
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Statistics;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The phases of a night: waiting for the player's word, the fight, and what comes after.</summary>
public sealed class HUDNightUIBehaviour : UIListenerBaseBehaviour, INightSpawningStartContextStateListener
{
    public BoolViews hasNightViews = new();
    public TemplateIdViews nightViews = new();
    public BoolViews isWaitingViews = new();
    public BoolViews isFightingViews = new();
    public BoolViews isUndecidedViews = new();
    public BoolViews isWonViews = new();

    public void IsNightSpawningStartChanged(bool newValue) => ShowPhase();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNightContextStateListener(new NightWatch(_ => ShowPhase()));
        listener.AddNightSpawningStartContextStateListener(this);
        new OutcomeWatcher(ShowPhase).ListenOn(listener);
        // Shows the present state at once, without waiting for a first change.
        ShowPhase();
    }

    /// <summary>
    /// Waiting and fighting both need an undecided night and differ in IsNightSpawningStart, so
    /// they are never true together. After a win, for example, undecided, waiting and fighting are
    /// all false and isWonViews is true.
    /// </summary>
    void ShowPhase()
    {
        var isUndecided = Core is { HasNight: true, HasWin: false, HasDefeat: false };
        hasNightViews.Value = Core.HasNight;
        // Without a night there is no ID to read, so nightViews keeps the last one.
        if (Core.HasNight)
            nightViews.Value = new(Core.Night.ID.value);
        isUndecidedViews.Value = isUndecided;
        isWaitingViews.Value = isUndecided && !Core.IsNightSpawningStart;
        isFightingViews.Value = isUndecided && Core.IsNightSpawningStart;
        isWonViews.Value = Core.HasWin;
    }
}

public sealed class AutoDefendUI : UIListenerBaseBehaviour, IAutoDefendContextStateListener
{
    public BoolViews AutoDefendEnabeldViews = new();

    /// <summary>
    /// Missing auto-defend counts as off, so the first toggle asks for on. The view isn't touched
    /// here: it follows in AutoDefendChanged.
    /// </summary>
    public void ToggleAutoDefend() => NewAction().AddAutoDefendAction(!(Core.HasAutoDefend && Core.AutoDefend.Enabled));

    public void AutoDefendChanged(bool newEnabled) => AutoDefendEnabeldViews.Value = newEnabled;

    public void AutoDefendRemoved() => AutoDefendEnabeldViews.Clear();

    protected override void BeforeInitialize() => AutoDefendRemoved();

    protected override void Initialize(IListenerHandle listener) => listener.AddAutoDefendContextStateListener(this);
}

public sealed class KilledUnitCounterBehaviour : UIListenerBaseBehaviour, IKilledUnitCountContextStateListener
{
    public IntViews killedUnitCount = new();

    public void KilledUnitCountChanged(int newValue) => killedUnitCount.Value = newValue;

    /// <summary>
    /// The last count stays on show after the component is gone, until BeforeInitialize clears it.
    /// </summary>
    public void KilledUnitCountRemoved() { }

    protected override void BeforeInitialize() => killedUnitCount.Clear();

    protected override void Initialize(IListenerHandle listener) =>
        listener.AddKilledUnitCountContextStateListener(this);
}

/// <summary>The health of the building whose fall ends the night.</summary>
public sealed class MainBuildingHealthUIBehaviour
    : UIListenerBaseBehaviour,
        IMainTargetEventListener,
        IHealthStateListener,
        IMaxHealthStateListener
{
    const float DangerShare = 1 / 3f;

    public IntViews currentHealthViews = new();
    public IntViews maxHealthViews = new();
    public FloatViews shareViews = new();
    public TriggerViews damageTakenViews = new();

    /// <summary>In a night that can't be lost the damage stops here, though the attack goes on.</summary>
    public BoolViews isInDangerViews = new();

    /// <summary>
    /// The exact values are kept beside the rounded views, because each callback brings one of the
    /// two and the share needs both.
    /// </summary>
    float health;
    float maxHealth;

    /// <summary>
    /// The ids don't matter here, since FollowMainTarget asks Core for the present target.
    /// </summary>
    public void MainTargetAddedOrRemoved(ICollection<CoreEntityId> entityIds) => FollowMainTarget();

    public void HealthChanged(float newValue)
    {
        // Measured against the exact health, so a loss too small to change the rounded number
        // still triggers.
        if (newValue < health)
            damageTakenViews.Trigger();
        MainBuildingChanged(newValue, maxHealth);
    }

    public void HealthRemoved() { }

    public void MaxHealthChanged(float newValue) => MainBuildingChanged(health, newValue);

    public void MaxHealthRemoved() { }

    /// <summary>
    /// Rounding up keeps a living building from showing 0: a health of 0.4 is shown as 1. With 30
    /// of 100 the share is 0.3, which is in danger, and with 40 of 100 it is not.
    /// </summary>
    public void MainBuildingChanged(float newHealth, float newMaxHealth)
    {
        (health, maxHealth) = (Math.Max(0, newHealth), newMaxHealth);
        currentHealthViews.Value = (int)MathF.Ceiling(health);
        maxHealthViews.Value = (int)MathF.Ceiling(maxHealth);
        // While no maximum is known the share is 1, which avoids a division by zero and a false
        // alarm.
        shareViews.Value = maxHealth > 0 ? health / maxHealth : 1;
        // A share of 0 is not danger any more, because the building has fallen.
        isInDangerViews.Value = shareViews.Value is > 0 and <= DangerShare;
    }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddMainTargetEventListener(this);
        FollowMainTarget();
    }

    /// <summary>
    /// The target can change while this view listens, so the listeners are replaced and not added.
    /// Without a target they are taken off, and the last values stay on show.
    /// </summary>
    void FollowMainTarget()
    {
        if (EntityIdService.HasMainTarget)
        {
            listener?.ReplaceMaxHealthStateListener(EntityIdService.GetMainTarget(), this);
            listener?.ReplaceHealthStateListener(EntityIdService.GetMainTarget(), this);
        }
        else
        {
            listener?.TryRemoveMaxHealthStateListener();
            listener?.TryRemoveHealthStateListener();
        }
    }
}

public sealed class DefeatUIBehaviour
    : UIListenerBaseBehaviour,
        IDefeatContextStateListener,
        IRestartNightResponseCommandGroupEventListener,
        IGameOverResponseCommandGroupEventListener
{
    public TriggerViews defeatViews = new();
    public BoolViews isDefeatedViews = new();
    public BoolViews isMainBuildingDestroyedViews = new();
    public BoolViews receivedRestartNightResponseViews = new();
    public BoolViews receivedGameOverResponseViews = new();

    /// <summary>
    /// The trigger fires once for each call, while the two flags hold until DefeatRemoved.
    /// </summary>
    public void DefeatChanged(NightId newNightId, NightTypes newNightType)
    {
        defeatViews.Trigger();
        isDefeatedViews.Value = isMainBuildingDestroyedViews.Value = true;
    }

    /// <summary>
    /// Clears the responses along with the defeat, so that answers to one defeat don't show at the
    /// next. BeforeInitialize uses it as the reset too.
    /// </summary>
    public void DefeatRemoved() =>
        Views.Clear(
            isDefeatedViews,
            isMainBuildingDestroyedViews,
            receivedRestartNightResponseViews,
            receivedGameOverResponseViews
        );

    public void RestartNightResponseCommandAdded(
        CommandEntityId entityId,
        RestartNightResponseCommandComponent component
    ) => receivedRestartNightResponseViews.Value = true;

    /// <summary>
    /// Left empty on purpose of the flag: the response stays on show after its command is gone,
    /// until DefeatRemoved clears it.
    /// </summary>
    public void RestartNightResponseCommandRemoved(
        CommandEntityId entityId,
        RestartNightResponseCommandComponent component
    ) { }

    public void GameOverResponseCommandAdded(CommandEntityId entityId, GameOverResponseCommandComponent component) =>
        receivedGameOverResponseViews.Value = true;

    public void GameOverResponseCommandRemoved(CommandEntityId entityId, GameOverResponseCommandComponent component) { }

    protected override void BeforeInitialize() => DefeatRemoved();

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddDefeatContextStateListener(this);
        listener.AddRestartNightResponseCommandGroupEventListener(this);
        listener.AddGameOverResponseCommandGroupEventListener(this);
    }
}

public static class EntityIdService
{
    public static bool HasMainTarget => Core.MainTargetEntity is not null;

    /// <summary>
    /// Throws without a target, so ask HasMainTarget first, as FollowMainTarget does.
    /// </summary>
    public static CoreEntityId GetMainTarget() =>
        (Core.MainTargetEntity ?? throw new InvalidOperationException("There is no main target.")).id;

    /// <summary>
    /// The main target need not be the main building. If it is something else, or there is none,
    /// the buildings are searched, and the result may be empty.
    /// </summary>
    public static CoreEntityId GetMainBuilding() =>
        Core.MainTargetEntity is { } target && IsOfClass(target, BuildingClass.MainBuilding)
            ? target.id
            : GetBuildingOfClass(BuildingClass.MainBuilding);

    /// <summary>Empty if the village has none.</summary>
    public static CoreEntityId GetBuildingOfClass(BuildingClass buildingClass) =>
        Core.GetGroup(CoreMatcher.Building).FirstOrDefault(building => IsOfClass(building, buildingClass))?.id
        ?? default;

    /// <summary>
    /// IsBuilding is tested first, since a main target may be no building and the template is read
    /// only from one.
    /// </summary>
    static bool IsOfClass(CoreEntity entity, BuildingClass buildingClass) =>
        entity.IsBuilding && entity.BuildingTemplate.BuildingClass == buildingClass;
}
