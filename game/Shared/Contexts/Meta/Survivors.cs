/*
 * Describes survivors on the Meta side: recovery, stats, templates, hiring and lock state. State
 * is spread over small components so that a listener can follow one aspect, such as a single stat,
 * without hearing about the others. Flags carry no data, and a system switches them by adding or
 * removing the component.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateStateListener] public sealed class RecoveringComponent : IComponent;
/// <summary>
/// Start and end stay fixed points in game time, while RemainingRecoveryGameTime holds the part
/// still to go and must be refreshed as time passes.
/// </summary>
[Meta, GenerateStateListener]
public sealed class RecoveryGameTimesComponent : IComponent { public GameTime StartRecoveryGameTime; public GameTime EndRecoveryGameTime; }
[Meta, GenerateStateListener] public sealed class RecoveryReadyComponent : IComponent;
[Meta, GenerateStateListener] public sealed class RemainingRecoveryGameTimeComponent : IComponent { public GameTime Value; }
[Meta] public sealed class StrangerSurvivorSetupComponent : IComponent { public StrangerSurvivorConfig[] Value; }
[Meta] public sealed class AssignedToSurvivorSpotComponent : IComponent { public SurvivorSpotId SpotId; }
[Meta, GenerateStateListener] public sealed class BetterWeaponAvailableComponent : IComponent;
[Meta] public sealed class MercenaryComponent : IComponent;
[Meta] public sealed class MercenaryHiredComponent : IComponent;
[Meta] public sealed class PlayerSurvivorComponent : IComponent { public PlayerSurvivorConfig Value; }
[Meta, GenerateStateListener] public sealed class SurvivorSkillUnlockedComponent : IComponent;
[Meta, GenerateStateListener] public sealed class SurvivorCraftingStatComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class SurvivorEyesightStatComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class SurvivorFoodStatComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class SurvivorIntelligenceStatComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class SurvivorMoraleStatComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class SurvivorSpeedStatComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class SurvivorWeaponsStatComponent : IComponent { public int Value; }
[Meta] public sealed class StrangerSurvivorTemplateComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; }
/// <summary>
/// Locked and unlocked are two separate flags, so setting one does not by itself clear the other.
/// </summary>
[Meta, GenerateStateListener] public sealed class SurvivorLockedComponent : IComponent;
[Meta, GenerateStateListener, GenerateAnyStateListener]
public sealed class SurvivorTemplateComponent : IComponent { [PrimaryEntityIndex] public TemplateId TemplateId; }
/// <summary>
/// EntityId belongs to the core context although this component sits on a Meta entity, so it has to
/// be resolved through the core context.
/// </summary>
[Meta] public sealed class SurvivorToBeRemovedComponent : IComponent { public CoreEntityId EntityId; }
[Meta, GenerateStateListener] public sealed class SurvivorUnlockedComponent : IComponent;
