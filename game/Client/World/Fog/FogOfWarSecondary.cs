namespace Murk;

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
