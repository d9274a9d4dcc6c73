namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Fires a trigger after some seconds of the simulation's time. Disabling drops it.</summary>
public sealed class TriggerAfterTime : ViewScenic, IUpdatable
{
    public float setupOnEnableWithTime;

    float? dueTime;

    public TriggerView TriggerView
    {
        get => field = Found(field);
        set;
    }

    static float? Now =>
        DioramaContexts.SharedInstance.Input is { HasSimulationTime: true } input ? input.SimulationTime.Value : null;

    public void SetUp(float time)
    {
        if (dueTime is null)
            UpdateManager.AddSafeUpdateListener(this);
        dueTime = (Now ?? 0) + time;
    }

    void IUpdatable.DoUpdate()
    {
        if (Now <= dueTime)
            return;
        Disarm();
        TriggerView.Trigger();
    }

    protected override void OnEnable()
    {
        if (setupOnEnableWithTime > 0)
            SetUp(setupOnEnableWithTime);
    }

    protected override void OnDisable() => Disarm();

    void Disarm()
    {
        dueTime = null;
        UpdateManager.RemoveSafeUpdateListener(this);
    }
}

/// <summary>Hides a particle effect while the canvas groups around it are transparent.</summary>
public sealed class ParticleSystemCanvasGroupEnabler : DioramaBehaviour, IUpdatable
{
    /// <summary>Only <see cref="CanvasGroup"/> counts.</summary>
    public bool UseSpecificCanvasGroup;
    public CanvasGroup? CanvasGroup;

    public bool IsCanvasGroupActive()
    {
        if (UseSpecificCanvasGroup && Alive(CanvasGroup) is { } specific)
            return specific.Alpha > 0;

        for (var at = Transform; at is not null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { } group && (group.Alpha <= 0 || group.IgnoreParentGroups))
                return group.Alpha > 0;
        }
        return true;
    }

    void IUpdatable.DoUpdate() => Get<ParticleEffect>()?.Visible = IsCanvasGroupActive();

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);
}

/// <summary>A behaviour of which each engine host has one, made at first use.</summary>
public abstract class DioramaSingleton<T> : DioramaBehaviour
    where T : DioramaSingleton<T>, new()
{
    /// <summary>Null once the application is quitting and has destroyed it.</summary>
    public static T? Instance
    {
        get
        {
            var slot = EngineHost.Current.Service<Slot>();
            if (Alive(slot.Instance) is null && !EngineApplication.IsQuitting)
            {
                var owner = new SceneObject($"{typeof(T).Name} Singleton");
                owner.KeepAcrossScenes();
                slot.Instance = owner.Add<T>();
            }
            return Alive(slot.Instance);
        }
    }

    /// <summary>Without making one.</summary>
    protected static T? Existing => EngineHost.CurrentOrNull?.Service<Slot>().Instance;

    sealed class Slot
    {
        public T? Instance { get; set; }
    }
}

/// <summary>Plays each night without a player: it calls the enemies and keeps the automatic defence on.</summary>
public sealed class DunmarrowSmokeTest : DioramaBehaviour
{
    const float CooldownSeconds = 0.5f;

    float actionCooldown;

    protected override void OnUpdate()
    {
        var contexts = DioramaContexts.SharedInstance;
        var core = contexts.Contexts.core;
        if (Time.UnscaledNow < actionCooldown)
            return;

        if (core is { HasNight: true, IsNightSpawningStart: false })
        {
            contexts.Contexts.command.CreateEntity().IsStartNightSpawnCommand = true;
            actionCooldown = Time.UnscaledNow + CooldownSeconds;
        }
        if (core.HasAutoDefend ? !core.AutoDefend.Enabled : core.HasNight)
            contexts.Action.CreateEntity().AddAutoDefendAction(true);
    }
}
