namespace Parley.Tests;

/// <summary>An engine without a window, with the facade awake in it.</summary>
sealed class ParleyRun : IDisposable
{
    /// <param name="environment">Who answers.</param>
    /// <param name="settings">The backends' addresses.</param>
    /// <param name="dataFolder">One that outlives the run; null for a new one.</param>
    public ParleyRun(
        ParleyEnvironment environment = ParleyEnvironment.LocalTest,
        ParleySettings? settings = null,
        string? dataFolder = null
    )
    {
        Host = new(HostOptions.Headless() with { DataFolder = dataFolder });
        ParleySettings.SetInstance(settings ?? new());
        Connect = new SceneObject("Parley").Add(new ParleyConnectInternal { environment = environment });
    }

    public EngineHost Host { get; }
    public ParleyConnectInternal Connect { get; }

    /// <summary>Makes a request and runs frames until it calls back.</summary>
    public T Ask<T>(Action<Action<T>> request)
    {
        var answers = new List<T>();
        request(answers.Add);
        Host.RunUntil(() => answers.Count > 0);
        return Assert.Single(answers);
    }

    public void Dispose() => Host.Dispose();
}
