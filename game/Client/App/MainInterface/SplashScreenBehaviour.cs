/*
 * Plays a list of logos in turn, then announces the end. OnEnable subscribes to each logo and
 * starts the first, and each logo's end calls StartNextAnimation. When the list runs out, Done is
 * invoked and the object is switched off, which destroys it through OnDisable.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Wakes its logos one after the other, and removes itself after the last.</summary>
public sealed class SplashScreenBehaviour : DioramaBehaviour
{
    public List<Animator> logoAnimators = [];

    int current;

    /// <summary>
    /// The listeners live in a service of the engine host, so subscribing needs no instance of this
    /// screen.
    /// </summary>
    public static event Action OnSplashScreenDone
    {
        add => EngineHost.Current.Service<Listeners>().Done.Add(value);
        remove => EngineHost.Current.Service<Listeners>().Done.Remove(value);
    }

    protected override void OnEnable()
    {
        // StartNextAnimation counts up before it reads, so -1 leads to logo 0. An empty list goes
        // straight to the end.
        current = -1;
        foreach (var logo in logoAnimators)
            logo.Get<SplashScreenAnimationDoneBehaviour>()!.OnSplashScreenDone += StartNextAnimation;
        StartNextAnimation();
    }

    protected override void OnDisable() => Destroy(SceneObject);

    void StartNextAnimation()
    {
        if (++current < logoAnimators.Count)
        {
            logoAnimators[current].SceneObject.SetActive(true);
            return;
        }

        Host.Service<Listeners>().Done.Invoke();
        SceneObject.SetActive(false);
    }

    sealed class Listeners
    {
        public SceneEvent Done { get; } = new();
    }
}

public sealed class SplashScreenAnimationDoneBehaviour : DioramaBehaviour
{
    public event Action? OnSplashScreenDone;

    /// <summary>Called by a logo's animation at its end.</summary>
    public void AnimationDone() => OnSplashScreenDone?.Invoke();
}
