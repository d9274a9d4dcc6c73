/*
 * Gathers the edited data of an existing clan and hands it to the button that sends it. The update
 * context names a draft entity, and three listeners on it report public info, profile and private
 * info. Each handler writes its own part into one shared config and then refreshes the button with
 * the whole.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Sends what the form says about a clan that exists.</summary>
public sealed class EditClanInfoUIBehaviour
    : UIListenerBaseBehaviour,
        IClanUpdateInfoUIContextStateListener,
        IPublicClanInfoStateListener,
        IPublicClanProfileStateListener,
        IPrivateClanInfoStateListener
{
    public UpdateClanInfoButton updateClanButton = new();

    /// <summary>
    /// Filled piece by piece: after public info alone it has name and banner, after the profile
    /// also description and filters, and after private info the motd. The button is refreshed at
    /// each stage, so it can see a config that is only partly filled.
    /// </summary>
    readonly ClanInfoUpdateConfig clanInfoUpdateConfig = new();

    public void UpdateClanInfo() => updateClanButton.UpdateClanInfo();

    public void CloseEditForm() => UI.ClanUpdateInfoUIEntity?.IsDestroy = true;

    public void ClanUpdateInfoUIChanged(MetaEntityId newClanInfoEntityId)
    {
        // All three listeners must move to the same draft, or the config would mix the data of
        // two.
        listener?.ReplacePublicClanInfoStateListener(newClanInfoEntityId, this);
        listener?.ReplacePublicClanProfileStateListener(newClanInfoEntityId, this);
        listener?.ReplacePrivateClanInfoStateListener(newClanInfoEntityId, this);
    }

    public void ClanUpdateInfoUIRemoved() { }

    public void PublicClanInfoChanged(
        string newName,
        int newMemberCount,
        float newTrophies,
        int newMaxMemberCount,
        bool newActive,
        ClanBanner newBanner,
        int newFinishedProjectCount,
        int newMaxClanProjectCount
    )
    {
        (clanInfoUpdateConfig.name, clanInfoUpdateConfig.banner) = (newName, newBanner);
        RefreshUpdateClanButton();
    }

    /// <summary>
    /// The removal handlers leave the config as it is, so the button keeps the last known name,
    /// banner and other values.
    /// </summary>
    public void PublicClanInfoRemoved() => RefreshUpdateClanButton();

    public void PublicClanProfileChanged(string newDescription, ClanFilterConfig newFilters)
    {
        (clanInfoUpdateConfig.description, clanInfoUpdateConfig.filters) = (newDescription, newFilters);
        RefreshUpdateClanButton();
    }

    public void PublicClanProfileRemoved() => RefreshUpdateClanButton();

    public void PrivateClanInfoChanged(
        string newMotd,
        long newCreationDate,
        long newLastUpdate,
        int newPendingInvitesCount
    )
    {
        clanInfoUpdateConfig.motd = newMotd;
        RefreshUpdateClanButton();
    }

    public void PrivateClanInfoRemoved() => RefreshUpdateClanButton();

    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceClanUpdateInfoUIContextStateListener(this);

    void RefreshUpdateClanButton() => updateClanButton.Refresh(clanInfoUpdateConfig);
}
