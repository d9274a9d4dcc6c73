namespace DioramaEngine;

/// <summary>What a camera draws, from the bottom up.</summary>
public enum SortingLayer
{
    Ground = 10,

    /// <summary>Flat on the ground: grid, ranges, selection.</summary>
    Marks = 20,
    Shadows = 30,

    /// <summary>Bodies, sorted by their foot line.</summary>
    Default = 40,

    /// <summary>The night's darkness and the sun.</summary>
    Light = 50,
    Fog = 55,

    /// <summary>What keeps its own colours at night: fire, flashes, bullets.</summary>
    Effects = 60,

    /// <summary>Over all the world: the eyes of hidden enemies, weather, the vignette.</summary>
    Sky = 80,
    Interface = 90,
}
