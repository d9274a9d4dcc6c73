/*
 * Describes weapons on the Meta side: identity, template, type, holder and the level, price and
 * stats of upgrades.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateStateListener] public sealed class AmmoPerNightComponent : IComponent { public int Value; }
/// <summary>
/// The index is on the holder's id, so a weapon is found from its holder, and one holder has one
/// such entity.
/// </summary>
[Meta, ComponentName("EquippedBy"), GenerateStateListener]
public sealed class MetaEquippedByComponent : IComponent { [PrimaryEntityIndex, GenerateTargetListener] public MetaEntityId Value; }
[Meta, GenerateStateListener] public sealed class MaxWeaponUpgradeLevelComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class TotalWeaponLevelComponent : IComponent { public int Value; }
[Meta] public sealed class WeaponBeingUpgradedComponent : IComponent;
/// <summary>
/// Costs go with Level, so replace both together.
/// </summary>
[Meta, GenerateStateListener] public sealed class WeaponUpgradeCostsComponent : IComponent { public int Level; public Costs Costs; }
[Meta] public sealed class WeaponUpgradeStatsComponent : IComponent { public WeaponUpgradeValues Values; }
[Meta, ComponentName("Weapon"), GenerateStateListener] public sealed class MetaWeaponComponent : IComponent { [PrimaryEntityIndex] public WeaponId Value; }
/// <summary>
/// A plain index, since several weapons may share a template, whereas WeaponId is a primary key.
/// </summary>
[Meta, GenerateStateListener] public sealed class WeaponTemplateComponent : IComponent { [EntityIndex] public TemplateId Value; }
[Meta, GenerateStateListener] public sealed class WeaponTypeComponent : IComponent { [EntityIndex] public WeaponType Value; }
