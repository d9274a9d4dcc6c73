using Wrenfield.Dunmarrow.ArtBaker.Interface;
using Wrenfield.Dunmarrow.ArtBaker.Models;
using Wrenfield.Dunmarrow.ArtBaker.Scenes;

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
        .. Landmarks.All(),
        .. Dwellings.All(),
        .. Works.All(),
        .. Industry.All(),
        .. Services.All(),
        .. Loot.All(),
        .. Gear.All(),
        .. Effects.All(),
        .. Marks.All(),
        .. Survivors.All(),
        .. Villagers.All(),
        .. Undead.All(),
        .. Beasts.All(),
        .. Icons.All(),
        .. Shields.All(),
        .. Goods.All(),
        .. Emojis.All(),
        .. Parts.All(),
        .. Signs.All(),
        .. Banners.All(),
        .. Backdrop.All(),
        .. Posters.All(),
        new WindowIcon(),
    ];

    public static IReadOnlyDictionary<string, Artwork> ByName { get; } = All.ToDictionary(artwork => artwork.Name);
}
