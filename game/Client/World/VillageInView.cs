using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;
using Point = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Opens a night with a view of the whole fence, and a raid or a visit with one of the whole village. Its own rectangle
/// is the part of the screen that the display leaves free, and there all of it lies as far as the camera may go away.
/// The lessons of the first nights lead the view to enemies far out, so it comes back after the one about the hidden
/// enemy, and when the night is won.
/// Afterwards the player sees his village from as near as before.
/// </summary>
public sealed class VillageInView
    : UIListenerBaseBehaviour,
        IVillageContextStateListener,
        IClickCamoQuestCompletedContextStateListener
{
    /// <summary>The cells around the village in which its attackers stand.</summary>
    const int AttackersCells = 2;

    /// <summary>Wide enough to see the dead before they are in reach of a house without a fence.</summary>
    const float HomeSize = 8;

    bool isDue;
    (Vector2 Place, float Zoom)? dayView;

    // The display stays until the day begins, since the loot of a won night lies all around the fence.
    public override void CleanUp()
    {
        // A day begins at home, since the last enemies may have fallen far out in the woods. After a raid or a visit the
        // player's own village isn't back yet, and is shown as he left it.
        if (dayView is var (place, zoom) && Singletons.Camera.CameraExists)
            Look(
                Core.MainTargetEntity is { HasTransform: true, Transform.Value.Position: var home }
                    ? EntityServices.GetWorldPositionForGameBoardPosition(home, 0).ToVector2()
                    : place,
                zoom
            );
        dayView = null;
    }

    public void VillageChanged(VillageId newVillageId, PlayerId newPlayerId) => isDue = true;

    public void VillageRemoved() { }

    public void IsClickCamoQuestCompletedChanged(bool newValue) => isDue |= newValue;

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddVillageContextStateListener(this);
        listener.AddClickCamoQuestCompletedContextStateListener(this);
        listener.AddNightContextStateListener(new NightWatch(isNight => isDue |= isNight));
        new OutcomeWatcher(() => isDue |= Core.HasWin).ListenOn(listener);
    }

    // The view is chosen in the late update, because the layout isn't known before.
    protected override void OnLateUpdate()
    {
        if (!isDue)
            return;

        isDue = false;
        var camera = Singletons.Camera;
        dayView ??= (camera.CameraPosition().ToVector2(), camera.OrthographicSize);
        IEnumerable<CoreEntity> buildings = Core.HasNight
            ? Core.GetEntitiesWithBuildingTemplate(BuildingClass.Fence)
            : Core.GetGroup(CoreMatcher.PlayerBuildingGroup);
        if (!DioramaContexts.SharedInstance.Tutorial.IsTutorial && FindRect(buildings) is { } village)
            Show(village);
        else if (Core.MainTargetEntity is { } home)
            camera.LerpToEntity(home.id, HomeSize);
    }

    static Rect? FindRect(IEnumerable<CoreEntity> buildings)
    {
        var corners = buildings
            .Where(building => building is { HasGridPosition: true, HasGridSize: true })
            .SelectMany(building =>
            {
                var (start, size) = (building.GridPosition.Value, building.GridSize.Value);
                var (left, right) = (start.x - AttackersCells, start.x + size.x + AttackersCells);
                var (near, far) = (start.y - AttackersCells, start.y + size.y + AttackersCells);
                return new Point[] { new(left, near), new(left, far), new(right, near), new(right, far) };
            })
            .Select(cell => BoardSpace.ToWorld(cell))
            .ToList();
        return corners.Count == 0
            ? null
            : Rect.FromMinMax(
                corners.Min(corner => corner.X),
                corners.Min(corner => corner.Y),
                corners.Max(corner => corner.X),
                corners.Max(corner => corner.Y)
            );
    }

    static void Look(Vector2 place, float zoom)
    {
        // Behind the curtain of a journey nobody would see the way.
        if (Singletons.MenuService.IsTransitionScreenOpen)
            Singletons.Camera.LerpToTargetWithSize(place, zoom, positionSmoothDamp: 0, sizeSmoothDamp: 0);
        else
            Singletons.Camera.LerpToTargetWithSize(place, zoom);
    }

    void Show(Rect village)
    {
        if (Camera.Main?.Get<TouchCamera>() is not { } camera || Transform is not RectTransform free)
            return;

        var clear = free.ScreenRect();
        var wanted = Math.Max(village.Height / clear.Height, village.Width / clear.Width) * Screen.Height / 2;
        var zoom = Math.Clamp(wanted, camera.MinZoom, camera.MaxZoom);
        var middle = village.Center - (clear.Center - Screen.Size / 2) * (zoom * 2 / Screen.Height);
        Look(new(middle.X, middle.Y), zoom);
    }
}
