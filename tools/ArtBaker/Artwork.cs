using Wrenfield.Dunmarrow.ArtBaker.Output;

namespace Wrenfield.Dunmarrow.ArtBaker;

/// <summary>
/// The recipe of one picture. The frames of a clip share the name up to their last slash and carry the time for
/// which they are shown.
/// </summary>
public abstract record Artwork(string Name)
{
    public int Milliseconds { get; init; }

    public abstract Layers Make(Studio studio);

    /// <summary>Whether a picture is measured in cells of the board, and not in units of the interface.</summary>
    public static bool IsOnBoard(string name) =>
        name[..name.IndexOf('/')] is not ("ui" or "icon" or "portrait" or "figure" or "picture");
}
