using Wrenfield.Dunmarrow.ArtBaker.Interface;
using Wrenfield.Dunmarrow.ArtBaker.Models;

namespace Wrenfield.Dunmarrow.ArtBaker;

/// <summary>Every picture of the game, as the recipe that makes it.</summary>
public static class Catalogue
{
    public static IReadOnlyList<Artwork> All { get; } =
    [
        .. Terrain.All(),
        .. Nature.All(),
        .. Defences.All(),
        .. Props.All(),
        .. Dwellings.All(),
        .. Dwellings.All().Select(sprite => sprite.Turned()),
        .. Works.All(),
        .. Works.All().Select(sprite => sprite.Turned()),
        .. Survivors.All(),
        .. Undead.All(),
        .. Effects.All(),
        .. Icons.All(),
        .. Parts.All(),
    ];

    public static IReadOnlyDictionary<string, Artwork> ByName { get; } = All.ToDictionary(artwork => artwork.Name);
}
