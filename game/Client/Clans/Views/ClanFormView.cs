/*
 * Ties the name, description, entry rule and minimum trophies of a clan form to a draft entity, in
 * both directions. Bind attaches the field handlers and the draft's listeners, and Forget detaches
 * them. An edit replaces the whole component on Draft, and the listener methods bring a changed
 * component back into the fields and views. Comparing old and new text keeps the two directions
 * from setting each other off without end. CreateClanInfoView takes its draft from the clan
 * creation context.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The fields of a form for a clan. They write into a draft, which the form's button then sends.</summary>
public abstract class ClanFormView
    : UIListenerBaseBehaviour,
        IPublicClanInfoStateListener,
        IPublicClanProfileStateListener
{
    public PublicClanInfoComponentViewClass PublicClanInfo = new();
    public BoolViews clanNameMaxReached = new();
    public BoolViews clanDescriptionMaxReached = new();
    public BoolViews validClanName = new();
    public InputField? clanNameField;
    public InputField? clanDescriptionField;
    public IntViews SelectedClanRule = new();
    public FloatViews SelectedMinTrophies = new();

    /// <summary>
    /// Working state for the rule and the minimum trophies, so that changing one keeps the other.
    /// It goes through Json.Copy in both directions, to keep edits here apart from the component's
    /// own object.
    /// </summary>
    ClanFilterConfig filters = new();

    protected MetaEntity? Draft { get; private set; }

    static ClansBalanceValues Clans => Singletons.BalanceValuesProvider.GetClansDefaultBalanceValues();

    public void OnClanNameValueChanged(string text)
    {
        // The result of KeepPlain, not the raw text, is what gets measured, validated and stored.
        var name = clanNameField!.KeepPlain(text);
        // True at the limit itself, not just beyond it: with a limit of 20, a name of 20
        // characters sets the flag and one of 19 does not.
        clanNameMaxReached.Value = name.Length >= Clans.maxCharsClanName;
        validClanName.Value = Singletons.TextService.IsValidClanDisplayName(name);
        // An unchanged name is not written again, which ends the round trip through
        // PublicClanInfoChanged. The validity check does not hold back the write, so the draft can
        // contain an invalid name while validClanName is false.
        if (Draft is { HasPublicClanInfo: true, PublicClanInfo: var info } draft && info.name != name)
            draft.ReplacePublicClanInfo(
                name,
                info.memberCount,
                info.trophies,
                info.maxMemberCount,
                info.active,
                info.banner,
                info.finishedProjectCount,
                info.maxClanProjectCount
            );
    }

    public void OnClanDescriptionValueChanged(string text)
    {
        var description = clanDescriptionField!.KeepPlain(text);
        clanDescriptionMaxReached.Value = description.Length >= Clans.maxCharsClanDescription;
        WriteProfile();
    }

    public void UpdateClanRule(int index)
    {
        // The index is cast directly, so the control's options must follow the numeric values of
        // ClanRule.
        filters.rule = (ClanRule)index;
        WriteProfile();
    }

    public void UpdateMinTrophies(float trophies)
    {
        filters.minTrophies = trophies;
        WriteProfile();
    }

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
        // After the player's own edit the texts already match and the field is left alone; it is
        // set when the name changed elsewhere.
        if (clanNameField?.Text != newName)
            clanNameField?.Text = newName;
        PublicClanInfo.PublicClanInfoChanged(
            newName,
            newMemberCount,
            newTrophies,
            newMaxMemberCount,
            newActive,
            newBanner,
            newFinishedProjectCount,
            newMaxClanProjectCount
        );
    }

    public void PublicClanInfoRemoved() => PublicClanInfo.PublicClanInfoRemoved();

    public void PublicClanProfileChanged(string newDescription, ClanFilterConfig newFilters)
    {
        if (clanDescriptionField?.Text != newDescription)
            clanDescriptionField?.Text = newDescription;
        filters = Json.Copy(newFilters);
        (SelectedClanRule.Value, SelectedMinTrophies.Value) = ((int)newFilters.rule, newFilters.minTrophies);
    }

    public void PublicClanProfileRemoved() { }

    public override void CleanUp()
    {
        // Comes first, so Draft is already null while the views are cleared and nothing can be
        // written into it.
        Forget();
        PublicClanInfo.Clear();
        Views.ClearAllOf(this);
    }

    protected virtual void Bind(MetaEntityId draftId)
    {
        // Detaches the previous draft first, so the field handlers are not added twice when one
        // draft follows another without a removal between them.
        Forget();
        // Set before the handlers are attached, since an edit that arrives while Draft is null is
        // dropped.
        Draft = Meta.GetEntityWithId(draftId);
        clanNameField?.Changed.Add(OnClanNameValueChanged);
        clanDescriptionField?.Changed.Add(OnClanDescriptionValueChanged);
        listener?.ReplacePublicClanInfoStateListener(draftId, this);
        listener?.ReplacePublicClanProfileStateListener(draftId, this);
    }

    protected virtual void Forget()
    {
        Draft = null;
        clanNameField?.Changed.Remove(OnClanNameValueChanged);
        clanDescriptionField?.Changed.Remove(OnClanDescriptionValueChanged);
        listener?.TryRemovePublicClanInfoStateListener();
        listener?.TryRemovePublicClanProfileStateListener();
    }

    /// <summary>
    /// Takes the description from the field and the rest from filters, so an edit to any of them
    /// writes the full profile. A missing field counts as an empty description.
    /// </summary>
    void WriteProfile() => Draft?.ReplacePublicClanProfile(clanDescriptionField?.Text ?? "", Json.Copy(filters));
}

public sealed class CreateClanInfoView : ClanFormView, IClanCreationInfoUIContextStateListener
{
    public void ClanCreationInfoUIChanged(MetaEntityId newClanInfoEntityId) => Bind(newClanInfoEntityId);

    public void ClanCreationInfoUIRemoved() => Forget();

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceClanCreationInfoUIContextStateListener(this);
}
