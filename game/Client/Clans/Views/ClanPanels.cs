/*
 * Three small views, each showing one component of an entity: public clan info, a clan application
 * or a clan invitation. Each passes its set-up to a component view object and clears that object
 * in CleanUp.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerClanInfoView : MetaEntityStateView
{
    public PublicClanInfoComponentViewClass publicClanInfo = new();

    /// <summary>
    /// The component view is given the listener itself, so this class needs no listener interface
    /// or change methods.
    /// </summary>
    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        publicClanInfo.SetupListener(identifier, listener);

    protected override void CleanUp() => publicClanInfo.Clear();
}

public sealed class ClanApplicationView : MetaEntityStateView
{
    public ClanApplicationComponentViewClass clanApplication = new();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        clanApplication.SetupListener(identifier, listener);

    protected override void CleanUp() => clanApplication.Clear();
}

public sealed class ClanInvitationView : MetaEntityStateView
{
    public ClanInvitationComponentViewClass clanInvitation = new();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        clanInvitation.SetupListener(identifier, listener);

    protected override void CleanUp() => clanInvitation.Clear();
}
