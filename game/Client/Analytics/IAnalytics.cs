using System.Runtime.CompilerServices;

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

/// <summary>Only logs what it is told.</summary>
public sealed class NoAnalytics : IAnalytics
{
    public void StartTracking() => Note("Start Tracking");

    public void RecordPurchaseSubscriptionTransactionIOS(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    ) => Note();

    public void RecordPurchaseGemTransactionIOS(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    ) => Note();

    public void RecordPurchaseGemTransactionAndroid(
        string transactionId,
        IStoreReceipt receipt,
        string isoCurrencyCode,
        decimal localizedPrice,
        string productId
    ) => Note();

    public void RecordReachDayFiveForTheFirstTime() => Note();

    public void RecordFinishNightTen() => Note();

    public void RecordFinishFirstActualNightInTutorial() => Note();

    public void RecordUnlockedFourSurvivor() => Note();

    public void RecordShopVisitForFistTime() => Note();

    public void RecordFirstTimeClanProjectContribution() => Note();

    public void OnMediationImpressionDataEvent(MediationImpressionData data) => Note();

    public void Dispose() => Note();

    static void Note([CallerMemberName] string what = "") => Log.Info($"[NoAnalytics] {what}");
}
