/*
 * Holds village-wide state: ownership, costs, storage, workers, consumption and daily rewards.
 * Most totals sit at context level, while consumer, cost and purchase markers belong to individual
 * entities. Nothing recalculates a total when an entity changes, so a system that adds a consumer,
 * spends income or assigns a worker must also refresh the matching total. Current values and their
 * limits are stored as separate components.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>
/// A stored verdict, so it goes stale when either the price in CostsComponent or the player's funds
/// change.
/// </summary>
[Core, GenerateStateListener] public sealed class AffordableComponent : IComponent;
[Core, GenerateStateListener] public sealed class CostsComponent : IComponent { public Costs Value; }
[Core, GenerateStateListener] public sealed class PurchasableComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class PlayerCurrenciesComponent : IComponent;
[Core, ContextComponent] public sealed class DailyLoginClaimedUtcSecondsComponent : IComponent { public long Value; }
[Core, ContextComponent] public sealed class DailyLoginNumberOfTimesRewardedComponent : IComponent { public int Value; }
[Core, ContextComponent, GenerateStateListener] public sealed class OutstandingDailyLoginRewardComponent : IComponent;
/// <summary>
/// One record per slot, since SlotIndex is the primary key. A new instance has
/// LastClaimedOfferNumber at 0, so a missing component is the clearer sign that nothing has been
/// claimed.
/// </summary>
[Core] public sealed class LastClaimedOfferForSlotComponent : IComponent { [PrimaryEntityIndex] public int SlotIndex; public int LastClaimedOfferNumber; }
[Core, ContextComponent, GenerateStateListener] public sealed class OwnPlayerIncomeComponent : IComponent { public Income Income; }
/// <summary>
/// Factor is 0 in a new instance, not 1, so it must be set before it is used as a multiplier.
/// </summary>
[Core] public sealed class GameTimeConfigComponent : IComponent { public float Factor; public int Offset; }
[Core] public sealed class InitializedComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class PerishedVillageComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class StrangerVillageComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class SubVillageComponent : IComponent;
/// <summary>
/// Carries the owner next to the village id, so ownership can be checked against a player id
/// without a further lookup.
/// </summary>
[Core, ContextComponent, GenerateStateListener] public sealed class VillageComponent : IComponent { public VillageId VillageId; public PlayerId OwnerPlayerId; }
[Core, Unique, GenerateAnyStateListener] public sealed class VillageTemplateIdComponent : IComponent { public TemplateId VillageTemplateId; }
[Core] public sealed class AmmoConsumerComponent : IComponent;
/// <summary>
/// The village's total, as opposed to AmmoConsumerComponent, which marks an entity that contributes
/// to it.
/// </summary>
[Core, ContextComponent, GenerateStateListener] public sealed class AmmoConsumptionComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class FoodConsumedComponent : IComponent { public int Value; }
[Core] public sealed class FoodConsumerComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class FoodConsumptionComponent : IComponent { public int Value; }
[Core, ContextComponent, GenerateAnyStateListener] public sealed class CurrentVillageStorageIncomeComponent : IComponent { public Income Value; }
[Core, Unique, GenerateAnyStateListener] public sealed class MaxUnitStorageComponent : IComponent { public int Value; }
/// <summary>
/// The limit is not enforced by CurrentVillageStorageIncomeComponent, so code that adds income must
/// do the capping.
/// </summary>
[Core, ContextComponent, GenerateAnyStateListener] public sealed class MaxVillageStorageIncomeComponent : IComponent { public Income Value; }
[Core, ContextComponent, GenerateStateListener] public sealed class MaxVillageWorkersComponent : IComponent { public int Value; }
/// <summary>
/// Stored rather than derived: with a maximum of 5 and 3 workers busy it should read 2, and it
/// needs updating when either number changes.
/// </summary>
[Core, ContextComponent, GenerateStateListener] public sealed class RemainingVillageWorkersComponent : IComponent { public int Value; }
