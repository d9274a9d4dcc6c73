namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What an advertising service tells of a film that was shown.</summary>
public sealed record MediationImpressionData
{
    /// <summary>In US dollars.</summary>
    public double? Revenue { get; init; }
    public string AuctionId { get; init; } = "";
    public string AdNetwork { get; init; } = "";
    public string AdUnit { get; init; } = "";
    public string InstanceId { get; init; } = "";
    public string InstanceName { get; init; } = "";
    public string Placement { get; init; } = "";
}

/// <summary>
/// Tells the attribution service of purchases, films and a few milestones. The caller sees to it that a milestone is
/// reported only once.
/// </summary>
public interface IAnalytics : IDisposable
{
    void StartTracking();

    void RecordPurchaseSubscriptionTransactionIOS(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    );

    void RecordPurchaseGemTransactionIOS(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    );

    void RecordPurchaseGemTransactionAndroid(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    );

    void RecordReachDayFiveForTheFirstTime();
    void RecordFinishNightTen();
    void RecordFinishFirstActualNightInTutorial();
    void RecordUnlockedFourSurvivor();
    void RecordShopVisitForFistTime();
    void RecordFirstTimeClanProjectContribution();

    void OnMediationImpressionDataEvent(MediationImpressionData data);
}
