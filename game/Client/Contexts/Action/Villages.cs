/*
 * Declares actions for visiting villages, moving around the world map and reacting to other
 * villages. Requests for village data, likes and reactions inherit their message payload, while
 * local steps name a village, map or sub-village directly. Sub-villages are selected and
 * deselected by index but loaded by VillageId, so an index has to be resolved before loading.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action] public sealed class GetActiveVillageStoryProgressActionComponent : IComponent;
/// <summary>
/// The two flags differ here, true for the message and false for the command, and
/// UnLikeVillageMessageActionComponent mirrors that; keep the pair alike.
/// </summary>
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: false), ActionButton]
public sealed class LikeVillageMessageActionComponent : LikeVillageMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false), SimpleCommandAction(generateFilter: false)]
public sealed class ReactToVillageMessageActionComponent : ReactToVillageMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)] public sealed class RequestMainVillageMessageActionComponent : RequestMainVillageMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)] public sealed class RequestSubVillageMessageActionComponent : RequestSubVillageMessageArgs, IComponent;
[Action, SimpleMessageAction(generateFilter: false)] public sealed class RequestVillageReactionsMessageActionComponent : RequestVillageReactionsMessageArgs, IComponent;
[Action] public sealed class CloseWorldmapActionComponent : IComponent;
[Action] public sealed class DeselectSubVillageActionComponent : IComponent { public int SubVillageIndex; }
[Action] public sealed class GoHomeActionComponent : IComponent;
[Action] public sealed class OpenVillageReactionActionComponent : IComponent;
/// <summary>
/// Carries only the chosen emoji and not the village, whereas ReactToVillageMessageActionComponent
/// holds the message payload.
/// </summary>
[Action] public sealed class ReactToVillageActionComponent : IComponent { public TemplateId EmojiTemplateId; }
[Action] public sealed class OpenWorldmapActionComponent : IComponent { public MapId MapId; }
[Action] public sealed class SelectSubVillageActionComponent : IComponent { public int SubVillageIndex; }
[Action] public sealed class LoadSubVillageActionComponent : IComponent { public VillageId SubVillageId; }
[Action] public sealed class SwitchWorldmapActionComponent : IComponent { public MapId MapId; }
[Action] public sealed class SetVillageReactionsModeActionComponent : IComponent { public bool Value; }
/// <summary>
/// Value gives the wanted state and UIEntityId limits it to one UI entity, unlike the reactions
/// mode action, which has no target.
/// </summary>
[Action] public sealed class ToggleActiveDisplayVillageReactionActionComponent : IComponent { public bool Value; public UIEntityId UIEntityId; }
[Action] public sealed class VisitHomeVillageActionComponent : IComponent;
/// <summary>
/// Needs the owner, the village and the village type together, while
/// VisitHomeVillageActionComponent needs no data to name its destination.
/// </summary>
[Action]
public sealed class VisitVillageActionComponent : IComponent { public PlayerId PlayerId; public VillageId VillageId; public VillageType RequestVillageType; }
[Action, SimpleMessageAction(generateFilter: true), SimpleCommandAction(generateFilter: false), ActionButton]
public sealed class UnLikeVillageMessageActionComponent : UnLikeVillageMessageArgs, IComponent;
