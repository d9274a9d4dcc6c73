namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The templates of the world views. One template serves all things of its kind.</summary>
public enum ViewKind
{
    Building,
    Producer,
    Fence,
    Trap,
    Construction,
    Ruin,
    Unit,
    Zombie,
    Brute,
    Exploder,
    Charger,
    Fanatic,
    IdleUnit,
    Survivor,
    Loot,
    Muzzle,
    Projectile,
    Hit,
    Effect,
    DraggedGear,
}

/// <summary>
/// The mould path of something on the board: <c>…/Views/&lt;kind&gt;/&lt;picture&gt;.mould</c>. The picture is a
/// name of the atlas, or the stem to which the view adds axis, clip, direction or frame.
/// </summary>
public readonly record struct ViewPath(ViewKind Kind, string Picture)
{
    public const string Root = "Moulds/DunmarrowEngineMoulds/PoolResources/Views/";
    const string Extension = ".mould";

    public static bool TryParse(string? assetPath, out ViewPath view)
    {
        view = default;
        if (
            assetPath is null
            || !assetPath.StartsWith(Root, StringComparison.Ordinal)
            || !assetPath.EndsWith(Extension, StringComparison.Ordinal)
            || assetPath[Root.Length..^Extension.Length].Split('/', 2) is not [var name, { Length: > 0 } picture]
            || !Enum.TryParse(name, out ViewKind kind)
        )
            return false;

        view = new(kind, picture);
        return true;
    }

    public override string ToString() => $"{Root}{Kind}/{Picture}{Extension}";
}
