using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>How a prize is redeemed, as the backends say it.</summary>
public static class RedemptionUtils
{
    internal static readonly (string Key, ParleyRedemptionDisplayFlags Flag)[] DisplayFlags =
    [
        (ReturnValueKeys.VisitRedemptionAllowed, ParleyRedemptionDisplayFlags.Visit),
        (ReturnValueKeys.EmailRedemptionAllowed, ParleyRedemptionDisplayFlags.Email),
    ];

    public static ParleyRedemptionMethod ParseRedemptionMethod(
        string? str,
        ParleyRedemptionMethod fallback = ParleyRedemptionMethod.URL_CODE
    ) => Enum.TryParse(str, out ParleyRedemptionMethod method) ? method : fallback;

    public static bool IsCodeRedemptionMethod(ParleyRedemptionMethod m) =>
        m is ParleyRedemptionMethod.CODE or ParleyRedemptionMethod.CODE_DYNAMIC;

    public static bool IsQRCodeRedemptionMethod(ParleyRedemptionMethod m) =>
        m is ParleyRedemptionMethod.QR_CODE or ParleyRedemptionMethod.QR_CODE_DYNAMIC;

    /// <summary>Reads the ways in which a prize may be redeemed. One that isn't named is allowed.</summary>
    public static ParleyRedemptionDisplayFlags ParseRedemptionDisplayFlags(
        JsonNode? json,
        ParleyRedemptionDisplayFlags fallback = ParleyRedemptionDisplayFlags.Everything
    ) =>
        json is null
            ? fallback
            : DisplayFlags
                .Where(way => json[way.Key] is null || json.IsTrue(way.Key))
                .Aggregate(ParleyRedemptionDisplayFlags.None, (flags, way) => flags | way.Flag);

    /// <summary>Reads what the game gives for a prize; null also if that is nothing.</summary>
    public static ParleyInGameRewardData? ParseInGameReward(JsonNode? json) =>
        json is not null && new ParleyInGameRewardDataInternal(json) is { currencyAmount: >= 1 } reward ? reward : null;
}
