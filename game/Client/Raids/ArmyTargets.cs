using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// What scripts call the buttons of the unit shop and the base editor: <c>unit:Dog</c> trains or improves that kind,
/// <c>training:Dog</c> cancels one, and <c>collected:Tower</c> is that slot of the editor's bar.
/// </summary>
static class ArmyTargets
{
    public static Vector2? Find(string target) =>
        target.Split(':') switch
        {
            ["unit", var kind] => ButtonOf<UnitShopMenuItemUI>(item => Is(kind, item.unitTemplate)),
            ["training", var kind] => ButtonOf<TrainingQueueItemUI>(item => Is(kind, item.unitTemplate)),
            ["collected", var kind] => SceneObject
                .FindAll<CollectedBuildingBarItemUI>()
                .FirstOrDefault(item => Is(kind, item.buildingTemplateIdViews))
                is { } item
                ? ControlIds.PressPoint(item.SceneObject)
                : null,
            _ => null,
        };

    static bool Is(string kind, StringViews template) => template.Value?.Contains($"_{kind}_") == true;

    static Vector2? ButtonOf<T>(Func<T, bool> isMeant)
        where T : DioramaBehaviour =>
        SceneObject.FindAll<T>().FirstOrDefault(isMeant)?.SceneObject.GetInChildren<Button>() is { } button
            ? ControlIds.PressPoint(button.SceneObject)
            : null;
}
