namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Hides a particle effect while the canvas groups around it are transparent.</summary>
public sealed class ParticleSystemCanvasGroupEnabler : DioramaBehaviour, IUpdatable
{
    /// <summary>
    /// Whether only <see cref="CanvasGroup"/> counts, instead of all that lie around the effect.
    /// </summary>
    public bool UseSpecificCanvasGroup;
    public CanvasGroup? CanvasGroup;

    public bool IsCanvasGroupActive() =>
        UseSpecificCanvasGroup && Alive(CanvasGroup) is { } specific
            ? specific.Alpha > 0
            : DioramaEngine.CanvasGroup.IsSeen(Transform);

    void IUpdatable.DoUpdate() => Get<ParticleEffect>()?.Visible = IsCanvasGroupActive();

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);
}
