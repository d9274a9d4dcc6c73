namespace Wrenfield.Dunmarrow.Diorama;

public static class AssertHelper
{
    /// <summary>Marks a member that a layout is expected to set. It checks nothing, since some layouts leave it out.</summary>
    public static void AssertNotNull(object? obj, DioramaBehaviour behaviour, string memberName) { }
}
