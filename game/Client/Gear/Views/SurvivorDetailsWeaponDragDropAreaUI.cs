/*
 * Takes a weapon dropped on it and asks for the selected survivor to be given it. While the weapon
 * hovers here, it is told to compare itself for that survivor. The three pointer events find the
 * weapon through the component on the dragged object, and ignore any other drag.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A weapon that is dropped here goes to the chosen survivor.</summary>
public sealed class SurvivorDetailsWeaponDragDropAreaUI : InterfaceElement, IPointerDrop, IPointerEnter, IPointerExit
{
    public TriggerViews onDropViews = new();
    public TriggerViews onEnterViews = new();
    public TriggerViews onExitViews = new();

    public void OnDrop(PointerEventData eventData)
    {
        if (DraggedWeapon(eventData) is not { } weapon || SelectedSurvivor is not { } survivor)
            return;

        NewAction().AddSurvivorDetailsEquipWeaponToSurvivorAction(weapon.WeaponEntityId, survivor.id);
        onDropViews.Trigger();
    }

    public void OnPointerEnter(PointerEventData eventData)
    {
        if (DraggedWeapon(eventData) is not { } weapon || SelectedSurvivor is not { } survivor)
            return;

        weapon.EnableContextCompareForSurvivor(survivor.id);
        onEnterViews.Trigger();
    }

    /// <summary>
    /// Unlike entering, leaving does not need a selected survivor. The comparison is ended even if
    /// the selection has gone meanwhile, then with the empty id.
    /// </summary>
    public void OnPointerExit(PointerEventData eventData)
    {
        if (DraggedWeapon(eventData) is not { } weapon)
            return;

        weapon.DisableContextCompareForSurvivor(SelectedSurvivor?.id ?? MetaEntityId.Empty);
        onExitViews.Trigger();
    }

    protected override void OnEnable() => Views.Clear(onDropViews, onEnterViews, onExitViews);

    static MetaEntity? SelectedSurvivor => Singletons.SurvivorService.GetSelectedSurvivorTemplate(Meta);

    /// <summary>
    /// Gives null when nothing is dragged, or when the dragged object has no DraggedWeaponUI.
    /// </summary>
    static DraggedWeaponUI? DraggedWeapon(PointerEventData pointer) => Alive(pointer.Dragged)?.Get<DraggedWeaponUI>();
}
