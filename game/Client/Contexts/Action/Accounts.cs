/*
 * Declares the action components for player profiles and for connecting or switching accounts.
 * They hold data and no behaviour: an empty one says all it has to by being present on an action
 * entity, while the others carry what the action needs.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The fields come from the message's argument class, so a change there changes this component as
/// well.
/// </summary>
[Action, SimpleMessageAction(generateFilter: false)] public sealed class GetPublicPlayersProfilesMessageActionComponent : GetPublicPlayersProfilesMessageArgs, IComponent;
/// <summary>
/// Cancelling and claiming both carry the id of the pause action, so either outcome can refer to
/// it.
/// </summary>
[Action] public sealed class CancelClaimPlayerDisplayNameActionComponent : IComponent { public ActionEntityId PauseActionEntityId; }
[Action] public sealed class ClaimPlayerDisplayNameActionComponent : IComponent { public string DisplayName; public ActionEntityId PauseActionEntityId; }
[Action] public sealed class ClosePlayerProfileActionComponent : IComponent;
[Action] public sealed class FacebookDisconnectAccountSuccessActionComponent : IComponent;
[Action] public sealed class GetPlayerProfileActionComponent : IComponent { public PlayerId RequestedPlayerId; }
[Action] public sealed class ManageFacebookConnectActionComponent : IComponent;
[Action] public sealed class SetPlayerPortraitActionComponent : IComponent { public TemplateId TemplateId; }

/// <summary>
/// This and the next two share the fields of AccountOffer but stay separate types, so that each can
/// be matched on its own.
/// </summary>
[Action]
public sealed class ShowDisconnectFacebookAccountActionComponent : AccountOffer, IComponent;

[Action]
public sealed class ShowSwitchFacebookAccountActionComponent : AccountOffer, IComponent;

[Action]
public sealed class ShowSwitchSocialConnectAccountActionComponent : AccountOffer, IComponent;

[Action] public sealed class ConnectAppleSignInActionComponent : IComponent;
[Action] public sealed class SwitchAppleSignInAccountActionComponent : IComponent;

/// <summary>
/// One type serves several social systems, so it has to say which system and which switch was
/// cancelled.
/// </summary>
[Action]
public sealed class SocialConnectManageAccountCancelActionComponent : IComponent
{
    public SocialSystemIds SocialSystemId;
    public SocialSwitchAction SwitchAction;
}

[Action] public sealed class SwitchDeviceIdConnectAccountActionComponent : IComponent;
[Action] public sealed class SwitchFacebookAccountActionComponent : IComponent;
[Action] public sealed class SwitchSocialConnectAccountActionComponent : IComponent;
