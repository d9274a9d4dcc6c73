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

public sealed class FogOfWarEvents : DioramaBehaviour
{
    public float minFogStrength = 0.2f;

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

/// <summary>Shows the fog in the picture of a further camera, which is on its object.</summary>
public sealed class FogOfWarSecondary : DioramaBehaviour, IDrawSource
{
    void IDrawSource.Draw(DrawList list, Camera? camera)
    {
        if (camera?.SceneObject == SceneObject)
            FogOfWar.current?.RenderFog(list, camera);
    }

    protected override void OnEnable() => Stage.Current.Sources.Add(this);

    protected override void OnDisable() => Stage.Current.Sources.Remove(this);
}
