namespace DioramaEngine;

/// <summary>What tweens and clips can give another colour. They fade it by that colour's alpha.</summary>
public interface ITintable
{
    Color Color { get; set; }
}

/// <summary>What tweens and clips can fade as a whole.</summary>
public interface IFadable
{
    float Alpha { get; set; }
}

/// <summary>What shows the frames of a clip.</summary>
public interface IShowsSprite
{
    Sprite? Sprite { get; set; }
}
