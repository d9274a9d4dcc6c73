/*
 * Follows one shop item for banners, shows its template id and raises ValueChanged with it.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>One choice for a part of a banner.</summary>
public sealed class ClanBannerStateView : MetaEntityStateView, IClanBannerShopItemStateListener
{
    public TemplateIdViews bannerTemplateId = new();

    public event Action<TemplateId>? ValueChanged;

    public void ClanBannerShopItemChanged(TemplateId newTemplateId, int newOrder, ClanBannerType newBannerType)
    {
        // The view is set before the event, so handlers already find the new id in
        // bannerTemplateId.
        bannerTemplateId.Value = newTemplateId;
        ValueChanged?.Invoke(newTemplateId);
    }

    /// <summary>
    /// Clears the view without raising ValueChanged, which reports new ids only.
    /// </summary>
    public void ClanBannerShopItemRemoved() => bannerTemplateId.Clear();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener) =>
        listener.ReplaceClanBannerShopItemStateListener(identifier, this);

    protected override void CleanUp() => bannerTemplateId.Clear();
}
