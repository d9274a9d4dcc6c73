/*
 * Carries requests to create, equip, move, upgrade and remove weapons. The backend and client
 * equip commands have identical fields, so the type alone tells them apart.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class CreateWeaponCommandComponent : IComponent { public TemplateId WeaponTemplateId; public WeaponId WeaponId; }
[Command] public sealed class EquipWeaponBackendCommandComponent : IComponent { public MetaEntityId WeaponEntityId; public MetaEntityId SurvivorEntityId; }
[Command] public sealed class EquipWeaponClientCommandComponent : IComponent { public MetaEntityId WeaponEntityId; public MetaEntityId SurvivorEntityId; }

/// <summary>
/// SendBackendEvent is false in a new instance, so a sender that wants the event must set it.
/// </summary>
[Command]
public sealed class MoveWeaponCommandComponent : IComponent
{
    public MetaEntityId WeaponEntityId;
    public MetaEntityId TargetSurvivorEntityId;
    public bool SendBackendEvent;
}

[Command] public sealed class RemoveDismantledWeaponCommandComponent : IComponent { public WeaponId WeaponId; }
/// <summary>
/// Gives just the weapon; its holder has to be found from that.
/// </summary>
[Command] public sealed class UnequipWeaponClientCommandComponent : IComponent { public MetaEntityId WeaponEntityId; }
[Command, GenerateGroupEventListener] public sealed class UpgradeWeaponCommandComponent : IComponent { public MetaEntityId EntityId; }
