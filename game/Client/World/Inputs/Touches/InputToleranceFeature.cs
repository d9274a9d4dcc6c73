namespace Wrenfield.Dunmarrow.Diorama.Inputs;

[Children(typeof(MarkTouchesThatHaveMovedFarEnoughAsDragSystem))]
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

[Children(typeof(UpdateInputToleranceSystem))]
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
