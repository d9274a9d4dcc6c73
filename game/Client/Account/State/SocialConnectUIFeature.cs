/*
 * Loads the stored link flags into the UI context on Initialize, writes some of them back when
 * they change, and tries to link the account unasked. The attempts come from two subclasses of
 * ConnectOnceSystem, which checks the shared conditions in each pass and leaves the rest to
 * MayConnect. Initialize has to run before the first Execute, or a linked account would look
 * unlinked and be tried again. When an offer to switch appears, the first system copies it to the
 * info that the menu listens to and opens that menu.
 */
namespace Wrenfield.Dunmarrow.Diorama.Interface;

/// <summary>Which logins the account is linked to, and the attempts to link it without being asked.</summary>
[Children(
    typeof(AddSwitchAccountUIInfoOnSocialConnectSwitchAccountsUISystem),
    typeof(FacebookConnectFeature),
    typeof(AppleSignInInitializeSystem),
    typeof(SocialConnectSettingsFeature),
    typeof(SocialConnectExecuteSystem),
    typeof(DeviceConnectExecuteSystem)
)]
public sealed partial class SocialConnectUIFeature : Feature;

public sealed class AddSwitchAccountUIInfoOnSocialConnectSwitchAccountsUISystem(UIContext ui, IMenuService menus)
    : UIAddedSystem(ui, UIMatcher.SocialConnectSwitchAccountsUI)
{
    protected override void ExecuteOnEach(UIEntity offer)
    {
        var account = offer.SocialConnectSwitchAccountsUI;
        UI.ReplaceSwitchAccountUIInfo(
            account.DisplayName,
            account.Level,
            account.SocialSystemId,
            account.SocialSwitchAction
        );
        // Makes a chain: the menu depends on the info, and the info on the offer. The info has to
        // be written first, since its entity is used here and below.
        UI.SwitchAccountUIInfoEntity!.ReplaceDependency(offer.id);
        menus.OpenSocial_Connect(asGlobalPopup: true);
        UI.Social_ConnectEntity?.ReplaceDependency(UI.SwitchAccountUIInfoEntity.id);
    }
}

[Children(typeof(InitializeFacebookAuthenticationSystem))]
public sealed partial class FacebookConnectFeature : Feature;

public sealed class InitializeFacebookAuthenticationSystem(UIContext ui, IClientSettings settings) : IInitializeSystem
{
    public void Initialize()
    {
        ui.IsFacebookConnected = settings.GetBoolValue(settings.FacebookConnectKey);
        // With a stored false there is no entity to mark, so only a link that was there at the
        // start gets this.
        ui.FacebookConnectedEntity?.IsFacebookConnectedOnStart = true;
    }
}

public sealed class AppleSignInInitializeSystem(UIContext ui, IClientSettings settings) : IInitializeSystem
{
    public void Initialize() => ui.IsAppleSignInConnected = settings.GetBoolValue(settings.AppleSignInConnectKey);
}

[Children(
    typeof(InitializeSocialConnectAuthenticationSystem),
    typeof(InitializeDeclinedSocialConnectSystem),
    typeof(InitializeDeviceConnectAuthenticationSystemInitializeSystem),
    typeof(SetUseSocialConnectSystem),
    typeof(SetUseDeviceConnectSystem),
    typeof(SetDeclinedSocialConnectInPlayerSettingsOnDeclinedSocialConnectSystem)
)]
public sealed partial class SocialConnectSettingsFeature : Feature;

public sealed class InitializeSocialConnectAuthenticationSystem(UIContext ui, IClientSettings settings)
    : IInitializeSystem
{
    public void Initialize() => ui.IsSocialConnectConnected = settings.GetBoolValue(settings.SocialConnectKey);
}

/// <summary>
/// Brings back a refusal from an earlier run, so that SocialConnectExecuteSystem doesn't ask again.
/// </summary>
public sealed class InitializeDeclinedSocialConnectSystem(UIContext ui, IClientSettings settings) : IInitializeSystem
{
    public void Initialize() => ui.IsDeclinedSocialConnect = settings.GetBoolValue(settings.SocialConnectDeclinedKey);
}

public sealed class InitializeDeviceConnectAuthenticationSystemInitializeSystem(UIContext ui, IClientSettings settings)
    : IInitializeSystem
{
    public void Initialize() => ui.IsDeviceConnected = settings.GetBoolValue(settings.DeviceConnectKey);
}

