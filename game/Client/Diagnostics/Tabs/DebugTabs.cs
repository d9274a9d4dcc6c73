namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The pages of the debug window, in the order of their buttons.</summary>
public static class DebugTabs
{
    public static IEnumerable<IDebugTab> CreateAll() => [new TesselDebugTab()];
}
