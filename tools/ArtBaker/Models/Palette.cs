namespace Wrenfield.Dunmarrow.ArtBaker.Models;

/// <summary>Every colour of the world. Models mix and shade these; they add none of their own.</summary>
static class Palette
{
    // Land
    public static readonly Paint Grass = Paint.Of(0x6F8440);
    public static readonly Paint GrassLight = Paint.Of(0x8E9A4C);
    public static readonly Paint GrassDark = Paint.Of(0x4C6636);
    public static readonly Paint GrassDry = Paint.Of(0xA5975A);
    public static readonly Paint Earth = Paint.Of(0x9A7850);
    public static readonly Paint EarthDark = Paint.Of(0x66503A);
    public static readonly Paint Sand = Paint.Of(0xC0A273);
    public static readonly Paint Stone = Paint.Of(0x96948C);
    public static readonly Paint StoneDark = Paint.Of(0x68696B);
    public static readonly Paint Water = Paint.Of(0x3E7F86).Shiny(0.5f);

    // Plants
    public static readonly Paint Leaf = Paint.Of(0x7A9640);
    public static readonly Paint LeafDark = Paint.Of(0x3F6236);
    public static readonly Paint LeafWarm = Paint.Of(0xC8862F);
    public static readonly Paint Pine = Paint.Of(0x467050);
    public static readonly Paint PineDark = Paint.Of(0x2A4A3C);
    public static readonly Paint Bark = Paint.Of(0x6B4A33);
    public static readonly Paint BarkPale = Paint.Of(0xCFC5B0);

    // Building
    public static readonly Paint Wood = Paint.Of(0xA3764A);
    public static readonly Paint WoodPale = Paint.Of(0xC29A68);
    public static readonly Paint WoodDark = Paint.Of(0x6A4A33);
    public static readonly Paint Charred = Paint.Of(0x3A302C);
    public static readonly Paint Plaster = Paint.Of(0xD9C7A2);
    public static readonly Paint Brick = Paint.Of(0x9E5A45);
    public static readonly Paint Concrete = Paint.Of(0xA5A49B);
    public static readonly Paint Steel = Paint.Of(0x7D8A94).Shiny(0.35f);
    public static readonly Paint SteelDark = Paint.Of(0x434B55).Shiny(0.25f);
    public static readonly Paint Rust = Paint.Of(0xA05C40);
    public static readonly Paint Canvas = Paint.Of(0xB3A27F);
    public static readonly Paint Glass = Paint.Of(0x35505E).Shiny(0.6f);

    // Accents: the player reads a building by the colour of its roof.
    public static readonly Paint Red = Paint.Of(0x9C4336);
    public static readonly Paint Orange = Paint.Of(0xCC7F36);
    public static readonly Paint Yellow = Paint.Of(0xDDB04C);
    public static readonly Paint Green = Paint.Of(0x557F4A);
    public static readonly Paint Teal = Paint.Of(0x3B7370);
    public static readonly Paint Blue = Paint.Of(0x45698F);
    public static readonly Paint Violet = Paint.Of(0x735A86);
    public static readonly Paint White = Paint.Of(0xF0E8D8);
    public static readonly Paint Black = Paint.Of(0x2A272C);

    // People and the dead
    public static readonly Paint SkinLight = Paint.Of(0xEDB78C);
    public static readonly Paint SkinDark = Paint.Of(0x9A6040);
    public static readonly Paint Leather = Paint.Of(0x6F4A31);
    public static readonly Paint Denim = Paint.Of(0x45607E);
    public static readonly Paint Rot = Paint.Of(0xA3B588);
    public static readonly Paint RotPale = Paint.Of(0xC2C5AC);
    public static readonly Paint RotDark = Paint.Of(0x6C8468);

    // Light
    public static readonly Paint Lamplight = Paint.Of(0xFFB45A);
    public static readonly Paint Fire = Paint.Of(0xFF7A24);
    public static readonly Paint Flash = Paint.Of(0xFFE9A8);
    public static readonly Paint Acid = Paint.Of(0xB6F04A);
    public static readonly Paint Eyes = Paint.Of(0xFF5A3C);
    public static readonly Paint Floodlight = Paint.Of(0xCFE4FF);
}
