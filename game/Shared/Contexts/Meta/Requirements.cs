/*
 * Breaks requirements into entities: one is keyed by its RequirementId, and parts refer to that id
 * through a plain index, so a requirement can have several parts.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta] public sealed class OwnedBuildingCountRequirementComponent : IComponent { [EntityIndex] public BuildingClass BuildingClass; public int Count; }
[Meta] public sealed class PartOfRequirementComponent : IComponent { [EntityIndex] public RequirementId Value; }
[Meta] public sealed class PlayerLevelRequirementComponent : IComponent { public int MinLevel; public int MaxLevel; }
[Meta] public sealed class RequirementFulfilledComponent : IComponent;
[Meta] public sealed class RequirementIdComponent : IComponent { [PrimaryEntityIndex] public RequirementId Value; }
[Meta] public sealed class TrueRequirementComponent : IComponent;
