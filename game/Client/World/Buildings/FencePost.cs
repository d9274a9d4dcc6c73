/*
 * Picks the picture variant of a fence in each late update by counting the stretches that start or
 * end at it, so the picture follows neighbours that come and go without any event.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A fence that has neighbours is only the post between its stretches.</summary>
public sealed class FencePost : DioramaBehaviour
{
    BuildingViewBehaviour View => field ??= GetInParents<BuildingViewBehaviour>()!;
    BuildingPicture Picture => field ??= GetInChildren<BuildingPicture>()!;

    protected override void OnLateUpdate()
    {
        var (core, id) = (DioramaContexts.SharedInstance.Contexts.core, View.RawValue);
        var isJoined =
            core.GetEntitiesWithConnectedFromFence(id).Count + core.GetEntitiesWithConnectedToFence(id).Count > 0;
        Picture.Variant = isJoined ? "/post" : "";
    }
}
