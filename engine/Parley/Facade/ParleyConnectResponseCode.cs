namespace Parley;

/// <summary>How a request ended. Names that begin with I inform, names that begin with E are errors.</summary>
public enum ParleyConnectResponseCode
{
    IOk = 1000,
    IUserDoesNotExist,
    INoCampaigns,
    EInvalidApiKey,
    EInvalidGame,
    ECountryUnknown,
    EInvalidUserId,
    EInvalidCampaignId,
    EUserNotEligibleForRedemption,
    EInvalidEmailAddress,

    /// <summary>There is no prize to claim, or the campaign has ended.</summary>
    ENoPrizes,
    EServiceUnavailable,
    ERateLimited,
    EInvalidRequestFormat,
    EGenericError,

    IUnknown = 2000,
    EUnknown,

    /// <summary>The backend still answers an earlier request of the kind that goes one at a time.</summary>
    EBusyTryAgain,
    ENetworkError,

    /// <summary>A prize was claimed without naming a campaign.</summary>
    ECampaignNull,
}

public static class ParleyConnectResponseCodeExtensions
{
    public static bool IsErrorResponseCode(this ParleyConnectResponseCode code) =>
        Enum.GetName(code)?.StartsWith('E') == true;
}
