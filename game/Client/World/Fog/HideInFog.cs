namespace Murk;

/// <summary>Hides the renderer, graphic and canvas of its object while that stands in fog.</summary>
public sealed class HideInFog : DioramaBehaviour
{
    public float minFogStrength = 0.2f;

    protected override void OnUpdate()
    {
        var isSeen = FogOfWar.current?.IsInFog(Transform.Position, minFogStrength) != true;
        Get<Renderer>()?.Enabled = isSeen;
        Get<Graphic>()?.Enabled = isSeen;
        Get<Canvas>()?.Enabled = isSeen;
    }
}
