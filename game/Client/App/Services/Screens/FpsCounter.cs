/*
 * Smooths the frame time at each update and writes the label again when UpdateInterval has run
 * down. UpdateManager drives it, but only between OnEnable and OnDisable.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the smoothed frame rate while the interface asks for it.</summary>
public sealed class FpsCounter : DioramaBehaviour, IUpdatable
{
    const int YellowFps = 25;
    const int RedFps = 15;

    public float UpdateInterval = 1;
    public Label? textGo;

    float timeLeft;
    float deltaTime;

    public void DoUpdate()
    {
        var isShown = DioramaContexts.SharedInstance.UI.IsShowFps;
        textGo?.SceneObject.SetActive(isShown);
        if (textGo is null || !isShown)
            return;

        // Moves the mean a tenth of the way to the newest frame: from 0.020 s, a frame of 0.030 s
        // gives 0.021 s. One slow frame thus hardly shifts the rate.
        deltaTime += (Time.UnscaledDelta - deltaTime) * 0.1f;
        timeLeft -= Time.Delta;
        if (timeLeft > 0)
            return;

        var rate = 1 / deltaTime;
        textGo.Text = $"{rate:####} FPS ({deltaTime * 1000:0.0}ms)";
        // Red must be tested first, because a rate of 10 is also below YellowFps.
        textGo.Color = rate switch
        {
            < RedFps => new(1, 0, 0, 1),
            < YellowFps => new(1, 235 / 255f, 4 / 255f, 1),
            _ => new(0, 1, 0, 1),
        };
        timeLeft = UpdateInterval;
    }

    protected override void OnEnable() => UpdateManager.AddSafeUpdateListener(this);

    protected override void OnDisable() => UpdateManager.RemoveSafeUpdateListener(this);
}
