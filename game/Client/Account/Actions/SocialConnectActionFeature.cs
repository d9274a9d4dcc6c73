/*
 * Carries out the account actions: each system waits for one kind of action and either calls a
 * login service or writes the offer that the player is asked about. Offers go through the Show
 * helper at the end into one UI component, from which the popup is filled. The player's answer
 * returns as a new action: a switch goes to the service of that login, a refusal to the two
 * systems that handle the cancel action. Of these, one stores the refusal of the device login and
 * the other sets the general refusal flag and ends the offer.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

/// <summary>Links the account to a login, and answers the question that comes when the login has another account.</summary>
[Children(
    typeof(ManageFacebookConnectionFeature),
    typeof(AppleSignInActionFeature),
    typeof(ManageSocialConnectionFeature),
    typeof(ManageDeviceConnectionFeature),
    typeof(ShowSwitchSocialConnectAccountActionSystem),
    typeof(SocialConnectManageAccountCancelActionSystem)
)]
public sealed partial class SocialConnectActionFeature : Feature;

[Children(
    typeof(ManageFacebookConnectActionSystem),
    typeof(ShowSwitchFacebookAccountActionSystem),
    typeof(ShowSwitchFacebookAccountOnDisconnectActionSystem),
    typeof(SwitchFacebookAccountActionSystem),
    typeof(FacebookDisconnectAccountSuccessActionSystem)
)]
public sealed partial class ManageFacebookConnectionFeature : Feature;

/// <summary>Does one thing in a pass, however many actions ask for it.</summary>
abstract class ActionOnceSystem(ActionContext actions, IMatcher<ActionEntity> kind)
    : ContextReactiveSystem<ActionEntity, ActionContext>(actions)
{
    /// <summary>
    /// An action without Active doesn't match, even if it is of the right kind. Both overrides are
    /// sealed, so a subclass picks its actions through the constructor alone.
    /// </summary>
    protected sealed override IMatcher<ActionEntity> Matcher => ActionMatcher.AllOf(ActionMatcher.Active, kind);
    protected sealed override bool UseMatcherFilter => true;
}

/// <summary>
/// A click on the Facebook button means the opposite of the present state. When linked, the player
/// is only asked, with his own name and level in the offer; when not, connecting starts at once.
/// The first branch needs the player and the loaded player to exist.
/// </summary>
sealed class ManageFacebookConnectActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IConnectService facebookService
) : ActionSystem(actions, ActionMatcher.ManageFacebookConnectAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (ui.IsFacebookConnected)
            Actions
                .CreateEntity()
                .AddShowDisconnectFacebookAccountAction(
                    core.PlayerIdEntity!.PlayerName.DisplayName,
                    meta.LoadedPlayerEntity!.Level.Value,
                    SocialSystemIds.FB,
                    SocialSwitchAction.Disconnect
                );
        else
            facebookService.Connect();
    }
}

sealed class ShowSwitchFacebookAccountActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ShowSwitchFacebookAccountAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.Show(action.ShowSwitchFacebookAccountAction);
}

/// <summary>
/// Fills the same component as an offer to switch. The menu tells the two apart by the
/// SocialSwitchAction in it, which is Disconnect when ManageFacebookConnectActionSystem asked.
/// </summary>
sealed class ShowSwitchFacebookAccountOnDisconnectActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ShowDisconnectFacebookAccountAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.Show(action.ShowDisconnectFacebookAccountAction);
}

/// <summary>
/// Two switch actions in one pass still lead to a single SwitchAccount.
/// </summary>
sealed class SwitchFacebookAccountActionSystem(ActionContext actions, IConnectService facebookService)
    : ActionOnceSystem(actions, ActionMatcher.SwitchFacebookAccountAction)
{
    protected override void ExecuteOnce() => facebookService.SwitchAccount();
}

sealed class FacebookDisconnectAccountSuccessActionSystem(
    ActionContext actions,
    UIContext ui,
    IConnectService facebookService
) : ActionOnceSystem(actions, ActionMatcher.FacebookDisconnectAccountSuccessAction)
{
    protected override void ExecuteOnce()
    {
        // The menu sends this action for Facebook whichever question it showed. If the player
        // declined a switch while Facebook isn't linked, there is nothing to disconnect.
        if (ui.IsFacebookConnected)
            facebookService.Disconnect();
    }
}

[Children(typeof(ConnectAppleSignInSystem), typeof(SwitchAppleSignInAccountSystem))]
public sealed partial class AppleSignInActionFeature : Feature;

/// <summary>
/// Runs for each action, so two in one pass call Connect twice, unlike the systems built on
/// ActionOnceSystem.
/// </summary>
sealed class ConnectAppleSignInSystem(ActionContext actions, IConnectService appleSignInConnectService)
    : ActionSystem(actions, ActionMatcher.ConnectAppleSignInAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => appleSignInConnectService.Connect();
}

sealed class SwitchAppleSignInAccountSystem(ActionContext actions, IConnectService appleSignInConnectService)
    : ActionSystem(actions, ActionMatcher.SwitchAppleSignInAccountAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => appleSignInConnectService.SwitchAccount();
}

[Children(typeof(SwitchSocialAccountActionSystem))]
public sealed partial class ManageSocialConnectionFeature : Feature;

/// <summary>
/// Serves GC and GY alike: the menu creates the same action for both, and it doesn't say which one
/// it was.
/// </summary>
sealed class SwitchSocialAccountActionSystem(ActionContext actions, IConnectService socialConnectService)
    : ActionOnceSystem(actions, ActionMatcher.SwitchSocialConnectAccountAction)
{
    protected override void ExecuteOnce() => socialConnectService.SwitchAccount();
}

[Children(typeof(SwitchDeviceAccountActionSystem), typeof(RemovePlayerOnDeviceConnectDeclinedSystem))]
public sealed partial class ManageDeviceConnectionFeature : Feature;

sealed class SwitchDeviceAccountActionSystem(ActionContext actions, IConnectService deviceConnectService)
    : ActionOnceSystem(actions, ActionMatcher.SwitchDeviceIdConnectAccountAction)
{
    protected override void ExecuteOnce() => deviceConnectService.SwitchAccount();
}

/// <summary>Who keeps his account keeps all of it: nothing is reset, on the device or on the server.</summary>
sealed class RemovePlayerOnDeviceConnectDeclinedSystem(ActionContext actions, IClientSettings settings)
    : ActionSystem(actions, ActionMatcher.SocialConnectManageAccountCancelAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Only the refusal of DI is stored under this key. DeviceConnectExecuteSystem reads it
        // before an attempt and then leaves the device login alone; the other logins are covered
        // by the flag that SocialConnectManageAccountCancelActionSystem sets.
        if (action.SocialConnectManageAccountCancelAction.SocialSystemId == SocialSystemIds.DI)
            settings.SetBoolValue(settings.DeviceConnectDeclinedKey, true);
    }
}

sealed class ShowSwitchSocialConnectAccountActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.ShowSwitchSocialConnectAccountAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.Show(action.ShowSwitchSocialConnectAccountAction);
}

/// <summary>
/// Handles the same action as RemovePlayerOnDeviceConnectDeclinedSystem, so a refusal of DI both
/// writes the device key there and sets the flag here.
/// </summary>
sealed class SocialConnectManageAccountCancelActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.SocialConnectManageAccountCancelAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // The flag stops SocialConnectExecuteSystem and is written to the settings by its own
        // change system. A refusal of FB leaves it alone, so that it doesn't rule out the other
        // logins.
        if (action.SocialConnectManageAccountCancelAction.SocialSystemId != SocialSystemIds.FB)
            ui.IsDeclinedSocialConnect = true;
        // Does nothing when no offer stands. While one does, ConnectOnceSystem makes no attempt,
        // so it has to be ended here.
        ui.SocialConnectSwitchAccountsUIEntity?.IsDestroy = true;
    }
}

file static class AccountOffers
{
    /// <summary>
    /// Replaces whatever offer is there, so a second one overwrites the first instead of queueing
    /// behind it. Writing the component is what makes
    /// AddSwitchAccountUIInfoOnSocialConnectSwitchAccountsUISystem open the menu.
    /// </summary>
    public static void Show(this UIContext ui, AccountOffer offer) =>
        ui.ReplaceSocialConnectSwitchAccountsUI(
            offer.DisplayName,
            offer.Level,
            offer.SocialSystemId,
            offer.SocialSwitchAction
        );
}
