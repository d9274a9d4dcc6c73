/*
 * Binds the input fields for an existing clan to a draft entity. When the update context names a
 * draft, Bind fills the fields from it and starts to listen; Forget undoes this when the context
 * goes. Text typed into the motd field is written to the draft's component, and the listener then
 * brings the change back to PrivateClanInfo.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The form for a clan that exists. Its fields begin with the clan's own data.</summary>
public sealed class EditClanInfoView
    : ClanFormView,
        IClanUpdateInfoUIContextStateListener,
        IPrivateClanInfoStateListener
{
    public PrivateClanInfoComponentViewClass PrivateClanInfo = new();
    public InputField? motdField;
    public BoolViews textInitDone = new();
    public MetaEntityIdViews clanUpdateEntityId = new();

    /// <summary>
    /// The component is replaced as a whole, so the other three values are carried over unchanged.
    /// If the plain text equals the stored motd, nothing is written and no listener is woken.
    /// </summary>
    public void OnMotdValueChanged(string text)
    {
        var motd = motdField!.KeepPlain(text);
        if (Draft is { HasPrivateClanInfo: true, PrivateClanInfo: var info } draft && info.motd != motd)
            draft.ReplacePrivateClanInfo(motd, info.creationDate, info.lastUpdate, info.pendingInvitesCount);
    }

    public void ClanUpdateInfoUIChanged(MetaEntityId newClanInfoEntityId)
    {
        clanUpdateEntityId.Value = newClanInfoEntityId;
        Bind(newClanInfoEntityId);
    }

    public void ClanUpdateInfoUIRemoved()
    {
        clanUpdateEntityId.Clear();
        Forget();
    }

    public void PrivateClanInfoChanged(
        string newMotd,
        long newCreationDate,
        long newLastUpdate,
        int newPendingInvitesCount
    ) => PrivateClanInfo.PrivateClanInfoChanged(newMotd, newCreationDate, newLastUpdate, newPendingInvitesCount);

    public void PrivateClanInfoRemoved() => PrivateClanInfo.PrivateClanInfoRemoved();

    public override void CleanUp()
    {
        base.CleanUp();
        PrivateClanInfo.Clear();
    }

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceClanUpdateInfoUIContextStateListener(this);

    protected override void Bind(MetaEntityId draftId)
    {
        base.Bind(draftId);
        // Draft is read only after base.Bind and is taken to exist, with its public info, profile
        // and private info already in place.
        var (info, profile) = (Draft!.PublicClanInfo, Draft.PublicClanProfile);
        clanNameField?.SetSilently(info.name);
        clanDescriptionField?.SetSilently(profile.description);
        motdField?.SetSilently(Draft.PrivateClanInfo.motd);
        // Attached after the field has been filled, as the first text is the clan's own and not an
        // edit.
        motdField?.Changed.Add(OnMotdValueChanged);
        // The name already belongs to the clan, so it counts as valid from the start.
        validClanName.Value = true;
        listener?.ReplacePrivateClanInfoStateListener(draftId, this);
        textInitDone.Value = true;
    }

    protected override void Forget()
    {
        base.Forget();
        motdField?.Changed.Remove(OnMotdValueChanged);
        listener?.TryRemovePrivateClanInfoStateListener();
    }
}
