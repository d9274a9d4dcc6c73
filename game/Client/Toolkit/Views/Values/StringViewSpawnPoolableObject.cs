/*
 * Keeps a pooled object placed for the path in the view's text and leaves the work to one Spawner,
 * created with this view as its ISpawningView. A changed value first returns what is showing and
 * then spawns the new path. Rule offers the placing, despawning and time settings, while the two
 * public callbacks pass their events on to the Spawner.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Places the pooled object whose path is its text.</summary>
public sealed class StringViewSpawnPoolableObject : StringView, ISpawningView
{
    public SpawnType spawnType;
    public DespawnType despawnType;
    public float time;

    readonly Spawner spawner;

    public StringViewSpawnPoolableObject() => spawner = new(this);

    // Both enumerations have the numbers of their namesakes for flags.
    public enum SpawnType
    {
        /// <summary>
        /// Rule casts these by number, so the order matters: TransformChild is 3 and must stay 3 in
        /// Diorama.SpawnType too.
        /// </summary>
        ZeroPosition,
        TransformPosition,
        TransformPositionAndRotation,
        TransformChild,
    }

    public enum DespawnType
    {
        DontDespawn,
        DespawnOnFalse,
        DespawnAfterTime,
    }

    [SceneField("transform")]
    public new Transform Transform
    {
        get => field = Found(field);
        set;
    }

    (Diorama.SpawnType Spawn, Diorama.DespawnType Despawn, float Time) ISpawningView.Rule =>
        ((Diorama.SpawnType)spawnType, (Diorama.DespawnType)despawnType, time);

    public void OnReady(IAsyncResult<SceneObject> result) => spawner.Arrive(result);

    public void OnDespawnBehaviourDespawn(OnDespawnBehaviour behaviour) => spawner.Forget(behaviour);

    protected override IProgressResult? OnValueChanged()
    {
        // Comes before the check for empty text, so clearing the text also takes the old object
        // away.
        if (spawner.IsShowing)
            spawner.ReturnAll();
        if (string.IsNullOrEmpty(RawValue))
            return null;
        if (Singletons.AsyncPool is null)
            Log.Exception(
                new InvalidOperationException(
                    $"Singletons.AsyncPool is still null for asset at path: {Value} on Behaviour {this}"
                )
            );
        return spawner.Spawn(Value);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // No later value change will return what is still placed, so it has to happen here.
        spawner.ReturnAll();
    }
}
