/*
 * Finds the screen point to press for an item that a script names, by splitting the name into kind
 * and key and searching the scene for the matching behaviour.
 */
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// What scripts call the items of the weapon and gear screens: <c>weapon:pistol_2</c>, <c>gear:Flare</c>,
/// <c>level:Grenade_01</c> and <c>slot:2</c>.
/// </summary>
static class GearTargets
{
    /// <summary>
    /// Takes exactly two parts, so an unknown kind or a second colon gives null. Slots count from
    /// 1: slot:2 is the item with sibling index 1.
    /// </summary>
    public static Vector2? Find(string target) =>
        target.Split(':') switch
        {
            ["weapon", var name] => Item<SurvivorDetailsWeaponBarItemUI>(item =>
                item.templateIdViews.Value == $"json/weapons/{name}"
            ),
            ["gear", var kind] => Item<GearDetailsConsumableUI>(item => item.consumableClassViews.Value == kind),
            ["level", var name] => Item<GearDetailsConsumableUpgradeUI>(item =>
                item.templateIdViews.Value == $"json/consumables/{name}"
            ),
            ["slot", var number] => Item<GearDetailsConsumableSlotUI>(item =>
                $"{item.Transform.SiblingIndex + 1}" == number
            ),
            _ => null,
        };

    /// <summary>
    /// The first match wins, and without one the result is null.
    /// </summary>
    static Vector2? Item<T>(Func<T, bool> isMeant)
        where T : DioramaBehaviour =>
        SceneObject.FindAll<T>().FirstOrDefault(isMeant) is { } item ? ControlIds.PressPoint(item.SceneObject) : null;
}
