namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Leaves a pooled effect where its object stands. The effect outlives the object.</summary>
public sealed class TriggerViewSpawn : TriggerView, ISpawningView
{
    public Template? Item { get; set; }
    public float Time { get; set; } = 1.5f;

    /// <summary>The scale of the effect.</summary>
    public float Size { get; set; } = 1;

    (SpawnType Spawn, DespawnType Despawn, float Time) ISpawningView.Rule =>
        (SpawnType.TransformPosition, DespawnType.DespawnAfterTime, Time);
    Spawner Spawner => field ??= new(this);

    public void OnReady(IAsyncResult<SceneObject> result) => Spawner.Arrive(result);

    void ISpawningView.OnDespawnBehaviourDespawn(OnDespawnBehaviour behaviour) => Spawner.Forget(behaviour);

    void ISpawningView.Spawned(SceneObject instance) => instance.Transform.LocalScale = new(Size, Size, 1);

    protected override void OnTrigger() => Spawner.Spawn(PooledTemplates.PathOf(Item!));
}
