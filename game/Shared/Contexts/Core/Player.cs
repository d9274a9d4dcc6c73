/*
 * Holds player-side state: identity, currencies, level progress, ratings and promotions. Identity
 * and the two pay-ahead amounts are marked as context components, while boosts, pending rewards,
 * known units and promotions are found through indexed ids. The types store results without
 * computing them, so a system that changes gold, experience or a rating must also update whatever
 * depends on it.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core]
public sealed class ExperienceBoostComponent : IComponent
{
    /// <summary>
    /// Both ids use the non-primary index, so several boosts can share a player or a template;
    /// finding one particular boost means matching both fields.
    /// </summary>
    [EntityIndex] public PlayerId TargetPlayerId;
    [EntityIndex] public TemplateId PlayerExperienceBoostTemplateId;
}

[Core, GenerateStateListener] public sealed class ExperienceGainComponent : IComponent { public float Value; }
[Core, GenerateStateListener] public sealed class LevelComponent : IComponent { public int Value; }
[Core, GenerateStateListener] public sealed class NextUpgradeComponent : IComponent { public TemplateId NextBuildingTemplateId; }
[Core, GenerateStateListener] public sealed class GemComponent : IComponent { public int Amount; }
[Core, ContextComponent] public sealed class BoughtAheadComponent : IComponent { public Income Value; }
[Core, ContextComponent] public sealed class PaidAheadComponent : IComponent { public Costs Value; }
[Core, GenerateStateListener] public sealed class GoldComponent : IComponent { public int Amount; }
/// <summary>
/// The template id is the primary key, so a known unit is represented by one entity; check for an
/// existing entry before adding another.
/// </summary>
[Core] public sealed class KnownUnitToPlayerComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
/// <summary>
/// A non-primary index on PlayerId leaves room for several rewards to wait for the same player.
/// </summary>
[Core, GenerateEventListener] public sealed class PendingPlayerLevelRewardComponent : IComponent { [EntityIndex] public PlayerId PlayerId; public int Value; }
[Core, ContextComponent, GenerateStateListener] public sealed class PlayerIdComponent : IComponent { [PrimaryEntityIndex] public PlayerId Value; }
[Core, GenerateStateListener] public sealed class PlayerLongestStreakComponent : IComponent { public int Day; }
/// <summary>
/// Both strings are null until assigned. ClaimedDisplayName is a separate flag, so a non-null
/// DisplayName does not by itself show that the name was claimed.
/// </summary>
[Core, ContextComponent, GenerateStateListener]
public sealed class PlayerNameComponent : IComponent { public string UserName; public string DisplayName; public bool ClaimedDisplayName; }
[Core, GenerateStateListener] public sealed class PlayerRunComponent : IComponent { public int Run; }

/// <summary>
/// The ratings travel together, and a new instance starts each at 0, so changing one by building a
/// new component means copying the other three across.
/// </summary>
[Core, GenerateStateListener]
public sealed class PlayerTrophiesRatingComponent : IComponent
{
    public float Trophies;
    public float PowerRating;
    public float ActivityBonus;
    public float PvpBonus;
}

[Core] public sealed class ExperienceOnDeathComponent : IComponent { public float Value; }
[Core, GenerateStateListener, GenerateStat] public sealed class CorePowerRatingComponent : IComponent { public float Value; }
[Core, GenerateStateListener] public sealed class NightPowerRatingRequirementComponent : IComponent { public PowerRatingRequirementConfig Value; }
[Core] public sealed class TotalPowerRatingComponent : IComponent { public float Value; }
/// <summary>
/// Keyed by template, so one promotion template cannot be active on two entities at the same time.
/// </summary>
[Core, GenerateStateListener]
public sealed class ActivePromotionComponent : IComponent { [PrimaryEntityIndex] public TemplateId PromotionTemplateId; public ActivePromotionConfig Config; }
[Core, GenerateStateListener] public sealed class InAppPurchasePromotionComponent : IComponent;
[Core] public sealed class NewPromotionComponent : IComponent;
/// <summary>
/// A primary key as well as a position: two promotions cannot both hold index 0, so reordering has
/// to avoid a moment when two share a value.
/// </summary>
[Core] public sealed class PromotionIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[Core, GenerateStateListener, GenerateGroupEventListener] public sealed class PromotionPurchasedComponent : IComponent;
