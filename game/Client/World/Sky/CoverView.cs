namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Keeps the particle effect on its object over all that the main camera sees, while its particles stay put.</summary>
public sealed class CoverView : DioramaBehaviour
{
    public float margin = 2;

    protected override void OnEnable() => OnUpdate();

    protected override void OnUpdate()
    {
        if (Camera.Main?.VisibleArea.Grow(margin) is not { } area)
            return;

        Transform.Position = new(area.Center, 0);
        Get<ParticleEffect>()?.Area = area.Size;
    }
}
