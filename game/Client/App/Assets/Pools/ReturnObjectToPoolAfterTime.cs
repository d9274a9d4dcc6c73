namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Gives an object back after some seconds of the simulation's time.</summary>
public sealed class ReturnObjectToPoolAfterTime : DioramaBehaviour, IUpdatable
{
    /// <summary>The seconds that a scene file asks for. Whoever sets it up decides.</summary>
    public float time;

    readonly Retainable<IAsyncResult<SceneObject>> result = new();
    SceneObject? instance;
    float disableTime;

    static float? Now =>
        DioramaContexts.SharedInstance.Input is { HasSimulationTime: true } input ? input.SimulationTime.Value : null;

    public void SetUp(SceneObject sceneObject, float time)
    {
        instance = sceneObject;
        StartTimer(time);
    }

    public void SetUp(IAsyncResult<SceneObject> loading, float time)
    {
        result.SetValue(loading, this);
        StartTimer(time);
    }

    /// <summary>Stops the timer, so that it gives nothing back.</summary>
    public void DisableTimer() => UpdateManager.RemoveSafeUpdateListener(this);

    public void DoUpdate()
    {
        if (Now <= disableTime)
            return;

        DisableTimer();
        if (TryReturnResult())
            return;

        var due = Alive(instance);
        instance = null;
        PoolRefactoringHelper.Return(due);
    }

    protected override void OnDisable()
    {
        DisableTimer();
        TryReturnResult();
    }

    void StartTimer(float seconds)
    {
        disableTime = (Now ?? 0) + seconds;
        DisableTimer();
        UpdateManager.AddSafeUpdateListener(this);
    }

    bool TryReturnResult()
    {
        if (result.Value is not { } held)
            return false;

        // Returning the object disables this behaviour, which must not return it again.
        result.Value = null;
        PoolRefactoringHelper.Return(held);
        held.Release(this);
        return true;
    }
}

/// <summary>Tells when its object is deactivated, as a pool does on taking it back.</summary>
public sealed class OnDespawnBehaviour : DioramaBehaviour
{
    public event Action<OnDespawnBehaviour>? OnDespawn;

    protected override void OnDisable()
    {
        if (!SceneObject.ActiveSelf)
            OnDespawn?.Invoke(this);
    }
}
