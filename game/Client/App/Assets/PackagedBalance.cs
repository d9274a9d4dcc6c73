namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The balance data in the content folder that this run was started with.</summary>
static class PackagedBalance
{
    public static BalanceFolder Open() => new(Path.Combine(EngineApplication.ContentFolder, "balance"));
}
