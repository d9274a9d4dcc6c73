/*
 * Reads seven selectors, turns each selected entity into the template id of its shop item, and
 * writes the result as a banner to the clan entity whose form is open. The listeners for the
 * create and edit forms both keep publicClanInfoEntityId, which tells UpdateClanBanner where to
 * write. A new selection reaches the form only through UpdateClanBanner.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Puts a banner together from seven choices, for the clan whose form is open.</summary>
public sealed class ClanBannerUIBehaviour
    : UIListenerBaseBehaviour,
        IClanCreationInfoUIContextStateListener,
        IClanUpdateInfoUIContextStateListener
{
    public SelectableClanBannerView? pattern1Selector;
    public SelectableClanBannerView? pattern2Selector;
    public SelectableClanBannerView? iconSelector;
    public SelectableClanBannerView? backgroundColorSelector;
    public SelectableClanBannerView? iconColorSelector;
    public SelectableClanBannerView? pattern1ColorSelector;
    public SelectableClanBannerView? pattern2ColorSelector;

    /// <summary>
    /// Set by whichever form opened or changed last, and emptied when a form closes.
    /// </summary>
    MetaEntityId publicClanInfoEntityId;

    public MetaEntity? PublicClanInfoEntity => Meta.TryGetEntityWithId(publicClanInfoEntityId);

    /// <summary>
    /// An entity that is missing or isn't a banner item gives TemplateId.Empty instead of failing.
    /// </summary>
    public static TemplateId GetBannerTemplateId(MetaEntityId id) =>
        Meta.TryGetEntityWithId(id) is { HasClanBannerShopItem: true } item
            ? item.ClanBannerShopItem.TemplateId
            : TemplateId.Empty;

    public ClanBanner CreateClanBannerConfig() =>
        new()
        {
            pattern1 = ChoiceOf(pattern1Selector),
            pattern2 = ChoiceOf(pattern2Selector),
            backgroundColor = ChoiceOf(backgroundColorSelector),
            pattern1Color = ChoiceOf(pattern1ColorSelector),
            pattern2Color = ChoiceOf(pattern2ColorSelector),
            iconColor = ChoiceOf(iconColorSelector),
            icon = ChoiceOf(iconSelector),
        };

    public void UpdateClanBanner()
    {
        // With no form open, or an entity without clan info, there is nothing to write to.
        if (PublicClanInfoEntity is not { HasPublicClanInfo: true, PublicClanInfo: var info } clan)
            return;

        // The component is replaced as a whole, so each other value has to be handed on unchanged,
        // or the form would lose it.
        clan.ReplacePublicClanInfo(
            info.name,
            info.memberCount,
            info.trophies,
            info.maxMemberCount,
            info.active,
            CreateClanBannerConfig(),
            info.finishedProjectCount,
            info.maxClanProjectCount
        );
    }

    public void ClanCreationInfoUIChanged(MetaEntityId newClanInfoEntityId) =>
        publicClanInfoEntityId = newClanInfoEntityId;

    public void ClanCreationInfoUIRemoved() => publicClanInfoEntityId = MetaEntityId.Empty;

    public void ClanUpdateInfoUIChanged(MetaEntityId newClanInfoEntityId) =>
        publicClanInfoEntityId = newClanInfoEntityId;

    public void ClanUpdateInfoUIRemoved() => publicClanInfoEntityId = MetaEntityId.Empty;

    protected override void Initialize(IListenerHandle listener)
    {
        listener.ReplaceClanCreationInfoUIContextStateListener(this);
        listener.ReplaceClanUpdateInfoUIContextStateListener(this);
    }

    /// <summary>
    /// A selector that isn't assigned leaves its part empty, so a banner may have fewer than seven
    /// parts chosen.
    /// </summary>
    static TemplateId ChoiceOf(SelectableClanBannerView? selector) =>
        selector is null ? TemplateId.Empty : GetBannerTemplateId(selector.SelectedValue);
}
