/*
 * Turns one inbox mail into the flags, entity ids and button targets that a row displays. A
 * listener registered for the row's entity delivers the mail body to MailInfoChanged, which passes
 * it to MailInfo and then to Show. Show works out what type the mail has and which clan or raid it
 * refers to, and after that the buttons for an invitation or an application get their ids. Removal
 * of the mail and CleanUp both end in Show(null), which resets the flags and ids. The click
 * methods forward to a button, or use RawValue, the row's own entity id.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A mail of the inbox, with the buttons that answer an invitation or an application.</summary>
public sealed class SortedInboxItemUI : MetaEntityStateView, IMailInfoStateListener
{
    public MailInfoComponentViewClass MailInfo = new();
    public BoolViews IsLoaded = new();
    public MetaEntityIdViews ClanInvitation = new();
    public MetaEntityIdViews ClanApplication = new();
    public MetaEntityIdViews RaidSummary = new();
    public BoolViews isClanInvitationMail = new();
    public BoolViews isClanApplicationMail = new();
    public BoolViews isRemovedFromClanMail = new();
    public BoolViews isMouldMail = new();
    public BoolViews isLiteralMail = new();
    public BoolViews isLocalizedMai = new();
    public BoolViews isRaidSummaryMail = new();
    public BoolViews isVillageReactionMail = new();

    /// <summary>Whether the mail's text fills a pop-up of its own.</summary>
    public BoolViews isLetterMail = new();
    public BoolViews isFromPlayer = new();
    public JoinClanButton joinClanButton = new();
    public CancelClanInvitationButton cancelInvitationButton = new();
    public AcceptClanApplicationButton acceptClanApplicationButton = new();
    public CancelClanApplicationButton cancelClanApplicationButton = new();

    public void OpenMail() => Singletons.MenuService.OpenInboxMailPopup(RawValue, true);

    public void RemoveMail() => NewAction().AddRemoveMailReferenceAction(RawValue);

    public void JoinClan() => joinClanButton.JoinClan();

    public void CancelInvitation() => cancelInvitationButton.CancelClanInvitation();

    public void AcceptClanApplication() => acceptClanApplicationButton.AcceptClanApplication();

    public void CancelClanApplication() => cancelClanApplicationButton.CancelClanApplication();

    public void MailInfoChanged(MailBody newMailBody)
    {
        MailInfo.MailInfoChanged(newMailBody);
        // Has to run before the two checks below, because they read flags that it sets from this
        // same mail.
        Show(newMailBody);
        if (isClanInvitationMail.Value)
        {
            // Joining goes by the clan and cancelling by the invitation document, so the two
            // buttons get different ids.
            joinClanButton.Refresh(newMailBody.clanId);
            cancelInvitationButton.Refresh(newMailBody.invitationDocumentId);
        }
        if (isClanApplicationMail.Value)
        {
            acceptClanApplicationButton.Refresh(newMailBody.clanApplicationId);
            cancelClanApplicationButton.Refresh(newMailBody.clanApplicationId);
        }
    }

    public void MailInfoRemoved() => CleanUp();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.AddMailInfoStateListener(identifier, this);

    protected override void CleanUp()
    {
        // Show does not touch MailInfo, so it needs its own clearing here.
        MailInfo.Clear();
        Show(null);
    }

    // What a mail is about may have expired since it was sent.
    void Show(MailBody? mail)
    {
        IsLoaded.Value = mail is not null;
        // A missing mail and a lookup without result both end in default. The type flags below do
        // not depend on the lookup: an invitation that has expired still sets
        // isClanInvitationMail, while ClanInvitation stays at default.
        ClanInvitation.Value = Meta.TryGetEntityWithClanInvitationId(mail?.invitationDocumentId ?? default)?.id
            ?? default;
        ClanApplication.Value = Meta.TryGetEntityWithClanApplicationId(mail?.clanApplicationId ?? default)?.id
            ?? default;
        RaidSummary.Value = Meta.TryGetEntityWithRaidId(mail?.raidId ?? default)?.id ?? default;
        // Without a mail the type is null, which equals none of the constants, so Show(null) turns
        // these flags off without a branch of its own.
        isClanInvitationMail.Value = mail?.type == MailBodyTypes.ClanInvitationMail;
        isClanApplicationMail.Value = mail?.type == MailBodyTypes.ClanApplicationMail;
        isMouldMail.Value = mail?.type == MailBodyTypes.MouldMail;
        isLiteralMail.Value = mail?.type == MailBodyTypes.LiteralMail;
        isLocalizedMai.Value = mail?.type == MailBodyTypes.LocalizedMail;
        isRemovedFromClanMail.Value = mail?.type == MailBodyTypes.ClanRemovedMail;
        isRaidSummaryMail.Value = mail?.type == MailBodyTypes.RaidSummaryMail;
        isVillageReactionMail.Value = mail?.type == MailBodyTypes.VillageReactionMail;
        isLetterMail.Value = mail?.type is MailBodyTypes.LiteralMail or MailBodyTypes.LocalizedMail;
        // Reads isRaidSummaryMail, so it must stay below the line that sets it. A raid summary
        // counts as not from a player even if it names an actor.
        isFromPlayer.Value = mail is { actorPlayerId: var actor } && !actor.IsEmpty() && !isRaidSummaryMail.Value;
    }
}
