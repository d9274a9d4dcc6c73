/*
 * Tests the fog at its place each update and invokes an event only when the answer changes.
 */
namespace Murk;

public sealed class FogOfWarEvents : DioramaBehaviour
{
    public float minFogStrength = 0.2f;

    /// <summary>
    /// Starts false, so beginning in fog counts as entering.
    /// </summary>
    bool isInFog;

    public SceneEvent onFogEnter { get; } = new();
    public SceneEvent onFogExit { get; } = new();

    protected override void OnUpdate()
    {
        if (FogOfWar.current?.IsInFog(Transform.Position, minFogStrength) is not { } isNow || isNow == isInFog)
            return;

        isInFog = isNow;
        (isInFog ? onFogEnter : onFogExit).Invoke();
    }
}
