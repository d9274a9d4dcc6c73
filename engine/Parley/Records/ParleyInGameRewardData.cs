/*
 * Reads what a redeemed prize is worth in the game: an amount of a currency, with the campaign it
 * came from. The reward's constructor builds the currency from a nested JSON object. The currency
 * keeps the address of its icon and fetches the picture through RecordMedia only when asked.
 */
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>What the game gives to a player who has redeemed a prize.</summary>
public abstract class ParleyInGameRewardData
{
    public abstract string? campaignId { get; set; }
    public abstract string? campaignName { get; set; }
    public abstract ParleyInGameCurrencyData? currency { get; set; }
    public abstract int currencyAmount { get; set; }
}

public sealed class ParleyInGameRewardDataInternal : ParleyInGameRewardData
{
    public ParleyInGameRewardDataInternal(JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        campaignId = json.Text(ReturnValueKeys.CampaignId);
        campaignName = json.Text(ReturnValueKeys.CampaignName);
        // A reward needs its currency: if the member is missing, the currency's constructor throws
        // ArgumentNullException and no reward is made. A missing amount, by contrast, counts as 0.
        currency = new ParleyInGameCurrencyDataInternal(json[ReturnValueKeys.Currency]!);
        currencyAmount = json.Int(ReturnValueKeys.CurrencyAmount);
    }

    public override string? campaignId { get; set; }
    public override string? campaignName { get; set; }
    public override ParleyInGameCurrencyData? currency { get; set; }
    public override int currencyAmount { get; set; }
}

public abstract class ParleyInGameCurrencyData
{
    public abstract string? name { get; set; }

    public abstract void GetIconTexture(string? cookie, OnTextureGet? onGet);
}

public sealed class ParleyInGameCurrencyDataInternal : ParleyInGameCurrencyData
{
    readonly string? _iconUrl;

    public ParleyInGameCurrencyDataInternal(JsonNode json)
    {
        ArgumentNullException.ThrowIfNull(json);
        name = json.Text(ReturnValueKeys.CurrencyName);
        // An empty address and the word "null" both become null here, for which GetIconTexture
        // calls back at once with no texture.
        _iconUrl = json.TextOrNull(ReturnValueKeys.CurrencyImage);
    }

    public override string? name { get; set; }

    public string? GetIconUrl() => _iconUrl;

    public override void GetIconTexture(string? cookie, OnTextureGet? onGet) =>
        RecordMedia.GetTexture(_iconUrl, cookie, onGet);
}
