/*
 * Follows the weapon equipped by the survivor behind a guard, and shows its template and range.
 * The listener is set up from the guard's Core entity but the weapon is read from Meta.
 */
using Wrenfield.Dunmarrow.Diorama.Interface;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What a guard fights with, and how far it reaches.</summary>
public sealed class GuardWeaponView : CoreEntityStateView, IEquippedByTargetListener
{
    public StringViews weaponTemplateId = new();
    public IntViews range = new();

    public void EquippedByAdded(MetaEntityId entityId, MetaEquippedByComponent component)
    {
        var weapon = Meta.GetEntityWithId(entityId);
        weaponTemplateId.Value = weapon.WeaponTemplate.Value.value;
        // The range stat is multiplied by RangePerCell before it is made whole, so fractions of
        // the stat still count.
        range.Value = Maths.ToInt(
            Singletons.Client!.WeaponStatsService.StatsOf(weapon, Meta).range * WeaponComparison.RangePerCell
        );
    }

    // Does nothing, since the next weapon follows at once.
    public void EquippedByRemoved(MetaEntityId entityId, MetaEquippedByComponent component) { }

    protected override void InitializeListener(CoreEntityId identifier, IListenerHandle listener)
    {
        // Equipment is tied to the survivor's id, not to the guard's entity id. Without an active
        // survivor nothing is listened to and the views stay empty.
        if (Core.TryGetEntityWithId(identifier) is { HasActiveSurvivor: true } guard)
            listener.AddEquippedByTargetListener(guard.ActiveSurvivor.Value, this);
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}
