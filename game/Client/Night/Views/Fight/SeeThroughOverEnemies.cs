using Pixel = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Lets its group shine through while enemies walk below it, since waves come from the corners of the screen. Under the
/// pointer it is whole again, for whoever wants to read or press it.
/// </summary>
public sealed class SeeThroughOverEnemies : DioramaBehaviour
{
    const float LeastAlpha = 0.4f;
    const float FadeRate = 6;
    const float ChestHeight = 0.7f;
    const float SecondsBetweenLooks = 0.25f;

    IGroup<CoreEntity>? enemies;
    bool isOverEnemy;
    float nextLook;

    CanvasGroup Group => field ??= Get<CanvasGroup>()!;

    protected override void OnLateUpdate()
    {
        // A full night has more than a hundred enemies. They are slow, so looking for them a few times a second is
        // enough.
        if (Time.UnscaledNow >= nextLook)
            (isOverEnemy, nextLook) = (IsOverEnemy(), Time.UnscaledNow + SecondsBetweenLooks);
        var wanted = isOverEnemy ? LeastAlpha : 1;
        Group.FadeTowards(wanted, FadeRate);
    }

    bool IsOverEnemy()
    {
        if (Camera.Main is not { } camera || Transform is not RectTransform panel || !ViewContexts.Core.IsCombat)
            return false;

        var area = panel.Rect;
        if (area.Contains(panel.ScreenToLocal(Touches.Pointer)))
            return false;

        enemies ??= ViewContexts.Core.GetGroup(
            CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Transform).NoneOf(CoreMatcher.Dead)
        );
        foreach (var enemy in enemies)
        {
            Pixel pixel = camera.ToScreen(BoardSpace.ToWorld(enemy.Transform.Value.Position, ChestHeight));
            if (area.Contains(panel.ScreenToLocal(pixel)))
                return true;
        }
        return false;
    }
}
