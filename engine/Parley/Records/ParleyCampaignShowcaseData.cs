/*
 * Holds the little that is needed to announce a campaign: its id, its name and the address of its
 * picture. The constructor reads them from JSON, and GetTexture fetches the picture through
 * RecordMedia on request.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>A campaign as it is announced to everybody.</summary>
public abstract class ParleyCampaignShowcaseData
{
    public abstract string? id { get; set; }
    public abstract string? campaignName { get; set; }

    public abstract void GetTexture(string? cookie, OnTextureGet? onGet);
}

public sealed class ParleyCampaignShowcaseDataInternal : ParleyCampaignShowcaseData
{
    readonly string? _campaignImageUrl;

    public ParleyCampaignShowcaseDataInternal(JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        id = json.Text(ReturnValueKeys.CampaignId);
        campaignName = json.Text(ReturnValueKeys.CampaignName);
        // The same key that ParleyCampaignInternal reads for its promotional picture; null if
        // there is none.
        _campaignImageUrl = json.TextOrNull(ReturnValueKeys.CampaignPromoImage);
    }

    public override string? id { get; set; }
    public override string? campaignName { get; set; }

    public override void GetTexture(string? cookie, OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_campaignImageUrl, cookie, onGet);
}
