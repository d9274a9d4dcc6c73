/*
 * Drives the life of a host's behaviours and scenes. A behaviour that becomes active is enlisted:
 * it waits for its start, if its class has one, and joins the lists for the callbacks its class
 * overrides. Update and LateUpdate first start what is waiting, then run their list. Destruction
 * goes through a queue with due times, which RemoveDestroyed works off, or happens at once when a
 * scene is unloaded.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace DioramaEngine;

/// <summary>A host's scenes, the behaviours that are updated, and what waits to be destroyed.</summary>
sealed class ObjectRegistry
{
    static readonly ConcurrentDictionary<Type, ClassTraits> traitsByClass = new();

    readonly EngineHost host;
    readonly List<DioramaBehaviour> unstarted = [];
    readonly UpdateList updates = new(Callback.Update);
    readonly UpdateList lateUpdates = new(Callback.LateUpdate);
    readonly UpdateList guis = new(Callback.Gui);
    readonly List<(EngineObject Target, double Due)> doomed = [];

    public ObjectRegistry(EngineHost host)
    {
        this.host = host;
        ActiveScene = LastingScene;
        Scenes = [LastingScene];
    }

    /// <summary>The scene that is never unloaded. It is the active scene until another one is loaded.</summary>
    public Scene LastingScene { get; } = new("Lasting");
    public Scene ActiveScene { get; set; }
    public List<Scene> Scenes { get; }

    /// <summary>Rises whenever an object gets another place in the tree.</summary>
    public int TreeVersion { get; set; }

    public void Enlist(DioramaBehaviour behaviour)
    {
        var traits = TraitsOf(behaviour);
        // A class without its own OnStart counts as started at once. HasStarted also keeps a
        // behaviour that is enabled again from starting twice.
        if (traits.Starts && !behaviour.HasStarted)
            InsertByRunOrder(behaviour, traits.RunOrder);
        else
            behaviour.HasStarted = true;
        if (traits.Updates)
            updates.Add(behaviour, traits.RunOrder);
        if (traits.LateUpdates)
            lateUpdates.Add(behaviour, traits.RunOrder);
        if (!traits.DrawsGui)
            return;
        host.Service<GuiPass>();
        guis.Add(behaviour, traits.RunOrder);
    }

    /// <summary>
    /// Leaves the behaviour in the start queue, if it is there; StartNewBehaviours passes over what
    /// is inactive by then.
    /// </summary>
    public void Delist(DioramaBehaviour behaviour)
    {
        updates.Remove(behaviour);
        lateUpdates.Remove(behaviour);
        guis.Remove(behaviour);
    }

    public void Update()
    {
        StartNewBehaviours();
        updates.Run();
    }

    // Runs the late updates. Behaviours that were made during this frame's updates start here, so that they aren't
    // drawn before their start.
    public void LateUpdate()
    {
        StartNewBehaviours();
        lateUpdates.Run();
    }

    public void DrawGui() => guis.Run();

    public void DestroyLater(EngineObject target, float delay) => doomed.Add((target, host.Time.Now + delay));

    /// <summary>
    /// Kept entries move to the front while the loop runs, and the tail is cut off. With three
    /// entries of which only the second is due, the third moves to index 1 and one is removed. The
    /// count is read anew each round, so what a teardown adds is looked at in the same pass.
    /// </summary>
    public void RemoveDestroyed()
    {
        var kept = 0;
        for (var i = 0; i < doomed.Count; i++)
        {
            var entry = doomed[i];
            if (entry.Due <= host.Time.Now + FrameTime.Tolerance)
                EngineObject.DestroyNow(entry.Target);
            else if (!entry.Target.IsDestroyed)
                doomed[kept++] = entry;
        }
        doomed.RemoveRange(kept, doomed.Count - kept);
    }

    public void Unload(Scene scene)
    {
        // Chosen before the teardown, so callbacks on destruction already see the new active
        // scene.
        if (scene == ActiveScene)
            ActiveScene = Scenes.LastOrDefault(other => other != scene) ?? LastingScene;
        foreach (var root in scene.Roots.ToArray())
            EngineObject.DestroyNow(root.SceneObject);
        scene.IsLoaded = false;
        Scenes.Remove(scene);
    }

    public void DestroyAll()
    {
        while (Scenes.Count > 0)
            Unload(Scenes[^1]);
    }

    static ClassTraits TraitsOf(DioramaBehaviour behaviour) =>
        traitsByClass.GetOrAdd(behaviour.GetType(), static type =>
            new(
                type.GetCustomAttribute<RunOrderAttribute>()?.Order ?? 0,
                Overrides(type, "OnStart"),
                Overrides(type, "OnUpdate"),
                Overrides(type, "OnLateUpdate"),
                Overrides(type, "OnGui")
            )
        );

    /// <summary>
    /// Looks the callback up by name, so renaming one means changing its string too; otherwise the
    /// lookup gives null and this throws.
    /// </summary>
    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType
        != typeof(DioramaBehaviour);

    /// <summary>
    /// Searches from the end, so equal orders keep their sequence: order 0 put into 0, 0, 5 lands
    /// at index 2.
    /// </summary>
    void InsertByRunOrder(DioramaBehaviour behaviour, int order)
    {
        var at = unstarted.Count;
        while (at > 0 && TraitsOf(unstarted[at - 1]).RunOrder > order)
            at--;
        unstarted.Insert(at, behaviour);
    }

    /// <summary>
    /// Works on a copy, as OnStart may enlist more behaviours; these form the next batch, and the
    /// loop goes on until none wait. Run order holds only within a batch.
    /// </summary>
    void StartNewBehaviours()
    {
        while (unstarted.Count > 0)
        {
            using var batch = new Snapshot<DioramaBehaviour>(unstarted);
            unstarted.Clear();
            foreach (var behaviour in batch.Items)
            {
                if (!behaviour.IsActiveAndEnabled || behaviour.HasStarted)
                    continue;
                // Set before the call, so that disabling and enabling within OnStart doesn't queue
                // it again.
                behaviour.HasStarted = true;
                behaviour.Call(Callback.Start);
            }
        }
    }

    sealed record ClassTraits(int RunOrder, bool Starts, bool Updates, bool LateUpdates, bool DrawsGui);
}