/// <summary>
/// Wakes on linking and unlinking alike and stores the flag as it is when the system runs: set and
/// cleared before that, it is stored as false.
/// </summary>
public sealed class SetUseSocialConnectSystem(UIContext ui, IClientSettings settings)
    : ChangeSystem(ui.CreateCollector(UIMatcher.SocialConnectConnected.AddedOrRemoved()))
{
    protected override void ExecuteOnce() =>
        settings.SetBoolValue(settings.SocialConnectKey, ui.IsSocialConnectConnected);
}

public sealed class SetUseDeviceConnectSystem(UIContext ui, IClientSettings settings)
    : ChangeSystem(ui.CreateCollector(UIMatcher.DeviceConnected.AddedOrRemoved()))
{
    protected override void ExecuteOnce() => settings.SetBoolValue(settings.DeviceConnectKey, ui.IsDeviceConnected);
}

/// <summary>
/// Wakes only when the flag is set; taking it away doesn't touch the stored refusal.
/// </summary>
public sealed class SetDeclinedSocialConnectInPlayerSettingsOnDeclinedSocialConnectSystem(
    UIContext ui,
    IClientSettings settings
) : ChangeSystem(ui.CreateCollector(UIMatcher.DeclinedSocialConnect.Added()))
{
    protected override void ExecuteOnce() =>
        settings.SetBoolValue(settings.SocialConnectDeclinedKey, ui.IsDeclinedSocialConnect);
}

/// <summary>One attempt for each login: a service that fails would otherwise be asked again in every frame.</summary>
public abstract class ConnectOnceSystem(CoreContext core, UIContext ui, ActionContext actions, IClient client)
    : IExecuteSystem
{
    /// <summary>
    /// Offers that are still actions and not yet in the UI component. Without this check an attempt
    /// could start in between.
    /// </summary>
    readonly IGroup<ActionEntity> offers = actions.GetGroup(ActionMatcher.ShowSwitchSocialConnectAccountAction);
    /// <summary>
    /// Each subclass instance has its own, so the social and the device login get one attempt each.
    /// It starts as null, so nothing is tried while the client's session id is null.
    /// </summary>
    string? triedSession;

    protected UIContext UI => ui;

    public void Execute()
    {
        // A pass that stops here doesn't use up the attempt; it is made as soon as all conditions
        // hold. MayConnect comes last and is asked only when the others pass. A linked device
        // isn't among the shared conditions, so it doesn't hold back the social login.
        if (
            triedSession == client.SessionId
            || !core.HasDate
            || core.IsStrangerVillage
            || ui.HasSocialConnectSwitchAccountsUI
            || ui.IsFacebookConnected
            || ui.IsAppleSignInConnected
            || ui.IsSocialConnectConnected
            || ui.IsTryingToSocialConnect
            || offers.count > 0
            || !MayConnect
        )
            return;

        // Noted before the call, so the attempt counts even if Connect throws. After a try in
        // session "A" nothing more happens until the id becomes "B".
        triedSession = client.SessionId;
        Connect();
    }

    protected abstract bool MayConnect { get; }

    protected abstract void Connect();
}

public sealed class SocialConnectExecuteSystem(
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    ActionContext actions,
    IClient client,
    IConnectService socialConnectService
) : ConnectOnceSystem(core, ui, actions, client)
{
    /// <summary>
    /// A failure blocks further attempts for as long as its flag stands, even in a new session.
    /// </summary>
    protected override bool MayConnect =>
        !UI.IsDeclinedSocialConnect && !UI.IsSocialConnectFailed && meta.HasBalanceValuesProvider;

    protected override void Connect()
    {
        Log.Info("[Connect Service] Trying to connect account with SocialId");
        socialConnectService.Connect();
    }
}

public sealed class DeviceConnectExecuteSystem(
    UIContext ui,
    CoreContext core,
    ActionContext actions,
    IClient client,
    IClientSettings settings,
    IConnectService deviceConnectService
) : ConnectOnceSystem(core, ui, actions, client)
{
    /// <summary>
    /// The refusal is read from the settings each time and not from a UI flag, so one that was just
    /// stored counts at once.
    /// </summary>
    protected override bool MayConnect =>
        !UI.IsTryingToDeviceConnect
        && !UI.IsDeviceConnected
        && !settings.GetBoolValue(settings.DeviceConnectDeclinedKey);

    protected override void Connect()
    {
        Log.Info("[Connect Service] Trying to connect account with DeviceId");
        deviceConnectService.Connect();
    }
}
