namespace Wrenfield.Dunmarrow.ArtBaker.Geometry;

/// <summary>A place on a model where a view puts something: a guard, smoke, a flash, a pool of light.</summary>
public readonly record struct Anchor(string Kind, Vector3 Position)
{
    public const string Spot = "spot";
    public const string Chimney = "chimney";
    public const string Muzzle = "muzzle";
    public const string Head = "head";
    public const string Lamp = "lamp";
}
