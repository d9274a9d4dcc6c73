namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The balance data in the content folder that this run was started with.</summary>
static class PackagedBalance
{
    public static string FirstNightFolder =>
        Path.Combine(EngineApplication.ContentFolder, "balance", BalanceFolder.FirstNight);

    /// <param name="preparedFolder">If an account was prepared there, new players begin with that one.</param>
    public static BalanceFolder Open(string? preparedFolder = null) =>
        new(Path.Combine(EngineApplication.ContentFolder, "balance"), preparedFolder);
}
