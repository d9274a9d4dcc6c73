namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    """
        CreateTapSettingsInitializeSystem
        MakeNewTouchesEligibleToBeATapSystem
        MarkReleasedTouchesAsATapIfEligibleSystem
        LongTapInputSystem
        MarkTouchesThatAreTooOldAsFailedTapSystem
        MarkTouchesThatHaveMovedTooFarAsFailedTapSystem
        """
)]
public sealed partial class TapFeature : Feature;

static class TapMeasures
{
    public static float HeldSeconds(this InputEntity touch) => touch.Touch.Time - touch.TouchStart.Time;

    public static bool HasLeftItsStart(this InputEntity touch, InputContext input)
    {
        var tolerance = input.TapSettings.TapMaxPositionTolerance;
        return Vector2.DistanceSquared(touch.TouchStart.ScreenPosition, touch.Touch.ScreenPosition)
            > tolerance * tolerance;
    }
}

sealed class CreateTapSettingsInitializeSystem(InputContext input, TapSettings settings) : IInitializeSystem
{
    public void Initialize() =>
        input.ReplaceTapSettings(settings.tapMaxTime, settings.tapMaxPositionTolerance, settings.longTapTime);
}

sealed class MakeNewTouchesEligibleToBeATapSystem(InputContext input) : TouchSystem(input, InputMatcher.TouchStart)
{
    protected override void ExecuteOnEach(InputEntity touch) => touch.IsPossibleTap = true;
}

sealed class MarkReleasedTouchesAsATapIfEligibleSystem(InputContext input)
    : TouchSystem(input, InputMatcher.TouchEnd, InputMatcher.PossibleTap)
{
    protected override void ExecuteOnEach(InputEntity touch) => touch.IsTap = true;
}

abstract class PossibleTapSystem(InputContext input)
    : TouchSystem(input, InputMatcher.Touch, InputMatcher.TouchStart, InputMatcher.PossibleTap);

sealed class LongTapInputSystem(InputContext input) : PossibleTapSystem(input)
{
    protected override void ExecuteOnEach(InputEntity touch) =>
        touch.IsLongTap |= touch.HeldSeconds() > Input.TapSettings.LongTapTime;
}

sealed class MarkTouchesThatAreTooOldAsFailedTapSystem(InputContext input) : PossibleTapSystem(input)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        if (touch.HeldSeconds() <= Input.TapSettings.TapMaxTime)
            return;

        touch.IsPossibleTap = false;
        touch.IsTapTimeout = true;
    }
}

sealed class MarkTouchesThatHaveMovedTooFarAsFailedTapSystem(InputContext input) : PossibleTapSystem(input)
{
    protected override void ExecuteOnEach(InputEntity touch) => touch.IsPossibleTap = !touch.HasLeftItsStart(Input);
}

[Children(
    """
        MarkTouchesThatHaveMovedFarEnoughAsDragSystem
        """
)]
public sealed partial class DragFeature : Feature;

sealed class MarkTouchesThatHaveMovedFarEnoughAsDragSystem(InputContext input)
    : TouchSystem(input, InputMatcher.Touch, InputMatcher.TouchStart)
{
    protected override void ExecuteOnEach(InputEntity touch)
    {
        if (touch.HasLeftItsStart(Input))
            touch.IsDrag = !touch.IsLongTap;
    }
}

[Children(
    """
        UpdateInputToleranceSystem
        """
)]
public sealed partial class InputToleranceFeature : Feature;

/// <summary>
/// Works out the size of a finger in cells. It covers more of the board as the camera zooms out.
/// </summary>
sealed class UpdateInputToleranceSystem(ICamera camera, IScreen screen, InputContext input, MetaContext meta)
    : IExecuteSystem
{
    const float DefaultInches = 0.2f;

    public void Execute()
    {
        var inches = meta.HasBalanceValuesProvider ? meta.Balance.GetInput().inputToleranceInInches : DefaultInches;
        var zoom = camera.CameraExists ? 5 * camera.OrthographicSize : 2;
        input.ReplaceTouchTolerance(inches / (screen.Height / zoom / screen.Dpi));
    }
}
