using EngineMixer = DioramaEngine.AudioMixer;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Publishes the mixer of its scene.</summary>
public sealed class DioramaAudioMixer : DioramaBehaviour
{
    [SceneIgnore]
    public EngineMixer? mixer = EngineMixer.Current;

    /// <summary>
    /// The published mixer or, until there is one, the engine's own: stored switches are set before the scene with the
    /// music is there.
    /// </summary>
    public static EngineMixer Instance => Published.Mixer ?? EngineMixer.Current;

    static Slot Published => EngineHost.Current.Service<Slot>();

    protected override void OnEnable() => Published.Mixer = mixer ?? Published.Mixer;

    sealed class Slot
    {
        public EngineMixer? Mixer { get; set; }
    }
}
