namespace Murk;

/// <summary>
/// Makes instances of a template at the origin, one after another, for scenes that try out the fog.
/// </summary>
public sealed class FogOfWarTestNeutralSpawner : DioramaBehaviour
{
    public Template template = null!;

    /// <summary>The seconds from one instance to the next.</summary>
    public float spawnSpeed = 1;
    public int maxSpawns = 10;

    float timer;
    int spawned;

    protected override void OnUpdate()
    {
        if ((timer += Time.Delta) <= spawnSpeed || spawned >= maxSpawns)
            return;

        var instance = template.Instantiate(Transform).Transform;
        (instance.Position, instance.EulerAngles) = (default, default);
        (timer, spawned) = (0, spawned + 1);
    }
}
