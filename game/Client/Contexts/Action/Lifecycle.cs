/*
 * Declares components that describe the state of an action rather than what it asks for. Answers
 * work by reference: an entity with ConfirmActionComponent or CancelActionComponent holds the
 * ActionEntityId of the action being answered, while markers such as ConfirmedComponent express an
 * outcome by being present. Ad watches, currency purchases and resource purchases have variants of
 * their own, so one kind of approval does not stand for another.
 */
namespace Wrenfield.Dunmarrow.Diorama;

[Action] public sealed class ActiveComponent : IComponent;
[Action] public sealed class ActiveOnPauseComponent : IComponent;
[Action] public sealed class AlreadyAskedForConfirmationComponent : IComponent;
[Action] public sealed class CancelActionComponent : IComponent { public ActionEntityId ActionEntityId; }
[Action, GenerateGroupEventListener] public sealed class CancelledComponent : IComponent;
[Action] public sealed class ConfirmActionComponent : IComponent { public ActionEntityId ActionEntityId; }
[Action] public sealed class ConfirmAdWatchActionComponent : IComponent { public ActionEntityId ActionEntityId; }
[Action] public sealed class ConfirmedAdWatchComponent : IComponent;
[Action, GenerateStateListener] public sealed class RequiresConfirmAdWatchActionComponent : IComponent;
[Action] public sealed class CancelBuyCurrenciesActionComponent : IComponent { public ActionEntityId ActionEntityId; }
[Action] public sealed class RequireCurrenciesConfirmationActionComponent : IComponent;
[Action] public sealed class CancelBuyResourcesActionComponent : IComponent { public ActionEntityId ActionEntityId; }
[Action] public sealed class ConfirmedBuyResourcesActionComponent : IComponent;
[Action] public sealed class RequireResourcesConfirmationActionComponent : IComponent;
[Action, GenerateGroupEventListener] public sealed class ConfirmedComponent : IComponent;
[Action, GenerateStateListener] public sealed class CurrenciesCostsActionComponent : IComponent { public CurrencyConfig Value; }
[Action, GenerateStateListener] public sealed class DialogueIdComponent : IComponent { public string Value; }
[Action] public sealed class DisabledComponent : IComponent;
[Action, GenerateGroupEventListener] public sealed class MessageFailComponent : IComponent;
/// <summary>
/// Holds an array because one message can bring back several responses, so readers must not assume
/// exactly one. The failure counterpart carries no data.
/// </summary>
[Action, GenerateGroupEventListener] public sealed class MessageSuccessfulComponent : IComponent { public IServerResponse[] ServerResponses; }
[Action, GenerateStateListener] public sealed class RequiresConfirmationComponent : IComponent { public string ConfirmationTemplateId; }
[Action, GenerateStateListener] public sealed class ResourcesCostsActionComponent : IComponent { public ResourceConfig Value; }
/// <summary>
/// The primary index makes Value a unique key, which lets a message id lead straight to the action
/// waiting on it. Two entities must therefore not wait on the same MessageEntityId.
/// </summary>
[Action] public sealed class WaitForMessageComponent : IComponent { [PrimaryEntityIndex] public MessageEntityId Value; }
