/*
 * Holds player identity and profile data. The player id has a primary index, so a player entity
 * can be found from its PlayerId; the C# name has a Meta prefix, but its component name is
 * PlayerId.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta] public sealed class CreationDateComponent : IComponent { public int Value; }
[Meta] public sealed class DefeatResultComponent : IComponent;
[Meta] public sealed class DisplayNameComponent : IComponent { public string Value; }
[Meta, ContextComponent, GenerateStateListener] public sealed class LoadedPlayerComponent : IComponent;
[Meta] public sealed class MainVillageIdComponent : IComponent { public VillageId Value; }
[Meta, ComponentName("PlayerId"), GenerateStateListener] public sealed class MetaPlayerIdComponent : IComponent { [PrimaryEntityIndex] public PlayerId Value; }
[Meta, GenerateStateListener] public sealed class PortraitComponent : IComponent { public PortraitConfig Value; }
[Meta, GenerateStateListener] public sealed class VipPlayerComponent : IComponent;
