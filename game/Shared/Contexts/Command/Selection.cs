/*
 * Carries select and deselect requests as components without logic. Core and meta entities have
 * separate id types, so they get separate commands; a layer is cleared by SelectedLayerType
 * instead of an id.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class DeselectCommandComponent : IComponent { public CoreEntityId EntityId; }
[Command] public sealed class DeselectMetaCommandComponent : IComponent { public MetaEntityId EntityId; }
[Command] public sealed class DeselectMetaSelectedLayerCommandComponent : IComponent { public SelectedLayerType Value; }
[Command] public sealed class DeselectSelectedLayerCommandComponent : IComponent { public SelectedLayerType Value; }
[Command] public sealed class SelectCommandComponent : IComponent { public CoreEntityId TargetId; }
[Command] public sealed class SelectMetaCommandComponent : IComponent { public MetaEntityId TargetId; }
