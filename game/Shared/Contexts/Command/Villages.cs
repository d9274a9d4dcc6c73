/*
 * Carries requests to load, request, reload and unload a village, and to like or react to one.
 * Village and player ids are separate types, so mixing them up does not compile.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command] public sealed class LoadVillageCommandComponent : IComponent { public VillageId VillageId; }
[Command] public sealed class ReloadVillageIdCommandComponent : IComponent { public VillageId VillageId; public PlayerId OwnerPlayerId; }
[Command, GenerateGroupEventListener]
public sealed class RequestVillageCommandComponent : IComponent { public PlayerId PlayerId; public VillageId VillageId; public VillageType RequestVillageType; }
/// <summary>
/// Has no id, unlike the load command, so the village meant has to follow from current state.
/// </summary>
[Command] public sealed class UnloadVillageCommandComponent : IComponent;
[Command] public sealed class LikeVillageCommandComponent : IComponent { public VillageId VillageId; public PlayerId PlayerId; }
[Command]
public sealed class ReactToVillageCommandComponent : IComponent { public VillageId VillageId; public PlayerId PlayerId; public TemplateId EmojiTemplateId; }
[Command] public sealed class UnLikeVillageCommandComponent : IComponent { public VillageId VillageId; public PlayerId PlayerId; }
