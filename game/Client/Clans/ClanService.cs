/*
 * Builds clan entities for the forms to write in, one with default values for a new clan and one
 * filled from an existing clan. Neither gets a ClanId: ClearClanMetaEntitiesSystem picks out
 * drafts by its absence and destroys them when the last form closes, so a form with an id would be
 * left behind.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes the entities that serve as forms while a clan is founded or edited.</summary>
public interface IClanService
{
    MetaEntity CreateClanTemplate(MetaContext metaContext);
    MetaEntity CreateEditClanTemplate(MetaContext metaContext, ClanId clanId);
}

public sealed class ClanService : IClanService
{
    public MetaEntity CreateClanTemplate(MetaContext metaContext)
    {
        var banner = new ClanBanner
        {
            pattern1 = First(ClanBannerType.Pattern1),
            pattern2 = First(ClanBannerType.Pattern2),
            backgroundColor = First(ClanBannerType.BackgroundColor),
            pattern1Color = First(ClanBannerType.Pattern1Color),
            pattern2Color = First(ClanBannerType.Pattern2Color),
            iconColor = First(ClanBannerType.IconColor),
            icon = First(ClanBannerType.Icon),
        };
        // The number of setup templates is the project limit of a new clan: three ids give a
        // maxClanProjectCount of 3.
        var projects = metaContext.Balance.GetClanProjectsBalanceValues().setupTemplateIds.Length;

        var form = metaContext.CreateEntity();
        // The zeros stand for members, trophies, member limit and finished projects, in the order
        // CreateEditClanTemplate spells out.
        form.AddPublicClanInfo("", 0, 0, 0, true, banner, 0, projects);
        form.AddPublicClanProfile("", new());
        return form;

        // Takes the shop item at order 0 for the part; with none there, the part stays
        // TemplateId.Empty instead of failing.
        TemplateId First(ClanBannerType part) =>
            metaContext.TryGetEntityWithClanBannerShopItem(0, part)?.ClanBannerShopItem.TemplateId ?? TemplateId.Empty;
    }

    public MetaEntity CreateEditClanTemplate(MetaContext metaContext, ClanId clanId)
    {
        var clan = metaContext.GetEntityWithClanId(clanId);
        var (info, profile, inner) = (clan.PublicClanInfo, clan.PublicClanProfile, clan.PrivateClanInfo);

        // Banner and filters are copied too, or an edit that is called off would stay on the clan.
        var form = metaContext.CreateEntity();
        form.AddPublicClanInfo(
            info.name,
            info.memberCount,
            info.trophies,
            info.maxMemberCount,
            info.active,
            Json.Copy(info.banner),
            info.finishedProjectCount,
            info.maxClanProjectCount
        );
        form.AddPublicClanProfile(profile.description, Json.Copy(profile.filters));
        form.AddPrivateClanInfo(inner.motd, inner.creationDate, inner.lastUpdate, inner.pendingInvitesCount);
        return form;
    }
}
