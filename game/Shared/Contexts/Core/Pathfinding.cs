/*
 * Holds pathfinding data in the Core context. Cost and light fields are shared by the whole
 * context, while flow and integration fields sit on single entities. The behaviour types choose
 * how an entity seeks its way, some with a Range.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core, ContextComponent] public sealed class CostFieldComponent : IComponent { public ICostField Value; }
[Core] public sealed class PathfindingCostsComponent : IComponent { public int Value; }
[Core] public sealed class FlowFieldComponent : IComponent { public IFlowField Value; }
/// <summary>
/// A separate flag, so changing a field does not mark it; whoever changes its inputs must add the
/// flag, and whoever rebuilds it must remove it.
/// </summary>
[Core] public sealed class FlowFieldDirtyComponent : IComponent;
[Core] public sealed class IntegrationFieldComponent : IComponent { public IIntegrationField Value; }
[Core] public sealed class IntegrationFieldDirtyComponent : IComponent;
[Core, ContextComponent] public sealed class LightFieldComponent : IComponent { public ILightField Value; }
[Core] public sealed class LightFieldDirtyComponent : IComponent;
[Core] public sealed class PathfindingAggressiveComponent : IComponent { public float Range; }
[Core] public sealed class PathfindingDefaultComponent : IComponent;
[Core] public sealed class PathfindingInstinctComponent : IComponent { public float Range; }
[Core] public sealed class PathfindingMainBuildingComponent : IComponent;
[Core] public sealed class PathfindingReactionaryComponent : IComponent { public float Range; }
[Core] public sealed class TargetLockedComponent : IComponent;
