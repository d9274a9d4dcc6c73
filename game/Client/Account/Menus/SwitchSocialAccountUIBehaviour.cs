/*
 * Shows the offer from the switch-account info and turns the player's click into one action
 * entity. Init clears the views and registers the menu as a listener; the change callback fills
 * the views and remembers the login. Both click handlers choose their action by that login, and
 * CleanUp returns the listener and ends the offer.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The login belongs to another account: the player takes that one, or keeps his own.</summary>
public sealed class SwitchSocialAccountUIBehaviour
    : UIMenu<Social_ConnectArgs>,
        ISwitchAccountUIInfoContextStateListener
{
    public StringViews displayNameViews = new();
    public StringViews socialSystemViews = new();
    public IntViews userLevelViews = new();
    public BoolViews disconnectBoolViews = new();

    IListenerHandle? listener;
    SocialSystemIds socialSystemId;

    /// <summary>
    /// Each read creates another entity, so read it once for each action.
    /// </summary>
    static ActionEntity NewAction => DioramaContexts.SharedInstance.Action.CreateEntity();

    public override void Init(Social_ConnectArgs args)
    {
        Views.Clear(displayNameViews, socialSystemViews, userLevelViews, disconnectBoolViews);
        // Holds until the first change arrives. Without it the field would start as NULL, for
        // which both click handlers throw.
        socialSystemId = SocialSystemIds.DI;
        ListenerHandles.Take(ref listener).AddSwitchAccountUIInfoContextStateListener(this);
    }

    public void SwitchAccountUIInfoChanged(
        string displayName,
        int level,
        SocialSystemIds socialSystemId,
        SocialSwitchAction socialSwitchAction
    )
    {
        this.socialSystemId = socialSystemId;
        (displayNameViews.Value, userLevelViews.Value) = (displayName, level);
        socialSystemViews.Value = socialSystemId.ToString();
        if (socialSwitchAction == SocialSwitchAction.Disconnect)
            disconnectBoolViews.Value = true;
    }

    public void SwitchAccountUIInfoRemoved() { }

    public void OnConnectClick()
    {
        foreach (var guide in DioramaContexts.SharedInstance.UI.GetGroup(UIMatcher.TutorialGuide).GetEntities())
            guide.IsDestroy = true;
        switch (socialSystemId)
        {
            case SocialSystemIds.FB:
                NewAction.IsSwitchFacebookAccountAction = true;
                break;
            // Both logins are switched by the same service, so they share an action.
            case SocialSystemIds.GC or SocialSystemIds.GY:
                NewAction.IsSwitchSocialConnectAccountAction = true;
                break;
            case SocialSystemIds.DI:
                NewAction.IsSwitchDeviceIdConnectAccountAction = true;
                break;
            case SocialSystemIds.AP:
                NewAction.IsSwitchAppleSignInAccountAction = true;
                break;
            default:
                throw Unknown();
        }
    }

    public void OnDisconnectClick()
    {
        switch (socialSystemId)
        {
            // Facebook gets no cancel action: this one unlinks it if it is linked and otherwise
            // does nothing, so the general refusal flag isn't set.
            case SocialSystemIds.FB:
                NewAction.IsFacebookDisconnectAccountSuccessAction = true;
                break;
            // Whoever declines with Apple keeps his account, as with the others.
            case SocialSystemIds.GC or SocialSystemIds.GY or SocialSystemIds.DI or SocialSystemIds.AP:
                NewAction.AddSocialConnectManageAccountCancelAction(socialSystemId, SocialSwitchAction.Cancel);
                break;
            default:
                throw Unknown();
        }
    }

    protected override void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        var ui = DioramaContexts.SharedInstance.UI;
        // The question is over, whatever the answer. As long as it stood, no other login would be tried.
        ui.SocialConnectSwitchAccountsUIEntity?.IsDestroy = true;
        if (ui.HasSwitchFacebookAccountUIInfo)
            ui.RemoveSwitchFacebookAccountUIInfo();
    }

    /// <summary>
    /// Builds the exception for the callers to throw. It is reached for NULL, AM, GP and TW, which
    /// neither handler has a case for; a new login needs one in both.
    /// </summary>
    NotImplementedException Unknown() => new($"SocialId {socialSystemId} not implemented");
}
