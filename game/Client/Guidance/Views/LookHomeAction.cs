namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Glides the view back to the house, wherever the player has looked meanwhile.</summary>
[SceneName("LookHome")]
public sealed class LookHomeAction : InstantAction
{
    const float Size = 7;

    protected override void Act(SceneObject target)
    {
        if (ViewContexts.Core.MainTargetEntity is { HasTransform: true } home && Singletons.Camera.CameraExists)
            Singletons.Camera.LerpToTargetWithSize(
                EntityServices.GetWorldPositionForGameBoardPosition(home.Transform.Value.Position, 0).ToVector2(),
                Size,
                cancelOnCounterMovement: false
            );
    }
}
