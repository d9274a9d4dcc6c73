/*
 * Sorts touches into taps, long taps and timeouts. A new touch is marked as a possible tap, and
 * being held too long or moving too far takes the mark away. A touch that ends with the mark still
 * on it becomes a tap. The release system is listed ahead of those two checks, so it goes by the
 * mark that earlier runs left.
 */
namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(
    typeof(CreateTapSettingsInitializeSystem),
    typeof(MakeNewTouchesEligibleToBeATapSystem),
    typeof(MarkReleasedTouchesAsATapIfEligibleSystem),
    typeof(LongTapInputSystem),
    typeof(MarkTouchesThatAreTooOldAsFailedTapSystem),
    typeof(MarkTouchesThatHaveMovedTooFarAsFailedTapSystem)
)]
public sealed partial class TapFeature : Feature;

static class TapMeasures
{
    public static float HeldSeconds(this InputEntity touch) => touch.Touch.Time - touch.TouchStart.Time;

    /// <summary>
    /// Compares squares, which needs no root. With a tolerance of 30 pixels, a move of 18 across
    /// and 24 up gives 324 + 576 = 900, which isn't more than 900, so the touch still counts as
    /// being at its start.
    /// </summary>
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

/// <summary>
/// Touch and TouchStart are needed for the measures. Once PossibleTap is gone these systems pass
/// the touch over, so a failed tap stays failed.
/// </summary>
abstract class PossibleTapSystem(InputContext input)
    : TouchSystem(input, InputMatcher.Touch, InputMatcher.TouchStart, InputMatcher.PossibleTap);

sealed class LongTapInputSystem(InputContext input) : PossibleTapSystem(input)
{
    /// <summary>
    /// The mark is only ever added here, and a long tap can still end as a tap.
    /// </summary>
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
        // Tells a tap that took too long from one that moved away, so that selection can react to
        // the timeout.
        touch.IsTapTimeout = true;
    }
}

sealed class MarkTouchesThatHaveMovedTooFarAsFailedTapSystem(InputContext input) : PossibleTapSystem(input)
{
    protected override void ExecuteOnEach(InputEntity touch) => touch.IsPossibleTap = !touch.HasLeftItsStart(Input);
}
