/*
 * Keeps its object invisible for delay seconds after enabling, then fades it in and shrinks it
 * from fromScale to 1 within 0.28 seconds, playing the sound, if one is named, on landing.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Lets its object fall into place like a stamp, some time after it is enabled.</summary>
public sealed class StampIn : DioramaBehaviour
{
    const float Seconds = 0.28f;

    public float delay;
    public float fromScale = 2.4f;
    public string sound = "";
    public float pitch = 1;

    float startedAt;
    bool hasLanded;

    CanvasGroup Group => field ??= SceneObject.GetOrAdd<CanvasGroup>();

    protected override void OnEnable()
    {
        (startedAt, hasLanded) = (Time.UnscaledNow + delay, false);
        Group.Alpha = 0;
    }

    protected override void OnUpdate()
    {
        if (hasLanded)
            return;

        // Clamping holds the share at 0 during the delay and makes it exactly 1 at the end, which
        // the landing test relies on.
        var share = Math.Clamp((Time.UnscaledNow - startedAt) / Seconds, 0, 1);
        Group.Alpha = share;
        Transform.LocalScale = new(float.Lerp(fromScale, 1, Ease.InQuad.Apply(share)));
        hasLanded = share == 1;
        if (hasLanded && sound != "")
            Audio.Play(sound, pitch: pitch);
    }
}
