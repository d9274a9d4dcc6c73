using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The programs that are made of this code. The application's identifier tells which one runs.</summary>
public static class Edition
{
    public const string Dunmarrow = "com.wrenfield.dunmarrow";
    public const string Tidegrove = CanOpenGalaxyUISystem.GalaxyEdition;

    /// <summary>The name of the edition that runs.</summary>
    public static string ProductName => EngineApplication.Identifier == Tidegrove ? "Tidegrove" : "Dunmarrow";

    /// <param name="name">As on the command line.</param>
    /// <exception cref="FormatException">There is no such edition.</exception>
    public static string IdentifierOf(string name) =>
        name.ToLowerInvariant() switch
        {
            "dunmarrow" => Dunmarrow,
            "tidegrove" => Tidegrove,
            _ => throw new FormatException($"There is no edition '{name}', only dunmarrow and tidegrove."),
        };
}
