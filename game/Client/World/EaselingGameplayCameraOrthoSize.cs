using Ease = DioramaEngine.Ease;

namespace Wrenfield.Dunmarrow.Diorama;

public enum TweenIdType
{
    None,
    Text,
    Tag,
    SceneObject,
}

public enum SelectedEase
{
    EaseType,
    AnimationCurve,
}

public static class EaselingExtensionOrthoSize
{
    /// <summary>Zooms the camera from where it is to that size.</summary>
    public static Tween DOOrthoSize(this TouchCamera target, float endValue, float duration) =>
        Tween.Value(() => target.Zoom, value => target.Zoom = value, endValue, duration).SetTarget(target);
}

/// <summary>Zooms the main camera.</summary>
public sealed class EaselingGameplayCameraOrthoSize : StateAction
{
    public float to;

    /// <summary>Whether the target counts from the zoom at the start.</summary>
    public bool setRelative;

    /// <summary>The duration in seconds.</summary>
    public float duration;

    /// <summary>Whether the duration is a speed instead.</summary>
    public bool setSpeedBased;
    public float startDelay;

    /// <summary>Whether the camera jumps to the target and comes back to the zoom at the start.</summary>
    public bool playInReverse;
    public bool setReverseRelative;
    public string? startEvent;

    /// <summary>The event that is sent at the end. Without one, the action is finished then.</summary>
    public string? finishEvent;

    /// <summary>Whether the state goes on without waiting for the end.</summary>
    public bool finishImmediately;
    public TweenIdType tweenIdType;
    public string stringAsId = "";
    public string tagAsId = "";
    public SelectedEase selectedEase;
    public Ease easeType = Ease.Linear;
    public Curve? animationCurve;

    /// <summary>How often the zoom is repeated; below 0 for ever.</summary>
    public int loops;
    public LoopKind loopType;

    /// <summary>Whether the zoom goes on while the game is paused.</summary>
    public bool isIndependentUpdate;
    public bool debugThis;

    // A graph may set these, to no effect: the engine advances all tweens at one time and never uses one twice.
    public bool autoKillOnCompletion = true,
        recyclable;
    public string? updateType;

    public override void OnEnter()
    {
        var camera = Camera.Main!.Get<TouchCamera>()!;
        var tweener = (playInReverse ? Return(camera) : camera.DOOrthoSize(to, duration).SetRelative(setRelative))
            .SetSpeedBased(setSpeedBased)
            .SetId(FindId(camera))
            .SetDelay(startDelay)
            .SetLoops(loops, loopType)
            .SetUnscaled(isIndependentUpdate);
        if (selectedEase == SelectedEase.AnimationCurve && animationCurve is not null)
            tweener.SetEase(animationCurve);
        else
            tweener.SetEase(easeType);
        if (startEvent is not null)
            tweener.OnStart(() => Machine.Send(startEvent));
        if (!finishImmediately)
            tweener.OnComplete(End);

        if (debugThis)
        {
            Log.Info(
                $"SceneObject [{Owner.Name}] FSM [{Machine.GraphName}]  State [{State.Name}] - Easeling Camera Ortho Size - SUCCESS!"
            );
        }
        if (finishImmediately)
            Finish();
    }

    Tween Return(TouchCamera camera)
    {
        var home = camera.Zoom;
        camera.Zoom = setReverseRelative ? home + to : to;
        return camera.DOOrthoSize(home, duration);
    }

    object? FindId(TouchCamera camera) =>
        tweenIdType switch
        {
            TweenIdType.SceneObject => camera.SceneObject,
            TweenIdType.Tag when tagAsId.Length > 0 => tagAsId,
            TweenIdType.Text when stringAsId.Length > 0 => stringAsId,
            _ => null,
        };

    void End()
    {
        if (finishEvent is not null)
            Machine.Send(finishEvent);
        else
            Finish();
    }
}
