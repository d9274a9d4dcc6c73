/*
 * Fulfils IAnalytics without any service behind it: the calls end in Note, which writes one log
 * line and drops the arguments, so receipts and prices don't reach the log.
 */
using System.Runtime.CompilerServices;

namespace Wrenfield.Dunmarrow.Diorama;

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

    /// <summary>
    /// The compiler fills in the calling member's name when no text is given, so
    /// RecordFinishNightTen logs "[NoAnalytics] RecordFinishNightTen". Renaming a method therefore
    /// changes its log line, except for StartTracking, which passes its own text.
    /// </summary>
    static void Note([CallerMemberName] string what = "") => Log.Info($"[NoAnalytics] {what}");
}
