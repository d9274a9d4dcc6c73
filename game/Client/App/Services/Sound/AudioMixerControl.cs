namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes sounds quieter as the camera zooms out.</summary>
public sealed class AudioMixerControl : DioramaBehaviour
{
    /// <summary>The volume in decibels when the camera sees twice as much as in its closest view.</summary>
    public float minAudio = -6;
    public float defaultTransitionTime = 0.1f;
    public string audioGroupVol = "";
    public string currentSnapshot = "";

    [SceneIgnore]
    public DioramaEngine.AudioMixer mixer = DioramaEngine.AudioMixer.Current;

    TouchCamera? camera;

    public void TransitionTo(string snapshotId) => TransitionTo(snapshotId, defaultTransitionTime);

    public void TransitionTo(string snapshotId, float transitionTime)
    {
        if (mixer.TransitionTo(snapshotId, transitionTime))
            currentSnapshot = snapshotId;
    }

    public void TransitionNow() => TransitionTo(currentSnapshot);

    protected override void OnUpdate()
    {
        camera = Alive(camera) ?? Camera.Main?.Get<TouchCamera>();
        if (camera is not null)
            mixer.SetFloat(audioGroupVol, minAudio * (camera.Zoom / camera.MinZoom - 1));
    }
}
