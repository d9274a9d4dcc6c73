namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Destroys its object when none of the particle effects on or below it is alive.</summary>
public sealed class FxDestroyer : DioramaBehaviour
{
    readonly List<ParticleEffect> effects = [];

    protected override void OnStart() => GetInChildren(effects);

    protected override void OnUpdate()
    {
        if (!effects.Exists(static effect => effect.IsAlive))
            Destroy(SceneObject);
    }
}
